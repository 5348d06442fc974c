// The talent contest between the two platforms: audition, knockout, final, and the band that it forms. The server alone
// moves it on from part to part. A refused request changes nothing; the server's error push tells the player why.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "core/date_time.h"
#include "core/timer_heap.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

// What E_OnUpdateBattleGift and E_OnUpdateBattleLiveScore carry.
using ContestEntry = std::shared_ptr<const Velmark::FactionShowPacInfo>;
using ContestBattleScore = std::shared_ptr<const Velmark::NTF_FSHOW_BATTLE_SCORE>;

struct ContestPhase {
    enum : int { None, Audition, Knockout, Final, After };
};

struct ContestPart {
    enum : int {
        None,
        Audition,
        Grouping,
        BeforeKnockout,
        Battle1,
        Interval1,
        Battle2,
        Interval2,
        Battle3,
        Revival,
        Advisor1,
        Advisor2,
        BeforeFinal,
        FinalBattle,
        After
    };
};

// All that ends with the player's session. A record is none until the server has sent it.
struct AllianceBattleState {
    int CurMatchId = 1;  // which contest this is
    int CurPhase = ContestPhase::None;
    int CurPart = ContestPart::None;
    uint64_t MatchStartTime = 0, PartStartTime = 0, PartEndTime = 0;
    bool IsPromotion = false;  // the player takes part in this phase

    std::vector<ContestEntry> RankInfos;  // of this phase, the best first
    std::shared_ptr<Velmark::FactionShowPacInfo> MyRankInfo;
    std::shared_ptr<Velmark::PlayerFactionShowInfo> PlayerInfo;  // votes cast and free gifts left
    int CheerVal = 0;                                            // the atmosphere
    int PickReward = 0;                                          // a bit for each of its rewards that is taken

    bool Ischallenge = false;  // it has been fought
    int StageId = 0;

    bool IsInBattle = false;  // the player is on stage
    int CoLose = 0;           // battles lost in a row
    int CurTeamId = 0;        // 1 to 3
    std::shared_ptr<Velmark::FShowMatchInfo> TeamInfo1, TeamInfo2, TeamInfo3;
    int KOWinnerAlliance = 0;
    ContestEntry KnockOutC1, KnockOutC2;  // by platform

    std::shared_ptr<Velmark::FinalFactionInfo> MyFinalFactionInfo, TheirFinalFactionInfo;
    std::shared_ptr<Velmark::BandInfo> MyBandInfo;
    bool IsOriBandName = false;
    std::vector<std::shared_ptr<const Velmark::BandInfo>> HistoryRecord;  // earlier bands; no message brings them yet

    // What waits until the player has time for it.
    eng::Callback<> Result;
    int Invitation = 0;  // the number of its text
};

class AllianceBattleModel final : public BaseModel, public AllianceBattleState {
public:
    static constexpr int kCheerRewards = 4;  // further thresholds don't count
    enum Reborn : int { kCanReborn, kNotFinalist, kRebornDone, kNobodyToReborn };
    enum DateStyle : int { kTimeOnly, kWithMonthDay };

    int VoteCondition = 0;  // the day's activity that a vote needs
    int MaxCheerTimes = 0;
    int MaxCheerVal = 0;
    int CheerCost = 0;   // diamonds
    int KaweiLimit = 0;  // the grade that the audition needs

    static void OpenUI();    // past the gates, and the story once a contest
    static void DoOpenUI();  // the form of the current part

    // All phases.
    void PhaseInfoReq();
    void RankInfoReq();
    void SendMatchStatusReq();
    void SendAuditionRankInfosReq(int end);
    void SendKnockOutRankInfosReq(int end);
    void SendFinalRankInfosReq();
    void SendPickRewardReq(int rewardIndex);  // from 1
    std::pair<DateTime, DateTime> GetDayOfMatch(int part) const;
    std::pair<std::string, std::string> GetDates(int part, int style) const;  // empty without a row
    std::string GetPeriod(int firstPart, int lastPart) const;  // "9.22 0:00-9.22 19:00"; empty without a contest
    std::string GetPhasePeriod(int phase) const;
    static int RankCompare(const Velmark::FactionShowPacInfo& a, const Velmark::FactionShowPacInfo& b);
    bool IsRewardPick(int index) const;  // from 0
    bool IsRewardCanPick() const;
    bool IsCanJoinMatch() const;
    void RefreshRedTips();

    // Audition, votes and gifts.
    void SendAuditionInfoReq();
    void SendAuditionChallengeReq();
    void SendAuditionSearchReq(const std::string& name);
    void SendPlayerMatchInfoReq(uint64_t playerId);  // shows that participant, to be voted for
    void SendVoteReq(uint64_t playerId);
    void SendGiftReq(uint64_t playerId, int giftId, int useDiamond);
    void SendVoteListReq(uint64_t playerId);
    void SendMyMatchInfoReq();
    int GetTicketsByKawei() const;  // the votes left
    bool HasVotedFor(uint64_t playerId) const;

