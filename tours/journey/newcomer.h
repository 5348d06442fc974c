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
    explicit Newcomer(Tour& played) : tour(played) {}

    void Play();

private:
    using Task = Velmark::Core::Model::TaskCfg;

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
    void WatchSideStory();
    void SignContract();
    void JoinPlatformAndGuild();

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
    double m_FirstBattle = 0;         // seconds of play until it began
    std::set<std::string> m_Banners;  // that she has seen
    std::set<int> m_Systems;          // that she has looked at
};

}  // namespace tours
