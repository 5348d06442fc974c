/*
 * Draws the seven days of signing in from the records in ActivityModel and sends the player's
 * claims back through it. The form listens for the list update and hands each record to the leaf
 * at the same index; the leaf finds its config row by id and picks a button from the status.
 * Claiming and making up a day end in the same request, and neither changes the leaf: it waits for
 * the next SetData.
 */
#include "game/shop/activity/activity_seven_sign_form.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/items/item_prop_manager.h"
#include "game/shop/activity_model.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ActivitySevenSignItem, eng::Component)
ENG_CLASS(ActivitySevenSignForm, UIBaseBehaviour)

namespace CUI::View {

void ActivitySevenSignItem::OnCreate() {
    m_GetBtn->onClickCustom = Callback<>(this, [this] { DataAccess::activityModel->CS_GET_SEVENSIGN_REWARD(m_Id); });
    m_ReGetBtn->onClickCustom = Bind<&ActivitySevenSignItem::OnReGetBtn>(this);
}

void ActivitySevenSignItem::SetData(const Velmark::OpenSvrSevenSignStatus& day) {
    constexpr float kClaimedAlpha = 0.3f;
    m_Id = day.id();
    const auto* row = ConfigService::Instance().OpenSvrSevenSignCfgList.GetOne(m_Id);
    if (!row) return;
    ShowReward(*row);
    const SignInState state{day.status()};
    node->GetOrAdd<Group>()->alpha = state == SignInState::Claimed ? kClaimedAlpha : 1;
    // Relies on the order of SignInState: a status outside ToCome to Claimed leaves both buttons
    // and the paw as they were.
    if (state < SignInState::ToCome || state > SignInState::Claimed) return;
    m_GetBtn->Show(state == SignInState::Today);
    m_ReGetBtn->Show(state == SignInState::Missed);
    ShowClaimed(state == SignInState::Claimed);
}

void ActivitySevenSignItem::OnReGetBtn() {
    const auto* row = ConfigService::Instance().OpenSvrSevenSignCfgList.GetOne(m_Id);
    if (!row) return Log::Error("补签数据为null");
    const auto* price = ConfigService::Instance().ItemsCfgList.GetOne(row->ConsumeID);
    if (!price) return Log::Error("未找到补签消耗道具");
    const MsgCenter::DataParam makeUp(this, [row, price](const Value&) {
        // Counted inside the callback, so it is the stock at the time of the answer that decides,
        // not the one when the dialog opened.
        if (ItemPropManager::Instance().GetItemCount(row->ConsumeID) < row->ConsumeCount)
            return MsgCenter::ShowToast(Format("当前{0}不足", price->Name));
        DataAccess::activityModel->CS_GET_SEVENSIGN_REWARD(row->Id);
    });
    MsgCenter::ShowConfirm(Format("您是否消耗{0}{1}补签？", row->ConsumeCount, price->Name), {}, {}, makeUp);
}

void ActivitySevenSignForm::AddListeners() {
    Listen(EventConstants::SevenSignOnlineListUpdate, Bind<&ActivitySevenSignForm::SetInfo>(this));
}

void ActivitySevenSignForm::SetInfo() {
    const auto& days = DataAccess::activityModel->SevenSignInfoList;
    for (size_t i = 0; i < std::min(days.size(), m_SevenSignItems.Size()); ++i)
        m_SevenSignItems[i]->SetData(*days[i]);
}

}  // namespace CUI::View
