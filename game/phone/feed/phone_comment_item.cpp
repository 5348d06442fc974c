/*
 * Shows one comment with the lines below it, either the player's own or a character's. Both
 * setters clear the entry through Reset, write the main line and then append child lines one by
 * one, with m_ShownChildren counting those in use. The reply button hands the stored comment id to
 * the stored callback.
 */
#include "game/phone/feed/phone_comment_item.h"

#include "engine/base/format.h"
#include "game/phone/feed/weibo_item_base.h"
#include "game/phone/my_phone_model.h"
#include "ui/framework/ui_ext.h"

ENG_CLASS(PhoneCommentItem, UIBaseBehaviour)

namespace CUI::View {

constexpr const char* kOwnCommentColor = "#6FBDEA";
constexpr const char* kOtherCommentColor = "#6F596F";

static void ShowCommentLine(TextBase* line, const char* color, const std::string& name, const std::string& text) {
    UiExt::SetTxt(line, Format("<color={0}>{1}:</color>{2}", color, name, text));
}

void PhoneCommentItem::OnCreate() {
    UIBaseBehaviour::OnCreate();
    m_ReplyBtn->onClickCustom = Callback<>(this, [this] { m_OnClickReply(m_CommentId); });
}

void PhoneCommentItem::BindData(int commentId, Callback<int> onClickReply) {
    m_CommentId = commentId;
    m_OnClickReply = std::move(onClickReply);
}

void PhoneCommentItem::SetPlayerComment(int replyId) {
    // An id of 0 leaves the entry as it was, while an id without a row leaves it blank, because
    // Reset has run by then.
    if (replyId == 0) return;
    Reset();
    const auto* row = MyPhoneModel::GetPlayerCommentCfg(replyId);
    if (!row) return;
    CommentTxt(WeiboItemBase::kPlayer, row->ReplyComment, kOwnCommentColor);
    // An NPCID of 0 means that nobody answers, so no row is looked up.
    if (const auto* role = row->NPCID ? MyPhoneModel::GetWeiboRoleInfoCfg(row->NPCID) : nullptr)
        ChildCommentTxt(role->Name, row->NPCReplyComment);
}

void PhoneCommentItem::SetNpcComment(int commentId, int replyId, Callback<int> onClickReply) {
    Reset();
    const auto* row = MyPhoneModel::GetNpcCommentCfg(commentId);
    if (!row) return;
    // Offered only when someone listens, the player hasn't answered yet and the row has answers to
    // choose from. This has to stay above BindData, as the callback is moved away there.
    m_ReplyBtn->Show(onClickReply && replyId == 0 && !row->ReplyID.empty());
    BindData(commentId, std::move(onClickReply));
    CommentTxt(WeiboItemBase::NameOf(row->CommentPeople), row->Comment, kOtherCommentColor);
    for (const int id : row->SubComments) {
        if (const auto* sub = MyPhoneModel::GetNpcCommentCfg(id))
            ChildCommentTxt(WeiboItemBase::NameOf(sub->CommentPeople), sub->Comment);
    }
    if (const auto* reply = MyPhoneModel::GetPlayerCommentCfg(replyId))
        ChildCommentTxt(WeiboItemBase::kPlayer, reply->ReplyComment);
}

void PhoneCommentItem::Reset() {
    BindData(0, {});
    m_ReplyBtn->Show(false);
    m_CommentTxt->SetText("");
    m_goChildContent->SetActive(false);
    // Counts back to 0 and hides just the lines in use: with 3 shown, it hides 2, 1 and 0. The
    // next child then starts at the first line.
    for (; m_ShownChildren > 0; --m_ShownChildren)
        m_childComments[m_ShownChildren - 1]->node->SetActive(false);
}

void PhoneCommentItem::CommentTxt(const std::string& name, const std::string& text, const char* color) {
    ShowCommentLine(m_CommentTxt.Get(), color, name, text);
}

void PhoneCommentItem::ChildCommentTxt(const std::string& name, const std::string& text) {
    // Once all lines are taken, further ones are dropped.
    if (m_ShownChildren == m_childComments.Size()) return;
    TextBase* line = m_childComments[m_ShownChildren++];
    m_goChildContent->SetActive(true);
    line->node->SetActive(true);
    ShowCommentLine(line, kOtherCommentColor, name, text);
}

}  // namespace CUI::View
