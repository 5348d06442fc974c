/*
 * Fills the message entries for likes and for replies. A reply entry is either a character's
 * comment on the player's post, which can be answered here, or a character's answer to a comment
 * of the player's. Its button is locked as soon as an answer is chosen, and later events either
 * confirm that or undo it.
 */
#include "game/phone/feed/weibo_message_items.h"

#include "engine/base/format.h"
#include "game/phone/feed/weibo_choices.h"
#include "proto/game_message.pb.h"

ENG_CLASS(WeiboLikeItem, WeiboItemBase)
ENG_CLASS(WeiboReplyItem, WeiboItemBase)

namespace CUI::View {

void WeiboLikeItem::BindData(const WeiboLikeData& like) {
    constexpr int kWan = 10000;
    // Counts whole units of 10000, rounded down: 25000 gives 2. Exactly 10000 shows nothing, as
    // the test is strict.
    m_ExtraTxt->SetText(like.LikeCount > kWan ? Format("等{0}万人", like.LikeCount / kWan) : "");
    SetContent("赞了这条动态");
    SetRoleBaseInfo(MyPhoneModel::GetWeiboRoleInfoCfg(like.RoleId));
    const auto* post = MyPhoneModel::GetPlayerWeiboCfg(like.PostId);
    if (!post) return;
    ShowQuote(m_RepostTxt.Get(), kPlayer, post->Content);
    WeiboPic::ShowAll(m_RepostPics.Get(), post->ContentPictureID);
}

void WeiboReplyItem::AddListeners() {
    Listen(MyPhoneModel::E_OnPlayerReply, Bind<&WeiboReplyItem::OnReplied>(this));
    // Undoes the early lock. ReplyId changes only once the model reports the answer, so if it is
    // still 0 the button can be used again.
    Listen(MyPhoneModel::E_OnWeiboRefused, Callback<>(this, [this] { ShowReplied(m_Data.ReplyId != 0); }));
}

void WeiboReplyItem::OnCreate() {
    WeiboItemBase::OnCreate();
    m_ReplyBtn->onClickCustom = Bind<&WeiboReplyItem::OnClickReply>(this);
}

void WeiboReplyItem::BindData(const WeiboReplyData& data) {
    m_Data = data;
    // Hidden first, because only ShowComment brings it back, and that may return early for want of
    // a row.
    m_ReplyBtn->Show(false);
    m_goSource->SetActive(!data.IsPlayerWeibo);
    WeiboPic::ShowAll(m_ReplyPics.Get(), {});
    // The same CommentId field is read from different tables: character comments in the first
    // case, player comments in the second.
    data.IsPlayerWeibo ? ShowComment() : ShowAnswer();
}

void WeiboReplyItem::OnClickReply() {
    if (!m_ReplyBtn->IsInteractable()) return;
    // Locks the button on the choice itself, without waiting for the result, so that a second tap
    // doesn't send another answer.
    WeiboChoices::ChooseReply(m_Data.WeiboUid, m_Data.CommentId, {this, [this] { ShowReplied(true); }});
}

void WeiboReplyItem::OnReplied(const GEvent& event) {
    const auto post = event.GetData<WeiboPostPtr>(0);
    if (!post || post->weibo_uuid() != m_Data.WeiboUid) return;
    // Several entries can belong to one post, so a matching uuid isn't enough. The id found for
    // this comment stays 0 if the answer went to another one.
    m_Data.ReplyId = MyPhoneModel::GetPlayerReplyId(*post, m_Data.CommentId);
    if (m_Data.ReplyId) ShowReplied(true);
}

void WeiboReplyItem::ShowComment() {
    const auto* comment = MyPhoneModel::GetNpcCommentCfg(m_Data.CommentId);
    const auto* post = MyPhoneModel::GetPlayerWeiboCfg(m_Data.PostId);
    if (!comment || !post) return;
    SetRoleBaseInfo(MyPhoneModel::GetWeiboRoleInfoCfg(comment->CommentPeople));
    SetContent(comment->Comment);
    ShowQuote(m_ReplyContent.Get(), kPlayer, post->Content);
    WeiboPic::ShowAll(m_ReplyPics.Get(), post->ContentPictureID);
    m_ReplyBtn->Show(!comment->ReplyID.empty());
    ShowReplied(m_Data.ReplyId != 0);
}

void WeiboReplyItem::ShowAnswer() {
    const auto* comment = MyPhoneModel::GetPlayerCommentCfg(m_Data.CommentId);
    if (!comment) return;
    SetRoleBaseInfo(MyPhoneModel::GetWeiboRoleInfoCfg(comment->NPCID));
    SetContent(comment->NPCReplyComment);
    ShowQuote(m_ReplyContent.Get(), kPlayer, comment->ReplyComment);
    const auto* post = MyPhoneModel::GetNPCWeiboCfg(m_Data.PostId);
    // Without the source post its whole block is hidden, while the answer and the player's comment
    // stay.
    m_goSource->SetActive(post != nullptr);
    if (!post) return;
    m_SourceWeiboPic->Show(!post->Pictures.empty());
    m_SourceWeiboPic->BindData(post->Pictures.Get(0));
    ShowQuote(m_ReplySourceContent.Get(), NameOf(comment->NPCID), post->Content);
}

void WeiboReplyItem::ShowReplied(bool isReplied) {
    m_ReplyBtn->SetLabel(isReplied ? "已回复" : "回复");
    m_ReplyBtn->SetInteractable(!isReplied);
}

}  // namespace CUI::View
