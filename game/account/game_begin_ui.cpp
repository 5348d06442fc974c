/*
 * Fills the first screen and hands the player on to the login. The area label has two sources:
 * OnServerList shows the model's default once the list is read, and OnServerChosen shows a server
 * picked in the pop-up, which arrives by event and is passed back to the model as the new default.
 * What the start button does depends on the consent toggle and then on the platform: Orvo connects
 * through the host bridge, None opens the login form.
 */
#include "game/account/game_begin_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/game_set.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "game/account/game_server_list_pop.h"
#include "game/account/host_message_bridge.h"
#include "game/account/login_ui.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/texts/analytic_link_href.h"

ENG_CLASS(GameBeginUI, BaseFullScreen)

namespace CUI::View {

static constexpr const char* kAgreement =
    "我已阅读并同意<a href=Module=GameBeginUI|id=888888><color=#FFB0CC>《用户协议》</color></a>"
    "和<a href=Module=GameBeginUI|id=999999><color=#FFB0CC>《隐私政策》</color></a>";

static const char* PlatformName() {
    return GameSet::mPlat == GameSet::e_Platform::Orvo ? "Orvo" : "None";
}

void GameBeginUI::SdkDoing() {
    HostMessageBridge::SdkLogin();
}

void GameBeginUI::OnStart() {
    UIManager::Instance().ReleaseAllExcept();
}

void GameBeginUI::AddListeners() {
    Listen(EventConstants::UI_GameServerListPopOut, Bind<&GameBeginUI::OnServerChosen>(this));
    // InitUI hides this button, and it comes back when the host reports an account, because the
    // user center is asked for with that account's uid.
    Listen(EventConstants::Plat_Login_Success, {this, [this] { m_BtnUserCenter->Show(true); }});
}

void GameBeginUI::InitUI() {
    ShowTexts();
    m_BtnKeFu->Show(false);
    m_BtnGongGao->onClickCustom = Callback<>([] { MsgCenter::ShowHelp(777777); });
    m_BtnUserCenter->onClickCustom = Callback<>(&HostMessageBridge::SdkShowUserCenter);
    m_BtnUserCenter->Show(false);
    m_ClickPlatBtn->onClickCustom = Bind<&GameBeginUI::OnClickPlatBtn>(this);
    m_BtnSelectServer->onClickCustom = Callback<>([] { UIManager::Instance().OpenUI<GameServerListPop>(); });
    // The listener is added before Set(true), so that a change raised by Set can already reach
    // isOn, which starts out false.
    m_OnOff->onValueChanged.Add({this, [this](bool value) { isOn = value; }});
    m_OnOff->Set(true);

    SoundManager::Instance().PlayBGMSound(SoundEventIds::M_LOGIN);
    ShowFigures();
    // The tips go up before the list is requested, because OnServerList takes them down again.
    MsgCenter::ShowLoadingTips(0);
    DataAccess::loginModel->InitServerList(Bind<&GameBeginUI::OnServerList>(this));
}

void GameBeginUI::ShowTexts() {
    m_LinkText->SetText(kAgreement);
    m_LinkText->OnHrefClick.Add([](const std::string& link) { AnalyticLinkHref::Analytic(link); });
    m_PlatText->SetText(Format("平台{0}，版本：{1}", PlatformName(), GameSet::GameVersion));
}

void GameBeginUI::ShowFigures() {
    constexpr float kScale = 0.18f;
    constexpr int kEffectOrder = 3050;
    m_SpineLoader1->BeginLoad("ui_loadingother", {this, [this] { m_SpineLoader1->SetScalePos(kScale, {}); }});
    m_SpineLoader2->BeginLoad("ui_loadingnvzhu", {this, [this] { m_SpineLoader2->SetScalePos(kScale, {}); }});
    UIEffectManager::Instance().PlayEffect("loading_spine_effect_01", m_EffectPos.Get(), {}, 1, kEffectOrder);
}

void GameBeginUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI("100004");
}

void GameBeginUI::OnHide() {
    BaseFullScreen::OnHide();
    ReleaseSelf();
    BackgroudUI::Instance()->Show(false);
}

void GameBeginUI::OnServerList() {
    // DefaultServer can be dereferenced here: ReadServers has set it before this callback runs,
    // and a list without usable servers throws there, so the callback isn't reached.
    m_AreaText->SetText(DataAccess::loginModel->DefaultServer->AREA);
    MsgCenter::HideLoadingTips();
}

void GameBeginUI::OnServerChosen(const GEvent& event) {
    itemInfo = event.GetData<std::shared_ptr<LoginServerInfo>>(0);
    // An event without a server leaves the label and the model's default as they were. itemInfo is
    // empty from then on, so the start button saves no area.
    if (!itemInfo) return;
    m_AreaText->SetText(itemInfo->AREA);
    DataAccess::loginModel->SetDefaultServerByArea(itemInfo->AREA);
}

void GameBeginUI::OnClickPlatBtn() {
    if (!isOn) return MsgCenter::ShowToast("请先阅读并同意《用户协议》和《隐私政策》");
    // Only a server picked since the form was opened is saved. ReadServers looks up the same key
    // when it chooses a default.
    if (itemInfo) LocalDataSave::Instance().SaveData("Login_Server_Area", itemInfo->AREA, false);
    Log::Info("登录平台 == {0}", PlatformName());
    if (GameSet::mPlat == GameSet::e_Platform::Orvo) {
        // This only opens the connection, with false for a fresh login. The login itself follows
        // in NetOnConnectHandler.
        HostMessageBridge::ConnectToLogin(false);
    } else if (GameSet::mPlat == GameSet::e_Platform::None) {
        UIManager::Instance().OpenUI<LoginUI>();
    }
}

}  // namespace CUI::View
