// A new player who goes from the intro to the last task of the main line. She taps, and lets the server's clock run;
// what she reads of the server's state is only what her screens would tell her.
#pragma once

#include <functional>
#include <set>
#include <string>

#include "config/config_service.h"
#include "tours/tour.h"

namespace tours {

class Newcomer {
public:
    Newcomer(Tour& played, std::string sexLabel) : tour(played), role(std::move(sexLabel)) {}

    void Play();

private:
    using Task = Velmark::Core::Model::TaskCfg;
    enum Kind {  // of a task's condition
        kStory = 1,
        kStage = 2,
        kGrade = 6,
        kWork = 9,
        kPlatform = 10,
        kTopic = 11,
        kExhibition = 13,
        kPost = 14,
        kDeed = 15
    };
    struct Pace {  // of one task
        int level = 0;
        bool wasDone = false;  // when it came
        bool isNextDone = false;
        int lostFights = 0;
        std::string fights;  // what was to be expected before each
    };

    // newcomer.cpp: the way, and what makes it a game
    void MakeRole();
    void Finish(const Task& task);
    void LookAtNewSystems();
    void StartAgain();
    void CheckTutorial();

    // newcomer_attention.cpp: what the game puts before her
    void Tap(const Target& target);
    void Until(const std::string& what, const std::function<bool()>& isSo);
    void Aside(const std::function<void()>& steps);  // and then home
    void GoHome();
    bool Attend();
    bool ReadStory();
    bool WatchBattle();
    bool ReadNews();
    bool Chat();
    bool FollowTutorial();
    void CheckOverlays();

    // newcomer_tasks.cpp
    void Attempt(const Task& task);
    void Watch(int part);
    void SignContract();
    void JoinPlatformAndGuild();

    // newcomer_pace.cpp: what keeps her wanting to go on
    void Lift(const std::string& what, const std::function<void()>& steps);
    void CompareWithStage(int lostFights);
    int ChanceAgainst(int stage);
    void CheckStoryUpTo(int part);
    void BeginTask(const Task& task);
    void TakeReward();
    void TellPace(const Task& task);
    void CheckPace();

    // newcomer_growth.cpp
    void Sleep();
    void Grow();
    void CollectEarnings();
    void Recruit();
    void TrainCards();
    void Train(int position);
    void DressCards();

    int Level();
    int Stage();
    bool HasWatched(int part);
    bool IsEvening();
    double SecondsPlayed();

    Tour& tour;
    const std::string role;           // as the choice is labelled
    double m_FirstBattle = 0;         // seconds of play until it began
    std::set<std::string> m_Banners;  // that she has seen
    std::set<int> m_Systems;          // that she has looked at
    Pace m_Pace;
    int m_LostFights = 0, m_LossesInHundred = 0;
    int m_DoneTasks = 0;
};

}  // namespace tours
