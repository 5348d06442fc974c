// The feed's requests, and what the server says about it.
#include <algorithm>

#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/system_open_manager.h"
#include "game/phone/my_phone_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

// Keeps the id lists free of duplicates, so a repeated event changes nothing and PlayerFollowNum,
// which is just the size of its list, stays right. New ids go to the end.
static void AddOnce(std::vector<int>& ids, int id) {
    if (!std::ranges::count(ids, id)) ids.push_back(id);
}

// Takes out of the news whatever a request still without a reply has told. News of 3, 5 and 8 with
// the requests {3} and {8} under way leaves 5.
static void LeaveOut(std::vector<int>& news, const std::deque<std::vector<int>>& told) {
    for (const std::vector<int>& request : told)
        std::erase_if(news, [&](int id) { return std::ranges::count(request, id) != 0; });
}

void MyPhoneModel::SendWeiboInfoReq() {
    SendTos(CS_WEIBO_INFO());
}

// The post is offered no longer, however late the reply comes.
void MyPhoneModel::SendNewPostReq(int cid, int atrole) {
    CS_WEIBO_POST message;
    message.set_weibo_id(cid);
    message.set_at_npc_id(atrole);
    SendTos(message);
    Log::Info("发布微博：{0}:{1}", cid, atrole);
    // A state of the feed that arrives before the reply may list the post again, which is why
    // SC_NewPostRes erases it a second time.
    std::erase(WaittingPosts, cid);
    RefreshNewpostRedtip();
}

// Nothing changes here yet. The post is marked only in SC_LikeRes, so a refused like needs no
// undoing. Comments and answers work the same way.
void MyPhoneModel::SendLikeReq(uint64_t uid) {
    CS_WEIBO_LIKE message;
    message.set_weibo_uuid(uid);
    SendTos(message);
    Log::Info("点赞：{0}", uid);
}

void MyPhoneModel::SendCommentReq(uint64_t uid, int comid) {
    CS_WEIBO_COMMENT message;
    message.set_weibo_uuid(uid);
    message.set_reply_id(comid);
    SendTos(message);
}

void MyPhoneModel::SendReplyCommentReq(uint64_t uid, int comid, int rid) {
    CS_WEIBO_REPLY_COMMENT message;
    message.set_weibo_uuid(uid);
    message.set_npc_comment_id(comid);
    message.set_reply_id(rid);
    SendTos(message);
}

void MyPhoneModel::SendForwardReq(uint64_t uid, int reason, int at) {
    CS_WEIBO_FORWARD message;
    message.set_weibo_uuid(uid);
    message.set_forward_reason_id(reason);
    message.set_at_npc_id(at);
    SendTos(message);
}

void MyPhoneModel::SendNewFollowReq(std::vector<int> roleids) {
    CS_WEIBO_DISPLAY_FOLLOW message;
    // The ids must be in the message before the list is moved into the queue below, since it can't
    // be relied on afterwards.
    message.mutable_npc_id()->Add(roleids.begin(), roleids.end());
    SendTos(message);
    // One entry for each request, even for an empty list, because each reply takes exactly one
    // away.
    m_ToldFollows.push_back(std::move(roleids));
    // The whole list goes, whatever ids were passed in. The red tip follows once the reply comes.
    PlayerNewFollows.clear();
}

void MyPhoneModel::SendNewUnFollowReq(std::vector<int> roleids) {
    CS_WEIBO_DISPLAY_CANCEL_FOLLOW message;
    message.mutable_npc_id()->Add(roleids.begin(), roleids.end());
    SendTos(message);
    m_ToldUnFollows.push_back(std::move(roleids));
    PlayerNewUnFollows.clear();
}

void MyPhoneModel::NTF_WeiboInfoRes(const std::shared_ptr<NTF_WEIBO_INFO>& message) {
    // A message without the feed leaves the present state untouched.
    if (!message->has_weibo_info()) return;
    PlayerWeiboInfo& info = *message->mutable_weibo_info();
    // The pointer leads to the part inside the message but shares ownership of the whole, so the
    // message lives as long as someone holds it. The posts below are held likewise and not copied:
    // a change made through AllPosts shows in MyWeiboInfo too.
    MyWeiboInfo = {message, &info};
    PlayerFansNum = info.fans();
    AllPosts.clear();
    for (WeiboMessageInfo& post : *info.mutable_weibo_msgs())
        AllPosts.emplace_back(message, &post);
    // Latest time first. Posts of the same time keep the order in which the server sent them.
    std::ranges::stable_sort(AllPosts, std::greater(), [](const WeiboPostPtr& post) { return post->post_time(); });

    const auto copy = [](const auto& ids) { return std::vector<int>(ids.begin(), ids.end()); };
    PlayerFans = copy(info.follow_player());
    PlayerFollows = copy(info.followed_by_player());
    PlayerNewFollows = copy(info.display_npc());
    PlayerNewUnFollows = copy(info.display_cancel_npc());
    WaittingPosts = copy(info.ready_weibo_id());
    // The server may have written this state before it handled the requests under way. Without
    // these two calls the player would be told the same news again.
    LeaveOut(PlayerNewFollows, m_ToldFollows);
    LeaveOut(PlayerNewUnFollows, m_ToldUnFollows);
    // Sent only when every list is filled, since listeners may read any of them.
    EventManager::Send(E_OnWeiboRefresh);
    RefreshRedpoint();
}

