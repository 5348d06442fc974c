/*
 * Keeps the player's own data in static fields. InitPlayerInfo copies the server's values and
 * takes the rest from the card's config row, and Clear resets part of them. FactionName is derived
 * from Faction, so SetFactionName has to follow a change of Faction.
 */
#include "game/account/player_role_info.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "proto/game_message.pb.h"

using Velmark::Core::XProto::ConfigService;

int32_t PlayerRoleInfo::MaxExp() {
    const RoleBase* card = DataAccess::rolesModel->Player();
    return card ? card->GetMaxExp() : 0;
}

void PlayerRoleInfo::InitPlayerInfo(const Velmark::RoleInfo& info) {
    Log::Info("主角UID == {0}", info.uuid());
    Uid = info.uuid();
    Level = info.level();
    Exp = info.exp();
    const auto* row = ConfigService::Instance().CardCfgList.GetOne(info.cid());
    // Without a row, Sex, Profession and MaxLv keep what they held, while Uid, Level and Exp are
    // already new.
    if (!row) return;
    Sex = row->Sex;
    Profession = row->Profession;
    SetMaxLv(row->LevelID);
}

void PlayerRoleInfo::SetMaxLv(int32_t upId) {
    // Starts over at 1, which stays when no row matches; rows with levels 1, 2 and 3 under upId
    // give 3.
    MaxLv = 1;
    for (const auto& row : ConfigService::Instance().CardLevelUpCfgList) {
        if (row.UpID == upId) MaxLv = std::max(MaxLv, row.Level);
    }
}

void PlayerRoleInfo::SetFactionName() {
    FactionName = GetFactionName(Faction);
}

std::string PlayerRoleInfo::GetFactionName(int32_t faction) {
    if (faction == 0) return "暂无";
    return faction == 1 ? "derar" : "daZO";
}

std::string PlayerRoleInfo::GetFactionSpriteName(int32_t faction) {
    if (faction == 0) return "Xinglanyanyi";
    return faction == 1 ? "Dedovur" : "RedarUV";
}

void PlayerRoleInfo::Clear() {
    PlayerId = Uid = PlayerCreateTime = PlayerLoginTime = 0;
    PlayerPower = Level = Faction = 0;
    Sex = 1;
    Name.clear();
    FactionName.clear();
}
