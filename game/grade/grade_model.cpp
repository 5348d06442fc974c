/*
 * Works out what the player's grade offers and asks for by joining the config tables with the last
 * replies kept in the model. While a reply is missing, what depends on it gives null, false, 0 or
 * an empty list, so callers can ask at any time. The red dots are drawn from these same answers,
 * and RefreshRedpoint has to run again when a reply changes them. The grade itself is set by
 * InitGrade or by NTF_PLAYER_GRADE, and Clear unsets it.
 */
#include "game/grade/grade_model.h"

#include <algorithm>
#include <utility>

#include "config/config_service.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "game/fans/fans_manager_model.h"
#include "game/guild/guild_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/reddot/red_tip_manager.h"

namespace {

constexpr int kFirstPromotion = 2;  // the grade that it leads to

const auto& GradeTables() {
    return Velmark::Core::XProto::ConfigService::Instance();
}

template <class Record>
bool IsOwnRecord(const Record& record) {
    return record.player_id() == PlayerRoleInfo::PlayerId;
}

// The sums are made in 64 bits and cut to the range of int here: 5 free and 2 bought less 8 fought
// is -1 and gives 0.
int CountLeft(int64_t left) {
    return static_cast<int>(std::clamp<int64_t>(left, 0, INT32_MAX));
}

}  // namespace

int GradeModel::CurrentGrade() const {
    // 0 means unknown, and 1 is used for it so that table lookups and requests have a grade.
    return mCurrentGrade ? mCurrentGrade : 1;
}

int GradeModel::NextGrade() const {
    // The cap keeps the + 1 from overflowing, whatever grade was received.
    return std::min(CurrentGrade(), INT32_MAX - 1) + 1;
}

const GradeModel::GradeCfg* GradeModel::GetCurGradeCfg() const {
    return GradeTables().GradeCfgList.GetOne(CurrentGrade());
}

const GradeModel::GradeCfg* GradeModel::GetNextGradeCfg() const {
    return GradeTables().GradeCfgList.GetOne(NextGrade());
}

const GradeModel::GradeCfg* GradeModel::GetDownGradeCfg() const {
    // This reads mCurrentGrade itself: an unknown grade, 0, has none below it, just as grade 1 has
    // none.
    return mCurrentGrade > 1 ? GradeTables().GradeCfgList.GetOne(mCurrentGrade - 1) : nullptr;
}

const GradeModel::GradeChallengeCfg* GradeModel::GetCurGradeChallegeCfg() const {
    return GradeTables().GradeChallengeCfgList.GetOne(CurrentGrade());
}

const GradeModel::GradeChallengeCfg* GradeModel::GetNextGradeChallegeCfg() const {
    return GradeTables().GradeChallengeCfgList.GetOne(NextGrade());
}

const Velmark::Core::Model::GradeRewardCfg* GradeModel::GetNextGradeRewardCfg() const {
    return GradeTables().GradeRewardCfgList.GetOne(NextGrade());
}

const Velmark::Core::Model::StagesCfg* GradeModel::GetNextGradeStageCfg() const {
    const auto* next = GetNextGradeChallegeCfg();
    if (!next) return nullptr;
    // PromoteParam is taken as a StageID without a look at PromoteType, so that check is the
    // caller's.
    return GradeTables().StagesCfgList.Find([&](const auto& row) { return row.StageID == next->PromoteParam; });
}

const Velmark::Core::Model::GradeParamsCfg* GradeModel::GetGradeParamsCfg() const {
    return GradeTables().GradeParamsCfgList.GetOne(1);
}

const Velmark::Core::Model::GradeRankRewardCfg* GradeModel::GetGradeRankReward(int gradeId, int rank) const {
    constexpr int kLastOwnRow = 3;  // the ranks below share one
    if (!GradeInfo) return nullptr;
    return GradeTables().GradeRankRewardCfgList.Find([&](const auto& row) {
        // Rank 2 finds the row with Rank 2, while rank 17 finds the one with Rank 0. A gradeId of
        // 0 is read as grade 2.
        return row.GradeID == (gradeId ? gradeId : kFirstPromotion) && row.Rank == (rank <= kLastOwnRow ? rank : 0);
    });
}

std::vector<const GradeModel::GradeCfg*> GradeModel::GetCupsList(int gradeLevel) const {
    return GradeTables().GradeCfgList.FindAll([&](const GradeCfg& row) { return row.GradeLevel == gradeLevel; });
}

