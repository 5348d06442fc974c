#include "game/stages/sweep/play_sweep_model.h"

#include "config/config_service.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"

constexpr int kSystem = 27001;

std::string PlaySweepModel::GetTips() const {
    const auto* row = ConfigService::Instance().SystemOpenCfgList.GetOne(kSystem);
    const bool isClosed = row && PlayerRoleInfo::Level < row->OpenLevel;
    return isClosed ? eng::Format("{0}级开启片场奇遇", row->OpenLevel) : "";
}
