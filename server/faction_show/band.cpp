// The best of the final's winner form a band, which its leader names and whose members each pick two labels.
#include <algorithm>

#include "config/config_service.h"
#include "engine/base/format.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/faction_show/show.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server::show {
namespace {

constexpr int kLeader = 1;  // position
constexpr int kLabelsEach = 2;

BandMemberInfo& BandMember(Show& show, Player& player) {
    if (show.part() != kBandPart) throw Refusal{ErrorCode::EcFshowNotAfter};
    for (BandMemberInfo& member : *show.mutable_band()->mutable_members()) {
        if (member.player_id() == player.Id()) return member;
    }
    throw Refusal{ErrorCode::EcFshowNotBandMember};
}

bool IsLabelTaken(const BandInfo& band, int label) {
    return std::ranges::any_of(band.members(),
                               [&](const auto& member) { return std::ranges::count(member.dd(), label); });
}

void TellBand(Player& player, const CS_FSHOW_BAND&) {
    const Show& show = Today(player.server);
    const auto& members = show.band().members();
    SC_FSHOW_BAND reply;
    reply.set_is_same_name(!show.is_band_named() && !members.empty() && members[0].player_id() == player.Id());
    if (show.has_band()) *reply.mutable_band_info() = show.band();
    player.Send(reply);
}

void RenameBand(Player& player, const CS_FSHOW_BAND_RENAME& request) {
    Show& show = Today(player.server);
    if (BandMember(show, player).position() != kLeader) throw Refusal{ErrorCode::EcFshowNoCaptain};
    constexpr int kMostLetters = 14;
    CheckGroupName(request.name(), kMostLetters);
    show.mutable_band()->set_band_name(request.name());
    show.set_is_band_named(true);
    NFT_FSHOW_BAND push;
    *push.mutable_band_info() = show.band();
    for (const BandMemberInfo& member : show.band().members())
        player.server.FindPlayer(member.player_id())->Send(push);
    SC_FSHOW_BAND_RENAME reply;
    reply.set_name(request.name());
    player.Send(reply);
}

void PickLabels(Player& player, const CS_FSHOW_BAND_CHOOSEDD& request) {
    Show& show = Today(player.server);
    BandMemberInfo& member = BandMember(show, player);
    if (request.dd_size() != kLabelsEach) throw Refusal{ErrorCode::EcParamError};
    member.clear_dd();
    for (const int label : request.dd()) {
        if (!ConfigService::Instance().MemberLabelCfgList.GetOne(label)) throw Refusal{ErrorCode::EcParamError};
        if (IsLabelTaken(show.band(), label)) throw Refusal{ErrorCode::EcFshowDdChoosed};
        member.add_dd(label);
    }
    SC_FSHOW_BAND_CHOOSEDD reply;
    *reply.mutable_dd() = member.dd();
    player.Send(reply);
}

const Answers s_BandAnswers{&TellBand, &RenameBand, &PickLabels};

}  // namespace

// Made-up members take their labels from the end of the table.
void FormBand(GameServer& server, Show& show) {
    const int lead = show.sides(0).score() - show.sides(1).score();
    BandInfo& band = *show.mutable_band();
    band.set_fshow_whice(show.number());
    band.set_faction(lead > 0 ? 1 : lead < 0 ? 2 : show.knockout_winner());
    band.set_band_name(eng::Format("星光{}号", show.number()));
    const auto& labels = ConfigService::Instance().MemberLabelCfgList;
    int freeLabels = labels.Count();
    for (const Entrant* entrant : Standings(show, kFinal, band.faction())) {
        if (band.members_size() == Rules().BandNum) break;
        const FactionShowPacInfo described = Describe(server, show, entrant->id());
        BandMemberInfo& member = *band.add_members();
        member.set_player_id(entrant->id());
        member.set_name(described.name());
        member.set_faction(band.faction());
        member.set_position(band.members_size());
        member.set_card_id(described.card_id());
        member.set_head_id(described.head_id());
        while (!entrant->is_real() && member.dd_size() < kLabelsEach && freeLabels > 0)
            member.add_dd(labels.GetAt(--freeLabels)->Id);
    }
    MailPrizes(server, show, kFinal, band.faction());
    MailPrizes(server, show, kAfter);
}

}  // namespace server::show
