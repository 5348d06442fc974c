// The phone with its chats and its feed. Nobody types here: the server says which rows of the tables apply, and what
// the player has chosen among them.
#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "config/rows/phone.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"
#include "ui/framework/names.h"

namespace CUI::View {
class MainPhoneChatUI;
}
class ChatContactData;

// Model and forms share these records, so all see a like or a comment at once.
using PhoneTopicPtr = std::shared_ptr<const Velmark::PhoneTopic>;
using WeiboPostPtr = std::shared_ptr<Velmark::WeiboMessageInfo>;
using WeiboPostList = std::vector<WeiboPostPtr>;
using WeiboRoleList = std::vector<const Velmark::Core::Model::WeiboRoleInfoCfg*>;

enum class FollowType {
    None,
    UnFollow,   // only the character follows
    Following,  // only the player does
    FollowEachOther,
};

// A character's like of a post of the player.
struct WeiboLikeData {
    int RoleId = 0;
    int PostId = 0;
    int LikeCount = 0;
};

// A character's comment on a post of the player, or its answer to the player's comment on one of its own.
struct WeiboReplyData {
    bool IsPlayerWeibo = false;
    uint64_t WeiboUid = 0;
    int PostId = 0;
    int CommentId = 0;  // of WeiboNPCCommentCfg below a post of the player, else of WeiboReplyCfg
    int ReplyId = 0;    // the player's answer to that comment
};

class MyPhoneModel final : public BaseModel {
public:
    static constexpr const char* E_OnTopicsRefresh = "E_OnTopicsRefresh";
    static constexpr const char* E_OnRewardRefused = "E_OnRewardRefused";
    static constexpr const char* E_OnWeiboRefresh = "E_OnWeiboRefresh";
    static constexpr const char* E_OnWeiboRefused = "E_OnWeiboRefused";  // a like or an answer that is shown already
    // Argument: the topic's id.
    static constexpr const char* E_OnNewTopic = "E_OnNewTopic";
    static constexpr const char* E_OnTopicFinished = "E_OnTopicFinished";
    // Argument: the WeiboPostPtr.
    static constexpr const char* E_OnPlayerLike = "E_OnPlayerLike";
    static constexpr const char* E_OnPlayerComment = "E_OnPlayerComment";
    static constexpr const char* E_OnPlayerReply = "E_OnPlayerReply";

    void InitAddTocHandler() override;
    void Clear() override;

    // Chats.
    std::vector<int> ReadyTopics;
    std::vector<PhoneTopicPtr> FinishedTopics;

    const Velmark::PlayerPhoneInfo* ChatInfo() const;  // none, and an error line, until the server has sent it
    const Velmark::PhoneGroupFans* ChatGroup() const;
    bool IsTopicFinished(int topicId) const;

    void SendPhoneInfoReq();
    void SendFinishTopicReq(int topicId, const std::vector<int>& options);  // places of the answers, from 1
    void SendRewardReq(int topicId);

    // Plays the chats that wait on the main screen. Whether the phone is to open instead, since there are none.
    static bool IsPhoneOpen(MainPhoneChatUI* mainPhoneChat);
    static void TopicsToSelection(const std::vector<int>& topics, std::vector<std::string>& selections);
    static void TopicsToChatList(const std::vector<PhoneTopicPtr>& topics,
                                 std::vector<std::shared_ptr<ChatContactData>>& datas);

    // The feed.
    std::shared_ptr<const Velmark::PlayerWeiboInfo> MyWeiboInfo;
    WeiboPostList AllPosts;  // the newest first
    int PlayerFansNum = 0;
    std::vector<int> PlayerFans;
    std::vector<int> PlayerFollows;
    std::vector<int> PlayerNewFollows;  // both until the player has been told
    std::vector<int> PlayerNewUnFollows;
    std::vector<int> WaittingPosts;  // ready to be published

    void SendWeiboInfoReq();
    void SendNewPostReq(int cid, int atrole);
    void SendLikeReq(uint64_t uid);
    void SendCommentReq(uint64_t uid, int comid);
    void SendReplyCommentReq(uint64_t uid, int comid, int rid);
    void SendForwardReq(uint64_t uid, int reason, int at);
    void SendNewFollowReq(std::vector<int> roleids);
    void SendNewUnFollowReq(std::vector<int> roleids);

