/*
 * Holds the places as the server sent them and carries the requests and answers about them. Most
 * actions that succeed ask for the whole list again instead of changing it here, and ScPlaceInfo
 * then replaces it, tells the forms and renews the red dots. A claimed reward is the exception, as
 * it is entered in the list directly. An interview spans several steps, from request through
 * battle to the staffing form, and ChallangePlaceID links them.
 */
#include "game/stages/gigs/icon_instance_model.h"

#include <utility>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "game/stages/gigs/icon_instance_builder_ui.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;

// Serves the requests that name a place; callers with more fields to fill set them on the result.
template <class Request>
static Request RequestFor(int32_t placeId) {
    Request request;
    request.set_place_id(placeId);
    return request;
}

void IconInstanceModel::InitAddTocHandler() {
    AddTocHandler<&IconInstanceModel::ScPlaceInfo>();
    AddTocHandler<&IconInstanceModel::ScPlaceUpgrade>();
    AddTocHandler<&IconInstanceModel::ScPlaceChallange>();
    AddTocHandler<&IconInstanceModel::ScPlaceArrange>();
    AddTocHandler<&IconInstanceModel::ScPlaceSpeedUp>();
    AddTocHandler<&IconInstanceModel::ScPlaceFinish>();
    AddTocHandler<&IconInstanceModel::ScPlaceUnLockQueue>();
    AddTocHandler<&IconInstanceModel::ScPlaceGetReward>();
    AddTocHandler<&IconInstanceModel::NtfPlaceEvent>();
    EventManager::AddListener(EventConstants::FightResultIconInstance,
                              {m_Listening, [this](const GEvent&) { ChallangeOverToShowUI(); }});
}

void IconInstanceModel::InitData() {
    constexpr int32_t kLookEveryMs = 30'000;
    // A gig runs out by the clock alone, without a message, so the dots have to be looked at
    // regularly: every 30 seconds.
    m_Timer.Start(0, kLookEveryMs, eng::Bind<&IconInstanceModel::RedTipIconInstanceInner>(this));
}

void IconInstanceModel::Clear() {
    placeInfoList.clear();
    jobQueueNum = ChallangePlaceID = 0;
    // Stopped here so that the timer doesn't go on looking at the list after it has been emptied.
    // InitData starts it again.
    m_Timer.Stop();
}

void IconInstanceModel::CsPlaceInfo() {
    SendTos(CS_PLACE_INFO());
    // ScPlaceInfo hides it again when the list arrives.
    MsgCenter::ShowLoadingTips(0);
}

void IconInstanceModel::CsPlaceUpgrade(int32_t placeId) {
    SendTos(RequestFor<CS_PLACE_UPGRADE>(placeId));
}

void IconInstanceModel::CsPlaceChallange(int32_t placeId) {
    // Remembered before sending, since the battle's result event doesn't say which place it was
    // for. A refusal sets it back to 0.
    ChallangePlaceID = placeId;
    SendTos(RequestFor<CS_PLACE_CHALLENGE>(placeId));
}

void IconInstanceModel::CsPlaceArrange(int32_t placeId, const std::vector<uint64_t>& arrangeList) {
    auto request = RequestFor<CS_PLACE_ARRANGE>(placeId);
    request.mutable_workers()->Add(arrangeList.begin(), arrangeList.end());
    SendTos(request);
}

void IconInstanceModel::CsPlaceSpeedUp(int32_t placeId) {
    SendTos(RequestFor<CS_PLACE_SPEEDUP>(placeId));
}

void IconInstanceModel::CsPlaceFinish(int32_t placeId) {
    SendTos(RequestFor<CS_PLACE_FINISH>(placeId));
}

void IconInstanceModel::CsPlaceUnLockQueue() {
    SendTos(CS_PLACE_UNLOCK_QUEUE());
}

void IconInstanceModel::CsPlaceGetReward(int32_t placeId, int32_t placeLevel, int32_t phrase) {
    auto request = RequestFor<CS_PLACE_GET_REWARD>(placeId);
    request.set_level(placeLevel);
    request.set_phrase(phrase);
    SendTos(request);
}

// Returns the list's own object, not a copy, so a change made through it, as in ScPlaceGetReward,
// is seen by all who hold the place. Null if the id isn't in the list.
std::shared_ptr<PlaceInfo> IconInstanceModel::FindPlace(int32_t placeId) const {
    for (const auto& place : placeInfoList) {
        if (place->place_id() == placeId) return place;
    }
    return nullptr;
}

const IconInstanceModel::PlaceLevelCfg* IconInstanceModel::GetPlaceLevelByIDAndLevel(int32_t placeid, int32_t level) {
    return GigTerms::LevelRow(placeid, level);
}

int IconInstanceModel::JudgeMatchFlag(std::span<const int> tFlag, std::optional<std::span<const int>> cFlag) {
    // A card without a tag list counts as one without a matching tag.
    return cFlag ? GigTerms::MatchOf(tFlag, *cFlag) : GigTerms::kNoTag;
}

