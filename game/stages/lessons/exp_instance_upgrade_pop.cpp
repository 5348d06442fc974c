/*
 * Compares a course's level with the next one and asks the server for the upgrade. SetData looks
 * up the row for the current level and shows rewards and costs; Confirm checks the same costs
 * against that row before sending. The popup stays open after the request, and the
 * ExpInstanceUpgradeCourse event reports success and closes it.
 */
#include "game/stages/lessons/exp_instance_upgrade_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/items/item_prop_manager.h"
#include "proto/common_types.pb.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ExpInstanceUpgradePop, BasePop)

namespace CUI::View {

static std::string HasOfNeeded(int has, int needed) {
    // Only a real shortage changes the colour: 3 of 5 gets the first one, while 5 of 5 counts as
    // enough and gets the second.
    return Format("<color={0}>{1}/{2}</color>", has < needed ? "#D46C7F" : "#8C6E8C", has, needed);
}

void ExpInstanceUpgradePop::AddListeners() {
    Listen(EventConstants::ExpInstanceUpgradeCourse, Bind<&ExpInstanceUpgradePop::OnUpgraded>(this));
}

void ExpInstanceUpgradePop::InitUI() {
    BasePop::InitUI();
    m_DoneBtn->onClickCustom = Bind<&ExpInstanceUpgradePop::Confirm>(this);
}

void ExpInstanceUpgradePop::SetData(const CourseInfoPtr& info) {
    courseInfo = info;
    if (const auto* course = ConfigService::Instance().CourseCfgList.GetOne(info->course_id()))
        m_Name->SetText(course->Type);
    // Kept in the member for Confirm as well as in the local. If there is no row for this level
    // the member becomes null, and Confirm then does nothing.
    const auto* row = courseUpgradeCfg = ExpInstanceModel::GetCourseUpgradeCfg(info->course_id(), info->course_level());
    if (!row) return Log::Error("CourseUpgradeCfg has no level {0} of {1}", info->course_level(), info->course_id());

    const ItemPropManager& items = ItemPropManager::Instance();
    m_Level->SetText(Format("等级{0}", row->CurLevel));
    m_NextLevel->SetText(Format("等级{0}", row->TargetLevel));
    m_Rewards->Init(row->CurRewardDropID);
    m_NextRewards->Init(row->TargetRewardDropID);
    m_Credits->SetText(HasOfNeeded(items.GetItemCount(row->CurrencyID1), row->Price1));
    m_Silver->SetText(HasOfNeeded(items.GetItemCount(row->CurrencyID2), row->Price2));
    m_Runs->SetText("需要上课次数" + HasOfNeeded(info->course_times(), row->NeedRound));
}

void ExpInstanceUpgradePop::Confirm() {
    const auto* row = courseUpgradeCfg;
    if (!row) return;
    // Counts are read afresh, as they may have changed since SetData wrote them. Credits, silver
    // and runs are checked in that order and only the first shortage is reported.
    const ItemPropManager& items = ItemPropManager::Instance();
    if (items.GetItemCount(row->CurrencyID1) < row->Price1) return MsgCenter::ShowToast("学分不够");
    if (items.GetItemCount(row->CurrencyID2) < row->Price2) return MsgCenter::ShowToast("银币不够");
    if (courseInfo->course_times() < row->NeedRound) return MsgCenter::ShowToast("上课次数不够");
    DataAccess::expInstanceModel->CsUpgradeCourse(courseInfo->course_id());
}

void ExpInstanceUpgradePop::OnUpgraded() {
    MsgCenter::ShowToast("课程升级成功！");
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
