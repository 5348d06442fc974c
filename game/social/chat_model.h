// The chat channels: their last messages, the waits between two sends, and what the player has said before.
#pragma once

#include <deque>
#include <string>
#include <vector>

#include "game/social/sent_phrases.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

class ChatModel final : public BaseModel {
public:
    using Message = std::shared_ptr<Velmark::NTF_CHAT_MSG_GET>;
    using Messages = std::deque<Message>;  // the oldest first

    enum Channel { kSystem = 1, kWorld, kGuild, kCamp };
    enum EmojiType { kText, kSticker };

    // From ChatConfCfg; these hold where it has no row.
    static inline uint64_t WorldCD = 12;  // seconds
    static inline uint64_t GuildCD = 5;
    static inline uint64_t CampCD = 7;
    static inline int MaxLFaceCount = 21;  // ids of emoticons are below it
    static inline int MaxLFaceNumInTalk = 5;
    static inline int MaxBFaceCatNum = 20;
    static inline int MaxBFaceBoyNum = 6;
    static inline int MaxBFaceGirlNum = 6;
    static inline int MaxItemInChatCount = 50;  // one more stays
    static inline int InputCharacterLimit = 40;

    Messages systemChatMsgList;
    Messages wordhatMsgList;
    Messages guildChatMsgList;
    Messages campChatMsgList;
    Messages* MessagesOf(int channelID);  // none for an unknown channel

    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

    // Whether the player may send now, which begins the next wait. If not, a toast has said so.
    bool JudgeCDTime(int channelID);
    void CsChatSend(int channelID, const std::string& sendMsg, int emojiType, int friendID);

    void SaveMySendTalkInfo(const std::string& info) { mySendTalkInfo.Add(info); }
    const std::vector<std::string>& GetMySendTalkInfo() const { return mySendTalkInfo.All(); }
    void SaveLocalTalk() const { mySendTalkInfo.Save(); }

private:
    static void GetChatConf();
    void NtfChatMsgGet(const std::shared_ptr<Velmark::NTF_CHAT_MSG_GET>& message);

    // When the player last sent something there, in server seconds.
    uint64_t sendWorldTime = 0;
    uint64_t sendGuildTime = 0;
    uint64_t sendCampTime = 0;
    uint64_t m_WaitingPlayer = 0;

    SentPhrases mySendTalkInfo{"Chat_UI_SendInfo"};
};
