#include "config/config_service.h"

namespace Velmark::Core::XProto {

ConfigService::ConfigService() = default;

ConfigService& ConfigService::Instance() {
    static ConfigService service;
    return service;
}

ConfigTable* ConfigService::FindTable(std::string_view rowClass) const {
    for (ConfigTable* table : m_Tables) {
        if (table->Type().name == rowClass) return table;
    }
    return nullptr;
}

}  // namespace Velmark::Core::XProto
