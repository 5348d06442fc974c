// All whom the player can challenge.
#pragma once

#include "engine/text/text.h"
#include "engine/ui/scroll_view.h"
#include "game/grade/grade_model.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// One row of the list. The closing of the form comes in as a callback, so the row does not need to
// know its form.
class GradeFightListItem final : public UIBaseBehaviour {
public:
    void SetData(const ArenaEntry& entry, const Callback<>& closeBack);

private:
    Widget<CustomButton> m_FightBtn{this, "FightBtn"};
    Widget<Text> m_RankTxt{this, "RankTxt"};
    Widget<Text> m_NameTxt{this, "NameTxt"};
    Widget<Text> m_PowerTxt{this, "PowerTxt"};
    Widget<Text> m_CampTxt{this, "CampTxt"};
    Widget<Text> m_AssociationTxt{this, "AssociationTxt"};
    Widget<Node> m_TipsImg{this, "TipsImg"};

    void OnFightBtn();

    // Shares ownership of the reply it came in, so it stays valid when the model's list is
    // replaced, as closing the form makes happen.
    ArenaEntry m_CurArenaInfo;
    Callback<> m_CloseCallback;
};

class GradeFightListPop final : public BasePop {
public:
    void SetInfo();

private:
    Widget<ListPool> m_ItemListPool{this, "ItemListPool"};
    Widget<ScrollView> m_FightScrollRect{this, "FightScrollRect"};
    Widget<Node> m_NoRivals{this, "noRivals"};
    Widget<Text> m_TittleTxt{this, "TittleTxt"};
    Widget<Text> m_TipsTxt{this, "TipsTxt"};

    void AddListeners() override;
    void AskServer() override;
    void OnClickCloseBtn(CustomButton* btn) override;

    void OnShortList();
    void Close() { OnClickCloseBtn(nullptr); }

    // Tells a short list that holds the neighbours from one that is the wide answer; set when the
    // request goes out.
    bool m_HasAsked = false;
};

}  // namespace CUI::View
