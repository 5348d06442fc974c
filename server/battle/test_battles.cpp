// Battles for developers to look at. They change nothing.
#include <charconv>
#include <sstream>

#include "config/config_service.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/cards/cards.h"
#include "server/commands.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server {
namespace {

// "1-5001,6001": the camp, and new cards from the first place on.
Side ListedSide(Player& player, const std::string& word, const std::string& camp) {
    if (!word.starts_with(camp)) throw BadWords{};
    Side side;
    std::istringstream list(word.substr(camp.size()));
    for (std::string number; std::getline(list, number, ',');) {
        int id = 0;
        std::from_chars(number.data(), number.data() + number.size(), id);
        const auto* row = ConfigService::Instance().CardCfgList.GetOne(id);
        if (!row) throw Refusal{ErrorCode::EcParamError};
        side.push_back(FighterOf(player, NewCard(*row, ~uint64_t{0}), static_cast<int>(side.size()) + 1));
    }
    if (side.empty() || side.size() > 5) throw BadWords{};
    return side;
}

std::string FightListedCards(Player& player, Words& words) {
    const Side own = ListedSide(player, words.Text(), "1-");
    const Side opponents = ListedSide(player, words.Text(), "2-");
    NTF_TEST_WAR push;
    *push.mutable_war_info() = Fight(own, {opponents}, player.server.NewId()).result.war_info();
    player.Send(push);
    return "测试战斗开始";
}
const Command s_TestWar("testwar 1-[卡牌,…] 2-[卡牌,…]", &FightListedCards);

// Without a stage, the formation meets itself.
void FightAnyStage(Player& player, const CS_CHALLENGE_STAGE& request) {
    const Side own = SideOf(player);
    const std::vector<Side> waves = request.stage_id() ? WavesOf(request.stage_id()) : std::vector<Side>{own};
    SC_CHALLENGE_STAGE reply;
    *reply.mutable_war_info() = Fight(own, waves, player.server.NewId()).result.war_info();
    player.Send(reply);
}
const Answers s_TestBattleAnswers{&FightAnyStage};

}  // namespace
}  // namespace server
