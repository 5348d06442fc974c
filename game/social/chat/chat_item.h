// What a player has said: the head, and a bubble or a sticker.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/account/player_role_head.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/texts/link_image_text.h"

namespace CUI::View {

class ChatItem : public Component {
public:
    void SetData(const std::shared_ptr<Velmark::NTF_CHAT_MSG_GET>& message);
    // For the entries of the private chat.
    virtual void SetData(const Velmark::FriendTalkMsg&, int /*offsetX*/, bool /*isShowTime*/) {}

    static int GetHeight(int emojiType);
    static Vec2 BubbleSize(std::string_view text);

protected:
    Widget<PlayerRoleHead> head{this, "head"};
    Widget<CustomButton> btnClick{this, "head", kOptional};
    Widget<Image> XH{this, "XH"};    // the position in the guild
    Widget<Image> LXS{this, "LXS"};  // the grade
    Widget<TextBase> LXStext{this, "LXStext"};
    Widget<Node> talkBG{this, "talkBG"};
    Widget<Node> talkText{this, "talkText"};
    Widget<Node> faceBG{this, "faceBG"};
    Widget<Image> imgFace{this, "imgFace"};
    Widget<LinkImageText> imageText{this, "imageText"};

    void OnStart() override;

    float ShowContent(int emojiType, const std::string& content);  // answers the height that it needs

private:
    void SetText(const std::string& text);
    void SetPlayerInfo();
    void OpenSender();

    std::shared_ptr<Velmark::NTF_CHAT_MSG_GET> curData;
};

// The player's own, which has its own template.
class ChatMyItem final : public ChatItem {};

}  // namespace CUI::View
