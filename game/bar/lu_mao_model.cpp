#include "game/bar/lu_mao_model.h"

#include "core/event_manager.h"
#include "proto/game_message.pb.h"
#include "ui/reddot/red_tip_manager.h"

void LuMaoModel::InitAddTocHandler() {
    AddTocHandler<&LuMaoModel::SC_LuMaoRes>();
    AddTocHandler<&LuMaoModel::SC_LuMaoIsDoneRes>();
}

void LuMaoModel::Clear() {
    m_IsReady = false;
    SetIsDuring(false);
}

void LuMaoModel::SetIsDuring(bool isDuring) {
    if (std::exchange(m_IsDuring, isDuring) != isDuring) EventManager::Send(E_IsLumaoOpen);
}

void LuMaoModel::SendLuMaoIsReadyReq() {
    SendTos(Velmark::CS_CAN_TOUCH_CAT());
}

void LuMaoModel::SendLuMaoReq(int count) {
    Velmark::CS_TOUCH_CAT message;
    message.set_touch_time(count);
    SendTos(message);
}

void LuMaoModel::SendMainLumaoReq() {
    SendTos(Velmark::CS_TOUCH_HOME_CAT());
}

void LuMaoModel::SC_LuMaoRes(const Velmark::SC_TOUCH_CAT& message) {
    using Items = google::protobuf::RepeatedPtrField<Velmark::ItemBaseInfo>;
    EventManager::Send(E_OnLuMaoRes, std::make_shared<Items>(message.items()));
    SendLuMaoIsReadyReq();
}

void LuMaoModel::SC_LuMaoIsDoneRes(const Velmark::SC_CAN_TOUCH_CAT& message) {
    m_IsReady = message.result() == 0;
    RedTipManager::Instance().Notice(TipType::LumaoBtn, m_IsReady);
    EventManager::Send(E_IsLumaoOpen);
}