// Keeps the lists in step between two full states. What the player's side follows or drops also
// becomes news to be told, while a fan who comes or goes changes only PlayerFans and so never
// lights the red tip. An unknown event leaves the lists alone.
void MyPhoneModel::NTF_WeiboEventRes(const NTF_WEIBO_EVENT& message) {
    const int role = message.npc_id();
    switch (static_cast<WeiboEvent>(message.weibo_event())) {
        case WeiboEvent::WeiboevenFollownpc:
            AddOnce(PlayerFollows, role);
            AddOnce(PlayerNewFollows, role);
            break;
        case WeiboEvent::WeiboevenFollowme:
            AddOnce(PlayerFans, role);
            break;
        case WeiboEvent::WeiboevenCancelnpc:
            std::erase(PlayerFollows, role);
            AddOnce(PlayerNewUnFollows, role);
            break;
        case WeiboEvent::WeiboevenCancelme:
            std::erase(PlayerFans, role);
            break;
        default:
            break;
    }
    RefreshFollowsRedtip();
}

void MyPhoneModel::NTF_WeiboNewRes(const std::shared_ptr<NTF_WEIBO_NEW>& message) {
    if (!message->has_weibo_msg()) return;
    const WeiboPostPtr post(message, message->mutable_weibo_msg());
    // A post that is held already is replaced by the new record and moves to the front. The
    // erasing comes first because the insertion would make the iterator invalid. Forms that kept
    // the old pointer still see the old record.
    const auto held = std::ranges::find(AllPosts, post->weibo_uuid(), &WeiboMessageInfo::weibo_uuid);
    if (held != AllPosts.end()) AllPosts.erase(held);
    // Goes to the front without a look at its time; only a full state sorts.
    AllPosts.insert(AllPosts.begin(), post);
    EventManager::Send(E_OnWeiboRefresh);
}

void MyPhoneModel::NTF_NewWeiboReadyRes(const NTF_WEIBO_READY& message) {
    AddOnce(WaittingPosts, message.weibo_id());
    RefreshNewpostRedtip();
}

// After a refusal the state of the feed tells what can still be published.
void MyPhoneModel::SC_NewPostRes(const SC_WEIBO_POST& message) {
    if (message.result() != 0) return SendWeiboInfoReq();
    std::erase(WaittingPosts, message.weibo_id());
    RefreshNewpostRedtip();
    MsgCenter::ShowToast("发布成功！");
}

// The record is changed before the event goes out, so that whoever draws the post on hearing it
// finds the like set. A post that a newer state has dropped is passed over, with the error line
// from GetPostByUid.
void MyPhoneModel::SC_LikeRes(const SC_WEIBO_LIKE& message) {
    if (message.result() != 0) return EventManager::Send(E_OnWeiboRefused);
    const WeiboPostPtr post = GetPostByUid(message.weibo_uuid());
    if (!post) return;
    post->set_is_player_like(1);
    EventManager::Send(E_OnPlayerLike, post);
}

void MyPhoneModel::SC_CommentRes(const SC_WEIBO_COMMENT& message) {
    if (message.result() != 0) return;
    const WeiboPostPtr post = GetPostByUid(message.weibo_uuid());
    if (!post) return;
    post->set_player_reply(message.reply_id());
    EventManager::Send(E_OnPlayerComment, post);
    MsgCenter::ShowToast("评论成功！");
}

void MyPhoneModel::SC_ReplyCommentRes(const SC_WEIBO_REPLY_COMMENT& message) {
    if (message.result() != 0) return EventManager::Send(E_OnWeiboRefused);
    const WeiboPostPtr post = GetPostByUid(message.weibo_uuid());
    if (!post) return;
    // Appended without a search for an earlier answer to the same comment. GetPlayerReplyId would
    // go on returning the first.
    WeiboReplyComment& reply = *post->add_replies();
    reply.set_npc_comment_id(message.npc_comment_id());
    reply.set_reply_id(message.reply_id());
    EventManager::Send(E_OnPlayerReply, post);
    MsgCenter::ShowToast("回复评论成功！");
}

void MyPhoneModel::SC_ForwardRes(const SC_WEIBO_FORWARD& message) {
    if (message.result() == 0) MsgCenter::ShowToast("转发成功！");
}

// Replies are matched to requests by order alone, so the oldest entry goes, whatever the message
// holds. The test for an empty queue is needed because pop_front on one is undefined.
void MyPhoneModel::SC_NewFollowRes(const SC_WEIBO_DISPLAY_FOLLOW&) {
    if (!m_ToldFollows.empty()) m_ToldFollows.pop_front();
    RefreshFollowsRedtip();
}

void MyPhoneModel::SC_NewUnFollowRes(const SC_WEIBO_DISPLAY_CANCEL_FOLLOW&) {
    if (!m_ToldUnFollows.empty()) m_ToldUnFollows.pop_front();
    RefreshFollowsRedtip();
}

void MyPhoneModel::RefreshRedpoint() const {
    // While the phone is not open to the player, its button's tip goes off and the two below are
    // left as they are.
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::Phone, /*istips=*/false))
        return RedTipManager::Instance().Notice(TipType::MyphoneBtn, false);
    RefreshFollowsRedtip();
    RefreshNewpostRedtip();
}

void MyPhoneModel::RefreshFollowsRedtip() const {
    // Both kinds of news share one tip, so it goes out only when both lists are empty.
    RedTipManager::Instance().Notice(TipType::WeiboNewfollow, !PlayerNewFollows.empty() || !PlayerNewUnFollows.empty());
}

void MyPhoneModel::RefreshNewpostRedtip() const {
    RedTipManager::Instance().Notice(TipType::WeiboNewpost, !WaittingPosts.empty());
}
