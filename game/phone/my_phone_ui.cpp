/*
 * Shows two sub-forms under one parent node and switches between them by the names of the tab
 * nodes. Both are loaded once in InitUI, and each display asks the server for chats and feed anew
 * without waiting for the replies. A tab's press reaches OnTabSelect, while SetTabOn switches a
 * tab on from outside after a short delay.
 */
#include "game/phone/my_phone_ui.h"

#include "core/data_access.h"
#include "core/tool_kit.h"
#include "game/phone/chat/chat_page.h"
#include "game/phone/feed/weibo_change_ui.h"
#include "game/phone/feed/weibo_page.h"
#include "game/phone/my_phone_model.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_stack_mgr.h"

ENG_CLASS(MyPhoneUI, BaseFullScreen)

namespace CUI::View {

// Every page but the feed gives the chats' tab, so callers check the number first.
static const char* TabNameOf(int page) {
    return page == MyPhoneUI::kFeed ? "WeiboTab" : "MsgTab";
}

void MyPhoneUI::OpenUI() {
    UIManager::Instance().OpenUI<MyPhoneUI>();
}

void MyPhoneUI::InitUI() {
    BaseFullScreen::InitUI();
    m_CloseBtn->onClickCustom = Callback<>(this, [this] { UIStackMgr::Instance().PopUIPrevious(UIType); });
    m_Nav->MaxRegisterNum = 2;
    m_Nav->E_OnNotifyToggleOn = Bind<&MyPhoneUI::OnTabSelect>(this);
    m_ChatPage = LoadSubForm<ChatPage>("ChatPage", kChats, m_Pages.Get());
    m_WeiboPage = LoadSubForm<WeiboPage>("WeiboPage", kFeed, m_Pages.Get());
    m_WeiboPage->InitStatic();
}

void MyPhoneUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    DataAccess::myPhoneModel->SendPhoneInfoReq();
    DataAccess::myPhoneModel->SendWeiboInfoReq();
    WeiboChangeUI::OpenUI();
    BackgroudUI::Instance()->OpenBackgroupUI("112026");
}

void MyPhoneUI::OnHide() {
    BaseFullScreen::OnHide();
    m_WeiboPage->Clear();
    BackgroudUI::Instance()->Show(false);
}

void MyPhoneUI::SetTabOn(int tabId) {
    constexpr float kPause = 0.01f;  // seconds, in which the tabs switch their first one on
    if (tabId != kChats && tabId != kFeed) return;
    // Takes the number by value, since the test runs after SetTabOn has returned.
    const auto isWanted = [tabId](CustomToggle& tab) { return tab.node->name == TabNameOf(tabId); };
    ToolKit::DelayCall(kPause, Callback<>(this, [this, isWanted] {
                           if (CustomToggle* tab = m_Nav->Find(isWanted)) tab->Set(true);
                       }));
}

void MyPhoneUI::OnTabSelect(CustomToggle* tab) {
    if (tab->node->name == TabNameOf(kFeed)) return FormsToggle(kFeed);
    FormsToggle(kChats);
    // The contacts are set up at each change to this tab, once its page has been switched to.
    m_ChatPage->InitContactTabs();
}

}  // namespace CUI::View
