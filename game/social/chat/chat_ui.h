// The chat channels, one to a tab. It stays loaded when it is closed, and goes on listening.
#pragma once

#include "engine/ui/scroll_view.h"
#include "game/social/chat/face_content_ui.h"
#include "game/social/chat_model.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// The order of the children under m_TalkContent is the order of the messages, oldest first, and
// the trimming in AddItem relies on it.
class ChatUI final : public BasePop {
    Widget<Node> m_Radio{this, "Radio"};
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};
    Widget<Node> m_SystemPanel{this, "systemPanel"};
    Widget<ListPool> m_ItemGridsPool{this, "SystemPanelList"};
    Widget<Node> m_TalkPanel{this, "talkPanel"};
    Widget<ScrollView> m_TalkScroll{this, "talkScroll"};
    Widget<Node> m_TalkContent{this, "talkContentRect"};
    // Holds unused entries of both templates, the player's own and those of others.
    Widget<Node> m_SpareItems{this, "listPool"};
    Widget<Node> m_InputBar{this, "InputBar"};
    Widget<Node> m_ListenOnly{this, "ListenOnly"};
    Widget<InputField> m_Input{this, "inputField"};
    Widget<FaceContentUI> m_Faces{this, "faceContentUI"};
    Widget<CustomButton> btnFace{this, "FaceButton"};
    Widget<CustomButton> btnSend{this, "SendButton"};
    Widget<CustomButton> btnLock{this, "LockBtn"};
    Widget<CustomButton> btnUnLock{this, "UnLockBtn"};
    Widget<CustomButton> btnAddFG{this, "BtnAddFG"};

    void AddListeners() override;
    void InitUI() override;
    void Display() override;
    void OnDisplay() override;
    void OnHide() override;
    void OnClickCloseBtn(CustomButton*) override { Show(false); }

    void OnTabSelected(CustomToggle* tab);
    // Runs while the window is hidden too: entries are still added, but layout and scrolling are
    // left out.
    void ChatInfoNtf(const GEvent& event);
    void RefreashSystemUI();
    void RefreashTalkUI();
    void AddItem(const ChatModel::Message& message);
    void ClearToPool();
    void CalculateHeight();

    void OnSendChat();
    void OnOpenFace();
    void OnLockChat() { SetLock(true); }
    void OnUnLockChat() { SetLock(false); }
    // The one place that sets the flag and both buttons, so they can't disagree.
    void SetLock(bool locked);
    void OnAddFG();

    // Flipped together with the panel's node, which therefore has to start hidden. Closing the
    // window doesn't reset it.
    bool isOpenFace = false;
    bool isLock = false;  // the list doesn't follow new messages
    // Kept so that the next opening can finish it.
    Tween m_Slide;
};

}  // namespace CUI::View
