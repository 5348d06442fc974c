/*
 * Shows one system message in a pooled row: OnCreate connects the link clicks, and BindData sets
 * label, text and height for each message that the row is given.
 */
#include "game/social/chat/chat_system_item.h"

#include "core/log.h"
#include "core/tool_kit.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/texts/analytic_link_href.h"

ENG_CLASS(ChatSystemItem, eng::Component)

namespace CUI::View {

void ChatSystemItem::OnCreate() {
    m_Content->OnHrefClick.Add([](const std::string& href) {
        Log::RedInfo("聊天系统频道参数 == {0}", href);
        AnalyticLinkHref::Analytic(href, LinkFrom::System);
    });
}

void ChatSystemItem::BindData(const ChatModel::Message& message) {
    const char* labels[] = {"ChatLabel_System", "ChatLabel_World", "ChatLabel_Group", "ChatLabel_Aliance",
                            "ChatLabel_Notice"};
    const int type = message->system_type();
    // Types count from 1: type 1 reads entry 0 and type 5 the last. The check keeps others from
    // reading outside the table.
    if (type >= 1 && type <= std::ssize(labels)) SpriteTool::SetChat(labels[type - 1], m_Label.Get());
    m_Content->SetText(message->send_msg());

    constexpr int kTwoLinesFrom = 43;  // a wide character counts 2
    // 21 wide characters count 42 and stay at 40 high; 22 count 44 and get 80.
    const float height = ToolKit::GetNoSymbolCharactersLength(message->send_msg()) < kTwoLinesFrom ? 40 : 80;
    for (Node* part : std::initializer_list<Node*>{node, m_Back.Get(), m_TextArea.Get()})
        part->SetSize({part->Width(), height});
}

}  // namespace CUI::View
