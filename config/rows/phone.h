// Tables about the phone: chats and the feed.
//
// Only the server reads `Condition` and `Trigger`. They count as PartnerConditionType does: 0 from the start, 1 a story
// part was watched, 2 a task is done, 3 a level or 4 a grade is reached, 5 a topic is finished; and 7, a row of
// WeiboMessageCfg is published. `Sex` 0 is for everybody. Rows with `IsRepeat` come again each day.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Contacts and groups; 10001 and 20001 are the player.
CONFIG_ROW(PhoneRoleInfoCfg, {
    Key PhoneRoleID;
    std::string Desc;
    std::string Name;
    int PartnerId REFERS_TO(PartnerCfg.Id);
    std::string Role;
    int Icon REFERS_TO(IconsCfg.Id);
    int IsGroup;  // 1 group, 2 group of the player's fans
    int IsTop;
    std::string Notice;
    int Leader REFERS_TO(PhoneRoleInfoCfg.Id);
    int Admin REFERS_TO(PhoneRoleInfoCfg.Id);
    IntList Members REFERS_TO(PhoneRoleInfoCfg.Id);
    int GroupNum;
});

// Topics to chat about.
CONFIG_ROW(PhoneTopicCfg, {
    Key TopicID;
    int ChatNPCID REFERS_TO(PhoneRoleInfoCfg.Id);
    std::string Desc;
    std::string Name;
    int Sex;
    int Condition;
    int ConditionParam1;
    int ConditionParam2;
    int PhoneChatID REFERS_TO(PhoneChatCfg.Id);  // the first step
    IntList AddFansID;
    int AddFansCount;
    int RewardID REFERS_TO(DropCfg.DropID);
    int Giver REFERS_TO(PhoneRoleInfoCfg.Id);
    int Partner REFERS_TO(PartnerCfg.Id);
    int Progress;
    int Intimacy;
});

// Steps of a topic.
CONFIG_ROW(PhoneChatCfg, {
    Key PhoneChatID;
    std::string OptionText;
    std::string DisplayText;
    int FaceIcon REFERS_TO(IconsCfg.Id);
    IntList NPCTalk REFERS_TO(PhoneTalkCfg.Id);   // in order
    IntList NextChat REFERS_TO(PhoneChatCfg.Id);  // the choices
    int IntimacyPartner REFERS_TO(PartnerCfg.Id);
    int Intimacy;
});

// Lines of the others; without a speaker a line is a notice.
CONFIG_ROW(PhoneTalkCfg, {
    Key TalkID;
    int TalkNPCID REFERS_TO(PhoneRoleInfoCfg.Id);
    std::string TalkText;
    int FaceIcon REFERS_TO(IconsCfg.Id);
});

// People of the feed; 400001 and 400002 are the player.
CONFIG_ROW(WeiboRoleInfoCfg, {
    Key WeiboRoleID;
    std::string Name;
    int Icon REFERS_TO(IconsCfg.Id);
    int IsV;
    std::string Label;
    std::string Signature;
    int FollowNum;
    int FansNum;
    int ExtraFans;
});

// Posts that the player can publish.
CONFIG_ROW(WeiboMessageCfg, {
    Key WeiboMsgID;
    int Sex;
    std::string Desc;
    std::string OptionText;
    std::string Content;
    IntList ContentPictureID REFERS_TO(IconsCfg.Id);
    int LikeDelay;
    int IsHot;
    int ForwardCount;
    int CommentCount;
    int LikeCount;
    IntList NPCCommentID REFERS_TO(WeiboNPCCommentCfg.Id);
    IntList LikeNPCID REFERS_TO(WeiboRoleInfoCfg.Id);
    int LikeNPCDelay;
    int Condition;
    int ConditionParam1;
    int ConditionParam2;
    int IsRepeat;
    int AddFans;
    int AddFansDelay;
});

// Posts of the others.
CONFIG_ROW(WeiboNPCMessageCfg, {
    Key WeiboNPCMsgID;
    int Sex;
    std::string Desc;
    int WeiboRoleID REFERS_TO(WeiboRoleInfoCfg.Id);
    std::string Content;
    IntList Pictures REFERS_TO(IconsCfg.Id);
    int IsAtPlayer;
    int ForwardNPCWeiboID REFERS_TO(WeiboNPCMessageCfg.Id);
    int ForwardWeiboID REFERS_TO(WeiboMessageCfg.Id);
    int LikeDelay;
    int IsHot;
    int ForwardCount;
    int CommentCount;
    int LikeCount;
    IntList WeiboCommentID REFERS_TO(WeiboNPCCommentCfg.Id);
    IntList WeiboForwardID REFERS_TO(WeiboForwardCfg.Id);
    int ForwardLikeDelay;
    int NewForwardCount;
    int NewCommentCount;
    int NewLikeCount;
    IntList ReplyID REFERS_TO(WeiboReplyCfg.Id);
    int Condition;
    int ConditionParam1;
    int ConditionParam2;
    int IsRepeat;
    int ForwardAddFans;
    int ForwardAddBlackRatio;
    int CommentAddFans;
    int CommentAddBlackRatio;
    int LikeAddFans;
    int LikeAddBlackRatio;
    int ForwardPartner REFERS_TO(PartnerCfg.Id);
    int ForwardProgress;
    int ForwardIntimacy;
    int LikePartner REFERS_TO(PartnerCfg.Id);
    int LikeProgress;
    int LikeIntimacy;
});

// Comments of the others.
CONFIG_ROW(WeiboNPCCommentCfg, {
    Key WeiboNPCCommentID;
    std::string Desc;
    int CommentPeople REFERS_TO(WeiboRoleInfoCfg.Id);
    std::string Comment;
    IntList SubComments REFERS_TO(WeiboNPCCommentCfg.Id);
    IntList ReplyID REFERS_TO(WeiboReplyCfg.Id);
});

// Comments of the player, with the answer.
CONFIG_ROW(WeiboReplyCfg, {
    Key WeiboReplyID;
    std::string ReplyComment;
    int NPCID REFERS_TO(WeiboRoleInfoCfg.Id);
    std::string NPCReplyComment;
    int NPCRelayDelay;
    int AddBlackRatio;
    int ReplyPartner REFERS_TO(PartnerCfg.Id);
    int ReplyProgress;
    int ReplyIntimacy;
});

// Reasons to repost.
CONFIG_ROW(WeiboForwardCfg, {
    Key WeiboForwardID;
    std::string OptionText;
    std::string Content;
});

// Who follows whom from the first trigger on, and from the second.
CONFIG_ROW(WeiboFollowCfg, {
    Key WeiboRoleID;
    int Sex;
    std::string Desc;
    int Trigger1;
    int Trigger1Param1;
    int Trigger1Param2;
    int FollowPlayer1;
    int PlayerFollow1;
    int Trigger2;
    int Trigger2Param1;
    int Trigger2Param2;
    int FollowPlayer2;
    int PlayerFollow2;
    int FollowFans;
    int DisplayNpcFollow;
    int DisplayMeCancelNpc;
    int IsPlayEffect;
});

// The client does not load the tables below.

CONFIG_ROW(PhoneParamsCfg, {
    int MaleGroupRoleID;
    int FemaleGroupRoleID;
    int RewardMail;
});

CONFIG_ROW(WeiboParamsCfg, {});

}  // namespace Velmark::Core::Model
