/*
 * Shows a post and its comments, and keeps them current while it is open. RefreshUI is the one
 * path for drawing: it runs on opening and again when an event brings a new state of the same
 * post. On a character's post the player can comment, and on the player's own post the comments
 * can be answered; the choices themselves are left to WeiboChoices.
 */
#include "game/phone/feed/phone_comments_pop.h"

#include "game/phone/feed/weibo_choices.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PhoneCommentsPop, BasePop)

namespace CUI::View {

void PhoneCommentsPop::OpenUI(const WeiboPostPtr& post) {
    if (auto* pop = UIManager::Instance().OpenUI<PhoneCommentsPop>()) pop->RefreshUI(post);
}

void PhoneCommentsPop::AddListeners() {
    Listen(MyPhoneModel::E_OnPlayerComment, Bind<&PhoneCommentsPop::OnPostChanged>(this));
    Listen(MyPhoneModel::E_OnPlayerReply, Bind<&PhoneCommentsPop::OnPostChanged>(this));
}

void PhoneCommentsPop::InitUI() {
    BasePop::InitUI();
    m_CommentList->SetItem(UIConst::PhoneCommentItem);
    m_CommentBtn->onClickCustom = Bind<&PhoneCommentsPop::OnClickCommentBtn>(this);
}

void PhoneCommentsPop::OnPostChanged(const GEvent& event) {
    const auto post = event.GetData<WeiboPostPtr>(0);
    // Events about other posts are ignored. The event's post takes the place of the held one, so
    // that the new answer shows.
    if (post && m_CommentInfo && post->weibo_uuid() == m_CommentInfo->weibo_uuid()) RefreshUI(post);
}

void PhoneCommentsPop::OnClickCommentBtn() {
    if (!m_CommentInfo || !WeiboChoices::CanComment(*m_CommentInfo)) return MsgCenter::ShowToast("本动态暂不可评论");
    WeiboChoices::ChooseComment(*m_CommentInfo);
}

void PhoneCommentsPop::OnClickReplyBtn(int commentId) {
    WeiboChoices::ChooseReply(m_CommentInfo->weibo_uuid(), commentId);
}

void PhoneCommentsPop::RefreshUI(WeiboPostPtr post) {
    // Has to be set before ShowComments, whose rows look up the player's answers in it.
    m_CommentInfo = post;
    m_WeiboPostItem->BindData(post);
    // Hidden first, so that it stays hidden on the player's own posts and wherever a row is
    // missing.
    m_CommentBtn->Show(false);
    if (!MyPhoneModel::IsNpcPost(*post)) {
        const auto* own = post->weibo_id() ? MyPhoneModel::GetPlayerWeiboCfg(post->weibo_id()) : nullptr;
        if (!own) return m_CommentList->Clear();
        return ShowComments(0, own->NPCCommentID, Bind<&PhoneCommentsPop::OnClickReplyBtn>(this));
    }
    const auto* row = MyPhoneModel::GetNPCWeiboCfg(post->npc_weibo_id());
    if (!row) return m_CommentList->Clear();
    ShowComments(post->player_reply(), row->WeiboCommentID, {});
    m_CommentBtn->Show(!row->ReplyID.empty());
    m_CommentBtn->SetLabel(post->player_reply() ? "已评论" : "评论");
    // One comment per post: after that the button stays in sight but is locked.
    m_CommentBtn->SetInteractable(post->player_reply() == 0);
}

void PhoneCommentsPop::ShowComments(int ownComment, const std::vector<int>& comments,
                                    const Callback<int>& onClickReply) {
    // The player's comment takes index 0 and moves the others down by one. With it and three
    // others the list has 4 entries, and index 2 shows comments[1].
    const int firstOther = ownComment ? 1 : 0;
    // The capture copies the ids and the callback, so rows can be filled after the arguments are
    // gone.
    m_CommentList->Create(firstOther + static_cast<int>(comments.size()), [=, this](int index) {
        auto* line = m_CommentList->GetItemComponent<PhoneCommentItem>(index);
        if (index < firstOther) return line->SetPlayerComment(ownComment);
        const int comment = comments[static_cast<size_t>(index - firstOther)];
        line->SetNpcComment(comment, MyPhoneModel::GetPlayerReplyId(*m_CommentInfo, comment), onClickReply);
    });
}

}  // namespace CUI::View
