/*
 * Makes, fills and hides the lines that both chat views share. Make creates a line from a template
 * and runs its Init; the caller then fills it with SetLine for titles and notices, or with BindOwn
 * or BindOther for messages. Both of these resolve the speaker and end in BindData, which sets
 * every part anew, because the phone page uses its lines again.
 */
#include "game/phone/chat/phone_chat_line.h"

#include "engine/anim/tween.h"
#include "engine/gfx/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/group.h"
#include "game/account/player_role_info.h"
#include "game/phone/my_phone_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

ENG_CLASS(PhoneChatLine, eng::Component)
ENG_CLASS(PhoneMsgItem, PhoneChatLine)

namespace CUI::View {

PhoneChatLine* PhoneChatLine::Make(const std::string& assetName, Node* list, int width) {
    Node* made = UiTool::InstantiateObject(assetName);
    UiTool::SetParent(list, made, true);
    auto* line = made->Get<PhoneChatLine>();
    // Init is virtual, so a message also gets its widths here although Make knows only the base
    // type.
    line->Init(width, assetName);
    return line;
}

void PhoneChatLine::Init(int, const std::string& assetName) {
    // The name is what ChatPage::LoadMsg matches when it looks for a parked line.
    AssetName = assetName;
}

void PhoneChatLine::SetLine(ChatLineType type, const std::string& text) {
    constexpr int kLongestNotice = 12;  // characters, on the main screen
    constexpr Color BDB5BC{189 / 255.f, 181 / 255.f, 188 / 255.f, 1};
    const bool isInPhone = type == ChatLineType::PhoneNotice;
    // A phone notice has its background on its own node, the others on the optional LineBg;
    // without an image the step is skipped.
    if (Image* back = isInPhone ? node->Get<Image>() : m_LineBg.Get())
        SpriteTool::SetChatLineBg(static_cast<int>(type), back);
    if (isInPhone) m_LineTxt->SetColor(BDB5BC);
    m_LineTxt->size = GetLineFontsize(type);
    // Only a notice on the main screen gets the limit of 12; other types pass -1.
    UiExt::SetTxt(m_LineTxt.Get(), text, type == ChatLineType::MainNotice ? kLongestNotice : -1);
}

bool PhoneChatLine::ShowInScrollRect(const Node* rect) const {
    const Vec3 onScreen = UINodesManager::UICamera()->WorldToScreen(node->Position());
    // Tests just the node's position, so a tall line can count as outside while part of it still
    // shows. A point that cannot be converted counts as outside too.
    const auto place = Canvas::ScreenToLocal(rect, {onScreen.x, onScreen.y});
    return place && rect->LocalRect().Contains(*place);
}

void PhoneChatLine::ReleaseSelf(Callback<> onHidden) {
    constexpr float kSeconds = 0.5f;
    // The exchange sets the flag and returns its old value: a second call starts no fade, and its
    // callback is dropped.
    if (!std::exchange(m_IsHiding, true)) FadeTo(node->GetOrAdd<Group>(), 0, kSeconds).OnDone(std::move(onHidden));
}

ChatSignType PhoneMsgItem::SignOf(const Contact* contact, int speakerId) {
    if (!contact || contact->IsGroup < 1) return ChatSignType::None;
    // The leader is tested first, so someone who is both leader and administrator gets the Host
    // sign. Outside groups there is no sign.
    if (speakerId == contact->Leader) return ChatSignType::Host;
    return speakerId == contact->Admin ? ChatSignType::Admin : ChatSignType::None;
}

void PhoneMsgItem::ShowSign(Image* image, ChatSignType sign) {
    // Templates may lack the sign, as the widget is optional.
    if (!image) return;
    image->node->SetActive(sign != ChatSignType::None);
    if (sign != ChatSignType::None) SpriteTool::SetChatSign(static_cast<int>(sign), image);
}

void PhoneMsgItem::Init(int width, const std::string& assetName) {
    constexpr int kHeadRoom = 85;  // units; a sixth of the line stays free on the other side
    PhoneChatLine::Init(width, assetName);
    // Width 392 leaves 392 - 85 - 65 = 242 for the text, the sixth being rounded down; width 600
    // leaves 415.
    m_Limit->MaxWidth = static_cast<float>(width - kHeadRoom - width / 6);
    node->SetWidth(static_cast<float>(width));
}

void PhoneMsgItem::BindData(int iconId, const std::string& name, const std::string& content, ChatSignType sign,
                            int faceId) {
    if (m_Name) UiExt::SetTxt(m_Name.Get(), name);
    m_Icon->node->SetActive(iconId != 0);
    if (iconId) SpriteTool::SetSpriteByCfg(iconId, m_Icon.Get());
    // A sticker replaces the text: any faceId but 0 hides the content.
    m_ContentTxt->node->SetActive(faceId == 0);
    m_Face->node->SetActive(faceId != 0);
    faceId ? SpriteTool::SetSpriteByCfg(faceId, m_Face.Get()) : UiExt::SetTxt(m_ContentTxt.Get(), content);
    // With a sticker the bubble stays active at alpha 1/255; text sets it back to 1, which a
    // reused line needs.
    m_Bubble->SetColor({1, 1, 1, faceId ? 1 / 255.f : 1});
    ShowSign(m_Sign.Get(), sign);
}

void PhoneMsgItem::BindOwn(const Velmark::Core::Model::PhoneChatCfg& step) {
    constexpr int kWoman = 10001, kMan = 20001;
    // Any Sex other than 1 takes the row of kWoman.
    const auto* own = MyPhoneModel::GetChatRoleInfoCfg(PlayerRoleInfo::Sex == 1 ? kMan : kWoman);
    BindData(own ? own->Icon : 0, "", step.DisplayText, ChatSignType::None, step.FaceIcon);
}

void PhoneMsgItem::BindOther(const Velmark::Core::Model::PhoneTalkCfg& talk, const Contact* contact) {
    const auto* speaker = MyPhoneModel::GetChatRoleInfoCfg(talk.TalkNPCID);
    // A speaker without a row still speaks, with no icon and an empty name; the sign depends on
    // the id alone.
    BindData(speaker ? speaker->Icon : 0, speaker ? speaker->Name : "", talk.TalkText, SignOf(contact, talk.TalkNPCID),
             talk.FaceIcon);
}

}  // namespace CUI::View
