// A topic as it happens, in front of the main screen: a line with each tap, answers to choose from, a gift, the end.
// A form plays one topic and then releases itself.
#pragma once

#include <deque>

#include "game/phone/chat/phone_chat_line.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/sub_base_forms.h"
#include "ui/lists/scroll_behaviours.h"

namespace CUI::View {

class MainPhoneChatUI final : public SubBaseForms {
public:
    enum class DialogState { None, Npc, Selection, Reward, End };

    static constexpr int RECT_WIDTH = 392;  // of the lines
    static inline Ref<MainPhoneChatUI> Instance;

    std::vector<Ref<PhoneChatLine>> Lines;  // without answers and gift

    void OpenUI(int topicId);
    bool Playing() const { return m_CurTopicCfg != nullptr; }

    void CheckInRect();  // drops the lines that are out of sight
    void ReleaseSelf() override;

private:
    Widget<CustomButton> m_MaskBtn{this, "MaskBtn"};
    Widget<Node> m_Phone{this, "Phone"};
    Widget<Node> m_ContentList{this, "ContentList"};
    Widget<Node> m_MsgRoot{this, "MsgList"};
    Widget<ScrollMove> m_ScrollMove{this, "MsgList"};
    Widget<Node> m_Input{this, "Input"};

    void InitUI() override;
    void OnDisplay() override;

    void OnClickMask();
    void ShowTitle();
    void PlayStep(int chatId);
    void PlayNextNpcLine();
    void ShowSelection();
    void ShowReward();
    void ShowEnd();
    void FadeOut();

    template <class Line = PhoneChatLine>
    Line* AddLine(const char* assetName);
    template <class Part>
    Part* AddPart(const char* assetName);

    DialogState m_dialogState = DialogState::None;
    std::vector<int> m_TempOptions;     // the answers so far, from 1
    std::deque<int> m_CurNpcChatIdArr;  // the lines of this step that are still to come
    const Velmark::Core::Model::PhoneTopicCfg* m_CurTopicCfg = nullptr;
    const Velmark::Core::Model::PhoneRoleInfoCfg* m_CurRoleInfoCfg = nullptr;
    const Velmark::Core::Model::PhoneChatCfg* m_CurChatCfg = nullptr;
};

}  // namespace CUI::View
