// Friends, applications, recommendations and private chats. The lists are only known once somebody has asked for them.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/social/friends/player_inter_act_tgl_info.h"
#include "game/social/sent_phrases.h"
#include "net/base_model.h"
#include "proto/enums.h"
#include "proto/messages_fwd.h"

// FriendModel reads a list of the server's state for each type; a new type needs a case in
// FriendsOfType and an entry in kFriendTypes, or searches will pass it by.
enum class TFriendType { Friend, FriendCross, FriendBlack, FriendTmp };

// It stays what it was when the lists change.
using FriendRecord = std::shared_ptr<Velmark::FriendInfo>;

// Requests go out through the CS_ methods and return nothing; their answers come later through the
// private handlers, which update the fields here and send events. Readers should therefore listen
// for the event rather than read a field right after the request.
class FriendModel final : public BaseModel {
public:
    static constexpr int kTextMessage = 0, kStickerMessage = 1;
    static constexpr int kSentApplications = 0, kReceivedApplications = 1;
    // Goes in place of a player's id in CS_FRIEND_EXAMINE, to decide on all applications at once.
    static constexpr uint64_t kAllApplicants = 0;
    static constexpr uint64_t FriendCD = 5;  // seconds

    // Null until the first answer to CS_FREIND_INFO. It is the received message itself, which is
    // sorted and updated in place.
    std::shared_ptr<Velmark::SC_FRIEND_INFO> SFriendInfo;  // online friends first
    // Holds copies, so it has to be rebuilt by SetFriendInfoDic whenever the lists change.
    std::map<uint64_t, FriendRecord> SFriendInfoDic;       // of all four lists
    std::shared_ptr<Velmark::SC_FRIEND_RECOMMEND> SFriendRecommendInfo;
    std::shared_ptr<Velmark::NTF_NEW_FRIEND> SFriendNewInfo;
    // Just the latest message. Its event carries no data, so listeners read it from here, before
    // the next one replaces it.
    std::shared_ptr<Velmark::NTF_FRIEND_TALK> SFriendTalkMsg;
    // By the other player's id. Live messages aren't added to a record; another CS_FRIEND_GETTALK
    // replaces it.
    std::map<uint64_t, std::shared_ptr<Velmark::SC_FRIEND_GETTALK>> SFriendTalkRecordDic;  // as fetched

    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

    void CS_FREIND_INFO();
    void CS_FRIEND_APPLY(uint64_t playerId, const std::string& greeting);
    void CS_FRIEND_EXAMINE(uint64_t playerId, DecisionType decision);
    void CS_FRIEND_DEL(uint64_t playerId);
    void CS_FRIEND_RECOMMEND();
    void CS_FRIEND_ADD_BLACK_LIST(uint64_t playerId);
    void CS_FRIEND_DEL_BLACK_LIST(uint64_t playerId);
    // The result isn't kept in a field; it travels with the FriendAddSearchUpdate event.
    void CS_FRIEND_SEARCH(const std::string& playerName, int32_t serverId);
    // Doesn't check the wait; JudgeCDTime is to be asked first.
    void CS_FRIEND_TALK(uint64_t playerId, const std::string& text, int32_t emojiType);
    void CS_FRIEND_GETTALK(uint64_t playerId);
    void CS_FRIEND_LASTMSG(uint64_t playerId);  // all is read until now
    void CS_FRIEND_UNREAD(uint64_t playerId);
    void NoReadMsg();  // asks that for every friend

    std::vector<FriendRecord> GetFriendInfoList(TFriendType type) const;
    std::vector<Velmark::FriendApplyInfo> GetFriendApplyInfoList(int kind) const;
    std::vector<FriendRecord> SearchFriendAllType(const std::string& partOfName) const;
    std::vector<FriendRecord> GetOnlineFriends() const;
    int GetOnlineNumByType(TFriendType type) const;
    bool IsFriend(uint64_t playerId) const;
    bool IsDark(uint64_t playerId) const { return IsInInfo(playerId, TFriendType::FriendBlack); }

    // Whether the last text is long enough ago, which begins the next wait. If not, a toast has said so.
    bool JudgeCDTime();

    const std::vector<std::string>& GetMySendTalkInfo() const { return m_MySendTalkInfo.All(); }
    // CS_FRIEND_TALK already calls this for what it sends, other than stickers.
    void SaveMySendTalkInfo(const std::string& phrase) { m_MySendTalkInfo.Add(phrase); }
    void SaveLocalTalk() const { m_MySendTalkInfo.Save(); }

    static std::vector<PlayerInterActTglInfo> InitInteract(bool withChat, const eng::Callback<>& chat);
    void RefreshRedpoint();

private:
    // Handlers that keep the message take a shared_ptr, the others a reference. As they bear the
    // names of their messages, the message types need the Velmark prefix inside this class.
    void SC_FRIEND_INFO(const std::shared_ptr<Velmark::SC_FRIEND_INFO>& message);
    void SC_FRIEND_APPLY(const Velmark::SC_FRIEND_APPLY& message);
    void NTF_FRIEND_OTHERAPPLY(const Velmark::NTF_FRIEND_OTHERAPPLY& message);
    void SC_FRIEND_EXAMINE(const Velmark::SC_FRIEND_EXAMINE& message);
    void NTF_NEW_FRIEND(const std::shared_ptr<Velmark::NTF_NEW_FRIEND>& message) { SFriendNewInfo = message; }
    void SC_FRIEND_DEL(const Velmark::SC_FRIEND_DEL& message);
    void NTF_FRIEND_UPDATE(const Velmark::NTF_FRIEND_UPDATE& message);
    void SC_FRIEND_RECOMMEND(const std::shared_ptr<Velmark::SC_FRIEND_RECOMMEND>& message);
    void SC_FRIEND_ADD_BLACK_LIST(const Velmark::SC_FRIEND_ADD_BLACK_LIST& message);
    void SC_FRIEND_SEARCH(const Velmark::SC_FRIEND_SEARCH& message);
    void NTF_FRIEND_TALK(const std::shared_ptr<Velmark::NTF_FRIEND_TALK>& message);
    void SC_FRIEND_GETTALK(const std::shared_ptr<Velmark::SC_FRIEND_GETTALK>& message);
    void SC_FRIEND_UNREAD(const Velmark::SC_FRIEND_UNREAD& message);
    // Gives a message a handler that does nothing, for answers the model has no use for.
    template <class Message>
    void PassOver(const Message&) {}

    void SortFriendInfo();
    void SetFriendInfoDic();
    bool IsInInfo(uint64_t playerId, TFriendType type) const;
    void RefreshFriendReplyRedtip();

    // Set by JudgeCDTime when it allows a text, not when the text is sent.
    uint64_t sendWorldTime = 0;  // server seconds
    SentPhrases m_MySendTalkInfo{"Friend_Chat_UI_SendInfo"};
};
