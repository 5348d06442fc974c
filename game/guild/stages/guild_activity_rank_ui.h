// Who has dealt how much damage, a page for each stage.
#pragma once

#include <string>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/items/item_list.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Declares a pop-up that ranks damage stage by stage, and the row it uses for each player. The
// pop-up keeps just the index of its page and reads the stages from the model at each redraw, so
// an update needs no copying into it.
class GuildActivityRankItem final : public UIBaseBehaviour {
public:
    // place counts from 1, with 0 for none. A damage of 0 overrides it and hides the reward.
    void BindData(int stageId, int place, const std::string& name, int damage);

private:
    Widget<TextBase> m_Rank{this, "Rank"};
    Widget<Image> m_RankIcon{this, "RankIcon"};
    Widget<ItemList> m_ItemList{this, "ItemList"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<TextBase> m_Value{this, "value"};
};

class GuildActivityRankUI final : public BasePop {
public:
    static void OpenUI();

private:
    static constexpr int MIN_ID = 0;

    Widget<TextBase> m_StageName{this, "StageName"};
    Widget<TextBase> m_Intro{this, "Intro"};
    Widget<ListPool> m_ContentList{this, "ContentList"};
    Widget<Node> m_NoDamage{this, "NoDamage"};
    // Bound directly and not through the pool, so it is there even when the list lacks the player.
    Widget<GuildActivityRankItem> m_MyInfoItem{this, "MyInfoItem"};
    Widget<CustomButton> m_PreBtn{this, "PreBtn"};
    Widget<CustomButton> m_NextBtn{this, "NextBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;

    // Goes through ShowPage so that the index is fitted again if the new list is shorter.
    void Refresh() { ShowPage(m_CurRankID); }
    // btnIndex is the step to take, so it has to be negative on m_PreBtn and positive on
    // m_NextBtn. ShowPage cuts off a step beyond either end.
    void Turn(CustomButton* btn) { ShowPage(m_CurRankID + btn->btnIndex); }
    void ShowPage(int page);
    void ShowStage(const Velmark::GuildStageInfo& stage);

    int m_CurRankID = MIN_ID;  // a place in the model's list of stages
};

}  // namespace CUI::View
