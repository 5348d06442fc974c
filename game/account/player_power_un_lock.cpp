/*
 * Shows the player's power behind a plus sign, read once from PlayerRoleInfo at setup, and goes to
 * the main UI when the player closes it.
 */
#include "game/account/player_power_un_lock.h"

#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(PlayerPowerUnLock, BasePop)

namespace CUI::View {

void PlayerPowerUnLock::InitUI() {
    BasePop::InitUI();
    m_BtnClose->onClickCustom = Bind<&PlayerPowerUnLock::Leave>(this);
    m_TxtPower->SetText(Format("+{}", PlayerRoleInfo::PlayerPower));
}

void PlayerPowerUnLock::Leave() {
    ReleaseSelf();
    UIManager::OpenMainUI();
}

}  // namespace CUI::View
