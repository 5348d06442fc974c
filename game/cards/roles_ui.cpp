/*
 * Shows the cards screen: the row of positions, the two main tabs, the card's own tabs and their
 * pages. Toggles land in the OnSelect methods, which arrange the view first and then tell
 * RolesPresenter through the E_ callbacks; the presenter answers through the Set, Show and Refresh
 * methods. The slots are made through a pool, and the presenter exists only after the last one, so
 * entry points that may run earlier check for it. Two animations, the card's fade and the turn of
 * a page, are kept so that a newer choice can stop them.
 */
#include "game/cards/roles_ui.h"

#include "config/links.h"
#include "engine/loop/calls.h"
#include "game/cards/growth_widgets.h"
#include "game/cards/player_promotion_ui.h"
#include "game/cards/role_base.h"
#include "game/cards/role_redtip_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/chrome/bottom_tip_ui.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/ui_red_tip.h"

ENG_CLASS(RolesUI, BaseFullScreen)

namespace CUI::View {

constexpr int kLinkToOwnCard = 1;
constexpr float kLinkTabSeconds = 0.02f;

constexpr float kCardFadeSeconds = 0.4f;
// Only the width changes when the pages fold; the height is the same in both sizes.
constexpr Vec2 kPagesOpen{650, 533};
constexpr Vec2 kPagesFolded{0, 533};
constexpr float kFoldSeconds = 0.1f;
constexpr float kUnfoldSeconds = 0.2f;

void RolesUI::InitUI() {
    // The toggles are bound before the slots are made, because the last slot already selects a
    // position and a tab.
    m_RoleList->E_OnNotifyToggleOn = Bind<&RolesUI::OnSelectRole>(this);
    m_MainTabs->E_OnNotifyToggleOn = Bind<&RolesUI::OnSelectMainTab>(this);
    m_NavTabs->E_OnNotifyToggleOn = Bind<&RolesUI::OnSelectRoleTab>(this);
    BindButtons();
    // The ids given here are the ones FormsToggle later gets from the tab that was chosen.
    RegisterSubForm(Attributes.Get(), kAttrTab);
    RegisterSubForm(Upgrade.Get(), kUpgradeTab);
    RegisterSubForm(Breakthrough.Get(), kBreakthroughTab);
    RegisterSubForm(Awaken.Get(), kAwakenTab);
    m_RoleList->ItemsPool()->Create(RolesModel::MAX_POS, Bind<&RolesUI::OnSlotMade>(this));
}

void RolesUI::BindButtons() {
    m_PromotionBtn->onClickCustom = Callback<>([] { UIManager::Instance().OpenUI<PlayerPromotionUI>(); });
    m_FormationBtn->onClickCustom = Callback<>([] { LinkNavigation::UILink(Link::Formation); });
    m_RolesBookBtn->onClickCustom = Callback<>([] { LinkNavigation::UILink(Link::Gallery); });
    m_SwitchBtn->onClickCustom = Callback<>(this, [this] {
        // The presenter's index is read at the click, so the choice is for the position selected
        // then.
        if (m_Presenter) RoleSelectItem::ChooseCardFor(m_Presenter->CurIndex());
    });
    m_SwitchShowToggle->SetEnterState(EnterTriggerState::Disable,
                                      [] { MsgCenter::ShowToast("功能暂未开放,敬请期待"); });
}

void RolesUI::OnSlotMade(int index) {
    GetRoleSlot(index)->Init(m_RoleList.Get(), index);
    // The presenter refreshes all slots, so it has to wait for the last one. If MAX_POS were 5,
    // indexes 0 to 3 would return here and 4 would go on.
    if (index + 1 < RolesModel::MAX_POS) return;
    m_Presenter = std::make_unique<RolesPresenter>(*this);
    m_Presenter->RefreshRoleSlots();
    SelectFirst();
}

void RolesUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI("112014");
    m_PageTurn.Play();
    // On the first display the slots may still be in the making; OnSlotMade then does the first
    // refresh.
    if (!m_Presenter) return;
    m_Presenter->RefreshRoleSlots();
    m_Presenter->RefreshRole();  // the stock may have changed meanwhile
    m_Presenter->RefreshEquip();
}

// A page can't be set up while nothing is shown, so its turn waits.
void RolesUI::OnHide() {
    BaseFullScreen::OnHide();
    m_PageTurn.Pause();
    BackgroudUI::Instance()->Show(false);
    BottomTipUI::Instance()->Show(false);
}

void RolesUI::RemoveListeners() {
    // If the form goes before its last slot was made, there is no presenter to release.
    if (m_Presenter) m_Presenter->Release();
}

void RolesUI::SetTabOn(int tabId) {
    if (tabId == kLinkToOwnCard) After(kLinkTabSeconds, Bind<&RolesUI::SelectFirst>(this));
}

void RolesUI::SelectFirst() {
    // The call may come delayed from SetTabOn, and by then the screen may be hidden.
    if (!m_Presenter || !IsVisible()) return;
    SetRoleTabOn(0);
    m_MainTabs->SetToggleOn(kCardTab);
}

