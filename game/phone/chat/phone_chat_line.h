// The lines of a chat, on the main screen and in the phone.
#pragma once

#include "config/rows/phone.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "ui/framework/names.h"
#include "ui/texts/txt_content_limit.h"

namespace CUI::View {

enum class ChatLineType { MainTitle = 1, MainNotice, MainEnd, PhoneNotice };
enum class ChatSignType { None, Host, Admin };

// By itself a line of one text: a title or a notice.
class PhoneChatLine : public Component {
public:
    static constexpr const char* kTitleLine = "PhoneChatTitlelLine";
    static constexpr const char* kNormalLine = "PhoneChatNormalLine";
    static constexpr const char* kSelfLine = "PhoneChatSelfLine";
    static constexpr const char* kOtherLine = "PhoneChatOtherLine";

    // From one of these templates, at the end of the list.
    static PhoneChatLine* Make(const std::string& assetName, Node* list, int width);
    static float GetLineFontsize(ChatLineType type) { return type == ChatLineType::MainTitle ? 20 : 16; }

    std::string AssetName;

    virtual void Init(int width, const std::string& assetName);
    void SetLine(ChatLineType type, const std::string& text);

    LayoutItem* Layout() const { return node->Get<LayoutItem>(); }
    bool ShowInScrollRect(const Node* rect) const;
    void ReleaseSelf(Callback<> onHidden);  // fades it out, once

private:
    Widget<Image> m_LineBg{this, "LineBg", kOptional};
    Widget<TextBase> m_LineTxt{this, "LineTxt", kOptional};

    bool m_IsHiding = false;
};

// What somebody says: a head, and a bubble or a sticker. Its column makes it as high as they are.
class PhoneMsgItem final : public PhoneChatLine {
public:
    using Contact = Velmark::Core::Model::PhoneRoleInfoCfg;

    static ChatSignType SignOf(const Contact* contact, int speakerId);
    static void ShowSign(Image* image, ChatSignType sign);

    void Init(int width, const std::string& assetName) override;
    void BindData(int iconId, const std::string& name, const std::string& content, ChatSignType sign, int faceId);
    void BindOwn(const Velmark::Core::Model::PhoneChatCfg& step);
    void BindOther(const Velmark::Core::Model::PhoneTalkCfg& talk, const Contact* contact);

private:
    Widget<TextBase> m_Name{this, "Name", kOptional};
    Widget<Image> m_Sign{this, "Sign", kOptional};
    Widget<Image> m_Icon{this, "Icon"};
    Widget<Image> m_Bubble{this, "Content"};
    Widget<TxtContentLimit> m_Limit{this, "Content"};
    Widget<TextBase> m_ContentTxt{this, "ContentTxt"};
    Widget<Image> m_Face{this, "Face"};
};

}  // namespace CUI::View
