#include "game/cards/role_attr.h"

#include "config/config_service.h"

std::string RoleAttr::GetAttrName(int type) {
    const auto* row = Velmark::Core::XProto::ConfigService::Instance().FightAttrCfgList.GetOne(type + 1);
    return row ? row->Name : "";
}
