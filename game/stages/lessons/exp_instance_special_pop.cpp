/*
 * Shows the rewards of a bonus lesson and lets the player take it or give it up. Taking leads
 * through a plot choice to a request, and the popup closes only when the ExpInstanceGetLesson
 * event arrives. Closing by hand counts as giving up, so it asks first and then moves on to the
 * break reward.
 */
#include "game/stages/lessons/exp_instance_special_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/stages/lessons/exp_instance_gap_reward_pop.h"
#include "game/stages/lessons/exp_instance_plot_choose.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ExpInstanceSpecialPop, BasePop)

namespace CUI::View {

void ExpInstanceSpecialPop::AddListeners() {
    // Bound to Close rather than OnClickCloseBtn, since the latter would ask whether to give up
    // the lesson just taken.
    Listen(EventConstants::ExpInstanceGetLesson, Bind<&ExpInstanceSpecialPop::Close>(this));
}

void ExpInstanceSpecialPop::InitUI() {
    BasePop::InitUI();
    m_DoneBtn->onClickCustom = Bind<&ExpInstanceSpecialPop::Take>(this);
}

void ExpInstanceSpecialPop::SetData(int lessonID) {
    courseLessonCfg = ConfigService::Instance().CourseLessonCfgList.GetOne(lessonID);
    if (!courseLessonCfg) return Log::Error("CourseLessonCfg has no row {0}", lessonID);
    m_Rewards->Init(courseLessonCfg->DropID);
}

void ExpInstanceSpecialPop::Take() {
    // Without a config row an empty list of plots is passed. The choice itself is ignored; it only
    // triggers the request.
    ExpInstancePlotChoose::Ask(courseLessonCfg ? courseLessonCfg->PlotRandomId : Velmark::Core::Model::IntList(),
                               [](int) { DataAccess::expInstanceModel->CsGetLesson(); });
}

void ExpInstanceSpecialPop::OnClickCloseBtn(CustomButton*) {
    const auto giveUp = [this](const Value&) {
        DataAccess::expInstanceModel->CsGiveUpCourse();
        // The base close, because calling OnClickCloseBtn here would bring up the same question
        // again.
        Close();
        const CourseInfoPtr course = DataAccess::expInstanceModel->classCurCourse;
        auto* rest = course ? UIManager::Instance().OpenUI<ExpInstanceGapRewardPop>() : nullptr;
        if (rest) rest->SetData(course);
    };
    MsgCenter::ShowConfirm("确定放弃这个彩蛋吗？", {}, {}, {this, giveUp});
}

}  // namespace CUI::View
