// What a player does in the feed, and the fans and bonds that come of it.
#include <algorithm>

#include "config/config_service.h"
#include "server/answers.h"
#include "server/fans/fans.h"
#include "server/game_server.h"
#include "server/mainscreen/tasks.h"
#include "server/partners/partners.h"
#include "server/phone/feed.h"
#include "server/phone/feed.pb.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

namespace server {
namespace {

// The reference leads into the feed itself, so marks set on it are kept.
WeiboMessageInfo& PostOf(Player& player, uint64_t uuid) {
    for (WeiboMessageInfo& post : *player.Get<PlayerWeiboInfo>().mutable_weibo_msgs()) {
        if (post.weibo_uuid() == uuid) return post;
    }
    throw Refusal{ErrorCode::EcWeiboNotExist};
}

// Requests that go through here need a character's post; one whose npc_weibo_id has no row is
// refused.
const Core::Model::WeiboNPCMessageCfg& CharactersRowOf(const WeiboMessageInfo& post) {
    const auto* row = ConfigService::Instance().WeiboNPCMessageCfgList.GetOne(post.npc_weibo_id());
    if (!row) throw Refusal{ErrorCode::EcWeiboNoNpcWeibo};
    return *row;
}

// Ids in a request come from the client, so each must be among those that the tables or the feed
// offer at this point.
template <class Ids>
void CheckOffered(const Ids& offered, int id) {
    if (!std::ranges::count(offered, id)) throw Refusal{ErrorCode::EcParamError};
}

// 0 stands for no mention and passes. Anyone else must be followed by the player.
int CheckedMention(Player& player, int role) {
    if (role) CheckOffered(player.Get<PlayerWeiboInfo>().followed_by_player(), role);
    return role;
}

// Most rows may leave the amount at 0; AddBond in turn ignores partners whom the player doesn't
// know.
void GrowBond(Player& player, int partner, int amount) {
    if (amount) AddBond(player, partner, amount);
}

// The player's words below a post; `post` is the row of a character's, or 0.
void SayInFeed(Player& player, int replyId, int post, FansChange change) {
    // The row isn't tested for null, so replyId must have one. Both callers first check the id
    // against the replies listed in a table.
    const auto& words = *ConfigService::Instance().WeiboReplyCfgList.GetOne(replyId);
    // The words add their own share to that of the post: with 2 from the post and 3 from the
    // words, ChangeFans gets 5. `change` is a copy, so the caller's stays as it was.
    change.blackRatio += words.AddBlackRatio;
    ChangeFans(player, FansNotificationType::FntComment, post, change);
    GrowBond(player, words.ReplyPartner, words.ReplyIntimacy);
    CountForTask(player, DailyTaskConditionType::DailyTaskCondWeiboCommet);
}

void PublishPost(Player& player, const CS_WEIBO_POST& request) {
    auto& ready = *player.Get<PlayerWeiboInfo>().mutable_ready_weibo_id();
    const auto* row = ConfigService::Instance().WeiboMessageCfgList.GetOne(request.weibo_id());
    if (!row || !std::ranges::count(ready, row->Id)) throw Refusal{ErrorCode::EcWeiboCannotPost};
    // Uses up the offer, so the same request sent twice is refused. A row that repeats can be
    // offered again by ReadyOwnPosts on a later day.
    RemoveId(ready, row->Id);
    WeiboMessageInfo post;
    post.set_weibo_id(row->Id);
    post.set_at_npc_id(CheckedMention(player, request.at_npc_id()));
    PutIntoFeed(player, post);
    PostHasSpread spread;
    spread.set_weibo_id(row->Id);
    // The fans come only after the delay. The message carries just the row's id, and WinFansByPost
    // looks up the number when it arrives. Without fans to win no timer is set.
    if (row->AddFans) player.At(player.server.now + static_cast<uint64_t>(row->AddFansDelay), spread);
    CountForTask(player, TaskCondition::Post);
    CountForTask(player, DailyTaskConditionType::DailyTaskCondPostWeibo);
    SC_WEIBO_POST reply;
    reply.set_weibo_id(row->Id);
    player.Send(reply);
}

void WinFansByPost(Player& player, const PostHasSpread& spread) {
    // The row is looked up anew, and if the table no longer has it the post wins nothing.
    if (const auto* row = ConfigService::Instance().WeiboMessageCfgList.GetOne(spread.weibo_id()))
        ChangeFans(player, FansNotificationType::FntPost, row->Id, {.fans = row->AddFans});
}

// A second like changes nothing, and is no fault.
void LikePost(Player& player, const CS_WEIBO_LIKE& request) {
    WeiboMessageInfo& post = PostOf(player, request.weibo_uuid());
    // Has to be tested before the mark is set below, as the mark is what keeps a second like from
    // paying again. On the player's own post a like is just the mark.
    if (!post.is_player_like() && post.is_npc_weibo()) {
        const auto& row = CharactersRowOf(post);
        ChangeFans(player, FansNotificationType::FntLike, row.Id, {row.LikeAddFans, row.LikeAddBlackRatio});
        GrowBond(player, row.LikePartner, row.LikeIntimacy);
    }
    post.set_is_player_like(1);
    SC_WEIBO_LIKE reply;
    reply.set_weibo_uuid(post.weibo_uuid());
    player.Send(reply);
}

void CommentPost(Player& player, const CS_WEIBO_COMMENT& request) {
    WeiboMessageInfo& post = PostOf(player, request.weibo_uuid());
    const auto& row = CharactersRowOf(post);
    // A post holds one comment by the player, and any id but 0 means it has been made.
    if (post.player_reply()) throw Refusal{ErrorCode::EcWeiboAlreadyComment};
    CheckOffered(row.ReplyID, request.reply_id());
    post.set_player_reply(request.reply_id());
    post.set_reply_time(player.server.now);
    SayInFeed(player, request.reply_id(), row.Id, {row.CommentAddFans, row.CommentAddBlackRatio});
    SC_WEIBO_COMMENT reply;
    reply.set_weibo_uuid(post.weibo_uuid());
    reply.set_reply_id(request.reply_id());
    player.Send(reply);
}

void AnswerComment(Player& player, const CS_WEIBO_REPLY_COMMENT& request) {
    const ConfigService& tables = ConfigService::Instance();
    WeiboMessageInfo& post = PostOf(player, request.weibo_uuid());
    // Finds a row for posts that the player published from WeiboMessageCfg; others are refused
    // below.
    const auto* row = tables.WeiboMessageCfgList.GetOne(post.weibo_id());
    const auto* comment = tables.WeiboNPCCommentCfgList.GetOne(request.npc_comment_id());
    if (!row || !comment) throw Refusal{ErrorCode::EcWeiboNotExist};
    // Two links are checked: the comment must belong to this post, and the reply to this comment.
    // Without the first, a comment from under another post could be answered here.
    CheckOffered(row->NPCCommentID, comment->Id);
    CheckOffered(comment->ReplyID, request.reply_id());
    // Counted per comment, so with three comments below a post each can be answered once.
    if (std::ranges::count(post.replies(), comment->Id, &WeiboReplyComment::npc_comment_id))
        throw Refusal{ErrorCode::EcWeiboAlreadyComment};
    WeiboReplyComment& answer = *post.add_replies();
    answer.set_npc_comment_id(comment->Id);
    answer.set_reply_id(request.reply_id());
    // No character's post is involved, hence row 0 and an empty change: what counts is the share
    // of the words themselves.
    SayInFeed(player, request.reply_id(), 0, {});
    SC_WEIBO_REPLY_COMMENT reply;
    reply.set_weibo_uuid(post.weibo_uuid());
    reply.set_npc_comment_id(comment->Id);
    reply.set_reply_id(request.reply_id());
    player.Send(reply);
}

void ForwardPost(Player& player, const CS_WEIBO_FORWARD& request) {
    const auto& row = CharactersRowOf(PostOf(player, request.weibo_uuid()));
    // Forwards are found by the character's row and not by the post's id, so a row that posts
    // daily can still be forwarded just once.
    if (std::ranges::count(player.Get<PlayerWeiboInfo>().weibo_msgs(), row.Id, &WeiboMessageInfo::forward_npc_weibo_id))
        throw Refusal{ErrorCode::EcWeiboAlreadyForward};
    CheckOffered(row.WeiboForwardID, request.forward_reason_id());
    // Without an id of its own it is added as a new post. It names the character's row only as
    // forwarded, so it doesn't count as that character's post in LetCharactersPost.
    WeiboMessageInfo post;
    post.set_forward_npc_weibo_id(row.Id);
    post.set_forward_reason_id(request.forward_reason_id());
    post.set_at_npc_id(CheckedMention(player, request.at_npc_id()));
    PutIntoFeed(player, post);
    // `row` belongs to the table and not to the feed, so it is still good after PutIntoFeed has
    // changed the list of posts.
    ChangeFans(player, FansNotificationType::FntForward, row.Id, {row.ForwardAddFans, row.ForwardAddBlackRatio});
    GrowBond(player, row.ForwardPartner, row.ForwardIntimacy);
    player.Send(SC_WEIBO_FORWARD());
}

// Clears the notices that the client has shown, while the follows themselves stay. Ids that
// weren't waiting do no harm, and the reply repeats all that were sent.
void NoteFollowsShown(Player& player, const CS_WEIBO_DISPLAY_FOLLOW& request) {
    for (const int role : request.npc_id())
        RemoveId(*player.Get<PlayerWeiboInfo>().mutable_display_npc(), role);
    SC_WEIBO_DISPLAY_FOLLOW reply;
    *reply.mutable_npc_id() = request.npc_id();
    player.Send(reply);
}

// The counterpart for cancelled follows, working on the other display list that ChangeFollows
// fills.
void NoteUnfollowsShown(Player& player, const CS_WEIBO_DISPLAY_CANCEL_FOLLOW& request) {
    for (const int role : request.npc_id())
        RemoveId(*player.Get<PlayerWeiboInfo>().mutable_display_cancel_npc(), role);
    SC_WEIBO_DISPLAY_CANCEL_FOLLOW reply;
    *reply.mutable_npc_id() = request.npc_id();
    player.Send(reply);
}

// WinFansByPost stands among the requests because the delayed PostHasSpread is handled as a
// message too.
const Answers s_FeedDeedAnswers{&PublishPost,   &WinFansByPost, &LikePost,         &CommentPost,
                                &AnswerComment, &ForwardPost,   &NoteFollowsShown, &NoteUnfollowsShown};

}  // namespace
}  // namespace server
