/*
 * Plays the success sound and opens a popup with the card's picture, its stars before and after,
 * and what the new star brings.
 */
#include "game/cards/awaken_success_ui.h"

#include "core/tool_kit.h"
#include "game/cards/awaken_page.h"
#include "game/cards/card_tables.h"
#include "game/cards/growth_widgets.h"
#include "game/cards/role_base.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(AwakenSuccessUI, BasePop)

namespace CUI::View {

void AwakenSuccessUI::OpenUI(const RoleBase& role, int level) {
    ToolKit::PlayUISound(kGrowthSuccessSound);
    if (auto* form = UIManager::Instance().OpenUI<AwakenSuccessUI>()) form->RefreshUI(role, level);
}

void AwakenSuccessUI::RefreshUI(const RoleBase& role, int level) {
    SpriteTool::SetRoleTexture(role.CfgInfo->BodyPic, m_RolePic.Get());
    // Passing the same number twice shows just lit stars and hides the other places. For level 3
    // the first row has two and the second three.
    AwakenPage::ShowStars(level - 1, m_Stars1.Get(), level - 1);
    AwakenPage::ShowStars(level, m_Stars2.Get(), level);
    // Looks up the level just reached, not the next one. If there is no row, both texts are
    // cleared.
    const auto* step = CardTables::AwakenRow(*role.CfgInfo, level);
    m_Desc1->SetText(step ? step->EffectDesc : "");
    m_Desc2->SetText(step ? step->EffectDesc2 : "");
}

}  // namespace CUI::View
