/*
 * Looks up a card and fills a popup with its ultimate and its passive skill, each at its first and
 * at its last level.
 */
#include "game/cards/skill_detail_preview_ui.h"

#include "config/config_service.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(SkillDetailPreviewUI, BasePop)

namespace CUI::View {

void SkillDetailPreviewUI::OpenUI(int cardId) {
    // The lookup comes first, so an unknown card opens no popup.
    const auto* card = ConfigService::Instance().CardCfgList.GetOne(cardId);
    auto* form = card ? UIManager::Instance().OpenUI<SkillDetailPreviewUI>() : nullptr;
    if (!form) return;
    form->ShowSkill(SkillInfo::kUltimate, card->SkillUltilate);
    form->ShowSkill(SkillInfo::kPassive, card->Passiveness);
}

void SkillDetailPreviewUI::ShowSkill(int type, const Velmark::Core::Model::IntList& byLevel) {
    SkillUIBase* first = m_Details[static_cast<size_t>(type)];
    // The second pair lies two places on: the ultimate uses blocks 0 and 2, the passive 1 and 3.
    SkillUIBase* last = m_Details[static_cast<size_t>(type) + 2];
    const bool hasSkill = !byLevel.empty() && byLevel[0] != 0;
    first->node->SetActive(hasSkill);
    last->node->SetActive(hasSkill);
    if (!hasSkill) return;
    first->SetUI(type, byLevel[0], 1);
    // The ids are listed by level from 1, so with five of them the last is shown as level 5.
    last->SetUI(type, byLevel[byLevel.size() - 1], static_cast<int>(byLevel.size()));
}

}  // namespace CUI::View
