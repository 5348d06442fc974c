// The player's fans: how many there are, the contract with them, their club and the good causes. The server sends the
// profile unasked; each change of the count is shown in a pop-up of its own.
#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/timer_heap.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

namespace eng {
class Image;
}
struct GEvent;
struct RoleAttr;

class FansManagerModel final : public BaseModel {
public:
    using Note = std::shared_ptr<Velmark::FansNote>;
    using Benefits = std::vector<std::shared_ptr<Velmark::FansPublicBenefit>>;

    static constexpr int MaxAcitivityNum = 5;  // tasks of a round

    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

    // The profile. None until the server has sent it.
    const Velmark::PlayerFansInfo* GetPlayerFansInfo() const { return playerFansInfo.get(); }
    const std::vector<Note>* GetFansNoteList() const { return playerFansInfo ? &fansNoteList : nullptr; }
    int GetHaveZeroblackReward() const { return HaveZeroblackReward; }
    void CsFansInfo();
    void CsFansClubZeroblackReward();

    // Levels are the rows of FansAttrCfg. Badges go by the number of digits.
    static int GetFansLevel(int fans);
    int GetCurrentFansLevel() const;
    bool HasNextFansLevel() const;
    static std::vector<RoleAttr> GetFansAttrList(int fansLevel);  // empty without that level
    void SetFansLabelGrade(eng::Image* img) const;
    void SetFansBigGrade(eng::Image* img) const;
    void SetFansBigGradeByFansNum(int fansNum, eng::Image* img) const;  // of any player

    // The contract.
    static constexpr std::array<int, 12> MonthArr{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12};
    static constexpr std::array<int, 31> DayArr{1,  2,  3,  4,  5,  6,  7,  8,  9,  10, 11, 12, 13, 14, 15, 16,
                                                17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31};
    static std::string GetStarName(int month, int day);  // the sign of the zodiac; empty without such a month
    const std::vector<std::string>& GetProvinceList();
    void ShowFansRegiest() const;  // offers it, once its part of the story was seen
    void CsFansSignContract(int birthday, int height, int weight, int province_code, int city_code, int fans_color,
                            const std::string& fans_call, const std::string& signature, const std::vector<int>& flags);
    void CsFansEditInfo(int height, int weight, int province_code, int city_code, const std::string& signature,
                        const std::vector<int>& flags);

    // The club. Its groups are numbered from 1.
    int GetClubRound() const { return clubRound; }
    int GetClassFreeNumByType(int type) const;
    void CsFansClubActivities();
    void CsFansInviteFansClass(int imagetext, int antiblack, int resource, int data);
    void CsFansClubRefreash();
    void CsFansClubAddExtraTimes(int nums);
    void CsFansClubReset();
    void CsFansClubArrange(int clubActID);
    void CsFansClubFinish(int fansClubActivityID);

    // Good causes.
    void CsFansPublicBenefit();
    void CsFansDoPublicBenefit(int id);

    // Popularity stages, which have no screen.
    void CsFansPopularityStatus();
    void CsFansPopularityStage(int popuID);
    void CsFansPopularityBuyTimes(int popuID);

private:
    template <class Message>
    using Kept = const std::shared_ptr<Message>&;

    void ScFansInfo(const Velmark::SC_FANS_INFO& message);
    void ScFansSignContract(const Velmark::SC_FANS_SIGN_CONTRACT& message);
    void ScFansEditInfo(const Velmark::SC_FANS_EDIT_INFO& message);
    void NtfFansChange(const Velmark::NTF_FANS_CHANGE& message);
    void NtfFansPublicBenefit(const Velmark::NTF_FANS_PUBLIC_BENEFIT& message);
    void ScFansDoPublicBenefit(Kept<Velmark::SC_FANS_DO_PUBLIC_BENEFIT> message);
    void NtfFansClubActivities(const Velmark::NTF_FANS_CLUB_ACTIVITIES& message);
    void ScFansClubArrange(const Velmark::SC_FANS_CLUB_ARRANGE& message);
    void ScFansClubFinish(const Velmark::SC_FANS_CLUB_FINISH& message);
    void NtfFansPopularityStatus(Kept<Velmark::NTF_FANS_POPULARITY_STATUS> message);
    void ScFansPopularityStage(Kept<Velmark::SC_FANS_POPULARITY_STAGE> message);
    void ScFansPopularityBuyTimes(Kept<Velmark::SC_FANS_POPULARITY_BUY_TIMES> message);
    void ScFansInviteFansClass(Kept<Velmark::SC_FANS_INVITE_FANS_CLASS> message);
    void ScFansClubZeroblackReward(const Velmark::SC_FANS_CLUB_ZEROBLACK_REWARD& message);
    void NtfFansClubZeroblackReward(const Velmark::NTF_FANS_ZEROBLACK_REWARD& message);
    void ScFansClubRefreash(Kept<Velmark::SC_FANS_CLUB_REFRESH> message);
    void ScFansClubAddExtraTimes(Kept<Velmark::SC_FANS_CLUB_ADD_EXTRA_TIMES> message);
    void ScFansClubReset(Kept<Velmark::SC_FANS_CLUB_RESET> message);

    void PlayerLevelUp();
    void OnPlotEnd(const GEvent& event);
    static void ShowPowerUnLockUI(int plotID);
    void ShowFansRegiest(int plotID) const;
    bool IsContractDue() const;
    void CheckShowFansAddDelPop(int fans);
    void SetZeroblackReward(int waiting);

    bool HasRedTips() const;
    void RedTipData() const;
    void SecondsTickHandler() const;
    void CaiHongRedTip();

    std::shared_ptr<Velmark::PlayerFansInfo> playerFansInfo;
    std::vector<Note> fansNoteList;
    std::vector<Note> NotMainUINoteList;  // on their way to the queue of pop-ups
    int HaveZeroblackReward = 0;
    Benefits PublicBenefitList;
    int clubRound = 0;
    std::vector<std::shared_ptr<Velmark::FansClassInfo>> FansClassInfoList;
    std::vector<std::shared_ptr<Velmark::ClubActivity>> ClubActivityList;
    int lastLevel = 0;  // of the player, up to which letters have got their dots
    Timer m_Timer;
    std::vector<std::string> ProvinceList;
};
