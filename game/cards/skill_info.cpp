/*
 * Fills a skill from the table its type selects, active skills or passive ones.
 */
#include "game/cards/skill_info.h"

#include "config/config_service.h"

void SkillInfo::Init() {
    const auto describe = [this](const auto& row) {
        // Only the address is kept, so the row must outlive this object.
        Config = &row;
        Name = row.Name;
        Icon = row.Icon;
        Desc = row.Desc;
        Intro = row.Intro;
    };
    const auto& tables = ConfigService::Instance();
    if (IsActive()) {
        const auto* row = tables.SkillCfgList.GetOne(ID);
        if (!row) return;
        describe(*row);
        Consume = row->ConsumedStar;
        CD = row->CoolDownRounds;
    } else if (const auto* row = tables.PassiveCfgList.GetOne(ID)) {
        describe(*row);
        CondiTips = row->UnlockDesc;
    }
}

void SkillInfo::UpdateId(int id) {
    // An id without a row is still stored, while texts and Config stay those of the skill before.
    if (id != 0) ID = id;
    Init();
}
