// How the newcomer goes about each kind of task.
#include "config/links.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "proto/enums.h"
#include "tours/journey/newcomer.h"

namespace tours {
namespace {

using enum DailyTaskConditionType;
const std::map<DailyTaskConditionType, std::vector<const char*>> kDeeds = {
    {DailyTaskCondPlayerChat, {"FaceButton", "FaceTab1", "FaceBigUIItem0"}},
    {DailyTaskCondHangUp, {"HookRewardBtn"}},
    {DailyTaskCondBuyItem, {"BuyBtn"}},
    {DailyTaskCondPartnerChat, {"Partner1001", "InteractBtn", "ChatBtn"}},
    {DailyTaskCondFinishSweep, {"EnterBtn1", "ChallengeBtn", "FightBeforePop/CustomBtn1"}},
    {DailyTaskCondClimbTower, {"PlayBtn"}},
    {DailyTaskCondFinishCourse, {"btnSelectClass", "btnDone", "btnRewardView"}},
};

}  // namespace

// From the main screen, and she stays wherever it ends. All other kinds come true as she grows.
void Newcomer::Attempt(const Task& task) {
    const auto* link = ConfigService::Instance().UIFormsTableCfgList.GetOne(task.GotoType1);
    const auto* system = link ? ConfigService::Instance().SystemOpenCfgList.GetOne(link->SystemID) : nullptr;
    if (system && Level() < system->OpenLevel) return;
    if (task.Cond1Type != kDeed || task.GotoType1) Tap("BtnTaskGo");
    if (Link{task.GotoType1} == Link::Cards) {
        TrainCards();
        return DressCards();
    }
    switch (task.Cond1Type) {
        case kStory:
            return Watch(PlayerRoleInfo::Sex == 1 ? task.Cond1Param1 : task.Cond1Param2);
        case kStage:
            return Tap("FightBeforePop/CustomBtn1");
        case kGrade:
            for (const char* button : {"GradeUI/PromoteBtn", "FightBeforePop/CustomBtn1"})
                Tap(button);
            return Until("the end of the test", [this] { return tour.FrontForm() != "FightBeforePop"; });
        case kWork:
            for (const char* button : {"ItemsGrids/totalButton", "activateButton"})
                Tap(button);
            return;
        case kPlatform:
            return JoinPlatformAndGuild();
        case kTopic:
            return Tap("BtnPhone");
        case kExhibition:
            return;
        case kPost:
            for (const char* button : {"EditBtn", "WeiboPostPop/ConfirmBtn"})
                Tap(button);
            return;
        case kDeed:
            for (const char* button : kDeeds.at(DailyTaskConditionType{task.Cond1Param1}))
                Tap(button);
            return;
    }
}

// On the map of its chapter.
void Newcomer::Watch(int part) {
    CheckStoryUpTo(part);
    const int index = ConfigService::Instance().PlotReviewPartCfgList.GetOne(part)->Index;
    tour.Expect("PlotReviewUI").Wait(1);
    Tap(eng::Format("Entry{}/btn", index));
    Until(eng::Format("the end of part {}", part), [&] { return HasWatched(part); });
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
