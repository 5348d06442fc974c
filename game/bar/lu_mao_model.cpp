/*
 * Tracks whether the cat can be petted, from two sources: the clock, compared with the opening
 * hours at each server tick, and the server's permission. Changes from either side go out as one
 * event without data, so listeners read the flags again.
 */
#include "game/bar/lu_mao_model.h"

#include "config/opening_hours.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/account/player_info_model.h"
#include "proto/game_message.pb.h"
#include "ui/reddot/red_tip_manager.h"

static bool IsAwake() {
    return OpeningHours::At(OpeningHours::kCat, DataAccess::playerInfoModel->GetNowTime().Hour()).has_value();
}

void LuMaoModel::InitAddTocHandler() {
    AddTocHandler<&LuMaoModel::SC_LuMaoRes>();
    AddTocHandler<&LuMaoModel::SC_LuMaoIsDoneRes>();
    EventManager::AddListener(EventConstants::Event_ServerTimeTick, [this](const GEvent&) { UpdateLumaoState(); });
}

// The main screen follows, and asks the server.
void LuMaoModel::InitData() {
    SetIsDuring(IsAwake());
}

void LuMaoModel::Clear() {
    m_IsReady = false;
    SetIsDuring(false);
}

void LuMaoModel::UpdateLumaoState() {
    // Goes on only when the hour has crossed a boundary, so the server is asked once per change
    // and not at each tick.
    if (IsAwake() == m_IsDuring) return;
    SendLuMaoIsReadyReq();
    SetIsDuring(!m_IsDuring);
}

void LuMaoModel::SetIsDuring(bool isDuring) {
    // The flag is stored before the event goes out, so listeners already read the new value.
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
    // A finished game may change the permission; m_IsReady keeps its old value until the answer
    // comes.
    SendLuMaoIsReadyReq();
}

void LuMaoModel::SC_LuMaoIsDoneRes(const Velmark::SC_CAN_TOUCH_CAT& message) {
    m_IsReady = message.result() == 0;
    RedTipManager::Instance().Notice(TipType::LumaoBtn, m_IsReady);
    EventManager::Send(E_IsLumaoOpen);
}
