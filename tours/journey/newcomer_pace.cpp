// What keeps her wanting to go on: levels, systems, fights and the story come in their time.
#include <algorithm>
#include <climits>
#include <iostream>

#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "server/battle/simulator.h"
#include "server/cards/cards.h"
#include "tours/journey/newcomer.h"

namespace tours {

static int MostLevelsAt(int level) {
    constexpr int kBeginner = 20, kAtFirst = 2, kLater = 3;
    return level < kBeginner ? kAtFirst : kLater;
}

// Speed-ups and nights.
void Newcomer::Lift(const std::string& what, const std::function<void()>& steps) {
    const int before = Level();
    steps();
    if (Level() > before + MostLevelsAt(before))
        tour.Complain(eng::Format("{} lifts her from level {} to {}", what, before, Level()));
}

// Before each fight for a stage. When she is far too weak she trains first. Who has lost may come back as strong as she
// can.
void Newcomer::CompareWithStage(int lostFights) {
    constexpr int kWeakest = 80, kStrongest = 130;
    const auto* next =
        ConfigService::Instance().MainStageCfgList.Find([&](const auto& row) { return row.PrevStageID == Stage(); });
    const auto percent = [&] { return 100 * server::PowerOf(tour.Me()) / next->RecommendFightPower; };
    if (percent() < kWeakest) Grow();
    const int power = percent();
    const int chance = ChanceAgainst(next->StageID);
    m_Pace.fights += eng::Format(" {}%:{}", power, chance);
    m_LossesInHundred += 100 - chance;
    if (power < kWeakest || (power > kStrongest && lostFights == 0))
        tour.Complain(eng::Format("before {} she has {} % of the recommended power", next->Name, power));
}

// How many of a hundred such fights she wins.
int Newcomer::ChanceAgainst(int stage) {
    constexpr int kFights = 100;
    const server::Side own = server::SideOf(tour.Me());
    int wins = 0;
    for (int seed = 1; seed <= kFights; ++seed)
        wins += server::Fight(own, server::WavesOf(stage), seed).won;
    return wins;
}

// She has seen what comes before, but for the ways that she didn't choose.
void Newcomer::CheckStoryUpTo(int part) {
    const auto& parts = ConfigService::Instance().PlotReviewPartCfgList;
    for (const auto& earlier : parts) {
        if (earlier.Sex != PlayerRoleInfo::Sex || earlier.Id >= part || HasWatched(earlier.Id)) continue;
        const bool choseOther = parts.Find([&](const auto& fork) {
            return std::ranges::count(fork.Leafs, earlier.Id) &&
                   std::ranges::any_of(fork.Leafs, [this](int way) { return HasWatched(way); });
        });
        if (!choseOther) tour.Complain(eng::Format("{} waits while the story goes on with {}", earlier.PlotName, part));
    }
}

void Newcomer::BeginTask(const Task& task) {
    const bool wasDone = m_Pace.isNextDone;
    m_Pace = {.level = Level(), .wasDone = wasDone};
    tour.StopNow(eng::Format("Task{}", task.Id));
}

void Newcomer::TakeReward() {
    Tap("BtnTaskOver");
    const Velmark::TaskInfo& next = *tour.Me().Get<Velmark::NTF_TASK_LIST>().tasks().rbegin();
    m_Pace.isNextDone = next.task_status() == TaskStatusType::TsRecieve;
    GoHome();
}

void Newcomer::TellPace(const Task& task) {
    constexpr int kMostSystems = 2;
    int systems = 0;
    std::string line = eng::Format("{} {}: level {}", task.Id, task.Name, Level());
    for (const auto& system : ConfigService::Instance().SystemOpenCfgList) {
        if (!system.IsDisplay || system.OpenLevel <= m_Pace.level || system.OpenLevel > Level()) continue;
        line += ", " + system.Name;
        ++systems;
    }
    if (Level() > m_Pace.level + MostLevelsAt(m_Pace.level))
        tour.Complain(eng::Format("task {} lifts her from level {} to {}", task.Id, m_Pace.level, Level()));
    if (systems > kMostSystems) tour.Complain(eng::Format("{} systems open during task {}", systems, task.Id));
    line += eng::Format(", power {}", server::PowerOf(tour.Me())) + m_Pace.fights;
    if (m_Pace.lostFights) line += eng::Format(", {} lost", m_Pace.lostFights);
    if (m_Pace.wasDone) line += ", done when it came";
    m_LostFights += m_Pace.lostFights;
    m_DoneTasks += m_Pace.wasDone;
    std::cout << line << std::endl;
}

void Newcomer::CheckPace() {
    constexpr int kFewestLost = 3, kMostLost = 8, kMostDone = 3;
    const int expected = (m_LossesInHundred + 50) / 100;  // luck may bring some more or less
    std::cout << eng::Format("{} fights lost and {} expected to be, {} tasks were done when they came", m_LostFights,
                             expected, m_DoneTasks)
              << std::endl;
    if (expected < kFewestLost || expected > kMostLost) tour.Complain("fights are too easy or too hard");
    if (m_DoneTasks > kMostDone) tour.Complain("too many tasks were done when they came");
    CheckStoryUpTo(INT_MAX);
}

}  // namespace tours
