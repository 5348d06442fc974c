// The phone's first page: the contacts, and the chats with one of them as they went.
#pragma once

#include "engine/loop/routine.h"
#include "engine/ui/scroll_view.h"
#include "game/phone/chat/chat_contact_data.h"
#include "game/phone/chat/phone_chat_line.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/sub_base_forms.h"
#include "ui/texts/custom_text.h"

namespace CUI::View {

// One contact in the list. The page gets the toggle back on selection and reads the contact from
// it.
class ChatContactItem final : public CustomToggle, public IPoolItem<ChatContactPtr> {
public:
    // Shared with Datas and the page; a toggle that has none is ignored by OnSelectContact.
    ChatContactPtr ContactData;

    using CustomToggle::BindData;
    // The using-declaration above keeps the base overloads visible, which this one would otherwise
    // hide.
    void BindData(const ChatContactPtr& contact) override;

private:
    Widget<Image> m_Icon{this, "Icon"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<Image> m_TopSign{this, "TopSign"};
    Widget<OmitText> m_SimpleMsg{this, "SimpleMsg"};
};

class ChatPage final : public SubBaseForms {
public:
    // Filled again and sorted by ListContacts at each refresh, so indexes into it do not last.
    std::vector<ChatContactPtr> Datas;

    void InitContactTabs();  // and chooses the first one

private:
    Widget<CustomToggleGroup> m_ContactList{this, "ContactList"};
    Widget<Node> m_Head{this, "TalkHead"};
    Widget<Image> m_ContactTopSign{this, "ContactTopSign"};
    Widget<TextBase> m_ContactName{this, "ContactName"};
    Widget<CustomButton> m_HistoryBtn{this, "HistoryBtn"};
    Widget<CustomButton> m_IntroBtn{this, "IntroBtn"};
    Widget<CustomButton> m_MembersBtn{this, "MembersBtn"};
    Widget<ScrollView> m_MsgView{this, "MsgView"};
    Widget<Node> m_MsgList{this, "MsgList"};
    // Parent of the parked lines, which keeps them out of m_MsgList.
    Widget<Node> m_LinePool{this, "LinePool"};
    Widget<Node> m_NoChats{this, "NoChats"};

    void AddListeners() override;
    void InitUI() override;

    void ListContacts();
    void OnSelectContact(CustomToggle* toggle);
    void OnClickHistory();
    void OnClickIntro();
    void OnClickMembers();

    void LoadAllMsg(const ChatContactPtr& contact, size_t topicIndex);
    // Takes the contact by value: the routine is suspended between lines, and its own share keeps
    // the topics alive until it ends.
    Routine Replay(ChatContactPtr contact, size_t topicIndex);
    void ShowTalk(int talkId, const ChatContactData& contact);
    template <class Line = PhoneChatLine>
    Line* LoadMsg(const char* assetName);
    // Stops the replay and frees every line for reuse.
    void ParkLines();

    // Set by OnSelectContact and null until then; the button handlers rely on a contact having
    // been chosen.
    ChatContactPtr m_CurContactData;
    int m_ChosenId = 0;                         // stays chosen when the contacts come again
    std::vector<Ref<PhoneChatLine>> LinesPool;  // all that were made, shown or parked
    // Kept so that ParkLines can stop the routine.
    RoutineHandle m_Replay;
};

}  // namespace CUI::View
