/*
 * Fills each table that ConfigService lists from its packaged config/<type name>.dat, silently
 * skipping a table whose file is missing or unreadable.
 */
#include "debug/packaged_tables.h"

#include "config/config_service.h"
#include "engine/host/files.h"

void LoadPackagedTables() {
    for (auto* table : ConfigService::Instance().Tables()) {
        const auto path = eng::Files::FindPackaged("config/" + std::string(table->Type().name) + ".dat");
        if (const auto bytes = path ? eng::Files::Read(*path) : std::nullopt) table->Load(*bytes);
    }
}
