// What happens in a feed by itself: posts become ready, characters post, follow and stop following.
#include "server/phone/feed.h"

#include <algorithm>

#include "config/config_service.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/commands.h"
#include "server/fans/fans.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/phone/phone_conditions.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

namespace server {
namespace {

// What the client is to hear of, unless it gets the whole feed anyway.
using FeedNews = std::vector<std::unique_ptr<google::protobuf::Message>>;

// The list owns each message through a pointer, so the returned reference stays good while more
// news is added, and callers can fill it in afterwards.
template <class Message>
Message& AddNews(FeedNews& news) {
    return static_cast<Message&>(*news.emplace_back(std::make_unique<Message>()));
}

const WeiboMessageInfo& StorePost(Player& player, WeiboMessageInfo post) {
    auto& posts = *player.Get<PlayerWeiboInfo>().mutable_weibo_msgs();
    // Makes the post strictly newer than all others: if the newest has time 1000 and it is now
    // 1000, this one gets 1001. Several posts stored in one pass thus keep their order.
    uint64_t time = player.server.now;
    for (const WeiboMessageInfo& other : posts)
        time = std::max(time, other.post_time() + 1);
    post.set_post_time(time);
    // Counting works as an id because posts are replaced here but not removed: the fifth post gets
    // 5.
    if (!post.weibo_uuid()) post.set_weibo_uuid(static_cast<uint64_t>(posts.size()) + 1);
    for (WeiboMessageInfo& held : posts) {
        // The whole message is replaced, so the likes and replies of the old post go with it, and
        // a character's daily post can be liked and commented on again. It keeps its place in the
        // list, so the order there isn't that of the times.
        if (held.weibo_uuid() == post.weibo_uuid()) return held = post;
    }
    return *posts.Add() = post;
}

template <class Test>
const WeiboMessageInfo* LatestPost(const PlayerWeiboInfo& feed, Test test) {
    // Searches from the end, where new posts are added, so of several posts from one row the last
    // one is found.
    const auto post = std::find_if(feed.weibo_msgs().rbegin(), feed.weibo_msgs().rend(), test);
    return post == feed.weibo_msgs().rend() ? nullptr : &*post;
}

// A row is posted once, or once a day.
template <class Row>
bool IsPostDue(Player& player, const Row& row, const WeiboMessageInfo* latest) {
    // StorePost can set a time slightly ahead of the clock, even past midnight, so a post dated
    // later than today blocks the row as well.
    if (latest && (!row.IsRepeat || DayOf(latest->post_time()) >= DayOf(player.server.now))) return false;
    return HasComeTrue(player, row);
}

void ReadyOwnPosts(Player& player, FeedNews& news) {
    PlayerWeiboInfo& feed = player.Get<PlayerWeiboInfo>();
    for (const auto& row : ConfigService::Instance().WeiboMessageCfgList) {
        const auto* latest = LatestPost(feed, [&](const WeiboMessageInfo& post) { return post.weibo_id() == row.Id; });
        // An id that is still waiting to be posted isn't announced again, even when a new day has
        // begun.
        if (std::ranges::count(feed.ready_weibo_id(), row.Id) || !IsPostDue(player, row, latest)) continue;
        feed.add_ready_weibo_id(row.Id);
        AddNews<NTF_WEIBO_READY>(news).set_weibo_id(row.Id);
    }
}

void LetCharactersPost(Player& player, FeedNews& news) {
    for (const auto& row : ConfigService::Instance().WeiboNPCMessageCfgList) {
        const auto* latest = LatestPost(player.Get<PlayerWeiboInfo>(),
                                        [&](const WeiboMessageInfo& post) { return post.npc_weibo_id() == row.Id; });
        if (!IsPostDue(player, row, latest)) continue;
        WeiboMessageInfo post;
        // Reusing the id makes StorePost replace yesterday's post of this row; 0 makes it add a
        // new one.
        post.set_weibo_uuid(latest ? latest->weibo_uuid() : 0);
        post.set_is_npc_weibo(1);
        post.set_npc_weibo_id(row.Id);
        *AddNews<NTF_WEIBO_NEW>(news).mutable_weibo_msg() = StorePost(player, post);
    }
}

// Whether that has changed anything.
bool SetListed(google::protobuf::RepeatedField<int>& ids, int id, bool isListed) {
    if (isListed == (std::ranges::count(ids, id) != 0)) return false;
    isListed ? ids.Add(id) : RemoveId(ids, id);
    return true;
}

void ChangeFollows(Player& player, const Core::Model::WeiboFollowCfg& row, FeedNews& news) {
    // The second trigger wins over the first whenever both hold. A Trigger2 of 0 means that the
    // row has no second stage.
    const bool isLater =
        row.Trigger2 && PhoneConditionHolds(player, row.Trigger2, row.Trigger2Param1, row.Trigger2Param2);
    // With neither trigger fulfilled the follows stay as they are; nothing is taken back.
    if (!isLater && !PhoneConditionHolds(player, row.Trigger1, row.Trigger1Param1, row.Trigger1Param2)) return;
    const bool isFan = isLater ? row.FollowPlayer2 : row.FollowPlayer1;
    const bool isFollowed = isLater ? row.PlayerFollow2 : row.PlayerFollow1;
    const auto tell = [&](WeiboEvent what) {
        auto& event = AddNews<NTF_WEIBO_EVENT>(news);
        event.set_weibo_event(static_cast<int>(what));
        event.set_npc_id(row.Id);
    };
    PlayerWeiboInfo& feed = player.Get<PlayerWeiboInfo>();
    // This runs after every change, so it acts only when the list really changes; the client would
    // otherwise hear the same event again and again.
    if (SetListed(*feed.mutable_followed_by_player(), row.Id, isFollowed)) {
        // The two display lists exclude each other: a follow clears the entry for its cancelling,
        // and the other way round.
        SetListed(*feed.mutable_display_npc(), row.Id, isFollowed && row.DisplayNpcFollow);
        SetListed(*feed.mutable_display_cancel_npc(), row.Id, !isFollowed && row.DisplayMeCancelNpc);
        tell(isFollowed ? WeiboEvent::WeiboevenFollownpc : WeiboEvent::WeiboevenCancelnpc);
    }
    if (SetListed(*feed.mutable_follow_player(), row.Id, isFan)) {
        tell(isFan ? WeiboEvent::WeiboevenFollowme : WeiboEvent::WeiboevenCancelme);
        // Fans come with the step from not following to following. Losing the follower takes none
        // away here.
        if (isFan && row.FollowFans)
            ChangeFans(player, FansNotificationType::FntBeFllow, row.Id, {.fans = row.FollowFans});
    }
}

// Changes the feed at once and returns what there is to tell. WatchFeed sends this, while PushFeed
// drops it because the whole feed goes out anyway.
FeedNews AdvanceFeed(Player& player) {
    FeedNews news;
    for (const auto& row : ConfigService::Instance().WeiboFollowCfgList) {
        if (IsOfSex(player, row.Sex)) ChangeFollows(player, row, news);
    }
    ReadyOwnPosts(player, news);
    LetCharactersPost(player, news);
    return news;
}

void WatchFeed(Player& player) {
    for (const auto& message : AdvanceFeed(player))
        player.Send(*message);
}

void PushFeed(Player& player) {
    AdvanceFeed(player);
    NTF_WEIBO_INFO info;
    *info.mutable_weibo_info() = player.Get<PlayerWeiboInfo>();
    // Written to the outgoing copy, so the count in the player's stored feed isn't touched.
    info.mutable_weibo_info()->set_fans(FansOf(player));
    player.Send(info);
}

void TellFeed(Player& player, const CS_WEIBO_INFO&) {
    PushFeed(player);
}

// Passes over the row's conditions and earlier posts. The id is listed once at most, but the
// client is told each time.
std::string MakePostReady(Player& player, Words& words) {
    const auto* row = ConfigService::Instance().WeiboMessageCfgList.GetOne(words.Number(1, INT32_MAX));
    if (!row) throw BadWords();
    SetListed(*player.Get<PlayerWeiboInfo>().mutable_ready_weibo_id(), row->Id, true);
    NTF_WEIBO_READY ready;
    ready.set_weibo_id(row->Id);
    player.Send(ready);
    return "这条动态可以发布了";
}

const Greeting s_FeedGreeting(81, &PushFeed);
const AfterChanges s_FeedWatch(&WatchFeed);
const Answers s_FeedAnswers{&TellFeed};
const Command s_AddPost("addpost [动态ID]", &MakePostReady);

}  // namespace

void PutIntoFeed(Player& player, WeiboMessageInfo post) {
    // Sends the stored post and not the one passed in, since the time and perhaps the id are set
    // by StorePost.
    NTF_WEIBO_NEW news;
    *news.mutable_weibo_msg() = StorePost(player, std::move(post));
    player.Send(news);
}

// Removes every occurrence and keeps the order of the rest; an id that isn't there changes
// nothing.
void RemoveId(google::protobuf::RepeatedField<int>& ids, int id) {
    ids.erase(std::remove(ids.begin(), ids.end(), id), ids.end());
}

}  // namespace server