int32_t IconInstanceModel::SecondsLeft(const PlaceInfo& place) {
    return GigTerms::SecondsLeft(place.end_time(), DataAccess::playerInfoModel->GetTimestamp());
}

bool IconInstanceModel::IsWorking(const PlaceInfo& place) {
    // False both for an idle place, whose end time is 0, and for a gig that has run out; whoever
    // must tell these apart has to look at end_time.
    return DataAccess::playerInfoModel->GetTimestamp() < place.end_time();
}

bool IconInstanceModel::HasEarnedNextLevel(const PlaceInfo& place, const PlaceLevelCfg& level) {
    // Both conditions must hold, and reaching the number is enough: if level 20 and 5 gigs are
    // required, level 20 with 5 passes, but level 30 with 4 doesn't.
    return PlayerRoleInfo::Level >= level.NextRequireLevel && place.finish_job_times() >= level.NextRequireTimes;
}

const PlaceRewardStatus* IconInstanceModel::RewardStatus(const PlaceInfo& place, int32_t level) {
    for (const PlaceRewardStatus& status : place.reward_status()) {
        if (status.level() == level) return &status;
    }
    return nullptr;
}

void IconInstanceModel::ScPlaceInfo(const SC_PLACE_INFO& message) {
    jobQueueNum = message.job_queue_max_num();
    placeInfoList.clear();
    for (const PlaceInfo& place : message.place_info())
        placeInfoList.push_back(std::make_shared<PlaceInfo>(place));
    // Sent only after the list is complete, since listeners may read it at once.
    EventManager::Send(EventConstants::IconInstancePlaceInfo);
    MsgCenter::HideLoadingTips();
    RedTipIconInstanceInner();
    RedTipIconInstanceRecord();
    RedTipUpgradeInterview();
}

void IconInstanceModel::ScPlaceUpgrade(const SC_PLACE_UPGRADE& message) {
    if (message.result() != 0) return;
    CsPlaceInfo();
    MsgCenter::ShowToast("升级成功!");
}

void IconInstanceModel::ScPlaceChallange(const SC_PLACE_CHALLENGE& message) {
    if (message.result() != 0) {
        // Without this, the result of a later battle could be taken for that of the refused
        // interview.
        ChallangePlaceID = 0;
        return MsgCenter::HideLoadingTips();  // it waits for the battle
    }
    // Asked for before the battle starts, so that the new state of the place can be there when
    // ChallangeOverToShowUI looks it up.
    CsPlaceInfo();
    DataAccess::fightModel->IconInstanceFight(message.stage_result());
}

void IconInstanceModel::ScPlaceArrange(const SC_PLACE_ARRANGE& message) {
    // Unlike its neighbours it asks for no new list; that is left to the map, to which the
    // staffing form returns.
    if (message.result() == 0) MsgCenter::ShowToast("安排成功!");
}

void IconInstanceModel::ScPlaceSpeedUp(const SC_PLACE_SPEEDUP& message) {
    if (message.result() == 0) CsPlaceInfo();
}

void IconInstanceModel::ScPlaceFinish(const SC_PLACE_FINISH& message) {
    if (message.result() == 0) CsPlaceInfo();
}

void IconInstanceModel::ScPlaceUnLockQueue(const SC_PLACE_UNLOCK_QUEUE& message) {
    if (message.result() == 0) CsPlaceInfo();
}

void IconInstanceModel::ScPlaceGetReward(const SC_PLACE_GET_REWARD& message) {
    const auto place = FindPlace(message.place_id());
    if (message.result() != 0 || !place) return;
    std::string claimed;
    for (PlaceRewardStatus& status : *place->mutable_reward_status()) {
        // Phrase 1 marks the first reward, any other value the second. After a claim of the first
        // at level 2, with the second still open, the log has " 2:1,0".
        if (status.level() == message.level()) message.phrase() == 1 ? status.set_reward_1(1) : status.set_reward_2(1);
        claimed += eng::Format(" {0}:{1},{2}", status.level(), status.reward_1(), status.reward_2());
    }
    Log::Info("rewards of place {0}:{1}", place->place_id(), claimed);
    EventManager::Send(EventConstants::IconInstanceTuJianGetReward, message.place_id(), message.level(),
                       message.phrase());
    // Has to follow the marks set above, because a 0 there still lights the dot.
    RedTipIconInstanceRecord();
}

void IconInstanceModel::NtfPlaceEvent(const NTF_PLACE_EVENT& message) {
    // An event id without a row is passed over silently.
    if (const auto* row = ConfigService::Instance().JobEventCfgList.GetOne(message.event_id()))
        MsgCenter::ShowAlert(row->Desc);
}

// After a lost first interview the place has no gig to arrange.
void IconInstanceModel::ChallangeOverToShowUI() {
    if (ChallangePlaceID == 0) return;
    // The exchange clears the id while handing it over, so another result event opens nothing.
    // OpenUI turns away a null place, so FindPlace needs no check here.
    CUI::View::IconInstanceBuilderUI::OpenUI(FindPlace(std::exchange(ChallangePlaceID, 0)));
}
