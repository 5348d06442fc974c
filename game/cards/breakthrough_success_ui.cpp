/*
 * Opens the pop-up for a finished breakthrough and fills it from the table row of the level
 * reached.
 */
#include "game/cards/breakthrough_success_ui.h"

#include "core/log.h"
#include "core/tool_kit.h"
#include "game/cards/card_tables.h"
#include "game/cards/growth_widgets.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(BreakthroughSuccessUI, BasePop)

namespace CUI::View {

void BreakthroughSuccessUI::OpenUI(const RoleBase& role, int level) {
    ToolKit::PlayUISound(kGrowthSuccessSound);
    if (auto* form = UIManager::Instance().OpenUI<BreakthroughSuccessUI>()) form->RefreshUI(role, level);
}

void BreakthroughSuccessUI::RefreshUI(const RoleBase& role, int level) {
    SpriteTool::SetRoleTexture(role.CfgInfo->BodyPic, m_RolePic.Get());
    // The level is the one just reached, so its own row is read, whereas BreakthroughPage reads
    // the row after the card's level.
    const auto* step = CardTables::BreakRow(*role.CfgInfo, level);
    if (!step) return Log::Error("未找到突破配置");
    // The earlier level is derived from the row: reaching 4 shows 3 and then 4.
    m_BklvBf->SetText(RolesModel::GetBreakLabel(step->BreakLevel - 1, RolesModel::kColoredLabel));
    m_BklvAf->SetText(RolesModel::GetBreakLabel(step->BreakLevel, RolesModel::kColoredLabel));
    m_Extra->Show(*step, role);
    m_AttrList->Create(role.WithStars(CardTables::AttrsOf(*step)).GetNonNegativeList());
}

}  // namespace CUI::View
