// The made-up players, with whom friends, chat, rankings, arena, guilds and contest are filled. They are Players like
// any other (GameServer::MadeUpPlayers, FindPlayer), but each state of theirs is made up when it is first asked for, by
// the feature that keeps it. The same goes for states of the world:
//
//     static void MakeUpFans(Player& player, FansState& fans, eng::Random& random) {
//         fans.set_count(PersonaOf(player).level * random.Range(500, 900));
//     }
//     static void MakeUpGuilds(GameServer& server, Guilds& guilds, eng::Random& random) { … }
//     static const MadeUp s_MadeUpFans{&MakeUpFans, &MakeUpGuilds};
//
// A player's state is saved only once it has changed, so it has to come out alike each time: make it of the persona
// and `random`, not of the time or NewId, and change nothing else.
#pragma once

#include <functional>
#include <string>

#include "engine/base/random.h"
#include "server/player.h"

namespace server {

inline constexpr uint64_t kFirstMadeUp = 2001;  // player id
inline constexpr uint64_t kMadeUpCount = 250;

// Who a made-up player is when the world begins. What changes later stands in the player's states.
struct Persona {
    std::string name;
    int head;  // HeadIconCfg row
    int level;
    int sex;      // SexType
    int grade;    // GradeCfg row: about sixty have the second, and at least nine each other one
    int faction;  // FactionType: every second one has the first
};
Persona PersonaOf(Player& madeUp);

class MadeUp {
public:
    template <class... Whose, class... State>
    explicit MadeUp(void (*... makers)(Whose&, State&, eng::Random&)) {
        (Add(State::descriptor(),
             Maker<Whose>([makers](Whose& whose, google::protobuf::Message& state, eng::Random& random) {
                 makers(whose, static_cast<State&>(state), random);
             })),
         ...);
    }

    static void Make(Player& player, google::protobuf::Message& state);
    static void Make(GameServer& server, google::protobuf::Message& state);

private:
    template <class Whose>
    using Maker = std::function<void(Whose&, google::protobuf::Message&, eng::Random&)>;

    static void Add(MessageType type, Maker<Player> maker);
    static void Add(MessageType type, Maker<GameServer> maker);
};

}  // namespace server
