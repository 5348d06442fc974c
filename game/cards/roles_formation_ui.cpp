/*
 * Lists the player's cards and hands the chosen one's id to whoever opened the window. Init
 * collects and sorts the cards once, Filter rebuilds the visible rows from that list whenever the
 * switch changes, and Select closes the window and reports the choice. Each row passes its tap to
 * Select through its own callback.
 */
#include "game/cards/roles_formation_ui.h"

#include <algorithm>
#include <tuple>

#include "core/data_access.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(RolesFormationItem, RoleUIBase)
ENG_CLASS(RolesFormationUI, BasePop)

namespace CUI::View {

void RolesFormationItem::Init(const RoleBase* card, const Callback<uint64_t>& onSelect) {
    // A row without a card is left just as it was.
    if (!card) return;
    m_OnSelect = onSelect;
    m_OnBtn->SetLock(card->IsInFormation);
    m_OnBtn->SetLabel(card->IsInFormation ? "已加入" : "加入");
    m_OnBtn->node->name = Format("OnBtn_{0}", card->CfgID);  // the tutorial points at a certain card
    // The id is copied into the callback, so a tap doesn't need the card pointer. The stored
    // callback is taken out before it runs.
    m_OnBtn->onClickCustom = Callback<>(this, [this, uuid = card->Uuid] { std::exchange(m_OnSelect, {})(uuid); });
    m_Intro->SetText(card->CfgInfo->ProfDesc);
    m_LvMax->SetActive(card->IsMaxLv());
    m_RoleInfo = card;
    RefreshBaseUI();
}

void RolesFormationItem::SetIcon() {
    SpriteTool::SetRoleHeadIcon(m_RoleInfo->Icon(), m_Icon.Get());
}

// Replaces the base's quality icon with a frame in the same widget.
void RolesFormationItem::SetRarity() {
    SpriteTool::SetRoleQualityFrame(m_RoleInfo->Quality(), m_Rarity.Get());
}

void RolesFormationItem::SetProfession() {
    SpriteTool::SetRoleProfession(m_RoleInfo->Profession(), 1, m_Profession.Get());
}

void RolesFormationUI::OpenUI(const Callback<uint64_t>& onConfirm) {
    if (auto* form = UIManager::Instance().OpenUI<RolesFormationUI>()) form->Init(onConfirm);
}

void RolesFormationUI::InitUI() {
    BasePop::InitUI();
    m_HidePlaced->onValueChanged.Add(Bind<&RolesFormationUI::Filter>(this));
}

void RolesFormationUI::Init(const Callback<uint64_t>& onConfirm) {
    m_TempRoleInfos.clear();
    for (const auto& card : DataAccess::rolesModel->AllRolesInfos())
        m_TempRoleInfos.push_back(card.get());
    if (m_TempRoleInfos.empty()) return;
    // Has to come before the sort and the filter, since both read IsInFormation.
    DataAccess::rolesModel->RefreshFormationState();
    // In descending order: placed cards lead, then higher quality, then higher CfgID. A placed
    // card of quality 2 thus stands before an unplaced one of quality 5.
    std::ranges::stable_sort(m_TempRoleInfos, std::greater(), [](const RoleBase* card) {
        return std::tuple(card->IsInFormation, card->Quality(), card->CfgID);
    });
    m_OnConfirmAct = onConfirm;
    m_HidePlaced->Set(true, false);
    // The window starts with placed cards hidden, and the list is filled here to match the switch.
    Filter(true);
}

void RolesFormationUI::Filter(bool hidesPlaced) {
    std::vector<const RoleBase*> cards = m_TempRoleInfos;
    // Works on a copy, so that switching back can show the placed cards again without another
    // sort.
    if (hidesPlaced) std::erase_if(cards, [](const RoleBase* card) { return card->IsInFormation; });
    m_EmptyHint->SetActive(cards.empty());
    m_ItemsGrids->Create(static_cast<int>(cards.size()), [this, cards](int index) {
        m_ItemsGrids->GetItemComponent<RolesFormationItem>(index)->Init(cards[static_cast<size_t>(index)],
                                                                        Bind<&RolesFormationUI::Select>(this));
    });
}

void RolesFormationUI::Select(uint64_t uuid) {
    // The card pointers belong to the model and are let go before the callback runs. That callback
    // is moved out first, so it may open this window again and store a new one without losing it.
    m_TempRoleInfos.clear();
    Show(false);
    std::exchange(m_OnConfirmAct, {})(uuid);
}

}  // namespace CUI::View