std::vector<const GradeModel::GradeCfg*> GradeModel::GetGradeTabList(bool isArena) const {
    return GradeTables().GradeCfgList.FindAll(
        [&](const GradeCfg& row) { return isArena ? row.HaveArena > 0 : row.GradeID > 1; });
}

int GradeModel::OwnIndexIn(const std::vector<const GradeCfg*>& tabs) const {
    // Both sides point into the same table, so comparing pointers compares rows. Grade 1 is not
    // among the reward tabs, which start at GradeID 2, and so gives index 0.
    const auto own = std::ranges::find(tabs, GetCurGradeCfg());
    return own == tabs.end() ? 0 : static_cast<int>(own - tabs.begin());
}

bool GradeModel::IsBeginGrade() const {
    const auto* row = GradeTables().GradeChallengeCfgList.GetOne(kFirstPromotion);
    // Without the row there is no level to reach, so the answer is yes.
    return !row || PlayerRoleInfo::Level >= row->RequireLevel;
}

std::string GradeModel::BeginGradeLevel() const {
    const auto* row = GradeTables().GradeChallengeCfgList.GetOne(kFirstPromotion);
    return row ? std::to_string(row->RequireLevel) : "";
}

bool GradeModel::IsOpenGrade() const {
    const auto* row = GradeTables().SystemOpenCfgList.GetOne(static_cast<int>(System::Grades));
    return row && PlayerRoleInfo::Level > row->OpenLevel;
}

bool GradeModel::IsSignUp() const {
    return GradeRegisterInfo &&
           std::ranges::any_of(GradeRegisterInfo->grade_players(), &IsOwnRecord<Velmark::GradeRegisterInfo>);
}

ArenaEntry GradeModel::GetMyGradeArenaInfo() const {
    for (const ArenaEntry& entry : GradeArenaInfoList) {
        // This is the list's own pointer; GetArenaInfoFourRoles and GradeFightListPop find the
        // player's index by comparing it.
        if (IsOwnRecord(*entry)) return entry;
    }
    return nullptr;
}

std::vector<ArenaEntry> GradeModel::GetArenaInfoListByGrade(int gradeId) const {
    // A copy, so the erasing leaves the model's list whole.
    auto entries = GradeArenaInfoListAll;
    std::erase_if(entries, [&](const ArenaEntry& entry) { return entry->grade() != gradeId; });
    return entries;
}

std::vector<ArenaEntry> GradeModel::GetArenaInfoFourRoles() const {
    constexpr size_t kRoles = 4;
    const auto& all = GradeArenaInfoList;
    const auto own = std::ranges::find(all, GetMyGradeArenaInfo());
    const size_t myIndex = own == all.end() ? 0 : static_cast<size_t>(own - all.begin());
    std::vector<ArenaEntry> four;
    // Starts up to three places after the player and walks back. With 10 entries and the player at
    // index 5 it takes 8, 7, 6 and 5; with 7 entries it takes 6, 5, 4 and 3. Fewer than four
    // entries are all taken.
    for (size_t end = std::min(myIndex + kRoles, all.size()); end > 0 && four.size() < kRoles; --end)
        four.push_back(all[end - 1]);
    return four;
}

bool GradeModel::IsHasGetAchieveReward(int grade) const {
    return GradeInfo && std::ranges::count(GradeInfo->jjachieve_grades(), grade) > 0;
}

std::vector<Velmark::GradeMatchInfo> GradeModel::GetMatchInfoList() const {
    if (!ResultMailInfo) return {};
    return {ResultMailInfo->match_info().begin(), ResultMailInfo->match_info().end()};
}

std::vector<ArenaEntry> GradeModel::GetPromotionInfoList() const {
    // Each pointer shares ownership of the whole result, so the entries outlive a change of
    // ResultMailInfo.
    std::vector<ArenaEntry> promoted;
    if (!ResultMailInfo) return promoted;
    for (const auto& entry : ResultMailInfo->promotion())
        promoted.emplace_back(ResultMailInfo, &entry);
    return promoted;
}

bool GradeModel::IsPromote() const {
    return ResultMailInfo && std::ranges::any_of(ResultMailInfo->promotion(), &IsOwnRecord<Velmark::GradeArenaInfo>);
}

bool GradeModel::HasDailyReward() const {
    return GradeInfo && GradeTables().GradeCfgList.GetOne(GradeInfo->yesterday_grade());
}

