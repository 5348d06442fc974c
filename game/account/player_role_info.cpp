#include "game/account/player_role_info.h"

void PlayerRoleInfo::Clear() {
    PlayerId = Uid = PlayerCreateTime = PlayerLoginTime = 0;
    PlayerPower = Level = Faction = 0;
    Sex = 1;
    Name.clear();
    FactionName.clear();
}
