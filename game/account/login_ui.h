#pragma once

#include "engine/ui/input_field.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// The login without the publisher's accounts: the player types the number of an account.
class LoginUI final : public BaseFullScreen {
    Widget<InputField> m_InputField{this, "inputField"};
    Widget<CustomButton> m_Button{this, "button"};
    Widget<CustomButton> m_BackBtn{this, "BackBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void OnBtnClick();
    void Login();
    void NetOnConnectHandler();
    void NetOnDisConnectHandler() { isConnect = false; }
    void LoginFailHandler() { m_Button->SetLock(false); }
    void OnBackBeginUI();

    bool isConnect = false;
};

}  // namespace CUI::View
