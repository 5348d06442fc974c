/*
 * Asks the player to confirm sending club members on a task, and sends the request on a yes.
 * SetData weighs the group's idle members against the task's need and shows either a plain
 * question or a warning with the reduced reward. The popup keeps a pointer to the task row, not a
 * copy, so the row must outlive it.
 */
#include "game/fans/fans_manager_operation_fans_pop.h"

#include <algorithm>
#include <cmath>

#include "config/fans_rules.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/fans/fans_manager_model.h"
#include "game/fans/fans_texts.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FansManagerOperationFansPop, BasePop)

namespace CUI::View {

bool FansManagerOperationFansPop::CheckIdleMembers(const Task& task) {
    if (DataAccess::fansManagerModel->GetClassFreeNumByType(task.FansClass) > 0) return true;
    MsgCenter::ShowToast(Format("{0}空闲核心粉为0", GroupNameOf(task.FansClass)));
    return false;
}

void FansManagerOperationFansPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&FansManagerOperationFansPop::Confirm>(this);
}

void FansManagerOperationFansPop::SetData(const Task& task) {
    m_Task = &task;
    const int idle = std::max(DataAccess::fansManagerModel->GetClassFreeNumByType(task.FansClass), 0);
    const std::string group = GroupNameOf(task.FansClass);
    float fans = Velmark::Core::XProto::FullClubReward(task, DataAccess::fansManagerModel->GetClubRound());
    ShowGroupIcon(task.FansClass, m_ImgType.Get());
    if (idle < task.NeedFans) {
        // With 3 idle of 8 needed this is 37.5, shown as 38%; a full reward of 100 becomes 37.5,
        // shown as +38. Rounding up happens only for display. NeedFans is above idle here, and
        // idle is at least 0, so the divisor can't be zero.
        const float percent = static_cast<float>(idle) * 100 / static_cast<float>(task.NeedFans);
        fans = percent * fans * 0.01f;
        m_TxtUseCoreFans->SetText(Format("<color=#{0}>{1}</color>", "D46C7F", idle));
        m_TxtDesc->SetText(
            Format("本任务需求{0}名{1}成员，当前空闲成员不足，立即执行只能获得<color=#DA8392>{2}%</color>奖励。"
                   "是否安排{3}名组员执行任务（{4}分钟）？",
                   task.NeedFans, group, static_cast<int>(std::ceil(percent)), idle, task.Time));
    } else {
        m_TxtUseCoreFans->SetText(Format("<color=#{0}>{1}</color>", "6F596F", task.NeedFans));
        m_TxtDesc->SetText(Format("是否安排{0}名{1}成员执行任务（{2}分钟）？", task.NeedFans, group, task.Time));
    }
    m_TxtAddFansNum->SetText(Format("+{0}", static_cast<int>(std::ceil(fans))));
}

void FansManagerOperationFansPop::Confirm(CustomButton* button) {
    // Idle members are counted again, since the number may have changed while the popup was open.
    if (!m_Task || !CheckIdleMembers(*m_Task)) return;
    OnClickCloseBtn(button);
    DataAccess::fansManagerModel->CsFansClubArrange(m_Task->Id);
}

}  // namespace CUI::View
