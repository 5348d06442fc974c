// The screen of the grades, with a tab for the promotion and one for the arena.
#pragma once

#include "game/grade/grade_promote_ui.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// The framework's hooks are overridden privately, so other code reaches this screen through the
// base class or SetTabOn.
class GradeUI final : public BaseFullScreen {
public:
    void SetTabOn(int tabId) override;  // from 1

private:
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};
    Widget<GradePromoteUI> m_PromoteUI{this, "PromoteUI"};
    // Whether this node is active also tells which tab is on: AskServer and OnGradeInfoUpdate read
    // it instead of a separate field.
    Widget<Node> m_FightUI{this, "FightUI"};
    Widget<Node> m_NoArena{this, "NoArena"};
    Widget<Node> m_GradeLockGo{this, "GradeLockGo"};
    Widget<Node> m_PromoteLockImg{this, "PromoteLockImg"};
    Widget<CustomButton> m_ShopBtn{this, "ShopBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;

    void OnTabSelected(CustomToggle* tab);
    void OnShopClick();
    void OnBattleLeft();
    void OnGradeInfoUpdate();
    void SetLockedPage();

    // Written in OnTabSelected and compared in OnGradeInfoUpdate, to notice a grade that changed
    // under an open arena page.
    int m_ShownGrade = 0;
};

}  // namespace CUI::View
