/*
 * Holds what the server has told about the player's fans and derives levels, badges, contract
 * offers and red dots from it. InitAddTocHandler connects the messages and game events, InitData
 * starts the periodic check, and Clear drops the player's data. Levels come from config rows,
 * while badges are computed from the number of digits. Most of the red dots depend on HasRedTips,
 * and those for letters on lastLevel, which moves up with the player.
 */
#include "game/fans/fans_manager_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/fans_rules.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/account/player_power_un_lock.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "game/cards/role_attr.h"
#include "game/cards/role_base.h"
#include "game/fans/fans_add_del_pop.h"
#include "game/fans/fans_contract_start_pop.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/reddot/red_tip_manager.h"

void FansManagerModel::InitAddTocHandler() {
    AddTocHandler<&FansManagerModel::ScFansInfo>();
    AddTocHandler<&FansManagerModel::ScFansSignContract>();
    AddTocHandler<&FansManagerModel::ScFansEditInfo>();
    AddTocHandler<&FansManagerModel::NtfFansChange>();
    AddTocHandler<&FansManagerModel::NtfFansPublicBenefit>();
    AddTocHandler<&FansManagerModel::ScFansDoPublicBenefit>();
    AddTocHandler<&FansManagerModel::NtfFansClubActivities>();
    AddTocHandler<&FansManagerModel::ScFansClubArrange>();
    AddTocHandler<&FansManagerModel::ScFansClubFinish>();
    AddTocHandler<&FansManagerModel::NtfFansPopularityStatus>();
    AddTocHandler<&FansManagerModel::ScFansPopularityStage>();
    AddTocHandler<&FansManagerModel::ScFansPopularityBuyTimes>();
    AddTocHandler<&FansManagerModel::ScFansInviteFansClass>();
    AddTocHandler<&FansManagerModel::ScFansClubZeroblackReward>();
    AddTocHandler<&FansManagerModel::NtfFansClubZeroblackReward>();
    AddTocHandler<&FansManagerModel::ScFansClubRefreash>();
    AddTocHandler<&FansManagerModel::ScFansClubAddExtraTimes>();
    AddTocHandler<&FansManagerModel::ScFansClubReset>();
    // The listeners capture this and Clear does not remove them, so the model has to outlive them.
    EventManager::AddListener(RoleBase::E_OnPlayerLevelUp, [this](const GEvent&) { PlayerLevelUp(); });
    EventManager::AddListener(EventConstants::E_OnPlotEnd, eng::Bind<&FansManagerModel::OnPlotEnd>(this));
    UIPopEventManager::AddListener(PopEventType::FANS_CHANGE, &FansAddDelPop::OpenQueued);
}

void FansManagerModel::InitData() {
    constexpr int kTickMilliseconds = 10'000;
    // Letters up to the present level count as announced, so just later level-ups raise dots. The
    // player's level has to be known before this runs.
    lastLevel = PlayerRoleInfo::Level;
    m_Timer.Start(0, kTickMilliseconds, [this] { SecondsTickHandler(); });
}

void FansManagerModel::Clear() {
    // The timer goes first, as its callback reads the data that is cleared below. ProvinceList is
    // kept, because it comes from the config and not from the player.
    m_Timer.Stop();
    playerFansInfo.reset();
    fansNoteList.clear();
    HaveZeroblackReward = 0;
    PublicBenefitList.clear();
    clubRound = 0;
    FansClassInfoList.clear();
    ClubActivityList.clear();
    lastLevel = 0;
}

int FansManagerModel::GetFansLevel(int fans) {
    const auto* row = Velmark::Core::XProto::FansLevelRow(fans);
    // A count for which no row is found is treated as level 1, as is a missing profile in
    // GetCurrentFansLevel.
    return row ? row->Id : 1;
}

int FansManagerModel::GetCurrentFansLevel() const {
    return playerFansInfo ? GetFansLevel(playerFansInfo->fans()) : 1;
}

bool FansManagerModel::HasNextFansLevel() const {
    const auto* top = ConfigService::Instance().FansAttrCfgList.GetLast();
    // This takes the last row as the highest level, so the table has to be in ascending order of
    // Id. An empty table means that there is no next level.
    return top && GetCurrentFansLevel() < top->Id;
}

