// The final with its revivals and advisors, and the band.
#include <algorithm>

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/match_result_ui.h"
#include "game/faction_show/reborn_teammate_ui.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

void AllianceBattleModel::SendFinalInfoReq() {
    SendTos(Velmark::CS_FSHOW_FINAL_INFO());
}

// The reply lists both sides without saying which is the player's, so each one is sorted by
// comparing its faction with PlayerRoleInfo::Faction. With faction 2 for the player, the entry of
// faction 2 goes to MyFinalFactionInfo and another one to TheirFinalFactionInfo. A side the reply
// leaves out keeps what was stored before.
void AllianceBattleModel::OnFinalInfoRes(const Velmark::SC_FSHOW_FINAL_INFO& message) {
    for (const auto& side : message.faction_final())
        (side.faction() == PlayerRoleInfo::Faction ? MyFinalFactionInfo : TheirFinalFactionInfo) = Kept(side);
    // No team is read from this reply. The id is fixed at 1 here, whereas the knockout takes it
    // from the server.
    CurTeamId = 1;
    KOWinnerAlliance = message.winner_faction();
    IsPromotion = message.can_join() == 1;
    IsInBattle = message.is_matching() == 1;
    PickReward = message.atmos_rewarded();
    // The fields are all filled before the events go out, so that a listener reading the model
    // finds the new state.
    CheerVal = message.atmos();
    EventManager::Send(EventConstants::E_OnUpdateBattleCheerVal);
    EventManager::Send(EventConstants::E_OnUpdateBattleTutorInfos);
    RefreshRedTips();
}

// False until the final's info has arrived. The has_ check matters because protobuf hands out a
// default message for an unset field, whose id would then be compared as if it were real.
bool AllianceBattleModel::IsFinalist() const {
    return MyFinalFactionInfo && MyFinalFactionInfo->has_faction_pc() &&
           MyFinalFactionInfo->faction_pc().player_id() == PlayerRoleInfo::PlayerId;
}

void AllianceBattleModel::SendChooseTutorReq(int tutorId) {
    Velmark::CS_FSHOW_FINAL_CHOOSE_ADVISOR message;
    message.set_advisor_id(tutorId);
    SendTos(message);
}

// A refusal changes nothing. On success the stored side is patched in place, so IsTutorInvited
// knows the new advisor without another info request.
void AllianceBattleModel::OnChooseTutorRes(const Velmark::SC_FSHOW_FINAL_CHOOSE_ADVISOR& message) {
    if (message.result() != 0) return;
    if (MyFinalFactionInfo) MyFinalFactionInfo->set_faction_advisor(message.advisor_id());
    EventManager::Send(EventConstants::E_OnUpdateBattleTutorInfos);
    MsgCenter::ShowToast("选择导师成功");
    RefreshRedTips();
}

// An advisor counts as taken when either side has them, so both sides are checked. A side that
// hasn't been received yet takes nobody.
bool AllianceBattleModel::IsTutorInvited(int tutorId) const {
    return (MyFinalFactionInfo && MyFinalFactionInfo->faction_advisor() == tutorId) ||
           (TheirFinalFactionInfo && TheirFinalFactionInfo->faction_advisor() == tutorId);
}

void AllianceBattleModel::SendFinalRebornListReq() {
    SendTos(Velmark::CS_FSHOW_FINAL_REVIVE_LIST());
}

// Asks the player to choose only when there is a choice to make. With a limit of 3, four
// candidates open the chooser, while three are sent straight back as the revival request. The ids
// are gathered alongside the entries for that second case.
void AllianceBattleModel::OnFinalRebornListRes(const Velmark::SC_FSHOW_FINAL_REVIVE_LIST& message) {
    constexpr int kAllRevivedText = 303042;
    std::vector<ContestEntry> candidates;
    std::vector<uint64_t> ids;
    for (const auto& candidate : message.revives()) {
        candidates.push_back(Kept(candidate));
        ids.push_back(candidate.player_id());
    }
    if (message.revives_size() > MaxRebCount()) return RebornTeammateUI::OpenUI(candidates);
    MsgCenter::ShowToast(kAllRevivedText);
    SendFinalRebornReq(ids);
}

void AllianceBattleModel::SendFinalRebornReq(const std::vector<uint64_t>& playerIds) {
    Velmark::CS_FSHOW_FINAL_REVIVE message;
    message.mutable_player_id()->Add(playerIds.begin(), playerIds.end());
    SendTos(message);
}

void AllianceBattleModel::OnFinalRebornRes(const Velmark::SC_FSHOW_FINAL_REVIVE& message) {
    if (message.result() != 0) return;
    // The list is replaced, not added to. From here on IsCanReborn gives kRebornDone if the list
    // has anyone in it, and IsReborn finds the players named.
    if (MyFinalFactionInfo) *MyFinalFactionInfo->mutable_faction_revives() = message.revives();
    EventManager::Send(EventConstants::E_OnUpdateBattleTutorInfos);
    RefreshRedTips();
}

