/*
 * Leads a new player through the main line, one task after another, and judges on the way whether
 * it stays playable. For each task Play begins it, lets Finish alternate attempts and growth until
 * the reward can be taken, visits newly opened systems and, after some tasks, restarts the game.
 * Banners are gathered in m_Banners while she waits or taps, and visits in m_Systems; both feed
 * the checks here. Complaints are recorded and the journey goes on, while an eng::Error outside
 * Aside ends it.
 */
#include "tours/journey/newcomer.h"

#include <algorithm>
#include <iostream>
#include <utility>

#include "config/systems.h"
#include "core/data_access.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "game/cards/roles_model.h"
#include "game/items/item_prop_manager.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "tours/whole_game.h"

namespace tours {
namespace {

constexpr double kLatestFirstBattle = 180;  // seconds of play
// Measured on the server's clock, which Sleep moves on, and not in seconds of play.
constexpr uint64_t kLongestTask = 2 * server::kDay;
constexpr int kMostTasksWithoutNews = 2;  // in a row
constexpr int kFinale = 1026;             // the encore behind it takes days
constexpr int kRestartsAfter[] = {1028, 1021, kFinale};

// How she gets to each system that is announced, and what she finds there.
struct Way {
    // The taps are made in order from the main screen, and the place must show after the last.
    System system;
    std::vector<const char*> taps;
    const char* place;
};
// Each row also demands a banner at the system's level, so a system that isn't announced can't
// stand here.
const Way kWays[] = {
    {System::IdlePlay, {"HookRewardView"}, "HookRewardReviewPop"},
    {System::Phone, {"BtnPhone"}, "MyPhoneUI"},
    {System::Recruiting, {"Btn_RecruitCards"}, "RecruitCardsUI"},
    {System::Chat, {"ChatBG"}, "ChatUI"},
    {System::DailyTasks, {"Btn_Daliy"}, "ActivityUI"},
    {System::Friends, {"EntranceBtn3"}, "FriendUI"},
    {System::Shop, {"Btn_Shop1"}, "ShopUI"},
    {System::Rankings, {"Btn_Rank"}, "RankUI"},
    {System::Partners, {"BtnPartner"}, "PartnerUI"},
    {System::Grades, {"BtnGrade"}, "GradeUI"},
    {System::Fans, {"BtnFans"}, "FansManagerUI"},
    {System::Bar, {"BtnCity", "BtnBar2"}, "PlayBarUI"},
    {System::Lessons, {"BtnCity", "BtnClass2"}, "ExpInstanceUI"},
    {System::StarVideos, {"BtnMovie"}, "StarVideoMainUI"},
    {System::Gigs, {"BtnCity", "BtnIconInstance2"}, "IconInstanceUI"},
    {System::Guild, {"BtnAlliance"}, "AllianceChooseUI"},
    {System::GuildStages, {"BtnAlliance", "GuildUI/ActivityBtn"}, "GuildActivityUI"},
    {System::Sweeps, {"BtnCity", "BtnSweep2"}, "PlaySweepUI"},
    {System::Tower, {"BtnCity", "BtnClimb2"}, "PlayClimbUI"},
};

// What she would miss after a new start.
std::string Belongings() {
    // StartAgain compares the whole text, so a value added here must survive a restart unchanged.
    const auto count = [](CurrencyID id) { return ItemPropManager::Instance().GetCurrencyCount(static_cast<int>(id)); };
    return eng::Format(
        "{}, level {}+{}, power {}, grade {}, {} cards, {} silver, {} diamonds, task {}, stage {}, {} steps",
        PlayerRoleInfo::Name, PlayerRoleInfo::Level, PlayerRoleInfo::Exp, PlayerRoleInfo::PlayerPower,
        PlayerRoleInfo::PlayerGrade, DataAccess::rolesModel->AllRolesInfos().size(), count(CurrencyID::CySilver),
        count(CurrencyID::CyDiamond), DataAccess::onHookModel->GetMainTaskID(), DataAccess::fightModel->CurMainStageId,
        DataAccess::newGuideLinesModel->GetUnFinishedGuideXCfgCount());
}

}  // namespace

void Newcomer::Play() {
    MakeRole();
    // Only deeds are told apart by their parameter: two stage tasks are one kind, two deeds with
    // different parameters are two.
    std::set<std::pair<int, int>> kinds;
    // News is any growth of this sum: a banner, a kind of task, a card or an entry in
    // serverDataList.
    const auto known = [&] {
        return m_Banners.size() + kinds.size() + DataAccess::rolesModel->AllRolesInfos().size() +
               DataAccess::onHookModel->serverDataList.size();
    };
    int withoutNews = 0;
    std::vector<int> line;  // a new start loads the rows anew
    for (const Task& task : ConfigService::Instance().TaskCfgList) {
        line.push_back(task.Id);
        if (task.Id == kFinale) break;
    }
    for (const int id : line) {
        // Looked up in each round because StartAgain replaces the rows; the reference must not be
        // used after that call.
        const Task& task = *ConfigService::Instance().TaskCfgList.Find([&](const Task& row) { return row.Id == id; });
        // Taken before the insertion, so that a new kind of task counts as news by itself.
        const size_t knownBefore = known();
        kinds.insert({task.Cond1Type, task.Cond1Type == kDeed ? task.Cond1Param1 : 0});
        BeginTask(task);
        Finish(task);
        LookAtNewSystems();
        TellPace(task);
        // Three tasks in a row without news count 1, 2, 3, and the third brings the complaint; a
        // fourth brings another, as only news resets the count.
        withoutNews = known() > knownBefore ? 0 : withoutNews + 1;
        if (withoutNews > kMostTasksWithoutNews) tour.Complain(eng::Format("nothing new up to task {}", task.Id));
        if (std::ranges::count(kRestartsAfter, task.Id)) StartAgain();
    }
    tour.ExpectNo("BtnTaskOver").Stop("TheEnd");
    std::cout << eng::Format("the first battle began after {0:F0} s", m_FirstBattle) << std::endl;
    if (m_FirstBattle > kLatestFirstBattle) tour.Complain("the first battle comes too late");
    // This goes through the configuration and not through kWays, so a displayed system that opens
    // above level 1 without a way there is reported too.
    for (const auto& system : ConfigService::Instance().SystemOpenCfgList) {
        if (system.IsDisplay && system.OpenLevel > 1 && !m_Systems.contains(system.Id))
            tour.Complain("she never came to " + system.Name);
    }
    CheckPace();
    CheckTutorial();
}

void Newcomer::MakeRole() {
    tour.BeginAtIntro().Expect("SkipBtn").Await("BtnUserCenter", 60).Expect("areaText", "区").Tap("ClickPlatBtn");
    tour.Tap(Saying(role)).Type("inputField1", "星光").Type("inputField2", "小星");
    tour.Tap("NextStepBtn").Tap("BeginBtn").Expect("TextComp");
    // Works through whatever the game shows first, so that the first task starts from a quiet main
    // screen.
    GoHome();
}

// When she doesn't get further she makes the best of what she has and tries again. She should never have to wait.
void Newcomer::Finish(const Task& task) {
    constexpr int kPatience = 4;
    const uint64_t begun = tour.Server().now;
    for (int tries = 0; !tour.Shows("BtnTaskOver");) {
        const int stage = Stage();
        if (task.Cond1Type == kStage) CompareWithStage(tries);
        // An error in the attempt becomes a complaint and counts as a try without success.
        Aside([&] { Attempt(task); });
        if (tour.Shows("BtnTaskOver")) break;
        // Progress to a later stage clears the count, so only tries at the same stage use up her
        // patience, and she goes on without growing first.
        if (Stage() > stage) {
            tries = 0;
            continue;
        }
        m_Pace.lostFights += task.Cond1Type == kStage || task.Cond1Type == kGrade;
        // The fourth vain try is reported, and then she sleeps so that the journey can still go
        // on.
        if (++tries == kPatience) {
            tour.Complain(eng::Format("only waiting helps with task {}: {}", task.Id, Belongings()));
            Sleep();
            tries = 0;
        }
        // Thrown outside Aside, so it ends the whole journey instead of becoming one more
        // complaint.
        if (tour.Server().now - begun > kLongestTask)
            throw eng::Error(eng::Format("task {} takes over two days: stage {}, {}", task.Id, stage, Belongings()));
        Grow();
    }
    TakeReward();
}

// Each has had its banner by the time she has its level, and not before. She goes there as soon as she can.
void Newcomer::LookAtNewSystems() {
    for (const Way& way : kWays) {
        const auto& system = *ConfigService::Instance().SystemOpenCfgList.GetOne(static_cast<int>(way.system));
        const bool isOpen = Level() >= system.OpenLevel;
        // Wrong both ways: open without a banner, or a banner while still closed. The text must
        // equal what ReadNews stored, the name followed by this ending.
        if (isOpen != m_Banners.contains(system.Name + " 开启"))
            tour.Complain(system.Name + (isOpen ? " had no banner" : " had its banner too early"));
        if (!isOpen || m_Systems.contains(system.Id)) continue;
        // Skipped without being marked, so it is tried again after the next task.
        if (way.system == System::GuildStages && PlayerRoleInfo::Faction == 0) continue;
        // The bar needs the evening; from any earlier hour Sleep goes on to 21, past its opening
        // at 20.
        if (way.system == System::Bar && !IsEvening()) Sleep();
        // Marked before the visit, so a visit that fails is reported once and not repeated after
        // every task.
        m_Systems.insert(system.Id);
        Aside([&] {
            for (const char* button : way.taps)
                Tap(button);
            Until(system.Name, [&] { return tour.Shows(way.place); });
            tour.Wait(0.5).StopNow(eng::Format("System{}", system.Id));
        });
    }
}

void Newcomer::StartAgain() {
    const std::string before = Belongings();
    tour.Game().Restart();
    tour.Expect("BtnUserCenter").Expect("areaText", "区").Tap("ClickPlatBtn").Expect("MainUI");
    GoHome();
    std::cout << "started again: " << Belongings() << std::endl;
    // Compared only after GoHome, so nothing met on the way there may change what she owns.
    if (Belongings() != before) tour.Complain("before the new start she had: " + before);
}

// Some trunks are for the other sex, and nothing in the game tells of a star video's item.
void Newcomer::CheckTutorial() {
    const bool isMan = PlayerRoleInfo::Sex == 1;
    const int othersOpening = isMan ? 20001 : 10001, othersSex = isMan ? 2 : 1;
    const auto& ended = tour.Me().Get<Velmark::NTF_NEW_GUIDE_INFO>().new_guide_info().new_guide_ids();
    std::cout << ended.size() << " trunks of the tutorial have ended" << std::endl;
    for (const auto& step : ConfigService::Instance().NewGuideXCfgList) {
        const auto trigger = static_cast<GUIDE_TYPE>(step.PreConditionType);
        // For a man, plots with 20001 and signings with sex 2 are left out, while a plot with
        // 10001 still counts; for a woman it is the other way round.
        const bool isOwn = trigger != GUIDE_TYPE::StarVideo &&
                           !(trigger == GUIDE_TYPE::Plot && step.PreConditionParam1 == othersOpening) &&
                           !(trigger == GUIDE_TYPE::StarSignSuccess && step.PreConditionParam1 == othersSex);
        // Any count but one is wrong: 0 means that the trunk never ended, 2 that it ended twice.
        if (isOwn && std::count(ended.begin(), ended.end(), step.TrunkID) != 1)
            tour.Complain(eng::Format("trunk {} of the tutorial hasn't ended once", step.TrunkID));
    }
}

// The level of her own card stands for the player's level wherever systems, positions and training
// are compared.
int Newcomer::Level() {
    return server::OwnCard(tour.Me()).level();
}

int Newcomer::Stage() {
    return tour.Me().Get<Velmark::NTF_MAIN_STAGE_LIST>().current_main_stage();
}

bool Newcomer::HasWatched(int part) {
    const auto& watched = tour.Me().Get<Velmark::NTF_PLOT_REVIEW_LIST>().plot_review_id();
    return std::count(watched.begin(), watched.end(), part) > 0;
}

bool Newcomer::IsEvening() {
    constexpr int kBarOpens = 20;
    // From 20 on, midnight comes before the next 20 o'clock: at 21 it is 3 hours away against 23,
    // at 9 it is 15 against 11.
    return server::NextTime(tour.Server().now, 0) < server::NextTime(tour.Server().now, kBarOpens);
}

double Newcomer::SecondsPlayed() {
    // Counts frames of the game, so letting the server's clock jump adds nothing by itself.
    return static_cast<double>(tour.Game().Frames()) / WholeGame::kFramesPerSecond;
}

}  // namespace tours
