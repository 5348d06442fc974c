/*
 * Offers the login model's servers as toggles, with the present default as an item of its own; a
 * pick in either place ends in Choose, which sends the server out and closes the form.
 */
#include "game/account/game_server_list_pop.h"

#include "core/data_access.h"
#include "core/event_constants.h"

ENG_CLASS(GameServerItemUI, CustomToggle)
ENG_CLASS(GameServerListPop, BasePop)

namespace CUI::View {

void GameServerItemUI::BindData(const LoginServerInfo& info) {
    itemInfo = info;
    m_Text->SetText(info.AREA);
}

void GameServerListPop::InitUI() {
    BasePop::InitUI();
    m_ItemsSelectGroup->E_OnNotifyToggleOn = Bind<&GameServerListPop::OnItemSelected>(this);
    m_LastServer->OnClickAct = Bind<&GameServerListPop::LastServerCilckHandler>(this);
    if (const auto& server = DataAccess::loginModel->DefaultServer) m_LastServer->BindData(*server);
    m_ItemsSelectGroup->Create(DataAccess::loginModel->serverInfoList);
}

void GameServerListPop::OnItemSelected(CustomToggle* toggle) {
    // The cast holds only while the group contains nothing but GameServerItemUI items.
    Choose(static_cast<GameServerItemUI&>(*toggle));
}

void GameServerListPop::LastServerCilckHandler() {
    Choose(*m_LastServer);
}

void GameServerListPop::Choose(const GameServerItemUI& item) {
    // The event carries its own copy, as the item belongs to the form that closes next.
    EventManager::Send(EventConstants::UI_GameServerListPopOut, std::make_shared<LoginServerInfo>(item.itemInfo));
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