int GradeModel::FightsLeft() const {
    const auto* params = GetGradeParamsCfg();
    if (!params || !GradeInfo) return 0;
    return CountLeft(int64_t{params->GradeArenaFreeTimes} + GradeInfo->buy_times() - GradeInfo->challenge_times());
}

int GradeModel::PurchasesLeft() const {
    const auto* params = GetGradeParamsCfg();
    return params && GradeInfo ? CountLeft(int64_t{params->GradeArenaFeeTimes} - GradeInfo->buy_times()) : 0;
}

int GradeModel::OwnFans() {
    const auto* profile = DataAccess::fansManagerModel->GetPlayerFansInfo();
    return profile ? profile->fans() : 0;
}

int GradeModel::OwnInfluence() {
    const auto* guild = DataAccess::guildModel->Status();
    return guild ? guild->guild_influence() : 0;
}

bool GradeModel::Qualifies(const GradeChallengeCfg& row) {
    return PlayerRoleInfo::Level >= row.RequireLevel && OwnFans() >= row.RequireFans &&
           OwnInfluence() >= row.RequireGuildImpact;
}

void GradeModel::InitGrade() {
    // The exchange returns the old flag, so only the first call copies the grade; later ones
    // cannot overwrite what NTF_PLAYER_GRADE has set since.
    if (!std::exchange(m_IsInit, true)) mCurrentGrade = PlayerRoleInfo::PlayerGrade;
}

void GradeModel::ReplyRedpoint() {
    const auto* next = GetNextGradeChallegeCfg();
    // The dots are not redrawn here but when the answer comes, in SC_GRADE_REGISTER_INFO. For a
    // promotion by stage nothing is sent.
    if (next && next->PromoteType == kByContest) CS_GRADE_REGISTER_INFO();
}

void GradeModel::RefreshRedpoint() {
    RedTipManager& tips = RedTipManager::Instance();
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::Grades, false)) return tips.Notice(TipType::Grade, false);
    tips.Notice(TipType::GradePromotionSign, IsSigh());
    tips.Notice(TipType::GradePromotionPve, IsPve());
    tips.Notice(TipType::GradePromotionNamlistReward, IsGetNamelistReward());
    // The arena has an opening of its own, and while it is closed its two dots are left as they
    // are.
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::GradeArena, false)) return;
    // HasDailyReward is true only if GradeInfo is present, so it must stay on the left of the &&.
    tips.Notice(TipType::GradeArenaDailyReward, HasDailyReward() && GradeInfo->is_daily_reward() != 1);
    tips.Notice(TipType::GradeArenaFight, IsCanArenaFight());
}

bool GradeModel::IsSigh() const {
    const auto* next = GetNextGradeChallegeCfg();
    if (!next || !GradeRegisterInfo || GradeRegisterStatus::GrsRegistering != GradeRegisterInfo->register_status())
        return false;
    return next->PromoteType == kByContest && GradeRegisterInfo->is_register() == 0 && Qualifies(*next);
}

bool GradeModel::IsPve() const {
    const auto* next = GetNextGradeChallegeCfg();
    return next && PlayerRoleInfo::Level >= next->RequireLevel && next->PromoteType == kByStage;
}

bool GradeModel::IsGetNamelistReward() const {
    // Without GradeInfo, IsHasGetAchieveReward says false for each grade, which would read as
    // unclaimed, hence the test first. At grade 4 with 2 and 3 claimed, the unclaimed 4 gives
    // true.
    return GradeInfo && std::ranges::any_of(GetGradeTabList(false), [this](const GradeCfg* row) {
               return row->GradeID <= CurrentGrade() && !IsHasGetAchieveReward(row->GradeID);
           });
}

bool GradeModel::IsCanArenaFight() const {
    const auto* grade = GetCurGradeCfg();
    return grade && grade->HaveArena > 0 && FightsLeft() > 0;
}

void GradeModel::Clear() {
    GradeRegisterInfo = nullptr;
    GradeInfo = nullptr;
    ResultMailInfo = nullptr;
    CurFightArenaRoleInfo = nullptr;
    GradeArenaInfoList.clear();
    GradeArenaInfoListAll.clear();
    // m_IsInit has to fall too, or the next InitGrade would leave the grade at 0.
    IsArena = IsPromoteReward = m_IsInit = false;
    BeforeChallengeRank = mCurrentGrade = 0;
}
