#pragma once

#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class ChatPage;
class WeiboPage;

// The phone on the desk: past chats under one tab, the feed under the other.
class MyPhoneUI final : public BaseFullScreen {
public:
    enum Page { kChats = 1, kFeed = 2 };

    static void OpenUI();

    void SetTabOn(int tabId) override;  // a Page

private:
    Widget<CustomButton> m_CloseBtn{this, "CloseBtn"};
    Widget<CustomToggleGroup> m_Nav{this, "Nav"};
    Widget<Node> m_Pages{this, "Pages"};

    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;
    void SetHeaderUI() override {}

    void OnTabSelect(CustomToggle* tab);

    Ref<ChatPage> m_ChatPage;
    Ref<WeiboPage> m_WeiboPage;
};

}  // namespace CUI::View
