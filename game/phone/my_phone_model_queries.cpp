// What the forms ask about the feed.
#include <algorithm>

#include "config/config_service.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/phone/my_phone_model.h"
#include "proto/game_message.pb.h"

using namespace Velmark;
using namespace Velmark::Core::Model;
using Velmark::Core::XProto::ConfigService;

// The characters' posts whose row passes the test, in the order of the feed. The test sees only
// the row, not the post. A post without a row is left out, since its author is known from the row
// alone.
template <class Test>
static WeiboPostList PostsOfCharacters(const WeiboPostList& posts, Test test) {
    WeiboPostList found;
    for (const WeiboPostPtr& post : posts) {
        // The kind is checked before the lookup, or each post of the player would write an error
        // line.
        const auto* row = MyPhoneModel::IsNpcPost(*post) ? MyPhoneModel::GetNPCWeiboCfg(post->npc_weibo_id()) : nullptr;
        if (row && test(*row)) found.push_back(post);
    }
    return found;
}

// None for reposts and the posts of others.
static const WeiboMessageCfg* OwnTextOf(const WeiboMessageInfo& post) {
    // GetPlayerWeiboCfg logs an id without a row, so an id of zero, which a repost has, is turned
    // away first.
    return MyPhoneModel::IsNpcPost(post) || !post.weibo_id() ? nullptr
                                                             : MyPhoneModel::GetPlayerWeiboCfg(post.weibo_id());
}

bool MyPhoneModel::IsNpcPost(const WeiboMessageInfo& post) {
    // Only 1 marks a character's post. With any other value it counts as the player's.
    return post.is_npc_weibo() == 1;
}

// Two independent questions, four answers. A character in both lists gives FollowEachOther, one in
// PlayerFans alone UnFollow, one in PlayerFollows alone Following.
FollowType MyPhoneModel::GetFollowType(int rid) const {
    const bool isFan = std::ranges::count(PlayerFans, rid);
    if (std::ranges::count(PlayerFollows, rid)) return isFan ? FollowType::FollowEachOther : FollowType::Following;
    return isFan ? FollowType::UnFollow : FollowType::None;
}

// Searches the whole feed from the newest on. Callers must expect null, since the post may be gone
// by the time a reply names it.
WeiboPostPtr MyPhoneModel::GetPostByUid(uint64_t uid) const {
    const auto post = std::ranges::find(AllPosts, uid, &WeiboMessageInfo::weibo_uuid);
    if (post != AllPosts.end()) return *post;
    Log::Error("未找到微博:{0}", uid);
    return nullptr;
}

WeiboPostList MyPhoneModel::GetPlayerPostInfos() const {
    // Copies the pointers and not the posts, so a later like or comment shows in the returned list
    // too.
    WeiboPostList posts = AllPosts;
    std::erase_if(posts, [](const WeiboPostPtr& post) { return IsNpcPost(*post); });
    return posts;
}

int MyPhoneModel::GetNpcPostCount(int roleid) const {
    WeiboPostList posts;
    // Counts through the list itself, so the number agrees with what a form gets to show, posts
    // without a row left out.
    TryGetNpcPostInfos(roleid, posts);
    return static_cast<int>(posts.size());
}

// The id is that of the character's post in its table. Only forwards by the player count, not
// those by other characters.
bool MyPhoneModel::IsReposted(int cid) const {
    return std::ranges::any_of(
        AllPosts, [=](const WeiboPostPtr& post) { return !IsNpcPost(*post) && post->forward_npc_weibo_id() == cid; });
}

void MyPhoneModel::TryGetAllPost(WeiboPostList& posts) const {
    posts = AllPosts;
    // The player's own posts stay without a lookup. A character's post goes when its author isn't
    // followed now, but remains in AllPosts and is back as soon as the player follows again.
    std::erase_if(posts, [this](const WeiboPostPtr& post) {
        if (!IsNpcPost(*post)) return false;
        const auto* row = GetNPCWeiboCfg(post->npc_weibo_id());
        return !row || !std::ranges::count(PlayerFollows, row->WeiboRoleID);
    });
}

void MyPhoneModel::TryGetNpcPostInfos(int roleid, WeiboPostList& messageInfos) const {
    messageInfos =
        PostsOfCharacters(AllPosts, [=](const WeiboNPCMessageCfg& row) { return row.WeiboRoleID == roleid; });
}

void MyPhoneModel::TryGetAtForwardPlayerPostInfos(WeiboPostList& messageInfos) const {
    // One reason is enough: a row with IsAtPlayer 0 and ForwardWeiboID 7 is kept, one with 0 in
    // both is not.
    messageInfos = PostsOfCharacters(
        AllPosts, [](const WeiboNPCMessageCfg& row) { return row.IsAtPlayer == 1 || row.ForwardWeiboID != 0; });
}

