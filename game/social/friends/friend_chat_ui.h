// The first page of FriendUI: the talk with one contact, and the search among the contacts.
#pragma once

#include <optional>

#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "game/social/chat/face_content_ui.h"
#include "game/social/friend_model.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_event_listener.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// A declaration is enough here, since the header mentions the type only as a pointer.
class FriendChatItem;

// FriendUI drives this page from outside: it decides which contact is open and when to ask the
// server, while the page listens for talk records and pushed messages by itself.
class FriendChatUI final : public BaseEventListener {
public:
    static constexpr int kEditBegan = 0, kEditEnded = 1;  // of FriendInputShow

    // Null while no chat is open, so callers test it before use. The record is shared by the whole
    // program and does not belong to one page.
    static FriendRecord OpenFriend();
    static void LeaveChat();  // the server hears that it was read

    // Closes the search and empties the rows, but leaves the open contact as it is. To show the
    // page without a chat, call LeaveChat first, because the hint for an empty page depends on the
    // open contact.
    void Display();
    void UpdateChat(const FriendRecord& contact);
    void AskServer() const;  // what was said meanwhile

private:
    // Holds both kinds of rows, told apart by node name.
    Widget<Node> m_ListPool{this, "listPool"};  // entries that can be used again
    Widget<FaceContentUI> m_Faces{this, "faceContentUI"};
    Widget<ScrollView> m_TalkScroll{this, "talkScroll"};
    Widget<Node> m_TalkContent{this, "talkContentRect"};
    Widget<Node> m_NoChat{this, "chatEmptyTxt"};
    Widget<TextBase> m_NothingSaid{this, "nothingSaid"};
    Widget<InputField> m_Input{this, "inputField"};
    Widget<Node> m_UnReadTip{this, "UnReadTipGo"};
    Widget<TextBase> m_UnReadText{this, "UnReadTxt"};
    Widget<CustomButton> m_UnReadBtn{this, "BtnUnRead"};
    Widget<CustomButton> m_FaceBtn{this, "BtnFace"};
    Widget<CustomButton> m_SendBtn{this, "BtnSend"};
    Widget<Node> m_Contacts{this, "tittleFriendGo"};
    Widget<InputField> m_SearchInput{this, "searchInputField"};
    Widget<Node> m_SearchArea{this, "searchResultGo"};
    Widget<Node> m_SearchScroll{this, "searchScroll"};
    Widget<ListPool> m_Found{this, "searchListPool"};
    Widget<Node> m_NobodyFound{this, "searchEmptyTxt"};
    Widget<CustomButton> m_SearchBtn{this, "BtnSearch"};
    Widget<CustomButton> m_SearchCloseBtn{this, "BtnSearchClose"};

    void OnCreate() override;
    void AddListeners() override;
    void OnFrame() override;
    void OnDestroy() override;

    void Init();
    void ClearTalk();
    void FriendChatTalkRecord(const GEvent& event);
    void FriendChatInfoNtf();
    // Ask this before AddItem, which overwrites the time it compares with.
    bool ShowMessageTime(const Velmark::FriendTalkMsg& message) const;
    void AddItem(const Velmark::FriendTalkMsg& message, bool isShowTime);
    FriendChatItem* GetInPool(bool isOwn);
    bool IsAtBottom() const;
    void ScrollToNewest();
    void UpdateUnReadInfo(int unread);

    void OnSendBtn();
    void OnFaceBtn();
    void FriendCloseFaceUI();
    void OnSearchBtn();
    void OnSearchCloseBtn();
    void ShowSearchArea(bool isShow);

    // Counts messages that arrived while the player was reading further up; reaching the bottom
    // sets it back to 0.
    int m_UnReadNum = 0;
    // Empty after ClearTalk, which makes the next pushed message show its time.
    std::optional<uint64_t> m_LastTime;  // of the newest message that is shown
};

}  // namespace CUI::View