void RolesUI::ShowUpgrade() {
    const int index = RoleRedtipModel::FirstToUpgrade();
    // An index of 0 changes nothing, so this never leads to the first position.
    if (!m_Presenter || !IsVisible() || index == 0) return;
    m_MainTabs->SetToggleOn(kCardTab);
    // The position has to come before the upgrade tab, since OnSelectRole puts the card's tabs
    // back to kAttrTab.
    SetRoleTabOn(index);
    m_NavTabs->SetToggleOn(kUpgradeTab);
}

RoleSelectItem* RolesUI::GetRoleSlot(int index) const {
    return m_RoleList->ItemsPool()->GetItemComponent<RoleSelectItem>(index);
}

// By a filter, since positions without a card are no members and leave gaps among the ids.
void RolesUI::SetRoleTabOn(int index) {
    m_RoleList->SetAllTogglesOff();
    m_RoleList->SetToggleOn([=](CustomToggle& slot) { return slot.ToggleId() == index; });
}

void RolesUI::OnSelectRole(CustomToggle* slot) {
    m_NavTabs->SetToggleOn(kAttrTab);  // first: a tab that is hidden while it is on would stay on
    SetRoleNavtab(slot->ToggleId() == 0);
    E_OnSelectRole(slot->ToggleId());
    // The card stays hidden behind the equipment page, so there is nothing to fade in.
    if (Equips->IsVisible()) return;
    // Must come before the alpha is set: it stops a fade that is still running and sets the alpha
    // to 1. The new fade then starts from 0.
    ShowRoleInfo(true);
    m_RoleMask->alpha = 0;
    m_CardFade = FadeTo(m_RoleMask, 1, kCardFadeSeconds);
}

void RolesUI::OnSelectMainTab(CustomToggle* tab) {
    // Shown or hidden before the presenter is told, because the presenter refreshes the equipment
    // only if its page is on screen.
    Equips->Show(tab->ToggleId() == kEquipTab);
    RefreshBottomTip();
    E_OnSelectMainTab(tab->ToggleId());
}

void RolesUI::OnSelectRoleTab(CustomToggle* tab) {
    // Runs between folding and unfolding, while the pages have no width, so the change isn't seen.
    // The page is switched on before the presenter is told, or its refresh would skip it.
    const Callback<> showPage(this, [this, id = tab->ToggleId()] {
        FormsToggle(id);
        E_OnSelectRoleTab(id);
    });
    // Stops a turn that is still under way. If its page hadn't been shown yet it never will be, so
    // after quick taps only the last tab counts.
    m_PageTurn.Kill();
    m_PageTurn = Sequence()
                     .Append(SizeTo(m_DetailPages, kPagesFolded, kFoldSeconds).SetEase(Ease::Linear))
                     .Call(showPage)
                     .Append(SizeTo(m_DetailPages, kPagesOpen, kUnfoldSeconds).SetEase(Ease::SineOut));
}

void RolesUI::SetRole(const RoleBase& info) {
    SpriteTool::SetRoleTexture(info.Icon(), m_RoleRawImg.Get());
    SpriteTool::SetRoleQualityFrame2(info.Quality(), m_PhotoCard.Get());
    SpriteTool::SetRoleQualityIcon(info.Quality(), m_RarityIcon.Get());
    m_RoleName->SetText(info.Name());
}

void RolesUI::ShowRoleInfo(bool isShow) {
    // Without this, a fade still running would bring the card back after it was hidden.
    m_CardFade.Kill();
    m_RoleMask->alpha = isShow ? 1 : 0;
    m_RoleMask->takesTouches = isShow;
}

// A tab that is locked while it is on would stay on.
void RolesUI::SetLowQualityCard(int awakenId) {
    if (awakenId == 0 && m_AwakenTab->IsOn()) m_NavTabs->SetToggleOn(kAttrTab);
    m_AwakenTab->SetEnterState(awakenId != 0 ? EnterTriggerState::Normal : EnterTriggerState::Disable,
                               [] { MsgCenter::ShowToast("SR及以上品质角色拥有进修"); });
}

void RolesUI::RefreshBottomTip() {
    if (!IsVisible()) return;  // the bar is another form's then
    if (!Equips->IsVisible()) return BottomTipUI::Instance()->Show(false);
    constexpr float kMiddleOfPage = 291;  // clear of the positions
    BottomTipUI::Instance()->OpenBottomTipUI("在情绪实验室的<color=#F391BA>恒温小铺</color>中可以兑换各种稀有度的装备",
                                             kMiddleOfPage);
}

// Types are matched to the children by place, so their order must be that of the tabs in the node.
// A child without a dot is passed over but still counts as a place.
static void FollowTabTips(const Node& tabs, std::initializer_list<TipType> types, int index) {
    int place = 0;
    for (const TipType type : types) {
        if (UI_RedTip* dot = RedTipOf(tabs.Child(place++))) dot->Show(type, index);
    }
}

void RolesUI::RefreshMainTabRedtip(int index) {
    FollowTabTips(*m_MainTabs->node, {TipType::RoleTab, TipType::EquipTab}, index);
}

void RolesUI::RefreshTabRedtip(int index) {
    // The order is attributes, upgrade, breakthrough, awaken. The index is that of the selected
    // position, not of a tab.
    FollowTabTips(*m_NavTabs->node,
                  {TipType::RoleAttributeTab, TipType::RoleUpgradeTab, TipType::RoleBreakthTab, TipType::RoleAwakenTab},
                  index);
}

}  // namespace CUI::View
