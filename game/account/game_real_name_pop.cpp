/*
 * Collects a name and an ID number for the host's check; the form closes itself when
 * Plat_RealName_Success arrives, and a refused check doesn't send that event, so the player can
 * try again.
 */
#include "game/account/game_real_name_pop.h"

#include "core/event_constants.h"
#include "engine/loop/app.h"
#include "game/account/host_message_bridge.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GameRealNamePop, BasePop)

namespace CUI::View {

void GameRealNamePop::AddListeners() {
    Listen(EventConstants::Plat_RealName_Success, {this, [this] { OnClickCloseBtn(nullptr); }});
}

void GameRealNamePop::InitUI() {
    BasePop::InitUI();
    m_BtnCancel->onClickCustom = Callback<>([] { App::Quit(); });
    m_BtnDone->onClickCustom = Bind<&GameRealNamePop::OnClickDone>(this);
}

void GameRealNamePop::OnClickDone() {
    const std::string& name = m_NameInput->GetText();
    const std::string& idNumber = m_IdInput->GetText();
    if (name.empty()) return MsgCenter::ShowToast("请输入姓名");
    if (idNumber.empty()) return MsgCenter::ShowToast("请输入身份证号");
    // Message_RealNameBack takes the tips down first, whatever the answer says.
    MsgCenter::ShowLoadingTips(0);
    HostMessageBridge::SdkRealName(name, idNumber);
}

}  // namespace CUI::View
