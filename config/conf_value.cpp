#include "config/conf_value.h"

#include "config/config_service.h"

int ConfValue(Conf row, int whenMissing) {
    const auto* found = Velmark::Core::XProto::ConfigService::Instance().ConfCfgList.GetOne(static_cast<int>(row));
    return found ? found->Value : whenMissing;
}