std::vector<RoleAttr> FansManagerModel::GetFansAttrList(int fansLevel) {
    const auto* row = ConfigService::Instance().FansAttrCfgList.GetOne(fansLevel);
    if (!row) return {};
    // The order is the same for every level, and the attribute lines rely on that when they
    // compare two levels by index.
    const RoleAttrList list({row->Hp, row->Speed, row->Attack, row->Defind, row->Hit, row->Evade, row->Crit,
                             row->Tenacity, row->StateHit, row->StateEvade});
    return {list.Attrs.begin(), list.Attrs.end()};
}

// One more for each digit from 10,000 on.
static int FansGradeOf(int fansNum) {
    constexpr int kHighest = 6;
    int grade = 1;
    for (int rest = fansNum / 10'000; rest > 0; rest /= 10)
        ++grade;
    // 9,999 gives 1, 10,000 gives 2, and 123,456 leaves 12, then 1, and gives 3. A count of
    // 1,000,000,000 would reach 7 and is held at 6; a negative count gets 6 as well.
    return fansNum < 0 || grade > kHighest ? kHighest : grade;
}

void FansManagerModel::SetFansLabelGrade(eng::Image* img) const {
    // Without a profile the image keeps the picture that it has.
    if (!playerFansInfo) return;
    SpriteTool::SetFansGradeIcon(eng::Format("AgentGrade{0}_2", FansGradeOf(playerFansInfo->fans())), img);
}

void FansManagerModel::SetFansBigGrade(eng::Image* img) const {
    if (playerFansInfo) SetFansBigGradeByFansNum(playerFansInfo->fans(), img);
}

void FansManagerModel::SetFansBigGradeByFansNum(int fansNum, eng::Image* img) const {
    SpriteTool::SetFansGradeIcon(eng::Format("AgentGrade{0}_1", FansGradeOf(fansNum)), img);
}

std::string FansManagerModel::GetStarName(int month, int day) {
    constexpr std::array StarNameArr{"摩羯座", "水瓶座", "双鱼座", "白羊座", "金牛座", "双子座",
                                     "巨蟹座", "狮子座", "处女座", "天秤座", "天蝎座", "射手座"};
    constexpr std::array StarDayArr{19, 18, 20, 19, 20, 21, 22, 22, 22, 23, 22, 21};  // the last of the earlier sign
    // The month becomes an index below, so it has to be checked first.
    if (month < MonthArr.front() || month > MonthArr.back()) return "";
    const auto earlier = static_cast<size_t>(month - 1);
    // 19 January is within the limit and gives index 0, 20 January gives index 1. After 21
    // December the index would be 12, and the remainder brings it back to 0, the sign that runs
    // across the new year.
    return StarNameArr[day <= StarDayArr[earlier] ? earlier : (earlier + 1) % StarNameArr.size()];
}

const std::vector<std::string>& FansManagerModel::GetProvinceList() {
    // The list is built on the first call and then reused; its order is that of the config table.
    if (!ProvinceList.empty()) return ProvinceList;
    for (const auto& row : ConfigService::Instance().FansProvinceCityCfgList)
        ProvinceList.push_back(row.Province);
    return ProvinceList;
}

int FansManagerModel::GetClassFreeNumByType(int type) const {
    constexpr int kGroups = 4;
    if (type < 1 || type > kGroups) {
        Log::Error("type传递错误,type == {0}", type);
        return 0;
    }
    // The list is empty until the server has sent the groups, which is no error, so 0 is returned
    // without a log entry. Otherwise type 3 reads index 2.
    if (type > std::ssize(FansClassInfoList)) return 0;
    return FansClassInfoList[static_cast<size_t>(type - 1)]->fc_leisure_num();
}

void FansManagerModel::OnPlotEnd(const GEvent& event) {
    const int plotID = event.GetData<int>(0);
    ShowPowerUnLockUI(plotID);
    ShowFansRegiest(plotID);
}

void FansManagerModel::ShowPowerUnLockUI(int plotID) {
    constexpr const char* kShown = "NewGuide_OpenPowerUI";
    constexpr int kStoryForMen = 10004, kStoryForWomen = 20004;
    // Sex 1 has a story number of its own and any other value takes the second, unlike
    // IsContractDue, which accepts just 1 and 2.
    if (plotID != (PlayerRoleInfo::Sex == 1 ? kStoryForMen : kStoryForWomen)) return;
    // The mark is kept in local data, so this screen isn't opened again when the same part of the
    // story ends once more.
    if (LocalDataSave::Instance().GetIntData(kShown) != 0) return;
    UIManager::Instance().OpenUI<PlayerPowerUnLock>();
    LocalDataSave::Instance().SaveData(kShown, 1);
}

bool FansManagerModel::IsContractDue() const {
    // A sign_time of 0 means that no contract has been signed. The sex has to be settled too,
    // because it selects the part of the story that is compared.
    return playerFansInfo && playerFansInfo->sign_time() == 0 && (PlayerRoleInfo::Sex == 1 || PlayerRoleInfo::Sex == 2);
}

void FansManagerModel::ShowFansRegiest(int plotID) const {
    constexpr int kStoryForMen = 10003, kStoryForWomen = 20003;
    // This form answers a part that has just ended; the one without an argument asks the server's
    // list instead, and so can make the offer at another time.
    if (IsContractDue() && plotID == (PlayerRoleInfo::Sex == 1 ? kStoryForMen : kStoryForWomen))
        UIManager::Instance().OpenUI<FansContractStartPop>();
}

void FansManagerModel::ShowFansRegiest() const {
    constexpr int kPartForMen = 10103, kPartForWomen = 20103;
    if (IsContractDue() &&
        DataAccess::onHookModel->ServerDataListHas(PlayerRoleInfo::Sex == 1 ? kPartForMen : kPartForWomen))
        UIManager::Instance().OpenUI<FansContractStartPop>();
}

// Each is told by the count and the power of its time: later changes may come before its turn.
void FansManagerModel::CheckShowFansAddDelPop(int fans) {
    const PlayerInfoModel& player = *DataAccess::playerInfoModel;
    // The exchange empties the member before the first note is queued, so a note is handed over
    // once and additions made meanwhile don't disturb the loop.
    for (const Note& note : std::exchange(NotMainUINoteList, {}))
        UIPopEventManager::Instance().Add(PopEventType::FANS_CHANGE, note, fans, player.LastPowVal, player.NewPowVal);
}

void FansManagerModel::PlayerLevelUp() {
    // The club's tasks are requested anew after a level-up, while the dots for letters are worked
    // out locally.
    CsFansClubActivities();
    CaiHongRedTip();
}

bool FansManagerModel::HasRedTips() const {
    // The profile test comes first, and callers rely on it: RedTipData reads playerFansInfo
    // without another check. The system is queried without a message to the player.
    return playerFansInfo && DataAccess::systemOpenModel->IsSystemOpen(System::Fans, /*istips*/ false);
}

void FansManagerModel::RedTipData() const {
    if (!HasRedTips()) return;
    const auto rewarded =
        std::ranges::count_if(ClubActivityList, [](const auto& task) { return task->is_reward() == 1; });
    RedTipManager& tips = RedTipManager::Instance();
    tips.Notice(TipType::FansManagerCanInveite, playerFansInfo->club_activity().invite_fc_num() >= 1);
    // The dot for a reset needs all five tasks rewarded and round 1; with four rewarded, or in
    // another round, it is turned off.
    tips.Notice(TipType::FansManagerCanReset, rewarded == MaxAcitivityNum && clubRound == 1);
    tips.Notice(TipType::FansManagerCatRedPoint, HaveZeroblackReward == 1);
}

void FansManagerModel::SecondsTickHandler() const {
    if (!HasRedTips()) return;
    // The time is read once, so all tasks are measured against the same moment. A task with
    // end_time 100 is due from 101 on, unless its reward was taken; an end_time of 0 leaves it
    // out.
    const auto isDue = [now = DataAccess::playerInfoModel->GetTimestamp()](const auto& task) {
        return task->end_time() != 0 && task->is_reward() != 1 && task->end_time() < now;
    };
    // The result is reported even when false, so the dot goes out by itself at a later tick.
    RedTipManager::Instance().Notice(TipType::FansManagerTaskOver, std::ranges::any_of(ClubActivityList, isDue));
}

void FansManagerModel::CaiHongRedTip() {
    for (const auto& letter : ConfigService::Instance().FansClassLetterCfgList) {
        // The lower end is excluded and the upper included: a rise from 9 to 12 marks letters for
        // 10, 11 and 12, even if the levels came in one step.
        if (letter.Level <= lastLevel || letter.Level > PlayerRoleInfo::Level) continue;
        RedTipManager::Instance().Notice(TipType::FansManagerCaiHongIn, true, letter.Level);
        RedTipManager::Instance().Notice(TipType::FansManagerCaiHongOut, true, letter.FansClassID);
    }
    // This has to follow the loop, which needs the old level; moving it up keeps letters that were
    // already announced from getting their dots again.
    lastLevel = PlayerRoleInfo::Level;
}
