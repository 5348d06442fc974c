#pragma once

#include "engine/scene/widget.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// A comment, and below it up to four lines of what was said to it.
class PhoneCommentItem final : public UIBaseBehaviour {
public:
    void SetPlayerComment(int replyId);

    // With the player's answer, if that isn't 0. Without a callback it offers none.
    void SetNpcComment(int commentId, int replyId, Callback<int> onClickReply);

    void BindData(int commentId, Callback<int> onClickReply);

private:
    Widget<TextBase> m_CommentTxt{this, "CommentTxt"};
    Widget<CustomButton> m_ReplyBtn{this, "ReplyBtn"};
    Widget<Node> m_goChildContent{this, "ChildContent"};
    WidgetList<TextBase> m_childComments{this, "SubContent"};

    void OnCreate() override;

    void Reset();
    void CommentTxt(const std::string& name, const std::string& text, const char* color);
    void ChildCommentTxt(const std::string& name, const std::string& text);  // the next one, while there is room

    Callback<int> m_OnClickReply;
    int m_CommentId = 0;
    size_t m_ShownChildren = 0;
};

}  // namespace CUI::View
