// The audition, and votes and gifts for participants.
#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/personal_vote_ui.h"
#include "game/faction_show/vote_rank_ui.h"
#include "game/faction_show/vote_rewards_ui.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

// Shared by the search by name and the request by id. A player id of 0 is how the reply says that
// nobody was found, and it must be caught before the pop-up opens on an empty entry.
static void ShowParticipant(const Velmark::FactionShowPacInfo& info) {
    if (info.player_id() == 0) return MsgCenter::ShowToast("查找不到该玩家");
    PersonalVoteUI::OpenUI(info);
}

void AllianceBattleModel::SendAuditionInfoReq() {
    SendTos(Velmark::CS_FSHOW_AUDITION_INFO());
}

void AllianceBattleModel::OnAuditionInfoRes(const Velmark::SC_FSHOW_AUDITION_INFO& message) {
    Ischallenge = message.is_join() == 1;
    StageId = message.stage_id();
    RefreshRedTips();
}

void AllianceBattleModel::SendAuditionChallengeReq() {
    SendTos(Velmark::CS_FSHOW_AUDITION_CHALLENGE());
}

void AllianceBattleModel::OnAuditionChallengeRes(const Velmark::SC_FSHOW_AUDITION_CHALLENGE& message) {
    if (message.result() != 0) return MsgCenter::HideLoadingTips();  // it waits for the battle
    // The challenge is marked as taken right here, so the red tips refreshed below already reckon
    // with it and needn't wait for another audition info.
    Ischallenge = true;
    DataAccess::fightModel->AuditionFight(message);
    RefreshRedTips();
}

void AllianceBattleModel::SendAuditionSearchReq(const std::string& name) {
    Velmark::CS_FSHOW_AUDITION_SEARCH message;
    message.set_player_name(name);
    SendTos(message);
}

void AllianceBattleModel::OnAuditionSearchRes(const Velmark::SC_FSHOW_AUDITION_SEARCH& message) {
    ShowParticipant(message.pac_info());
}

void AllianceBattleModel::SendPlayerMatchInfoReq(uint64_t playerId) {
    Velmark::CS_FSHOW_PARTICIPANT_INFO message;
    message.set_player_id(playerId);
    SendTos(message);
}

void AllianceBattleModel::OnPlayerMatchInfoRes(const Velmark::SC_FSHOW_PARTICIPANT_INFO& message) {
    ShowParticipant(message.pac_fshow_info());
}

void AllianceBattleModel::SendVoteReq(uint64_t playerId) {
    Velmark::CS_FSHOW_VOTE message;
    message.set_player_id(playerId);
    SendTos(message);
}

// Keeps the player's own record in step with the vote. The number of votes is taken from the
// server, not counted up here, and the event goes out last, so listeners that ask HasVotedFor or
// GetTicketsByKawei get the new answer.
void AllianceBattleModel::OnVoteRes(const Velmark::SC_FSHOW_VOTE& message) {
    if (message.result() != 0) return;
    const ContestEntry participant = Kept(message.pac_info());
    MsgCenter::ShowToast("投票成功!");
    if (auto* pop = VoteRewardsUI::OpenUI()) pop->SetVoteUI(participant->name(), message.score(), message.items());
    if (PlayerInfo) {
        PlayerInfo->set_vote_times(message.vote_times());
        // The list holds each participant once, however many votes they get. A second vote for the
        // same one raises vote_times but adds no entry.
        if (!HasVotedFor(participant->player_id())) PlayerInfo->add_vote_players(participant->player_id());
    }
    EventManager::Send(EventConstants::E_OnUpdateBattleGift, participant);
}

void AllianceBattleModel::SendGiftReq(uint64_t playerId, int giftId, int useDiamond) {
    Velmark::CS_FSHOW_GIFT message;
    message.set_player_id(playerId);
    message.set_gift_id(giftId);
    message.set_use_diamond(useDiamond);
    SendTos(message);
}

// The free gifts left and the time they recover are stored before the events. The gift's score and
// atmosphere for the pop-up come from the config, not from the reply, so a gift without a row
// skips the pop-up, while the state, the events and the toast are already done.
void AllianceBattleModel::OnGiftRes(const Velmark::SC_FSHOW_GIFT& message) {
    if (message.result() != 0) return;
    if (PlayerInfo) {
        PlayerInfo->set_gift_times(message.free_gift_times());
        PlayerInfo->set_gift_recover_ts(message.free_gift_recover_ts());
    }
    const ContestEntry participant = Kept(message.pac_info());
    EventManager::Send(EventConstants::E_OnUpdateBattleGift, participant);
    CheerVal = message.atmos();
    EventManager::Send(EventConstants::E_OnUpdateBattleCheerVal);
    RefreshRedTips();
    MsgCenter::ShowToast("赠送成功!");
    const auto* gift = ConfigService::Instance().FactionShowGiftCfgList.GetOne(message.gift_id());
    if (!gift) return;
    if (auto* pop = VoteRewardsUI::OpenUI()) pop->SetGiftUI(participant->name(), gift->Score, gift->Atmosphere);
}

void AllianceBattleModel::SendVoteListReq(uint64_t playerId) {
    Velmark::CS_FSHOW_VOTEGIFT_LIST message;
    message.set_player_id(playerId);
    SendTos(message);
}

void AllianceBattleModel::OnVoteListRes(const Velmark::SC_FSHOW_VOTEGIFT_LIST& message) {
    // The braces copy the entries into a container of their own, so the pop-up doesn't depend on
    // the message.
    VoteRankUI::OpenUI({message.vg_info().begin(), message.vg_info().end()});
}

void AllianceBattleModel::SendMyMatchInfoReq() {
    SendTos(Velmark::CS_FSHOW_PLAYER_INFO());
}

void AllianceBattleModel::OnMyMatchInfoRes(const Velmark::SC_FSHOW_PLAYER_INFO& message) {
    // Without the has_ flag the record is dropped, not filled with defaults. The votes and gifts
    // that follow then leave it alone, and the player has no tickets.
    PlayerInfo = Kept(message.player_fshow_info(), message.has_player_fshow_info());
    EventManager::Send(EventConstants::E_OnUpdateBattlePlayerInfo);
}

// Tickets left are those the player's grade grants, less the votes cast. A grade with 5 tickets
// and 2 votes leaves 3; with 7 votes it leaves 0, not -2. A negative vote count is taken as 0, so
// it can't add tickets. Without a row or the player's record the answer is 0.
int AllianceBattleModel::GetTicketsByKawei() const {
    const auto* row = ConfigService::Instance().FactionShowGradeCfgList.GetOne(PlayerRoleInfo::PlayerGrade);
    if (!row || !PlayerInfo) return 0;
    return std::max(row->TicketCount - std::max(PlayerInfo->vote_times(), 0), 0);
}

// False as long as the player's record hasn't arrived, so it can't tell "not voted" from "not
// known yet".
bool AllianceBattleModel::HasVotedFor(uint64_t playerId) const {
    return PlayerInfo && std::ranges::count(PlayerInfo->vote_players(), playerId) > 0;
}
