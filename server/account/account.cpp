// The roles of an account and the way into the game. The login itself belongs to the connection.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

void ListRoles(Player& player, const CS_PLAYER_LIST&) {
    SC_PLAYER_LIST reply;
    if (player.Id()) {
        const PlayerOpenInfo& profile = player.Get<PlayerInfo>().open_info();
        const RoleInfo& card = OwnCard(player);
        PlayerBriefInfo& role = *reply.add_players();
        role.set_player_id(profile.player_id());
        role.set_name(profile.name());
        role.set_card_id(card.cid());
        role.set_level(card.level());
        role.set_skin(card.skin());
    }
    player.Send(reply);
}

void CreateRole(Player& player, const CS_CREATE_PLAYER& request) {
    if (player.Id()) throw Refusal{ErrorCode::EcCreateOwnPlayer};
    const auto* row = ConfigService::Instance().PlayerInitCfgList.GetOne(request.job_index());
    if (!row) throw Refusal{ErrorCode::EcCreateIdNotfound};
    player.server.CheckName(request.name());

    PlayerInfo& info = player.Get<PlayerInfo>();
    info.set_init_id(row->Id);
    info.set_create_time(player.server.now);
    PlayerOpenInfo& profile = *info.mutable_open_info();
    profile.set_player_id(player.server.NewId());
    profile.set_name(request.name());
    profile.set_nickname(request.nickname());
    profile.set_system_head_id(row->SystemHeadID);
    profile.set_grade(1);
    player.Get<PlayerFansInfo>().set_signature("灯亮着，进来坐坐。");  // until she signs with her fans
    MakeCards(player, row->CardID, row->Level);
    Give(player, {Thing(ThingType::Currency, static_cast<int>(CurrencyID::CyDiamond), row->Gold),
                  Thing(ThingType::Currency, static_cast<int>(CurrencyID::CySilver), row->Coin)});

    SC_CREATE_PLAYER reply;
    reply.set_player_id(profile.player_id());
    player.Send(reply);
}

// The client shows its main screen right after the reply, so all that stands there comes before it. What others say
// comes when there is a screen to show it.
void SelectRole(Player& player, const CS_SELECT_PLAYER& request) {
    if (!player.Id() || request.player_id() != player.Id()) throw Refusal{ErrorCode::EcNotPlayers};
    player.playing = true;
    player.Get<PlayerInfo>().set_login_time(player.server.now);
    Greeting::SendAll(player);
    player.Send(SC_SELECT_PLAYER());
    Greeting::SendNews(player);
}

void Logout(Player& player, const CS_LOGOUT&) {
    player.playing = false;
    player.Get<PlayerInfo>().set_logout_time(player.server.now);
    player.Send(SC_LOGOUT());
}

const Answers s_AccountAnswers{&ListRoles, &CreateRole, &SelectRole, &Logout};

}  // namespace
}  // namespace server
