/*
 * Splits newly applied members among four groups locally and sends the result once the player
 * agrees. SetData sets the total, Move shifts people between the unplaced rest and a group, and
 * Confirm hands the four shares to the model. The change event then leads to OnAllotted, which
 * starts anew with the server's figures. Throughout, totlePoint plus the sum of addPoint equals
 * originalPoint.
 */
#include "game/fans/fans_manager_allot_point_pop.h"

#include <algorithm>
#include <vector>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/fans/fans_manager_model.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FansManagerAllotPointPop, BasePop)

namespace CUI::View {

void FansManagerAllotPointPop::AddListeners() {
    Listen(EventConstants::FansManager_FansClassInfoListChange, Bind<&FansManagerAllotPointPop::OnAllotted>(this));
}

void FansManagerAllotPointPop::InitUI() {
    BasePop::InitUI();
    for (size_t group = 0; group < addPoint.size(); ++group) {
        // The group is captured by value, because the loop variable is gone by the time a button
        // is clicked.
        m_BtnPlus[group]->onClickCustom = Callback<>(this, [=, this] { Move(group, 1); });
        m_BtnMinus[group]->onClickCustom = Callback<>(this, [=, this] { Move(group, -1); });
    }
    m_BtnReset->onClickCustom = Bind<&FansManagerAllotPointPop::BeginAnew>(this);
    m_BtnConfirm->onClickCustom = Bind<&FansManagerAllotPointPop::Confirm>(this);
}

void FansManagerAllotPointPop::SetData(int applicants, const std::vector<Velmark::FansClassInfo>& groups) {
    originalPoint = std::max(applicants, 0);
    // The smaller size bounds the loop, so surplus groups are ignored and missing ones keep their
    // former text.
    for (size_t group = 0; group < std::min(groups.size(), addPoint.size()); ++group)
        m_Members[group]->SetText(std::to_string(groups[group].fc_num()));
    BeginAnew();
}

void FansManagerAllotPointPop::RefreashUI() {
    m_TxtNowPoint->SetText(
        Format("当前申请人数<color=#DA8392>{0}</color>，你可以自由将小可爱们分配去各个组", totlePoint));
    for (size_t group = 0; group < addPoint.size(); ++group)
        m_Added[group]->SetText(addPoint[group] != 0 ? Format("+{0}", addPoint[group]) : "");
}

void FansManagerAllotPointPop::Move(size_t group, int count) {
    // With 10 applicants unplaced, a plus leaves 9 and gives the group 1; a minus on a group with
    // 0 is refused by the second test, a plus with none left by the first.
    if (count > totlePoint || addPoint[group] + count < 0) return;
    totlePoint -= count;
    addPoint[group] += count;
    RefreashUI();
}

void FansManagerAllotPointPop::BeginAnew() {
    totlePoint = originalPoint;
    addPoint = {};
    RefreashUI();
}

void FansManagerAllotPointPop::Confirm() {
    if (totlePoint == originalPoint) return MsgCenter::ShowToast("您还未分配新进会员");
    // The shares are copied when the question is asked, so what is sent is what the player was
    // asked about.
    const auto allot = [to = addPoint](const Value&) {
        DataAccess::fansManagerModel->CsFansInviteFansClass(to[0], to[1], to[2], to[3]);
    };
    MsgCenter::ShowConfirm(Format("是否将这{0}名小可爱分配到该组（分配后不可重置）", originalPoint - totlePoint), {},
                           {}, allot);
}

void FansManagerAllotPointPop::OnAllotted(const GEvent& event) {
    const auto reply = event.GetData<std::shared_ptr<Velmark::SC_FANS_INVITE_FANS_CLASS>>(0);
    // The number has to be taken before SetData, which makes both totals equal again and would
    // turn it into 0.
    MsgCenter::ShowToast(Format("成功分配{0}名小可爱", originalPoint - totlePoint));
    SetData(reply->invite_fc_num(), {reply->fans_classes().begin(), reply->fans_classes().end()});
}

}  // namespace CUI::View