    // Knockout and live battles.
    void SendKnockOutInfoReq();
    void SendJoinOrExitTeamReq(int teamId, int isExit);
    void SendRenameTeamReq(const std::string& name);
    void SendKnockOutMatchReq();
    void SendCheerReq();
    void SendRefreshTeamScoreReq();
    void SendBattleScoreReq();
    void ModifyTeamName(int teamId, const std::string& name);
    static bool TryGetReportStr(const Velmark::NTF_FSHOW_REPORT& report, std::string& text, int& channel);

    // Final and band.
    void SendFinalInfoReq();
    void SendChooseTutorReq(int tutorId);
    void SendFinalRebornListReq();
    void SendFinalRebornReq(const std::vector<uint64_t>& playerIds);
    void SendBandinfoReq();
    void SendBandRenameReq(const std::string& name);
    void SendChooseBandLabelReq(const std::vector<int>& labels);
    bool IsFinalist() const;
    int IsCanReborn() const;  // a Reborn
    bool IsReborn(uint64_t playerId) const;
    bool IsTutorInvited(int tutorId) const;  // by either side
    int MaxRebCount() const;
    const Velmark::BandMemberInfo* GetMyMemberInfo() const;
    bool IsBandLabelSelect(int labelId) const;  // by another member

    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

private:
    void OnMatchStatusRes(const Velmark::NTF_FSHOW_INFO& message);
    void NTF_PhaseChange(const Velmark::NTF_FSHOW_NEXT& message);
    void OnAuditionRankInfosRes(const Velmark::SC_FSHOW_AUDITION_RANK& message);
    void OnKnockOutRankInfosRes(const Velmark::SC_FSHOW_KNOCKOUT_RANK& message);
    void OnFinalRankInfosRes(const Velmark::SC_FSHOW_FINAL_RANK& message);
    void OnPickRewardRes(const Velmark::SC_FSHOW_ATMOSPHERE_REWARD& message);

    void OnAuditionInfoRes(const Velmark::SC_FSHOW_AUDITION_INFO& message);
    void OnAuditionChallengeRes(const Velmark::SC_FSHOW_AUDITION_CHALLENGE& message);
    void OnAuditionSearchRes(const Velmark::SC_FSHOW_AUDITION_SEARCH& message);
    void OnPlayerMatchInfoRes(const Velmark::SC_FSHOW_PARTICIPANT_INFO& message);
    void OnVoteRes(const Velmark::SC_FSHOW_VOTE& message);
    void OnGiftRes(const Velmark::SC_FSHOW_GIFT& message);
    void OnVoteListRes(const Velmark::SC_FSHOW_VOTEGIFT_LIST& message);
    void OnMyMatchInfoRes(const Velmark::SC_FSHOW_PLAYER_INFO& message);

    void OnKnockOutInfoRes(const Velmark::SC_FSHOW_KNOCKOUT_INFO& message);
    void OnJoinOrExitTeamRes(const Velmark::SC_FSHOW_KNOCKOUT_TEAM& message);
    void OnRenameTeamRes(const Velmark::SC_FSHOW_KNOCKOUT_RENAME& message);
    void OnMatchRes(const Velmark::SC_FSHOW_MATCH& message);
    void OnCheerRes(const Velmark::SC_FSHOW_BUY_BUFF& message);
    void OnRefreshTeamScoreRes(const Velmark::SC_FSHOW_MATCH_INFO& message);
    void NTF_BattleScore(const std::shared_ptr<Velmark::NTF_FSHOW_BATTLE_SCORE>& message);
    void NTF_BattleReport(const Velmark::NTF_FSHOW_REPORT& message);
    void NTF_KnockOutResult(const Velmark::NTF_FSHOW_KNOCKOUT_RESULT& message);

    void OnFinalInfoRes(const Velmark::SC_FSHOW_FINAL_INFO& message);
    void OnChooseTutorRes(const Velmark::SC_FSHOW_FINAL_CHOOSE_ADVISOR& message);
    void OnFinalRebornListRes(const Velmark::SC_FSHOW_FINAL_REVIVE_LIST& message);
    void OnFinalRebornRes(const Velmark::SC_FSHOW_FINAL_REVIVE& message);
    void OnBandinfoRes(const Velmark::SC_FSHOW_BAND& message);
    void OnBandRenameRes(const Velmark::SC_FSHOW_BAND_RENAME& message);
    void OnChooseBandLabelRes(const Velmark::SC_FSHOW_BAND_CHOOSEDD& message);
    void NTF_FinalResult(const Velmark::NTF_FSHOW_FINAL_RESULT& message);

    void JumpTo();  // offers the way into the present part
    void ShowResult(eng::Callback<> open);
    void SpeakWhenPossible();
    void Speak();
    template <class Reply>
    void TakeRanking(const Reply& reply);
    template <class Reply>
    void TakeMatches(const Reply& reply);

    template <class Record>
    static std::shared_ptr<Record> Kept(const Record& record, bool isSent = true) {
        return isSent ? std::make_shared<Record>(record) : nullptr;
    }

    Timer m_Speaking;
};
