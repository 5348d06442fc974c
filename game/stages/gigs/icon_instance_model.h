// Gigs: companies ("places") hire the player after an interview, and then have one gig at a time, on which cards work
// for a while. The model keeps the places as the server last sent them; config/gig_terms.h has pay and prices.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "config/gig_terms.h"
#include "core/timer_heap.h"
#include "engine/base/callback.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

// Whoever keeps one keeps the place as it was, also when the next list has come.
using PlacePtr = std::shared_ptr<const Velmark::PlaceInfo>;

// A slot of the schedule.
struct IconInstanceScheduleItemModel {
    PlacePtr placeInfo;  // none in a free or locked one
    bool isFree = false;
    bool isLock = false;
    int32_t index = 0;  // of the slot, from 0; with a gig, of the place in the list
};

class IconInstanceModel final : public BaseModel {
public:
    using PlaceLevelCfg = Velmark::Core::Model::PlaceLevelCfg;

    const int32_t MaxQueueNum = 6;
    int32_t jobQueueNum = 0;  // the slots that are unlocked
    std::vector<std::shared_ptr<Velmark::PlaceInfo>> placeInfoList;
    int32_t ChallangePlaceID = 0;  // where the player is at an interview

    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

    void CsPlaceInfo();
    void CsPlaceUpgrade(int32_t placeId);
    void CsPlaceChallange(int32_t placeId);
    void CsPlaceArrange(int32_t placeId, const std::vector<uint64_t>& arrangeList);
    void CsPlaceSpeedUp(int32_t placeId);
    void CsPlaceFinish(int32_t placeId);
    void CsPlaceUnLockQueue();
    void CsPlaceGetReward(int32_t placeId, int32_t placeLevel, int32_t phrase);  // the first or second of a level

    std::shared_ptr<Velmark::PlaceInfo> FindPlace(int32_t placeId) const;
    static const PlaceLevelCfg* GetPlaceLevelByIDAndLevel(int32_t placeid, int32_t level);
    static int JudgeMatchFlag(std::span<const int> tFlag, std::optional<std::span<const int>> cFlag);  // of gig, card
    static int32_t SecondsLeft(const Velmark::PlaceInfo& place);
    static bool IsWorking(const Velmark::PlaceInfo& place);  // its gig has time left
    static bool HasEarnedNextLevel(const Velmark::PlaceInfo& place,
                                   const PlaceLevelCfg& level);  // but for the interview
    static const Velmark::PlaceRewardStatus* RewardStatus(const Velmark::PlaceInfo& place, int32_t level);

    void RedTipIconInstanceInner();  // gigs to collect and to begin

private:
    void ScPlaceInfo(const Velmark::SC_PLACE_INFO& message);
    void ScPlaceUpgrade(const Velmark::SC_PLACE_UPGRADE& message);
    void ScPlaceChallange(const Velmark::SC_PLACE_CHALLENGE& message);
    void ScPlaceArrange(const Velmark::SC_PLACE_ARRANGE& message);
    void ScPlaceSpeedUp(const Velmark::SC_PLACE_SPEEDUP& message);
    void ScPlaceFinish(const Velmark::SC_PLACE_FINISH& message);
    void ScPlaceUnLockQueue(const Velmark::SC_PLACE_UNLOCK_QUEUE& message);
    void ScPlaceGetReward(const Velmark::SC_PLACE_GET_REWARD& message);
    void NtfPlaceEvent(const Velmark::NTF_PLACE_EVENT& message);
    void ChallangeOverToShowUI();

    void RedTipIconInstanceRecord();
    void RedTipUpgradeInterview();

    eng::Lifetime m_Listening;
    Timer m_Timer;
};
