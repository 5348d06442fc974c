/*
 * Lets the player pick an unlocked ultimate and passive skill and sends what differs from those in
 * use. A tab sets m_SelectTabId and Refresh lists the skills of that type; a tap goes through
 * Choose into m_Chosen, which keeps both picks while tabs change. Confirm compares them with the
 * card and sends them in one request.
 */
#include "game/cards/choose_skill_ui.h"

#include <algorithm>

#include "core/data_access.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ChooseSkillItem, SkillUIBase)
ENG_CLASS(ChooseSkillUI, BasePop)

namespace CUI::View {

void ChooseSkillItem::SetUI(int type, int id, const SkillInfo& inUse, int chosenId) {
    m_CurSkMark->SetActive(id == inUse.ID);
    // Set before the toggle is switched, because Choose reads Uid when a toggle reports that it is
    // on.
    m_SelectToggle->Uid = id;
    m_SelectToggle->Set(id == chosenId);
    // Each entry is given the level of the skill in use, not one of its own.
    SkillUIBase::SetUI(type, id, inUse.Level);
}

static std::vector<int> UnlockedSkills(size_t type) {
    std::vector<int> ids;
    if (const RoleBase* card = DataAccess::rolesModel->Player()) card->TryGetUnlockSkills(ids, static_cast<int>(type));
    return ids;
}

void ChooseSkillUI::InitUI() {
    BasePop::InitUI();
    m_SkTabs->E_OnNotifyToggleOn = Bind<&ChooseSkillUI::SelectTab>(this);
    m_SkList->E_OnNotifyToggleOn = Bind<&ChooseSkillUI::Choose>(this);
    m_ConfirmBtn->onClickCustom = Bind<&ChooseSkillUI::Confirm>(this);
}

// Skills get other ids with each level, so an earlier choice may no longer be on offer.
void ChooseSkillUI::OnDisplay() {
    BasePop::OnDisplay();
    for (size_t type = 0; type < m_Chosen.size(); ++type) {
        // The 0 makes Refresh start again from the skill in use.
        if (std::ranges::count(UnlockedSkills(type), m_Chosen[type]) == 0) m_Chosen[type] = 0;
    }
    m_SkTabs->SetToggleOn(SkillInfo::kUltimate);
}

void ChooseSkillUI::SelectTab(CustomToggle* tab) {
    m_SelectTabId = tab->ToggleId() == 0 ? SkillInfo::kUltimate : SkillInfo::kPassive;
    Refresh();
}

void ChooseSkillUI::Refresh() {
    m_SkList->SetAllTogglesOff();
    m_SkList->ItemsPool()->Clear();
    const std::vector<int> ids = UnlockedSkills(m_SelectTabId);
    // Beyond this point Player() isn't null, since UnlockedSkills gets ids only from that card.
    if (ids.empty()) return;
    const SkillInfo inUse = *DataAccess::rolesModel->Player()->Skills[m_SelectTabId];
    if (m_Chosen[m_SelectTabId] == 0) m_Chosen[m_SelectTabId] = inUse.ID;
    m_SkList->ItemsPool()->Create(static_cast<int>(ids.size()), [this, ids, inUse](int index) {
        auto* entry = m_SkList->ItemsPool()->GetItemComponent<ChooseSkillItem>(index);
        entry->BindToggleGroup(m_SkList.Get());
        entry->SetUI(inUse.SkillType, ids[static_cast<size_t>(index)], inUse, m_Chosen[m_SelectTabId]);
    });
}

void ChooseSkillUI::Confirm() {
    const RoleBase* card = DataAccess::rolesModel->Player();
    for (size_t type = 0; card && type < m_Chosen.size(); ++type) {
        // A pick equal to the skill in use becomes 0, for no change: with 301 and 405 in use,
        // picks of 302 and 405 are sent as 302 and 0.
        if (card->Skills[type] && card->Skills[type]->ID == m_Chosen[type]) m_Chosen[type] = 0;
    }
    // Relies on kUltimate being index 0 of the array and kPassive index 1.
    const auto [ultimate, passive] = m_Chosen;
    if (ultimate == 0 && passive == 0) return MsgCenter::ShowToast("技能未发生更改");
    Show(false);
    DataAccess::rolesModel->SendChooseSkillReq(ultimate, passive);
}

}  // namespace CUI::View
