/*
 * Announces a finished promotion with a sound and a pop-up comparing the old and the new card. The
 * static OpenUI is the entry: it opens the form and passes both config ids to RefreshUI, which
 * reads everything else from the tables and PlayerRoleInfo.
 */
#include "game/cards/promotion_success_ui.h"

#include "config/config_service.h"
#include "core/tool_kit.h"
#include "game/account/player_role_info.h"
#include "game/cards/card_tables.h"
#include "game/cards/growth_widgets.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(PromotionSuccessUI, BasePop)

namespace CUI::View {

void PromotionSuccessUI::OpenUI(int oldcid, int newcid) {
    ToolKit::PlayUISound(kGrowthSuccessSound);
    // The sound has already played by now, even if no form is opened.
    if (auto* form = UIManager::Instance().OpenUI<PromotionSuccessUI>()) form->RefreshUI(oldcid, newcid);
}

void PromotionSuccessUI::RefreshUI(int oldcid, int newcid) {
    SpriteTool::SetPopSprite(PlayerRoleInfo::Sex == 1 ? "Pop_Title17" : "Pop_Title16", m_Title.Get());
    const auto* before = ConfigService::Instance().CardCfgList.GetOne(oldcid);
    const auto* after = ConfigService::Instance().CardCfgList.GetOne(newcid);
    // With an unknown id only the title is set.
    if (!before || !after) return;
    // The gains run from the old card to the new at the player's present level, so the order of
    // the two matters.
    m_AttrList->Create(CardTables::PromotionGains(*before, *after, PlayerRoleInfo::Level).GetNonNegativeList());
    SpriteTool::SetRoleQualityIcon(before->Quality, m_Q1.Get());
    SpriteTool::SetRoleQualityIcon(after->Quality, m_Q2.Get());
    SpriteTool::SetRoleTexture(after->BodyPic, m_RolePic.Get());
    m_SkillItem1->Init(CardTables::FirstSkill(*after, SkillInfo::kUltimate), SkillItem::kInfo);
    m_SkillItem2->Init(CardTables::FirstSkill(*after, SkillInfo::kPassive), SkillItem::kInfo);
}

}  // namespace CUI::View
