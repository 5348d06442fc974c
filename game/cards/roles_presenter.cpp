/*
 * Keeps the cards screen in step with RolesModel. Choices made in the view arrive through its
 * callbacks and set the selected position and main tab; model events arrive through the listeners.
 * Both end in the same small refresh methods, which look the card or position up anew by
 * m_curIndex and hand it to the view or one of its pages. The index therefore has to be set before
 * anything is refreshed. Nothing is changed in the model from here.
 */
#include "game/cards/roles_presenter.h"

#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/cards/role_base.h"
#include "game/cards/role_redtip_model.h"
#include "game/cards/roles_model.h"
#include "game/cards/roles_ui.h"
#include "game/items/backpack_model.h"
#include "proto/game_message.pb.h"

namespace CUI::View {

RolesPresenter::RolesPresenter(RolesUI& view) : m_View(view) {
    Init();
}

void RolesPresenter::EventsBind() {
    m_View.E_OnSelectRole = [this](int index) { OnSelectRole(index); };
    m_View.E_OnSelectMainTab = [this](int tab) { OnSelectMainTab(tab); };
    // The tab's id isn't needed: RefreshPage goes through the pages, and those that aren't on
    // screen skip themselves.
    m_View.E_OnSelectRoleTab = [this](int) { RefreshPage(); };
}

void RolesPresenter::AddListeners() {
    const auto listen = [this](const char* event, auto method) {
        const EventManager::callback call(&m_View, [this, method](const GEvent& heard) {
            // Lets one helper take both kinds of handler. A method that can be called without the
            // event is called that way; the others get the event to read their data from.
            if constexpr (std::is_invocable_v<decltype(method), RolesPresenter*>) {
                (this->*method)();
            } else {
                (this->*method)(heard);
            }
        });
        EventManager::AddListener(event, call);
        // The same callback has to be given to RemoveListener later, so it is kept with its event.
        m_Listening.emplace_back(event, call);
    };
    listen(RolesModel::Event_OnCardsUpdate, &RolesPresenter::OnCardsUpdate);
    listen(RoleBase::E_OnRoleLevelUp, &RolesPresenter::RefreshRoleSlots);
    listen(RolesModel::Event_OnFormationChange, &RolesPresenter::OnFormationChange);
    listen(RolesModel::Event_OnRoleDress, &RolesPresenter::RefreshStrenEquips);
    listen(RolesModel::Event_OnEquipStren, &RolesPresenter::RefreshStrenEquips);
    listen(RolesModel::Event_OnRoleAttrsUpdate, &RolesPresenter::OnCardChange);
    listen(RolesModel::Event_OnNormalRoleExpUpdate, &RolesPresenter::OnCardChange);
    listen(RolesModel::Event_OnRoleBreakth, &RolesPresenter::RefreshBreakthrough);
    listen(RolesModel::Event_OnRoleAwaken, &RolesPresenter::RefreshAwaken);
    listen(RolesModel::Event_OnPromotion, &RolesPresenter::RefreshRole);
    listen(BackpackModel::Event_PropUpdate, &RolesPresenter::RefreshStock);
}

void RolesPresenter::RemoveListeners() {
    // The list is emptied as it is taken, so a second call finds nothing to remove.
    for (const auto& [event, call] : std::exchange(m_Listening, {}))
        EventManager::RemoveListener(event, call);
}

// Looked up on each call and not kept, since another card may have taken the position. Null if the
// position is empty.
const RoleBase* RolesPresenter::CurRoleInfo() const {
    return DataAccess::rolesModel->GetRoleInfoByIndex(m_curIndex);
}

const Velmark::RolePosInfo* RolesPresenter::CurPosInfo() const {
    return DataAccess::rolesModel->GetPosInfoByIndex(m_curIndex);
}

void RolesPresenter::OnSelectRole(int index) {
    m_curIndex = index;
    RefreshRole();
    RefreshEquip();
    m_View.RefreshMainTabRedtip(m_curIndex);
    // The tips on the card's own tabs matter only while the card tab is in front; OnSelectMainTab
    // refreshes them when it comes back.
    if (m_mainTabId == RolesUI::kCardTab) m_View.RefreshTabRedtip(m_curIndex);
}

void RolesPresenter::OnSelectMainTab(int tabIndex) {
    m_mainTabId = tabIndex;
    m_View.ShowRoleInfo(tabIndex == RolesUI::kCardTab);
    // The equipment tab doesn't show the card's pages, so only the equipment and the bottom tip
    // are refreshed.
    if (tabIndex == RolesUI::kEquipTab) return RefreshEquip();
    RefreshRole();
    m_View.RefreshTabRedtip(m_curIndex);
}

void RolesPresenter::OnFormationChange(const GEvent& event) {
    // The data must be read with the types and in the order in which SC_RolePosSelectRes sends
    // them: a uint64_t uuid, then an int index from 0.
    const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByUid(event.GetData<uint64_t>(0));
    const int index = event.GetData<int>(1);
    RoleSelectItem* slot = m_View.GetRoleSlot(index);
    if (!card || !slot) return;
    // The slot gets its card before its tab is switched on.
    slot->SetRole(card->Quality(), card->Icon(), card->Level());
    m_View.SetRoleTabOn(index);
}

void RolesPresenter::OnCardChange(const GEvent& event) {
    const RoleBase* card = CurRoleInfo();
    // Both events that lead here carry the uuid first. Changes to cards other than the selected
    // one don't touch the page.
    if (card && card->Uuid == event.GetData<uint64_t>(0)) RefreshPage(RoleUpgradePage::kAfterEffect);
}

// It may come before the reply that a page waits for, or after it.
void RolesPresenter::OnCardsUpdate() {
    // Nothing is lost by skipping this while hidden, since RolesUI::OnDisplay refreshes slots,
    // card and equipment.
    if (!m_View.IsVisible()) return;
    RefreshRoleSlots();
    RefreshRoleUI();
    RefreshPage(RoleUpgradePage::kAfterEffect);
    RefreshStrenEquips();
}

void RolesPresenter::RefreshRoleSlots() {
    // Before the slots, so that they are redrawn after the tips have been worked out.
    RoleRedtipModel::Refresh();
    for (int index = 0; index < RolesModel::MAX_POS; ++index) {
        // An empty position passes null, and the slot has to show that itself.
        if (RoleSelectItem* slot = m_View.GetRoleSlot(index))
            slot->Refresh(PlayerRoleInfo::Level, DataAccess::rolesModel->GetRoleInfoByIndex(index));
    }
}

void RolesPresenter::RefreshRole() {
    RefreshRoleUI();
    RefreshPage();
}

void RolesPresenter::RefreshRoleUI() {
    const RoleBase* card = CurRoleInfo();
    // With an empty position selected, the view keeps what it showed last.
    if (!card) return;
    m_View.SetRole(*card);
    m_View.ShowSwitchBtn(!card->IsPlayer());
    m_View.ShowFormationBtn(true);
    // Only the player's own card can be promoted, and only below quality 6: at 5 the button is
    // shown, at 6 it is gone.
    m_View.ShowPromotionBtn(card->IsPlayer() && card->Quality() < MAX_ROLE_QUALITY);
    // An AwakenID of 0 means that the card can't be awakened, and the view locks that tab.
    m_View.SetLowQualityCard(card->CfgInfo->AwakenID);
}

void RolesPresenter::RefreshPage(RoleUpgradePage::BarTiming timing) {
    RefreshAttribute();
    RefreshUpgrade(timing);
    RefreshBreakthrough();
    RefreshAwaken();
}

// While another screen lies over this one, parts that were hidden so far can't be set up. It is refreshed on its
// return.
static bool IsOnScreen(const SubBaseForms& page) {
    return page.IsVisible() && page.node->ActiveInTree();
}

void RolesPresenter::RefreshAttribute() {
    const RoleBase* card = CurRoleInfo();
    if (card && IsOnScreen(*m_View.Attributes)) m_View.Attributes->RefreshUI(*card);
}

void RolesPresenter::RefreshUpgrade(RoleUpgradePage::BarTiming timing) {
    const RoleBase* card = CurRoleInfo();
    if (card && IsOnScreen(*m_View.Upgrade)) m_View.Upgrade->RefreshUI(card->Uuid, timing);
}

// Reached from RefreshPage but also directly from events, so it checks for itself whether its page
// is on screen.
void RolesPresenter::RefreshBreakthrough() {
    const RoleBase* card = CurRoleInfo();
    if (!card || !IsOnScreen(*m_View.Breakthrough)) return;
    m_View.Breakthrough->RefreshUI(*card);
    m_View.Breakthrough->RefreshRedtip(m_curIndex);
}

void RolesPresenter::RefreshAwaken() {
    const RoleBase* card = CurRoleInfo();
    if (!card || !IsOnScreen(*m_View.Awaken)) return;
    m_View.Awaken->RefreshUI(*card);
    m_View.Awaken->RefreshRedtip(m_curIndex);
}

// Things can be fetched without leaving the screen: an item's sources lead to a stage.
void RolesPresenter::RefreshStock() {
    if (IsOnScreen(*m_View.Upgrade)) m_View.Upgrade->RefreshStuffList();
    RefreshBreakthrough();
    RefreshAwaken();
}

void RolesPresenter::RefreshEquip() {
    RefreshStrenEquips();
    m_View.RefreshBottomTip();
}

// Equipment belongs to the position and not to the card, so it is read from the position's record
// and no card is needed.
void RolesPresenter::RefreshStrenEquips() {
    const Velmark::RolePosInfo* position = CurPosInfo();
    if (position && IsOnScreen(*m_View.Equips)) m_View.Equips->RefreshUI(m_curIndex, position->equip_list());
}

}  // namespace CUI::View