// The order counts: IsFinalist also proves that MyFinalFactionInfo is there, which the two lines
// after it rely on. A revival already made is reported before a lack of candidates.
int AllianceBattleModel::IsCanReborn() const {
    if (!IsFinalist()) return kNotFinalist;
    if (!MyFinalFactionInfo->faction_revives().empty()) return kRebornDone;
    return MyFinalFactionInfo->revivable_num() == 0 ? kNobodyToReborn : kCanReborn;
}

bool AllianceBattleModel::IsReborn(uint64_t playerId) const {
    return MyFinalFactionInfo && std::ranges::any_of(MyFinalFactionInfo->faction_revives(),
                                                     [&](const auto& one) { return one.player_id() == playerId; });
}

// The limit depends on who won the knockout, so KOWinnerAlliance has to be up to date; both the
// final's info and the knockout's result set it. Without the config row it is 0, and any candidate
// at all then leads to the chooser.
int AllianceBattleModel::MaxRebCount() const {
    const auto* row = ConfigService::Instance().FactionShowParamCfgList.GetOne(1);
    if (!row) return 0;
    return KOWinnerAlliance == PlayerRoleInfo::Faction ? row->WinFactionRevive : row->LoseFactionRevive;
}

void AllianceBattleModel::NTF_FinalResult(const Velmark::NTF_FSHOW_FINAL_RESULT& message) {
    MyBandInfo = Kept(message.band_info(), message.has_band_info());
    if (!MyBandInfo) return;
    // The result may have to wait until the player is free, so the callback holds the band itself
    // and doesn't go back to the member, which a later band reply can replace.
    ShowResult([band = MyBandInfo] {
        if (auto* result = MatchResultUI::OpenUI()) result->SetFinalUI(*band);
    });
}

void AllianceBattleModel::SendBandinfoReq() {
    SendTos(Velmark::CS_FSHOW_BAND());
}

void AllianceBattleModel::OnBandinfoRes(const Velmark::SC_FSHOW_BAND& message) {
    MyBandInfo = Kept(message.band_info(), message.has_band_info());
    IsOriBandName = message.is_same_name() == 1;
    EventManager::Send(EventConstants::E_OnUpdateBattleBandInfo);
    RefreshRedTips();
}

void AllianceBattleModel::SendBandRenameReq(const std::string& name) {
    Velmark::CS_FSHOW_BAND_RENAME message;
    message.set_name(name);
    SendTos(message);
}

void AllianceBattleModel::OnBandRenameRes(const Velmark::SC_FSHOW_BAND_RENAME& message) {
    if (message.result() != 0) return;
    if (MyBandInfo) MyBandInfo->set_band_name(message.name());
    IsOriBandName = true;
    EventManager::Send(EventConstants::E_OnUpdateBattleBandInfo);
    RefreshRedTips();
}

void AllianceBattleModel::SendChooseBandLabelReq(const std::vector<int>& labels) {
    Velmark::CS_FSHOW_BAND_CHOOSEDD message;
    message.mutable_dd()->Add(labels.begin(), labels.end());
    SendTos(message);
}

void AllianceBattleModel::OnChooseBandLabelRes(const Velmark::SC_FSHOW_BAND_CHOOSEDD& message) {
    if (message.result() != 0) return;
    if (MyBandInfo) {
        // Only the player's own entry gets the labels, and they replace the former ones. The other
        // members stay as the server last sent them.
        for (auto& member : *MyBandInfo->mutable_members()) {
            if (member.player_id() == PlayerRoleInfo::PlayerId) *member.mutable_dd() = message.dd();
        }
    }
    EventManager::Send(EventConstants::E_OnUpdateBattleBandInfo);
    RefreshRedTips();
}

// The pointer leads into MyBandInfo, so it mustn't be held across a reply that replaces the band.
// Null means there is no band yet or the player isn't in it.
const Velmark::BandMemberInfo* AllianceBattleModel::GetMyMemberInfo() const {
    if (!MyBandInfo) return nullptr;
    for (const auto& member : MyBandInfo->members()) {
        if (member.player_id() == PlayerRoleInfo::PlayerId) return &member;
    }
    return nullptr;
}

// Tells whether somebody else in the band has the label. The player's own entry is skipped, so a
// label they picked themselves doesn't count as taken.
bool AllianceBattleModel::IsBandLabelSelect(int labelId) const {
    return MyBandInfo && std::ranges::any_of(MyBandInfo->members(), [&](const auto& member) {
               return member.player_id() != PlayerRoleInfo::PlayerId && std::ranges::count(member.dd(), labelId) > 0;
           });
}
