/*
 * Shows one post in a list and handles its buttons. BindData keeps the post and RefreshUI draws
 * it: Reset wipes what the last post left, one of three branches fills in a character's post, the
 * player's own or the player's repost, and ShowCommentArea ends with the comment below. A like is
 * sent through the model, while reposts and comments open their own popups. The model's events
 * bring the changed post back, and an item takes it only when the uuid is its own.
 */
#include "game/phone/feed/weibo_post_item.h"

#include <set>

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/phone/feed/phone_comments_pop.h"
#include "game/phone/feed/weibo_choices.h"
#include "game/phone/feed/weibo_repost_pop.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(WeiboPostItem, WeiboItemBase)

namespace CUI::View {

// The name goes after the text in coloured rich text, so a text of Hi and a name of Ann read as
// Hi@Ann.
static std::string WithMention(const std::string& text, const std::string& name) {
    return Format("{0}<color=#d59141>@{1}</color>", text, name);
}

// Role id 0 means that nobody is mentioned, and the text comes back unchanged.
static std::string WithMentionOf(const std::string& text, int roleId) {
    return roleId ? WithMention(text, WeiboItemBase::NameOf(roleId)) : text;
}

void WeiboPostItem::AddListeners() {
    for (const char* event :
         {MyPhoneModel::E_OnPlayerLike, MyPhoneModel::E_OnPlayerComment, MyPhoneModel::E_OnPlayerReply})
        Listen(event, Bind<&WeiboPostItem::OnPostChanged>(this));
    // The handler gets no post from a refusal, so the item simply draws itself again, which takes
    // back a like icon that OnClickLike had set early.
    Listen(MyPhoneModel::E_OnWeiboRefused, Bind<&WeiboPostItem::RefreshUI>(this));
}

void WeiboPostItem::OnCreate() {
    WeiboItemBase::OnCreate();
    ClearPictures();
    m_RepostBtn->onClickCustom = Bind<&WeiboPostItem::OnClickRepost>(this);
    m_CommentBtn->onClickCustom = Bind<&WeiboPostItem::OnClickComments>(this);
    m_LikeBtn->onClickCustom = Bind<&WeiboPostItem::OnClickLike>(this);
    m_MoreBtn->onClickCustom = Bind<&WeiboPostItem::OnClickComments>(this);
    m_ComBtn->onClickCustom = Callback<>(this, [this] {
        if (m_PostInfo) WeiboChoices::ChooseComment(*m_PostInfo);
    });
}

void WeiboPostItem::BindData(const WeiboPostPtr& post) {
    m_PostInfo = post;
    RefreshUI();
}

void WeiboPostItem::OnPostChanged(const GEvent& event) {
    // The event may carry another object for the same post, so the uuid is compared and not the
    // pointer, and BindData swaps the object.
    const auto post = event.GetData<WeiboPostPtr>(0);
    if (post && m_PostInfo && post->weibo_uuid() == m_PostInfo->weibo_uuid()) BindData(post);
}

void WeiboPostItem::OnClickRepost() {
    if (!m_PostInfo) return;
    // Only a character's post can be reposted, and only if its row lists reasons. An earlier
    // repost is looked up by the row's id, not by the uuid.
    if (!MyPhoneModel::IsNpcPost(*m_PostInfo)) return MsgCenter::ShowToast("暂时不支持转发自己的动态");
    const auto* row = MyPhoneModel::GetNPCWeiboCfg(m_PostInfo->npc_weibo_id());
    if (!row || row->WeiboForwardID.empty()) return MsgCenter::ShowToast("该动态暂不可转发");
    if (DataAccess::myPhoneModel->IsReposted(row->Id)) return MsgCenter::ShowToast("本动态已转发过,不可重复转发");
    WeiboRepostPop::OpenUI(m_PostInfo->weibo_uuid(), row->Id);
}

// Buttons in lists also report taps while they can't be used.
void WeiboPostItem::OnClickComments(CustomButton* button) {
    if (m_PostInfo && button->IsInteractable()) PhoneCommentsPop::OpenUI(m_PostInfo);
}

// The icon changes before the server answers. IsLiked still reads the post, so the button and the
// count follow only when an event brings the changed post.
void WeiboPostItem::OnClickLike() {
    if (!m_PostInfo || IsLiked()) return;
    DataAccess::myPhoneModel->SendLikeReq(m_PostInfo->weibo_uuid());
    SpriteTool::SetPhoneCommon("LikeIcon2", m_LikeIcon.Get());
}

// Needs a bound post, so callers test m_PostInfo first.
bool WeiboPostItem::IsLiked() const {
    return m_PostInfo->is_player_like() == 1;
}

void WeiboPostItem::RefreshUI() {
    constexpr int kWoman = 400001, kMan = 400002;
    if (!m_PostInfo) return;
    Reset();
    if (MyPhoneModel::IsNpcPost(*m_PostInfo)) {
        ShowNpcPost();
    } else {
        SetRoleBaseInfo(MyPhoneModel::GetWeiboRoleInfoCfg(PlayerRoleInfo::Sex == 1 ? kMan : kWoman));
        SetName(kPlayer);
        ShowV(true);
        m_PostInfo->forward_npc_weibo_id() ? ShowPlayerRepost() : ShowPlayerPost();
    }
    SpriteTool::SetPhoneCommon(IsLiked() ? "LikeIcon2" : "LikeIcon", m_LikeIcon.Get());
    m_LikeBtn->SetInteractable(!IsLiked());
    ShowCommentArea();
}

// Lists use their items again, and no kind of post sets everything.
void WeiboPostItem::Reset() {
    m_HotSign->SetActive(false);
    m_PostPics->node->SetActive(false);  // not emptied: until it is filled again, the posts below would move up
    m_RepostPics->node->SetActive(false);
    SetName("");
    SetContent("");
    m_goRepost->SetActive(false);
    // ShowPlayerRepost turns this button off, and without this line the next post in the item
    // would inherit that.
    m_CommentBtn->SetInteractable(true);
    SetCounts(0, 0, 0);
}

void WeiboPostItem::ClearPictures() {
    m_HotSign->SetActive(false);
    m_PostPics->Clear();
    m_RepostPics->Clear();
}

void WeiboPostItem::ShowNpcPost() {
    const auto* row = MyPhoneModel::GetNPCWeiboCfg(m_PostInfo->npc_weibo_id());
    if (!row) return;
    m_HotSign->SetActive(row->IsHot == 1);
    SetRoleBaseInfo(MyPhoneModel::GetWeiboRoleInfoCfg(row->WeiboRoleID));
    SetCounts(row->ForwardCount, row->CommentCount, row->LikeCount);
    if (row->ForwardNPCWeiboID)
        return SetContentWithRepost(MyPhoneModel::GetNPCWeiboCfg(row->ForwardNPCWeiboID), row->Content);
    // The row itself is passed here, since SetContentWithRepost reads ForwardWeiboID from its
    // source to find the player's post.
    if (row->ForwardWeiboID) return SetContentWithRepost(row, row->Content);
    WeiboPic::ShowAll(m_PostPics.Get(), row->Pictures);
    SetContent(row->IsAtPlayer ? WithMention(row->Content, kPlayer) : row->Content);
}

void WeiboPostItem::ShowPlayerRepost() {
    m_CommentBtn->SetInteractable(false);
    const auto* reason = MyPhoneModel::GetWeiboForwardCfg(m_PostInfo->forward_reason_id());
    SetContentWithRepost(MyPhoneModel::GetNPCWeiboCfg(m_PostInfo->forward_npc_weibo_id()),
                         reason ? WithMentionOf(reason->Content, m_PostInfo->at_npc_id()) : "转发");
}

void WeiboPostItem::ShowPlayerPost() {
    const auto* row = MyPhoneModel::GetPlayerWeiboCfg(m_PostInfo->weibo_id());
    if (!row) return;
    m_HotSign->SetActive(row->IsHot == 1);
    WeiboPic::ShowAll(m_PostPics.Get(), row->ContentPictureID);
    SetCounts(row->ForwardCount, row->CommentCount, row->LikeCount);
    SetContent(WithMentionOf(row->Content, m_PostInfo->at_npc_id()));
}

// Follows reposts of reposts to the post that began it, and quotes that one.
void WeiboPostItem::SetContentWithRepost(const Velmark::Core::Model::WeiboNPCMessageCfg* source, std::string text) {
    // Rows that quote each other would loop for ever. If 5 quotes 6 and 6 quotes 5, starting at 5
    // moves to 6, finds 5 in the set and stops, so 6 is quoted.
    std::set<int> visited;
    while (source && !source->ForwardWeiboID && source->ForwardNPCWeiboID) {
        visited.insert(source->Id);
        if (visited.contains(source->ForwardNPCWeiboID)) break;
        source = MyPhoneModel::GetNPCWeiboCfg(source->ForwardNPCWeiboID);
        if (source) text = Format("{0}//@{1}:{2}", text, NameOf(source->WeiboRoleID), source->Content);
    }
    // A chain that ends in a missing row shows neither text nor quote, as Reset has emptied the
    // one and hidden the other.
    if (!source) return;
    if (source->ForwardWeiboID) {
        const auto* own = MyPhoneModel::GetPlayerWeiboCfg(source->ForwardWeiboID);
        if (!own) return;
        ShowQuote(m_RepostContent.Get(), kPlayer, own->Content);
        WeiboPic::ShowAll(m_RepostPics.Get(), own->ContentPictureID);
    } else {
        ShowQuote(m_RepostContent.Get(), NameOf(source->WeiboRoleID), source->Content);
        WeiboPic::ShowAll(m_RepostPics.Get(), source->Pictures);
        // These replace the counts that ShowNpcPost set from the outer row; in the branch above
        // the earlier counts stay.
        SetCounts(source->NewForwardCount, source->NewCommentCount, source->NewLikeCount);
    }
    SetContent(text);
    m_goRepost->SetActive(true);
}

void WeiboPostItem::SetCounts(int reposts, int comments, int likes) {
    const auto label = [](int count, const char* none) { return count ? MyPhoneModel::SimpleNumStr(count) : none; };
    m_RepostBtn->SetLabel(label(reposts, "转发"));
    m_CommentBtn->SetLabel(label(comments, "评论"));
    // The player's own like is added to the number from the table: 12 becomes 13, and 0 becomes 1,
    // so the word gives way to a number.
    m_LikeBtn->SetLabel(label(likes + (IsLiked() ? 1 : 0), "点赞"));
}

// One comment at most: the player's below a character's post, the first one below the player's.
void WeiboPostItem::ShowCommentArea() {
    const Velmark::WeiboMessageInfo& post = *m_PostInfo;
    const bool isOfNpc = MyPhoneModel::IsNpcPost(post);
    const bool isRepost = !isOfNpc && post.forward_npc_weibo_id() != 0;
    m_SimpleCom->node->SetActive(false);
    m_MoreBtn->Show(!isRepost);
    m_ComBtn->Show(isOfNpc && !post.player_reply() && WeiboChoices::CanComment(post));
    if (isOfNpc) {
        m_CommentItem->node->SetActive(post.player_reply() != 0);
        return m_CommentItem->SetPlayerComment(post.player_reply());
    }
    const auto* row = isRepost ? nullptr : MyPhoneModel::GetPlayerWeiboCfg(post.weibo_id());
    // For a repost, and for a post without a row, this is 0 and the comment stays hidden.
    const int first = row ? row->NPCCommentID.Get(0) : 0;
    m_CommentItem->node->SetActive(first != 0);
    if (!first) return;
    // The callback keeps a copy of the uuid and neither the item nor the post, so it doesn't
    // depend on what the item is bound to later.
    m_CommentItem->SetNpcComment(first, MyPhoneModel::GetPlayerReplyId(post, first),
                                 [uid = post.weibo_uuid()](int comment) { WeiboChoices::ChooseReply(uid, comment); });
}

}  // namespace CUI::View
