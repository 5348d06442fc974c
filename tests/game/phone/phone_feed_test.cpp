/*
 * Checks the phone's feed from three sides: requests sent through the model, taps on the screen,
 * and posts built by hand and shown without the server. Most of the state lives in the shared
 * model, so tests compare a snapshot of it, or what the screen shows, before and after a deed.
 * Refusals are set up on the server ahead of the request they are meant for. Changes made straight
 * to the server's records reach the client when it asks for the feed again.
 */
#include <gtest/gtest.h>

#include "config/links.h"
#include "core/data_access.h"
#include "engine/text/markup.h"
#include "engine/ui/scroll_view.h"
#include "game/account/player_role_info.h"
#include "game/phone/feed/phone_comments_pop.h"
#include "game/phone/my_phone_model.h"
#include "proto/game_message.pb.h"
#include "server/fans/fans.h"
#include "tests/online_client.h"
#include "ui/framework/link_navigation.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

namespace {

// Posts in the feed of account 32.
constexpr uint64_t kFullHouse = 19;  // its own
constexpr uint64_t kHotpot = 25;
// The newest post, at the top of the feed: the first heart on the page belongs to it.
constexpr uint64_t kCurtainCall = 26;

struct PhoneFeed : testing::Test {
    OnlineClient client;
    MyPhoneModel& model = *DataAccess::myPhoneModel;

