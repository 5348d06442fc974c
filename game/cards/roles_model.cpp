#include "game/cards/roles_model.h"

#include "config/config_service.h"

void RolesModel::TryCalculAttrPow(int type, int val, int& total) {
    const auto* row = Velmark::Core::XProto::ConfigService::Instance().FightAttrCfgList.GetOne(type + 1);
    total += row ? val * row->PowFactor : val;
}
