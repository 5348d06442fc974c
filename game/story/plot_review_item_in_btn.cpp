/*
 * Shows one part as locked, seen or open, and plays it when tapped. SetCfg must come first, since
 * it fetches the row and works out the neighbours in the fork. SetData then derives the status
 * from the finished parts and can be repeated at every refresh. A tap plays the chapter, and only
 * its end reports the part as finished and offers the fork behind it.
 */
#include "game/story/plot_review_item_in_btn.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_review_re_select_ui.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlotReviewItemInBtn, eng::Component, FIELD(ID))

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

constexpr float kArrowRest = 70, kArrowUp = 80, kArrowDown = 60;
constexpr float kArrowSeconds = 0.5f;

void PlotReviewItemInBtn::OnCreate() {
    constexpr uint32_t kRestMs = 1000;
    btn->ClickInterval = kRestMs;
    btn->onClickCustom = Bind<&PlotReviewItemInBtn::BtnClickHandler>(this);
}

void PlotReviewItemInBtn::SetCfg() {
    cfg = OnHookModel::GetOne(ID);
    if (!cfg) return Log::Error("获取不到配置,看看是不是UI上面填写错了ID == {0}", ID);
    trunkIDs.assign(cfg->Trunk.begin(), cfg->Trunk.end());
    // Collects the leafs of each trunk that has a row. The list is appended to, so SetCfg is meant
    // to run once per object.
    for (const int id : trunkIDs) {
        if (const Part* trunk = OnHookModel::GetOne(id))
            brotherIDs.insert(brotherIDs.end(), trunk->Leafs.begin(), trunk->Leafs.end());
    }
}

void PlotReviewItemInBtn::SetData(const std::vector<int>& finished) {
    if (!cfg) return;
    status = Judge(finished);
    txt->SetText(cfg->PlotName);
    SetStatue();
}

// The order of the tests matters: an unfinished task locks even a part that was seen. Say part 3
// leads to 5 and 6. With {3} finished both can be clicked; with {3, 6} part 6 is lit and 5 is
// locked, because a brother was taken. A trunk list of just 0 needs no predecessor, while an empty
// one stays locked.
PlotReviewStatue PlotReviewItemInBtn::Judge(const std::vector<int>& finished) const {
    using enum PlotReviewStatue;
    const auto isFinished = [&](int id) { return std::ranges::count(finished, id) > 0; };
    if (!DataAccess::onHookModel->CompleteInTask(cfg->TaskID)) return isLock;
    if (isFinished(ID)) return isLight;
    if (trunkIDs == std::vector{0}) return isCanClick;
    return std::ranges::any_of(trunkIDs, isFinished) && std::ranges::none_of(brotherIDs, isFinished) ? isCanClick
                                                                                                     : isLock;
}

void PlotReviewItemInBtn::SetStatue() {
    const bool isOpen = status == PlotReviewStatue::isCanClick;
    locki->SetActive(status == PlotReviewStatue::isLock);
    arrowi->SetActive(isOpen);
    // Killed before the arrow is put to rest, or the old bounce would move it on, even on a part
    // that is no longer open.
    m_Bounce.Kill();
    arrowi->SetAnchoredPosition({0, kArrowRest});
    if (isOpen) DoMove();
}

void PlotReviewItemInBtn::DoMove() {
    // The first way up goes from 70 to 80, later ones from 60 to 80, each in half a second. The
    // two methods start each other until m_Bounce is killed.
    m_Bounce = MoveAnchoredY(arrowi, kArrowUp, kArrowSeconds).OnDone(Bind<&PlotReviewItemInBtn::DoMoveOver>(this));
}

void PlotReviewItemInBtn::DoMoveOver() {
    m_Bounce = MoveAnchoredY(arrowi, kArrowDown, kArrowSeconds).OnDone(Bind<&PlotReviewItemInBtn::DoMove>(this));
}

// What was watched counts even if the map has gone meanwhile.
void PlotReviewItemInBtn::BtnClickHandler() {
    if (!cfg) return;
    // Asked anew, since status dates from the last SetData, and this way the toast can name the
    // task.
    if (!DataAccess::onHookModel->CompleteInTask(cfg->TaskID)) {
        const auto* task = ConfigService::Instance().TaskCfgList.GetOne(cfg->TaskID);
        return MsgCenter::ShowToast(
            Format("请先完成主线任务【{0}】，再来继续体验精彩剧情吧。", task ? task->Name : ""));
    }
    if (status == PlotReviewStatue::isLock) return MsgCenter::ShowToast("未解锁,不可点击");
    const auto watched = [part = cfg] { OverPlotAction(*part); };
    PlotManager::Instance().PlayPlotChapter(cfg->PlotID, watched, status == PlotReviewStatue::isLight);
}

// Once a way was taken the next one has its price, which the fork on the map asks for.
void PlotReviewItemInBtn::OverPlotAction(const Part& part) {
    const auto isTaken = [](int way) { return DataAccess::onHookModel->ServerDataListHas(way); };
    DataAccess::onHookModel->CsFinishPlotReview(part.Id, 0);
    if (!part.Leafs.empty() && std::ranges::none_of(part.Leafs, isTaken)) PlotReviewReSelectUI::OpenUI(part);
}

}  // namespace CUI::View
