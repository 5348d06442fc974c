// What the game puts before the newcomer: stories, battles, news, chats and the tutorial. Each function that answers
// true has done one thing about it, and time has passed.
#include <algorithm>
#include <map>

#include "core/data_access.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "game/battle/fight_model.h"
#include "game/story/plot_manager.h"
#include "tours/journey/newcomer.h"
#include "tours/sight.h"

namespace tours {
namespace {

constexpr double kGlance = 0.3;  // seconds

// Pop-ups that come unasked, and the button that she answers with. Without one she just closes it.
const std::map<std::string, std::string> kAnswers = {
    {"UpgradeGrowUI", ""},
    {"RoleDisplayPop", ""},
    {"RewardsUI", ""},
    {"HookRewardPop", ""},
    {"FansAddDelPop", "CloseBtn"},
    {"ExpInstanceFAQPop", "CustomBtn1"},
    {"ExpInstanceSpecialPop", "btnDone"},
    {"EquipsSuitsUI", ""},
    {"BreakthroughSuccessUI", ""},
    {"WeiboChangeUI", "CloseBtn"},
    {"PlayerPowerUnLock", "btnClose"},
    {"GradeOpenPop", "GetBtn"},
    {"PlotReviewReSelectUI", "CustomBtn0"},
    {"PhoneSelectionPop", "SelectionList/Label"},
    {"PartnerVisitPop", "cancelBtn"},
    {"EquipsUpgradePreviewUI", "ConfirmBtn"},
};

constexpr const char* kPassing = "PowGrowUI";  // goes by itself, and whoever taps it away hits what is below

bool Overlap(const eng::Node* one, const eng::Node* other) {
    return !sight::AreaOf(one).Intersect(sight::AreaOf(other)).Empty();
}

}  // namespace

void Newcomer::Tap(const Target& target) {
    Until(target.Describe(),
          [&] { return tour.CanTap(target) || std::ranges::any_of(target.Find(), sight::IsClipped); });
    tour.Tap(target);
}

void Newcomer::Until(const std::string& what, const std::function<bool()>& isSo) {
    constexpr double kLongest = 240;  // seconds
    const double begun = SecondsPlayed();
    while (SecondsPlayed() < begun + kLongest) {
        if (Attend()) continue;
        if (isSo()) return;
        tour.Wait(kGlance);
    }
    throw eng::Error("she doesn't get to " + what);
}

// What goes wrong beside the main line fails the test, but doesn't hide how the rest goes.
void Newcomer::Aside(const std::function<void()>& steps) {
    try {
        steps();
    } catch (const eng::Error& error) {
        tour.Complain(error.what() + tour.Whereabouts());
        tour.StopNow(eng::Format("Failure{}", static_cast<int>(SecondsPlayed())));
    }
    GoHome();
}

void Newcomer::GoHome() {
    int quiet = 0;
    Until("the main screen", [&] {
        if (FollowTutorial()) {
            quiet = 0;
        } else if (const std::string front = tour.FrontForm(); front == "MainUI") {
            ++quiet;
        } else if (!front.empty() && !kAnswers.contains(front) && front != kPassing) {
            quiet = 0;
            front == "RecruitResultUI" ? tour.Tap("CloseBtn_") : tour.Back();
        }
        return quiet > 2;
    });
}

bool Newcomer::Attend() {
    CheckOverlays();
    return ReadNews() || ReadStory() || WatchBattle() || Chat();
}

// Up to the first battle she takes the time to read, since that time is measured.
bool Newcomer::ReadStory() {
    constexpr double kReading = 1;  // seconds after a line has been typed
    if (!PlotManager::Isplaying && !PlotManager::Instance().IsStarting()) return false;
    if (tour.CanTap("PlayBarUI/feedBtn")) return false;  // the bar's cat talks for as long as she stays
    if (m_FirstBattle == 0 && tour.Shows("dialogTxt")) {
        constexpr int kLongestTyping = 8;  // glances
        for (int i = 0; i < kLongestTyping && !tour.Shows("Next"); ++i)
            tour.Wait(kGlance);
        tour.Wait(kReading);
    }
    const Target ways[] = {"ResumeBtn",           "qteBtn",     "answerButton",    "SendBtn",
                           RowOf("selection", 0), "ChooseBtn1", "PlotNotebook/Bg", "MaskBtn"};
    const auto way = std::ranges::find_if(ways, [this](const Target& target) { return tour.CanTap(target); });
    if (way != std::end(ways)) tour.Touch(*way);
    tour.Wait(kGlance);
    return true;
}

// She watches the first, and those that can't be skipped.
bool Newcomer::WatchBattle() {
    if (DataAccess::fightModel->LoadedScene().empty() && !DataAccess::fightModel->IsFightingStatus) return false;
    if (m_FirstBattle == 0) m_FirstBattle = SecondsPlayed();
    constexpr double kLocked = 1.6, kFirstBattleSeconds = 60;
    if (tour.Shows("FightResultUI")) {
        tour.Wait(kLocked);
        for (const char* button : {"GradePromoteRewardBtn", "CloseMainBtn", "CloseBtn"}) {
            if (tour.CanTap(Target("FightResultUI") / button)) tour.Tap(Target("FightResultUI") / button);
        }
    } else if (SecondsPlayed() > m_FirstBattle + kFirstBattleSeconds && tour.CanTap("skipBtn")) {
        tour.Touch("skipBtn");
    }
    tour.Wait(kGlance);
    return true;
}

bool Newcomer::ReadNews() {
    if (tour.Shows("SystemOpenUI")) {
        if (const std::string words = tour.TextOf("SystemOpenUI"); !words.empty()) m_Banners.insert(words);
        tour.Wait(kGlance);
        return true;
    }
    const std::string front = tour.FrontForm();
    if (front == "FansContractStartPop") return SignContract(), true;
    const auto answer = kAnswers.find(front);
    if (answer == kAnswers.end()) return false;
    if (answer->second.empty()) return tour.Back(), true;
    const Target button = Target(front) / answer->second;
    if (!tour.CanTap(button)) return false;  // a visitor is still speaking
    tour.Tap(button);
    return true;
}

bool Newcomer::Chat() {
    if (!tour.Shows("MainPhoneChatUI")) return false;
    if (tour.CanTap("Selection1")) {
        tour.Tap("Selection1");
    } else if (tour.Shows("PickLabel") && tour.TextOf("PickLabel") != "已领取") {
        tour.Tap("PhoneChatRewardLine/Content");
    } else {
        tour.TapAt({0.3f, 0.5f});
    }
    return true;
}

// She does what a trunk's step says. The hints that features give lead where she goes anyway.
bool Newcomer::FollowTutorial() {
    for (const char* speech : {"NewGuideLinesUI/txtDesc", "NewGuideWeakUI/txtDesc"}) {
        if (!tour.Shows(speech)) continue;
        const std::string words = tour.TextOf(speech);
        const auto* step =
            ConfigService::Instance().NewGuideXCfgList.Find([&](const auto& row) { return row.Desc == words; });
        if (!step) continue;
        tour.StopNow(eng::Format("Step{}", step->Id)).Tap(Target(step->PanelName) / step->BtnName);
        if (step->BtnName == "Btn_RecruitCards") Recruit();
        return true;
    }
    return false;
}

void Newcomer::CheckOverlays() {
    if (tour.Shows("SystemOpenUI") && tour.Shows("NewGuideLinesUI/Chat"))
        tour.Complain("the cat speaks under a banner");
    std::vector<eng::Node*> overlays = Target("NewGuideWeakUI/Box").Find();
    for (const eng::Node* hint : overlays) {
        const eng::Node* button = tour.Find("NewGuideWeakUI")->Parent();
        if (Overlap(hint, button)) tour.Complain("a hint covers its own " + button->Path());
    }
    for (const char* other : {"SystemOpenUI/Banner", "ToastTop/Text", "MarqueeTop/Bar"})
        std::ranges::copy(Target(other).Find(), std::back_inserter(overlays));
    if (overlays.empty() || tour.FrontForm() == "MainUI") return;
    for (const eng::Node* title : (Target(tour.FrontForm()) / "Title").Find()) {
        for (const eng::Node* overlay : overlays) {
            if (Overlap(overlay, title)) tour.Complain(overlay->Path() + " covers " + title->Path());
        }
    }
}

}  // namespace tours
