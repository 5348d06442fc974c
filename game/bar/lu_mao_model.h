// The cat.
#pragma once

#include "net/base_model.h"
#include "proto/messages_fwd.h"

class LuMaoModel final : public BaseModel {
public:
    static constexpr const char* E_IsLumaoOpen = "E_IsLumaoOpen";  // it may have opened or closed
    static constexpr const char* E_OnLuMaoRes = "E_OnLuMaoRes";    // with the items that a game has brought

    bool IsReady() const { return m_IsReady; }    // the server allows to pet it
    bool IsDuring() const { return m_IsDuring; }  // it is awake at this hour
    bool IsOpen() const { return m_IsReady && m_IsDuring; }

    void SendLuMaoIsReadyReq();
    void SendLuMaoReq(int count);  // a game is over, after so many touches
    void SendMainLumaoReq();       // the player touched it on the main screen

    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

private:
    void SC_LuMaoRes(const Velmark::SC_TOUCH_CAT& message);
    void SC_LuMaoIsDoneRes(const Velmark::SC_CAN_TOUCH_CAT& message);

    void UpdateLumaoState();
    void SetIsDuring(bool isDuring);

    bool m_IsReady = false;
    bool m_IsDuring = false;
};
