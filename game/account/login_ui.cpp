/*
 * Logs the player in by an account number typed into a field. A click on the button connects first
 * if there is no connection, and the connect event then sends the login; with a connection up, the
 * click sends it directly. The button is locked at the click and unlocked by Login_Fail, while
 * isConnect follows the network events.
 */
#include "game/account/login_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/local_data_save.h"
#include "game/account/game_begin_ui.h"
#include "game/account/login_model.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(LoginUI, BaseFullScreen)

namespace CUI::View {

static constexpr const char* kAccountKey = "Login_UI_InputNumer";

void LoginUI::AddListeners() {
    Listen(EventConstants::DATA_NetOnConnect, Bind<&LoginUI::NetOnConnectHandler>(this));
    Listen(EventConstants::DATA_NetOnDisConnect, Bind<&LoginUI::NetOnDisConnectHandler>(this));
    Listen(EventConstants::Login_Fail, Bind<&LoginUI::LoginFailHandler>(this));
}

void LoginUI::InitUI() {
    m_Button->onClickCustom = Bind<&LoginUI::OnBtnClick>(this);
    m_BackBtn->onClickCustom = Bind<&LoginUI::OnBackBeginUI>(this);
    m_InputField->SetText(LocalDataSave::Instance().GetStringData(kAccountKey, false));
}

void LoginUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI("100004");
}

// Hiding the form resets its own flag but doesn't close the connection.
void LoginUI::OnHide() {
    BaseFullScreen::OnHide();
    isConnect = false;
    ReleaseSelf();
    BackgroudUI::Instance()->Show(false);
}

void LoginUI::OnBtnClick() {
    if (m_InputField->GetText().empty()) return MsgCenter::ShowToast("填数字");
    m_Button->SetLock(true);
    if (isConnect) return Login();
    DataAccess::loginModel->Connect();
}

void LoginUI::Login() {
    // Read when the login goes out, not at the click: after a wait for the connection, what the
    // field holds by then counts.
    const std::string& account = m_InputField->GetText();
    DataAccess::loginModel->CsLoginByName(account, LoginModel::kFreshLogin);
    // Saved without waiting for the server's answer, so InitUI offers a refused number again too.
    LocalDataSave::Instance().SaveData(kAccountKey, account, false);
}

void LoginUI::NetOnConnectHandler() {
    isConnect = true;
    Login();
}

void LoginUI::OnBackBeginUI() {
    if (isConnect) return MsgCenter::ShowToast("网络出现了一些小问题，建议杀掉进程后重启游戏再次登录。");
    UIManager::Instance().OpenUI<GameBeginUI>();
}

}  // namespace CUI::View
