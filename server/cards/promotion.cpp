// The player's own card reaches its next quality after a story, a challenge and a hand-in.
#include <algorithm>

#include "config/config_service.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/cards/cards.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

// The row is found by the card's present cid, so each quality has its own promotion. A missing row
// or a next card of 0 means that there is no higher quality.
const Core::Model::CardQualityUpCfg& PromotionOf(const RoleInfo& card) {
    const auto* row = ConfigService::Instance().CardQualityUpCfgsList.GetOne(card.cid());
    if (!row || !row->NextQualityCard) throw Refusal{ErrorCode::EcRoleNextQuality};
    return *row;
}

// The list of seen stories holds ids, while the promotion names a story by part and index, so each
// id is looked up. Ids without a row are passed over.
bool HasSeenStory(Player& player, const Core::Model::CardQualityUpCfg& promotion) {
    return std::ranges::any_of(player.Get<NTF_PLOT_REVIEW_LIST>().plot_review_id(), [&](int id) {
        const auto* story = ConfigService::Instance().PlotReviewPartCfgList.GetOne(id);
        return story && story->Part == promotion.PlotReviewPart && story->Index == promotion.PlotReviewIndex;
    });
}

void FightChallenge(Player& player, const CS_ROLE_QUALITY_CHALLENGE&) {
    RoleInfo& card = OwnCard(player);
    // PromotionOf is evaluated first, so a card without a next quality is refused before any
    // fight. A lost fight is answered as well and does not clear an earlier win.
    const Outcome outcome = FightStage(player, PromotionOf(card).StageID);
    if (outcome.won) card.set_is_quality_challenge(1);
    SC_ROLE_QUALITY_CHALLENGE reply;
    *reply.mutable_stage_result() = outcome.result;
    player.Send(reply);
}

void HandIn(Player& player, const CS_ROLE_QUALITY_PROPS&) {
    RoleInfo& card = OwnCard(player);
    const auto& row = PromotionOf(card);
    // The flag keeps the items from being taken a second time for the same promotion.
    if (card.is_quality_props()) throw Refusal{ErrorCode::EcParamError};
    Take(player, {{row.ConsumeItem1, row.Item1Count}, {row.ConsumeItem2, row.Item2Count}});
    card.set_is_quality_props(1);
    player.Send(SC_ROLE_QUALITY_PROPS());
}

void Promote(Player& player, const CS_ROLE_UP_QUALITY&) {
    RoleInfo& card = OwnCard(player);
    // Refers to the config row of the old cid and goes on doing so after set_cid, so row.Id still
    // gives the old id for the reply.
    const auto& row = PromotionOf(card);
    if (!HasSeenStory(player, row)) throw Refusal{ErrorCode::EcRoleQualityPlot};
    if (!card.is_quality_challenge()) throw Refusal{ErrorCode::EcRoleQualityChallenge};
    if (!card.is_quality_props()) throw Refusal{ErrorCode::EcRoleQualityProps};
    // Level, breakthrough and skills in use remain. The skills may then belong to a former
    // quality, which is why SkillAtLevel searches all rows with the same CardCode.
    card.set_cid(row.NextQualityCard);
    // Challenge and hand-in count for one promotion, so the next quality asks for both again.
    card.set_is_quality_challenge(0);
    card.set_is_quality_props(0);
    ShowCard(player, card);
    ShowPower(player);
    SC_ROLE_UP_QUALITY reply;
    reply.set_old_role_id(row.Id);
    reply.set_new_role_id(card.cid());
    player.Send(reply);
}

const Answers s_PromotionAnswers{&FightChallenge, &HandIn, &Promote};

}  // namespace
}  // namespace server
