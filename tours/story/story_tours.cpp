#include "server/items/items.h"
#include "tours/battle/watching.h"
#include "tours/fans/news.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

using tours::CloseFansNews;
using tours::ReadStory;
using tours::ReadUntil;
using tours::ReadUntilLine;

TOUR(Opening) {
    tour.BeginAtLogin()
        .Tap("ClickPlatBtn")
        .Tap(Saying("女主角"))
        .Type("inputField1", "星光")
        .Type("inputField2", "小星");
    tour.Tap("NextStepBtn").Tap("BeginBtn").Expect("TextComp", "她总做同一个梦").Wait(1).StopNow("Dream");
    tour.Expect("ResumeBtn").Wait(3).ExpectNo("SkipBtn").StopNow("FirstNight").Tap("ResumeBtn");
    ReadUntilLine(tour, "小鱼干。").Wait(1).ExpectNo("SkipBtn").Stop("PlotUI");
    ReadUntil(tour, "qteBtn").Wait(1.2).StopNow("AgainstTime").Tap("qteBtn");
    ReadUntilLine(tour, "啪，啪").StopNow("Lamp");
    ReadUntil(tour, "PlotNotebook").Expect("Sign", "星光").Stop("Notebook");
    ReadUntilLine(tour, "开门营业").Wait(2).Stop("OpenForBusiness");
    ReadStory(tour).Expect("NewGuideWeakUI").Expect("txtCurSectionRate", "25%").Stop("FirstChapter");
    tour.Tap("BackBtn").Expect("NewGuideLinesUI", "斑斑").Tap("BtnRole").Expect("RolesUI").Back();
    tour.Expect("BtnTaskOver").ExpectNo("NewGuideLinesUI").Stop("AfterTheOpening");
}

TOUR(Review) {
    tour.Begin().Tap("BtnOnHook").Expect("txtCurSectionNum", "第一章").Tap("AllBtn").Stop("Chapters");
    tour.Tap(RowOf("ItemsGrids", 2)).Tap("FoldUp").Expect("txtCurSectionNum", "第三章");
    tour.Tap("Entry2/btn").Expect("ToastTop", "请先完成主线任务");
    tour.Tap("TargetNextBtn").Expect("ToastTop", "暂无下一章节");
    tour.DragBy("ScrollHoriList", {400, 0}).Expect("txtCurSectionNum", "第二章").Stop("PlotReviewUI");
    tour.Tap("Entry3/btn").Expect("ToastTop", "未解锁");
    tour.Tap("Entry2/btn");
    ReadUntilLine(tour, "整栋楼").Wait(1).Stop("Rooftop").Tap("SkipBtn").ExpectNo("PlotUI");

    tour.Tap("TargetFrontBtn").Tap("Entry2/btn");
    ReadUntilLine(tour, "躲雨").Wait(1).Stop("Rain");
    tour.Tap("AutoPlayBtn").Await("selection", 60).Stop("QTE").Tap(Saying("你的声音很好听"));
    tour.Expect("dialogTxt", "很好听")
        .Await("blackdialogNode", 40)
        .Expect("blackdialogTxt", "自己的名字")
        .StopNow("Black");
    tour.ExpectNo("PlotUI");
}

TOUR(Fork) {
    auto& watched = tour.Me().Get<Velmark::NTF_PLOT_REVIEW_LIST>();
    watched.mutable_plot_review_id()->Truncate(4);
    tour.Begin().Tap("BtnOnHook").Tap("TargetNextBtn").Tap("Fork1/btn").Expect("ToastTop", "上一节点没有激活");
    const auto silver = [&] { return server::CountOf(tour.Me(), static_cast<int>(CurrencyID::CySilver)); };
    const int before = silver();
    ReadUntilLine(tour.Tap("Entry1/btn"), "最准").Stop("Studio");
    CloseFansNews(ReadStory(tour)).Stop("PlotReviewReSelectUI").Tap("CustomBtn0");
    CloseFansNews(ReadStory(tour)).Expect("Entry3/locki").ExpectNo("Entry2/locki").ExpectNo("NewGuideWeakUI");
    tour.Await("a free first choice", [&] { return silver() == before; });

    tour.Tap("Fork1/btn").Expect("Content", "500").Stop("PlotReviewReSelectPop").Tap("ConfirmBtn").Tap("CustomBtn1");
    ReadUntilLine(tour, "走近").Stop("RedCarpet");
    CloseFansNews(ReadStory(tour)).Expect("txtCurSectionRate", "100%").Await("the price", [&] {
        return silver() == before - 500;
    });
    tour.Tap("Entry1/btn").Tap("SkipBtn").ExpectNo("PlotUI").Wait(1).ExpectNo("PlotReviewReSelectUI");
}

TOUR(LastChapter) {
    tours::ComeTo(tour, 1026, 10030);
    tour.Me().Get<Velmark::NTF_PLOT_REVIEW_LIST>().mutable_plot_review_id()->RemoveLast();
    tour.Begin().Tap("BtnOnHook").Tap("TargetNextBtn").Tap("TargetNextBtn").Tap("Entry1/btn");
    ReadUntil(tour, "answerButton").Stop("MobilePhone").Tap("answerButton");
    ReadUntilLine(tour, "观众还会来吗");
    ReadUntil(tour, "SendBtn").Tap("SendBtn").Wait(1).Stop("Chat").Tap("SendBtn").Tap("SendBtn").Tap("SendBtn");
    ReadUntilLine(tour, "脚步声").Stop("Backstage");
    CloseFansNews(ReadStory(tour)).Tap("Entry2/btn");
    ReadUntilLine(tour, "全场都是灯牌").Wait(2).Stop("Concert");
    ReadStory(tour).Expect("txtCurSectionRate", "100%");
}
