// Battles for developers to look at. They change nothing.
#include <sstream>

#include "config/config_service.h"
#include "core/texts.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/cards/cards.h"
#include "server/commands.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server {
namespace {

constexpr uint64_t kNobodysUuid = 1;  // 0 would wear what lies on empty positions

// The client's own line-up names more cards than the tables have: 5003 stands for the third from 5000 on.
const Core::Model::CardCfg& CardNumbered(int id) {
    const auto& cards = ConfigService::Instance().CardCfgList;
    int place = 0;
    const auto* row = cards.GetOne(id);
    if (!row) row = cards.Find([&](const auto& card) { return card.Id / 1000 == id / 1000 && ++place == id % 1000; });
    if (!row) throw Refusal{ErrorCode::EcParamError};
    return *row;
}

// "1-5001,6001": the camp, and new cards from the first place on.
Side ListedSide(Player& player, const std::string& word, const std::string& camp) {
    if (!word.starts_with(camp)) throw BadWords{};
    Side side;
    std::istringstream list(word.substr(camp.size()));
    for (std::string number; std::getline(list, number, ',');) {
        const RoleInfo card = NewCard(CardNumbered(ParseNumber<int>(number).value_or(0)), kNobodysUuid);
        side.push_back(FighterOf(player, card, static_cast<int>(side.size()) + 1));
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