    server::Player& Me() { return *client.server.RealPlayers().front(); }
    void OpenFeed() {
        LinkNavigation::UILink(Link::Feed);
        client.Wait(2);
    }
    // Puts the posts and the waiting ones into one string, so that a single comparison notices a
    // change in either.
    std::string Posts() {
        std::string all;
        for (const WeiboPostPtr& post : model.AllPosts)
            all += post->ShortDebugString();
        return all + testing::PrintToString(model.WaittingPosts);
    }
    // A non-zero second argument makes it a character's post. With zero it is the player's own, or
    // a repost when the third argument is set.
    static WeiboPostPtr Post(int own, int ofCharacter, int reposted = 0) {
        auto post = std::make_shared<WeiboMessageInfo>();
        post->set_weibo_id(own);
        post->set_is_npc_weibo(ofCharacter != 0);
        post->set_npc_weibo_id(ofCharacter);
        post->set_forward_npc_weibo_id(reposted);
        return post;
    }
    // Looks inside one named item, since parts such as LikeBtn occur once per post and a search by
    // name alone could meet another post's. The item must be on screen, as it is dereferenced
    // unchecked.
    template <class T = CustomButton>
    static T* Part(const std::string& item, const std::string& name) {
        return eng::Node::FindAnywhere(item)->Get<UIBaseBehaviour>()->FindComponent<T>(name);
    }
    static bool IsLit(TipType tip) { return RedTipManager::Instance().IsActiveTip(tip); }
};

TEST_F(PhoneFeed, EachDeedCountsOnceAndNotAtAllWhenRefused) {
    const auto* call = MyPhoneModel::GetNPCWeiboCfg(model.GetPostByUid(kCurtainCall)->npc_weibo_id());
    // Takes the first comment under the player's own post and the first answer to it from the
    // tables, so both lists must have an entry.
    const int comment = MyPhoneModel::GetPlayerWeiboCfg(model.GetPostByUid(kFullHouse)->weibo_id())->NPCCommentID[0];
    const int answer = MyPhoneModel::GetNpcCommentCfg(comment)->ReplyID[0];
    const std::pair<MessageType, std::function<void()>> deeds[] = {
        {CS_WEIBO_POST::descriptor(), [&] { model.SendNewPostReq(812008, 812001); }},
        {CS_WEIBO_LIKE::descriptor(), [&] { model.SendLikeReq(kCurtainCall); }},
        {CS_WEIBO_COMMENT::descriptor(), [&] { model.SendCommentReq(kCurtainCall, call->ReplyID[0]); }},
        {CS_WEIBO_REPLY_COMMENT::descriptor(), [&] { model.SendReplyCommentReq(kFullHouse, comment, answer); }},
        {CS_WEIBO_FORWARD::descriptor(), [&] { model.SendForwardReq(kCurtainCall, call->WeiboForwardID[0], 0); }},
    };
    const int fans = server::FansOf(Me());
    for (const auto& [request, deed] : deeds) {
        SCOPED_TRACE(request->name());
        // The initialiser gives the lambda an ordinary reference to the deed, as not every
        // compiler lets a lambda capture a structured binding by itself.
        const auto after = [&, &deed = deed] {
            deed();
            client.Settle();
            return Posts();
        };
        const std::string before = Posts();
        // Each deed runs three times. The refused run must leave the snapshot as it was, the
        // second must change it, and the third must add nothing. The refusal is used up by the
        // first request.
        client.server.Refuse(request, ErrorCode::EcWeiboHold);
        EXPECT_EQ(after(), before);
        const std::string done = after();
        EXPECT_NE(done, before);
        EXPECT_EQ(after(), done);
    }
    // The repost was tried three times and the other deeds as often, yet the fans grow by one
    // repost's gain. With 100 fans and a gain of 20 that makes 120, not 140.
    EXPECT_EQ(server::FansOf(Me()), fans + call->ForwardAddFans);
}

TEST_F(PhoneFeed, WhatATapHasShownIsTakenBackWhenRefused) {
    OpenFeed();
    const auto* heart = Part<eng::Image>("WeiboPostItem0", "LikeBtn");
    const auto grey = heart->GetSprite();
    client.server.Refuse<CS_WEIBO_LIKE>(ErrorCode::EcWeiboHold);
    client.Tap("LikeBtn").Wait(1);
    // Proves that the tap did send a like for the top post. Otherwise an unchanged heart could
    // simply mean that nothing was tapped.
    EXPECT_EQ(client.Sent<CS_WEIBO_LIKE>().weibo_uuid(), kCurtainCall);
    EXPECT_EQ(heart->GetSprite(), grey);

    client.server.Refuse<CS_WEIBO_REPLY_COMMENT>(ErrorCode::EcWeiboHold);
    client.Tap("NewsTab").Tap("MsgTab2").Wait(1).Tap("ReplyBtn").Tap("PhoneSelectionItem0").Wait(1);
    EXPECT_NE(client.Sent<CS_WEIBO_REPLY_COMMENT>().reply_id(), 0);
    EXPECT_EQ(client.Text("ReplyBtn"), "回复");
}

TEST_F(PhoneFeed, OneItemShowsEveryKindOfPost) {
    // The name contains tags of its own, so the expected texts use its escaped form. A name put
    // into rich text as it stands would not match.
    PlayerRoleInfo::Name = "<b>满</b>";
    const std::string me = eng::RichEscape(PlayerRoleInfo::Name);
    struct Case {
        WeiboPostPtr post;
        std::string content, quote, likes;
        bool isHot, opensComments;
    };
    const Case cases[] = {
        {Post(812004, 0), "今晚没有空座位", "", "2万", true, true},
        {Post(0, 0, 812013), "转发", "@安东流:</color>今晚的伴奏", "2000", false, false},
        {Post(0, 812011), "<color=#d59141>@" + me + "</color>", "", "640", false, true},
        {Post(0, 812007), "今晚零点首播", "@秦月照:</color>新歌录完了", "5333", false, true},
        {Post(0, 812008), "人肉转播！//@秦月照:新歌录完了", "@秦月照:", "5333", false, true},
        {Post(0, 812004), "新账号", "@" + me + ":</color>小夜灯演艺社", "230", false, true},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.content);
        PhoneCommentsPop::OpenUI(each.post);
        client.Wait(1);
        EXPECT_NE(client.Text("ContentTxt").find(each.content), std::string::npos) << client.Text("ContentTxt");
        // An empty quote means that the quote must be hidden. The check ends the test on a
        // mismatch, and the next line reads the quote's text just for cases that have one.
        ASSERT_EQ(client.Shows("RepostTxt"), !each.quote.empty());
        EXPECT_TRUE(each.quote.empty() || client.Text("RepostTxt").find(each.quote) != std::string::npos);
        EXPECT_EQ(client.Text("LikeBtn"), each.likes);
        EXPECT_EQ(client.Shows("HotSign"), each.isHot);
        EXPECT_EQ(Part("WeiboPostItem", "CommentBtn")->IsInteractable(), each.opensComments);
    }
}

TEST_F(PhoneFeed, PostsThatRepostEachOtherComeToAnEnd) {
    // Bends the table's own row so that the posts quote each other in a circle, which must not
    // keep OpenUI busy forever. The row is shared, so it is set back as soon as the window is
    // open.
    auto& song = const_cast<Core::Model::WeiboNPCMessageCfg&>(*MyPhoneModel::GetNPCWeiboCfg(812006));
    song.ForwardNPCWeiboID = 812007;
    PhoneCommentsPop::OpenUI(Post(0, 812008));
    song.ForwardNPCWeiboID = 0;
    EXPECT_NE(client.Wait(1).Text("RepostTxt").find("新歌录完了"), std::string::npos);
}

TEST_F(PhoneFeed, TheCommentsStayWithTheirPost) {
    PhoneCommentsPop::OpenUI(model.GetPostByUid(kCurtainCall));
    // Comments on a different post while the window shows this one. The reply changes the model,
    // but text and action button must still belong to the post that was opened.
    model.SendCommentReq(kHotpot, MyPhoneModel::GetNPCWeiboCfg(812019)->ReplyID[0]);
    client.Wait(1);
    EXPECT_TRUE(client.Text("ContentTxt").starts_with("收工"));
    EXPECT_EQ(client.Text("Actions"), "评论");
}

