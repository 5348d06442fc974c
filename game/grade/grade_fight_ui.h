// The arena's tab: the player's neighbours on the ladder, and the fights that are left today.
#pragma once

#include "config/rows/grades.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/grade/grade_model.h"
#include "proto/messages_fwd.h"
#include "res/spine/ui_spine_loader.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"
#include "ui/lists/pool_item.h"

namespace CUI::View {

// One neighbour with figure, rank, power and logo. The pool fills it through BindData and may do
// so again for another person, so SetData has to set or reset each part.
class GradeRoleItem final : public UIBaseBehaviour, public IPoolItem<ArenaEntry> {
public:
    void SetData(const ArenaEntry& entry);
    void BindData(const ArenaEntry& entry) override { SetData(entry); }

private:
    Widget<CustomButton> m_FightBtn{this, "fightBtn"};
    Widget<UISpineLoader> m_Loader{this, "spineGo"};
    Widget<Node> m_MaskPic{this, "maskPic"};
    Widget<Image> m_GuildBg{this, "guildBg"};
    Widget<Text> m_RankTxt{this, "levelTxt"};
    Widget<Text> m_PowerTxt{this, "powerTxt"};
    Widget<Text> m_NameTxt{this, "nameTxt"};

    void OnFightBtn();

    // Read by the button and by the figure's loading callback, which can run long after SetData.
    ArenaEntry m_CurArenaInfo;
};

// Figures and labels are filled from the model on its events, so the tab keeps no copy of the
// data.
class GradeFightUI final : public UIBaseBehaviour {
public:
    void OnCreate() override;

private:
    Widget<CustomButton> m_FightRecordBtn{this, "fightRecordBtn"};
    Widget<CustomButton> m_EverydayRewardBtn{this, "everydayRewardBtn"};
    Widget<CustomButton> m_AllBtn{this, "allBtn"};
    Widget<CustomButton> m_FightListBtn{this, "fightListBtn"};
    Widget<CustomButton> m_AddTimesBtn{this, "addTimesBtn"};
    Widget<Text> m_FightTimeTxt{this, "fightTimeTxt"};
    Widget<Text> m_RankTxt{this, "rankTxt"};
    Widget<Text> m_DownTip{this, "tipsTxt"};
    Widget<Text> m_LowRankTip{this, "tipsTxt1"};
    Widget<ListPool> m_RoleListPool{this, "RoleListPool"};

    void AddListeners() override;

    void SetRolesInfo();
    void ArenaInfoSelfUpdate();
    // The event's first value is the new rank, which GradeInfo does not have yet.
    void OnChallengeUpdate(const GEvent& event);
    // The row must be that of the current grade, since the name of the grade below comes from the
    // model and not from the row.
    void SetDownTips(const Velmark::Core::Model::GradeChallengeCfg& row, int rank);
    void OnFightListBtn();
    void OnAddTimesBtn();
};

}  // namespace CUI::View
