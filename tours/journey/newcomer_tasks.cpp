// How the newcomer goes about each kind of task.
#include "engine/base/format.h"
#include "server/mainscreen/tasks.h"
#include "tours/journey/newcomer.h"

namespace tours {

// From the main screen, and she stays wherever it ends. All other kinds come true as she grows.
void Newcomer::Attempt(const Task& task) {
    enum Kind { kStory = 1, kStage = 2, kGrade = 6, kPlatform = 10, kTopic = 11, kExhibition = 13, kPost = 14 };
    const auto* link = ConfigService::Instance().UIFormsTableCfgList.GetOne(task.GotoType1);
    const auto* system = link ? ConfigService::Instance().SystemOpenCfgList.GetOne(link->SystemID) : nullptr;
    if (system && Level() < system->OpenLevel) return;
    switch (task.Cond1Type) {
        case kStory:
            Tap("BtnTaskGo");
            return Watch(task.Cond1Param2);
        case kStage:
            Tap("BtnTaskGo");
            return Tap("FightBeforePop/CustomBtn1");
        case kGrade:
            for (const char* button : {"BtnTaskGo", "GradeUI/PromoteBtn", "FightBeforePop/CustomBtn1"})
                Tap(button);
            return Until("the end of the test", [this] { return tour.FrontForm() != "FightBeforePop"; });
        case kPlatform:
            Tap("BtnTaskGo");
            return JoinPlatformAndGuild();
        case kTopic:
            Tap("BtnTaskGo");
            return Tap("BtnPhone");
        case kExhibition:
            return Tap("BtnTaskGo");
        case kPost:
            for (const char* button : {"BtnTaskGo", "EditBtn", "WeiboPostPop/ConfirmBtn"})
                Tap(button);
            return;
    }
}

// On the map of its chapter.
void Newcomer::Watch(int part) {
    const int index = ConfigService::Instance().PlotReviewPartCfgList.GetOne(part)->Index;
    tour.Expect("PlotReviewUI").Wait(1);
    Tap(eng::Format("Entry{}/btn", index));
    Until(eng::Format("the end of part {}", part), [&] { return HasWatched(part); });
}

// No task asks for the end of the first chapter.
void Newcomer::WatchSideStory() {
    constexpr int kPart = 20104;
    const int task = ConfigService::Instance().PlotReviewPartCfgList.GetOne(kPart)->TaskID;
    if (HasWatched(kPart) || !server::IsTaskDone(tour.Me(), task)) return;
    Aside([&] {
        Tap("BtnOnHook");
        while (tour.Shows("TargetFrontBtn"))
            Tap("TargetFrontBtn");
        Watch(kPart);
    });
}

void Newcomer::SignContract() {
    tour.Tap("FansContractStartPop/btn").Tap("BtnRandomNickName").Type("InputFieldSign", "后门见。");
    tour.Tap("FansColorBtn").Tap("Color7").Tap("FansContractColorPop/ConfirmBtn");
    tour.Tap("FansContractBtn").Tap(Saying("慢热")).Tap(Saying("特点")).Tap(Saying("笑眼")).Tap(Saying("烟嗓"));
    tour.Tap("FansContractTraitPop/ConfirmBtn").Tap("ClickBtn").Expect("FansContractCompletePop").Wait(0.5);
    tour.Tap("FansContractCompletePop/CustomBtn");
}

void Newcomer::JoinPlatformAndGuild() {
    constexpr int kAdmission = 20;  // seconds
    Tap("Choose1Btn");
    Tap("ConfirmTop/ConfirmBtn");
    tour.Type("SearchInput", "两个人").Tap("SearchSwitch").Tap(RowWith("ScrollView", "两个人") / "ApplyBtn");
    tour.PassTime(kAdmission).Expect("GuildUI");
}

}  // namespace tours