    int PlayerFollowNum() const { return static_cast<int>(PlayerFollows.size()); }
    FollowType GetFollowType(int rid) const;
    WeiboPostPtr GetPostByUid(uint64_t uid) const;
    WeiboPostList GetPlayerPostInfos() const;
    int GetPlayerPostCount() const { return static_cast<int>(GetPlayerPostInfos().size()); }
    int GetNpcPostCount(int roleid) const;
    bool IsReposted(int cid) const;
    void PrintAll() const;

    // Each fills its list anew, in the order of the feed.
    void TryGetAllPost(WeiboPostList& posts) const;  // the player's, and of those whom the player follows
    void TryGetNpcPostInfos(int roleid, WeiboPostList& messageInfos) const;
    void TryGetAtForwardPlayerPostInfos(WeiboPostList& messageInfos) const;
    void TryGetAllReplayPost(std::vector<WeiboReplyData>& replyDatas) const;
    void TryGetAllLikePost(std::vector<WeiboLikeData>& likeDatas) const;

    static bool IsNpcPost(const Velmark::WeiboMessageInfo& post);
    static int GetPlayerReplyId(const Velmark::WeiboMessageInfo& messageInfo, int commentId);  // 0 without an answer
    static void ReplyToSelection(const std::vector<int>& replylist, std::vector<std::string>& comments);
    static std::string SimpleNumStr(int num);  // 10000, 1万

    // Rows, or none. The first four log that.
    static const Velmark::Core::Model::PhoneRoleInfoCfg* GetChatRoleInfoCfg(int cid);
    static const Velmark::Core::Model::WeiboMessageCfg* GetPlayerWeiboCfg(int cid);
    static const Velmark::Core::Model::WeiboNPCMessageCfg* GetNPCWeiboCfg(int cid);
    static const Velmark::Core::Model::WeiboRoleInfoCfg* GetWeiboRoleInfoCfg(int cid);
    static const Velmark::Core::Model::WeiboReplyCfg* GetPlayerCommentCfg(int cid);
    static const Velmark::Core::Model::WeiboNPCCommentCfg* GetNpcCommentCfg(int cid);
    static const Velmark::Core::Model::WeiboForwardCfg* GetWeiboForwardCfg(int cid);
    static WeiboRoleList GetWeiboRoles(const std::vector<int>& ids);  // those that have a row

private:
    void NTF_PhoneInfosRes(const std::shared_ptr<Velmark::NTF_PHONE_INFO>& message);
    void NTF_NewTopicStatusRes(const Velmark::NTF_PHONE_TOPIC_STATUS& message);
    void SC_PhoneRewardRes(const Velmark::SC_PHONE_REWARD_TOPIC& message);
    void SC_TopicFinishRes(const Velmark::SC_PHONE_FINISH_TOPIC& message);

    void NTF_WeiboInfoRes(const std::shared_ptr<Velmark::NTF_WEIBO_INFO>& message);
    void NTF_WeiboEventRes(const Velmark::NTF_WEIBO_EVENT& message);
    void NTF_WeiboNewRes(const std::shared_ptr<Velmark::NTF_WEIBO_NEW>& message);
    void NTF_NewWeiboReadyRes(const Velmark::NTF_WEIBO_READY& message);
    void SC_NewPostRes(const Velmark::SC_WEIBO_POST& message);
    void SC_LikeRes(const Velmark::SC_WEIBO_LIKE& message);
    void SC_CommentRes(const Velmark::SC_WEIBO_COMMENT& message);
    void SC_ReplyCommentRes(const Velmark::SC_WEIBO_REPLY_COMMENT& message);
    void SC_ForwardRes(const Velmark::SC_WEIBO_FORWARD& message);
    void SC_NewFollowRes(const Velmark::SC_WEIBO_DISPLAY_FOLLOW& message);
    void SC_NewUnFollowRes(const Velmark::SC_WEIBO_DISPLAY_CANCEL_FOLLOW& message);

    void RefreshRedpoint() const;
    void RefreshFollowsRedtip() const;
    void RefreshNewpostRedtip() const;

    std::shared_ptr<const Velmark::PlayerPhoneInfo> m_ChatInfo;

    // What was acknowledged, by request, until its reply: a state of the feed that is under way still lists it.
    std::deque<std::vector<int>> m_ToldFollows;
    std::deque<std::vector<int>> m_ToldUnFollows;
};