// Gathers two kinds of entries in one pass, told apart by their first field. A text of the player
// with three comments gives three entries with the same uid, while a character's post gives at
// most one, and only after the player has commented on it.
void MyPhoneModel::TryGetAllReplayPost(std::vector<WeiboReplyData>& replyDatas) const {
    replyDatas.clear();
    for (const WeiboPostPtr& post : AllPosts) {
        if (const auto* own = OwnTextOf(*post)) {
            // The comments come from the table, the player's answers from the post. An unanswered
            // comment is listed with the answer 0.
            for (const int comment : own->NPCCommentID)
                replyDatas.push_back({true, post->weibo_uuid(), own->Id, comment, GetPlayerReplyId(*post, comment)});
        } else if (IsNpcPost(*post) && post->player_reply() != 0) {
            const auto* comment = GetPlayerCommentCfg(post->player_reply());
            // An NPCID of 0 means that no character answers. It is tested before the role's
            // lookup, which would log an error for a missing row.
            if (comment && comment->NPCID != 0 && GetWeiboRoleInfoCfg(comment->NPCID))
                replyDatas.push_back({false, post->weibo_uuid(), post->npc_weibo_id(), comment->Id, 0});
        }
    }
}

// Likes are read from the table row of each text. LikeCount belongs to the row and not to the
// character: likes by 3 and 5 with a count of 120 give two entries, each with 120.
void MyPhoneModel::TryGetAllLikePost(std::vector<WeiboLikeData>& likeDatas) const {
    likeDatas.clear();
    for (const WeiboPostPtr& post : AllPosts) {
        const auto* own = OwnTextOf(*post);
        if (!own) continue;
        for (const int role : own->LikeNPCID)
            likeDatas.push_back({role, own->Id, own->LikeCount});
    }
}

int MyPhoneModel::GetPlayerReplyId(const WeiboMessageInfo& messageInfo, int commentId) {
    // The first match wins.
    for (const WeiboReplyComment& reply : messageInfo.replies()) {
        if (reply.npc_comment_id() == commentId) return reply.reply_id();
    }
    return 0;
}

// A text for every id, since the place of the chosen one tells the id.
void MyPhoneModel::ReplyToSelection(const std::vector<int>& replylist, std::vector<std::string>& comments) {
    comments.clear();
    for (const int id : replylist) {
        const auto* row = GetPlayerCommentCfg(id);
        // An id without a row gets an empty text and isn't skipped. With ids 4, 9 and 6 and no row
        // for 9, place 2 still means 6.
        comments.push_back(row ? row->ReplyComment : "");
    }
}

std::string MyPhoneModel::SimpleNumStr(int num) {
    constexpr int kWan = 10000;
    // The comparison is strict, so 10000 is written out and 10001 becomes 1万. The division drops
    // the rest: 25000 gives 2万, as does 29999.
    return num > kWan ? eng::Format("{0}万", num / kWan) : std::to_string(num);
}

void MyPhoneModel::PrintAll() const {
    for (const WeiboPostPtr& post : AllPosts)
        Log::Info("微博:{0}时间:{1}", post->weibo_uuid(), post->post_time());
    const auto print = [](const std::string& what, const std::vector<int>& roles) {
        for (const int role : roles)
            Log::Info("{0}:{1}", what, role);
    };
    print("关注", PlayerFollows);
    print("粉丝", PlayerFans);
    print("新关注", PlayerNewFollows);
    print("新取关", PlayerNewUnFollows);
}

// Like the next two lookups, this returns null after the error line, so callers still have to test
// the result.
const WeiboMessageCfg* MyPhoneModel::GetPlayerWeiboCfg(int cid) {
    const auto* row = ConfigService::Instance().WeiboMessageCfgList.GetOne(cid);
    if (!row) Log::Error("未找到玩家微博配置");
    return row;
}

const WeiboNPCMessageCfg* MyPhoneModel::GetNPCWeiboCfg(int cid) {
    const auto* row = ConfigService::Instance().WeiboNPCMessageCfgList.GetOne(cid);
    if (!row) Log::Error("未找到NPC微博配置");
    return row;
}

const WeiboRoleInfoCfg* MyPhoneModel::GetWeiboRoleInfoCfg(int cid) {
    const auto* row = ConfigService::Instance().WeiboRoleInfoCfgList.GetOne(cid);
    if (!row) Log::Error("未找到微博角色");
    return row;
}

// This and the two lookups below return null without a log line, so a caller that cares must
// report it.
const WeiboReplyCfg* MyPhoneModel::GetPlayerCommentCfg(int cid) {
    return ConfigService::Instance().WeiboReplyCfgList.GetOne(cid);
}

const WeiboNPCCommentCfg* MyPhoneModel::GetNpcCommentCfg(int cid) {
    return ConfigService::Instance().WeiboNPCCommentCfgList.GetOne(cid);
}

const WeiboForwardCfg* MyPhoneModel::GetWeiboForwardCfg(int cid) {
    return ConfigService::Instance().WeiboForwardCfgList.GetOne(cid);
}

WeiboRoleList MyPhoneModel::GetWeiboRoles(const std::vector<int>& ids) {
    WeiboRoleList roles;
    for (const int id : ids) {
        // A missing row makes the result shorter than the ids, so places in the two lists needn't
        // match. Order and repeated ids are kept.
        if (const auto* row = GetWeiboRoleInfoCfg(id)) roles.push_back(row);
    }
    return roles;
}
