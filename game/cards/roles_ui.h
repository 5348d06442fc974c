/*
 * Declares the cards screen as a view: named child widgets, setters that show or hide them, and
 * three callbacks that carry a choice out as an int. RolesPresenter, owned by the screen, works
 * through this public face, while the widgets of the screen's own frame stay private. The main
 * tabs choose between the card and its equipment, and the detail tabs choose among four pages of
 * the card.
 */
#pragma once

#include <memory>

#include "engine/ui/group.h"
#include "game/cards/attributes_page.h"
#include "game/cards/awaken_page.h"
#include "game/cards/breakthrough_page.h"
#include "game/cards/role_select_item.h"
#include "game/cards/role_upgrade_page.h"
#include "game/cards/roles_presenter.h"
#include "game/items/equips_page.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// The cards screen: the five positions, and the card or the equipment of the selected one. RolesPresenter fills it.
class RolesUI final : public BaseFullScreen {
public:
    // Plain enums, so their values convert to the int that the callbacks and the tab setters take.
    // Counting starts at 0: kEquipTab is 1 and kAwakenTab is 3.
    enum MainTab { kCardTab, kEquipTab };
    enum DetailTab { kAttrTab, kUpgradeTab, kBreakthroughTab, kAwakenTab };

    Widget<AttributesPage> Attributes{this, "Page_Attributes"};
    Widget<RoleUpgradePage> Upgrade{this, "Page_RoleUpgrade"};
    Widget<BreakthroughPage> Breakthrough{this, "Page_Breakthrough"};
    Widget<AwakenPage> Awaken{this, "Page_Awaken"};
    Widget<EquipsPage> Equips{this, "Page_Equips"};

    // Each hands over a single int, so a listener needs to know neither the toggles nor their
    // nodes.
    Callback<int> E_OnSelectRole;
    Callback<int> E_OnSelectMainTab;
    Callback<int> E_OnSelectRoleTab;

    RoleSelectItem* GetRoleSlot(int index) const;
    void SetRoleTabOn(int index);
    void SetTabOn(int tabId) override;
    void ShowUpgrade();  // of the first card that can rise

    void SetRole(const RoleBase& info);
    void ShowSwitchBtn(bool isShow) { m_SwitchBtn->Show(isShow); }
    void ShowFormationBtn(bool isShow) { m_FormationBtn->Show(isShow); }
    void ShowPromotionBtn(bool isShow) { m_PromotionBtn->Show(isShow); }
    void ShowRoleInfo(bool isShow);
    void SetLowQualityCard(int awakenId);  // 0 locks the awakening tab
    // The flag works in reverse: true, for the player's own card, hides the upgrade tab, and false
    // brings it back.
    void SetRoleNavtab(bool isPlayer) { m_UpgradeTab->Show(!isPlayer); }
    void RefreshBottomTip();
    void RefreshMainTabRedtip(int index);
    void RefreshTabRedtip(int index);

private:
    Widget<Group> m_RoleMask{this, "RoleMask"};
    Widget<Image> m_PhotoCard{this, "PhotoCard"};
    Widget<RawImage> m_RoleRawImg{this, "RoleRawImg"};
    Widget<Image> m_RarityIcon{this, "RarityIcon"};
    Widget<TextBase> m_RoleName{this, "RoleName"};
    Widget<CustomButton> m_PromotionBtn{this, "PromotionBtn"};
    Widget<CustomButton> m_SwitchBtn{this, "SwitchBtn"};
    Widget<CustomButton> m_FormationBtn{this, "FormationBtn"};
    Widget<CustomButton> m_RolesBookBtn{this, "RolesBookBtn"};
    Widget<CustomToggle> m_SwitchShowToggle{this, "SwitchShowToggle"};
    Widget<CustomToggleGroup> m_RoleList{this, "RoleList"};
    Widget<CustomToggleGroup> m_MainTabs{this, "MainTabs"};
    Widget<CustomToggleGroup> m_NavTabs{this, "NavTabs"};
    Widget<CustomToggle> m_UpgradeTab{this, "UpgradeTab"};
    Widget<CustomToggle> m_AwakenTab{this, "AwakenTab"};
    Widget<Node> m_DetailPages{this, "DetailPages"};

    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;
    void RemoveListeners() override;

    void BindButtons();
    void OnSlotMade(int index);
    void SelectFirst();
    void OnSelectRole(CustomToggle* slot);
    void OnSelectMainTab(CustomToggle* tab);
    void OnSelectRoleTab(CustomToggle* tab);

    // Null until then, so code that can run earlier has to test it. It is declared after the
    // widgets and callbacks and is therefore destroyed before them.
    std::unique_ptr<RolesPresenter> m_Presenter;  // once the slots are there
    Tween m_CardFade;
    Tween m_PageTurn;
};

}  // namespace CUI::View