TEST_F(PhoneFeed, ShowsTenMoreAtEachApproachToTheBottom) {
    OpenFeed();
    auto* view = Part<eng::ScrollView>("WeiboPage", "HomeContent");
    const auto* list = view->content->Get<ListPool>();
    // The counts expected before each scroll to the bottom: ten at first, ten more each time, and
    // at most all posts. For 25 posts that is 10, 20, 25, and 25 again when nothing is left. A new
    // feed starts over at ten, although 20 were shown before it.
    const std::pair<int, std::vector<int>> cases[] = {{9, {9, 9}}, {20, {10, 20, 20}}, {25, {10, 20, 25, 25}}};
    for (const auto& [posts, shown] : cases) {
        NTF_WEIBO_INFO info;
        for (int i = 0; i < posts; ++i)
            *info.mutable_weibo_info()->add_weibo_msgs() = *Post(812008, 0);
        client.Receive(info);
        for (const int count : shown) {
            // Gives the list time to take in the new feed or the last scroll before it is counted.
            client.Wait(2);
            EXPECT_EQ(list->mNum, count) << posts;
            view->SetPosition({0, 0});
        }
    }
}

TEST_F(PhoneFeed, AnswersTheQueriesFromWhoIsFollowedAndWhatWasSaid) {
    WeiboPostList posts;
    model.TryGetAllPost(posts);
    EXPECT_EQ(posts.size(), 25u);  // the head of the fans isn't followed
    EXPECT_EQ(model.GetFollowType(812010), FollowType::UnFollow);
    EXPECT_EQ(model.GetPlayerPostCount(), 6);
    model.TryGetAtForwardPlayerPostInfos(posts);
    // The list still held 25 posts from the first query, so 5 shows that a query replaces its
    // contents instead of adding to them.
    EXPECT_EQ(posts.size(), 5u);

    std::vector<WeiboReplyData> replies;
    model.TryGetAllReplayPost(replies);
    // Ten and three make thirteen replies. Twelve have a ReplyId of 0, so a single one carries an
    // answer.
    EXPECT_EQ(std::ranges::count(replies, true, &WeiboReplyData::IsPlayerWeibo), 10);
    EXPECT_EQ(std::ranges::count(replies, false, &WeiboReplyData::IsPlayerWeibo), 3);
    EXPECT_EQ(std::ranges::count(replies, 0, &WeiboReplyData::ReplyId), 12);

    // Numbers are shortened above 10000, not at it, and cut rather than rounded: 19999 gives 1万,
    // not 2万.
    EXPECT_EQ(MyPhoneModel::SimpleNumStr(10000), "10000");
    EXPECT_EQ(MyPhoneModel::SimpleNumStr(19999), "1万");
}

TEST_F(PhoneFeed, FollowNewsLightsTheDotAndIsToldOnce) {
    auto& feed = Me().Get<PlayerWeiboInfo>();
    feed.add_display_cancel_npc(812011);
    feed.add_display_npc(812004);
    model.SendNewPostReq(812008, 0);
    model.SendWeiboInfoReq();
    client.Settle();
    // Puts out the dot for new posts, so that the phone button can be lit by the follow news
    // alone.
    RedTipManager::Instance().Notice(TipType::WeiboNewpost, false);
    EXPECT_TRUE(IsLit(TipType::MyphoneBtn));

    client.Open("MyPhoneUI").Wait(1);
    EXPECT_EQ(client.Text("FollowNews0"), "秦月照");
    client.Tap("CloseBtn").Wait(1);
    // Closing the first piece of news brings up the second in the same slot. Closing that one
    // removes the window and puts out the dot.
    EXPECT_EQ(client.Text("FollowNews0"), "圈内老瓜农");
    client.Tap("CloseBtn").Wait(1);
    EXPECT_FALSE(client.Shows("WeiboChangeUI"));
    EXPECT_FALSE(IsLit(TipType::WeiboNewfollow));
}

TEST_F(PhoneFeed, TheGoodNightComesAgainEachDay) {
    constexpr int kGoodNight = 812008;
    model.SendNewPostReq(kGoodNight, 0);
    client.Wait(1);
    // Once posted, the good night is no longer on offer. After the server's clock has moved into
    // the next day it must be back exactly once.
    EXPECT_EQ(std::ranges::count(model.WaittingPosts, kGoodNight), 0);
    client.server.AdvanceTo(0, 1);
    client.Wait(1);
    EXPECT_EQ(std::ranges::count(model.WaittingPosts, kGoodNight), 1);
}

}  // namespace
