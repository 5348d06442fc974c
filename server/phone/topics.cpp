// The chats on the phone. A topic becomes ready by its condition, is finished once, and gives its reward once.
#include <algorithm>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/commands.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"
#include "server/partners/partners.h"
#include "server/phone/phone_conditions.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

namespace server {
namespace {

constexpr int kGroupOfFans = 2;  // of PhoneRoleInfoCfg.IsGroup

using Topics = google::protobuf::RepeatedPtrField<PhoneTopic>;

bool HasTopic(const Topics& topics, int id) {
    return std::ranges::count(topics, id, &PhoneTopic::topic_id) != 0;
}

// Gives false when the topic isn't in the list, so a caller can test for it and take it out in one
// step.
bool RemoveTopic(Topics& topics, int id) {
    const auto topic =
        std::find_if(topics.begin(), topics.end(), [=](const auto& each) { return each.topic_id() == id; });
    if (topic == topics.end()) return false;
    topics.erase(topic);
    return true;
}

// Those that were not ready before.
std::vector<int> ReadyDueTopics(Player& player) {
    PlayerPhoneInfo& phone = player.Get<PlayerPhoneInfo>();
    std::vector<int> due;
    for (const auto& row : ConfigService::Instance().PhoneTopicCfgList) {
        // Being in either list keeps a topic out, so a finished one doesn't come back by its
        // condition, and a second run gives only what is new.
        if (HasTopic(phone.finish_topics(), row.Id) || HasTopic(phone.ready_topics(), row.Id)) continue;
        if (!HasComeTrue(player, row)) continue;
        phone.add_ready_topics()->set_topic_id(row.Id);
        due.push_back(row.Id);
    }
    return due;
}

void AnnounceTopic(Player& player, int topic) {
    NTF_PHONE_TOPIC_STATUS status;
    status.set_ready_topics(topic);
    player.Send(status);
}

void WatchTopics(Player& player) {
    for (const int topic : ReadyDueTopics(player))
        AnnounceTopic(player, topic);
}

// The group of fans grows with the topics that were finished.
PhoneGroupFans FanGroupOf(Player& player) {
    const ConfigService& tables = ConfigService::Instance();
    PhoneGroupFans group;
    const auto* row = tables.PhoneRoleInfoCfgList.Find([](const auto& each) { return each.IsGroup == kGroupOfFans; });
    if (!row) return group;
    // The count is worked out anew from the finished topics instead of being stored: a GroupNum of
    // 100 and finished topics with an AddFansCount of 20 and 30 give 150. A finished topic without
    // a row in the table adds nothing.
    int members = row->GroupNum;
    for (const PhoneTopic& topic : player.Get<PlayerPhoneInfo>().finish_topics()) {
        if (const auto* finished = tables.PhoneTopicCfgList.GetOne(topic.topic_id())) members += finished->AddFansCount;
    }
    group.set_phone_role_id(row->Id);
    group.set_phone_fans(members);
    return group;
}

void PushPhone(Player& player) {
    // Has to come before the copy below: topics that become ready here go out with the whole
    // phone, and WatchTopics then finds them in the list and doesn't announce them again.
    ReadyDueTopics(player);
    NTF_PHONE_INFO info;
    *info.mutable_phone_info() = player.Get<PlayerPhoneInfo>();
    *info.mutable_phone_info()->mutable_group_fans() = FanGroupOf(player);
    player.Send(info);
}

void TellPhone(Player& player, const CS_PHONE_INFO&) {
    PushPhone(player);
}

// The answers must lead from the first step to one that offers no more. Gives the bond that they have earned.
int FollowAnswers(const Core::Model::PhoneTopicCfg& topic, const CS_PHONE_FINISH_TOPIC& request) {
    const auto& steps = ConfigService::Instance().PhoneChatCfgList;
    const auto* step = steps.GetOne(topic.PhoneChatID);
    int bond = 0;
    for (const int answer : request.chat_option_id()) {
        // Answers count from 1: at a step whose NextChat is 11, 12, the answer 2 reads index 1 and
        // leads to step 12. Once a step isn't found, null is kept through the remaining answers
        // and refused below.
        step = step ? steps.GetOne(step->NextChat.Get(static_cast<size_t>(answer) - 1)) : nullptr;
        // Only steps that an answer leads to are counted, so the first step's Intimacy is not
        // added, nor that of a step for another partner.
        if (step && step->IntimacyPartner == topic.Partner) bond += step->Intimacy;
    }
    // A request without answers passes only if the first step itself has no NextChat.
    if (!step || !step->NextChat.empty()) throw Refusal{ErrorCode::EcPhoneTopicOptionIllegal};
    return bond;
}

void FinishTopic(Player& player, const CS_PHONE_FINISH_TOPIC& request) {
    PlayerPhoneInfo& phone = player.Get<PlayerPhoneInfo>();
    const auto* row = ConfigService::Instance().PhoneTopicCfgList.GetOne(request.topic_id());
    // Taking the topic out is also the test, so a repeated request is refused. If FollowAnswers
    // refuses afterwards, its Refusal brings the topic back.
    if (!row || !RemoveTopic(*phone.mutable_ready_topics(), row->Id)) throw Refusal{ErrorCode::EcPhoneTopicNoReady};
    const int bond = row->Intimacy + FollowAnswers(*row, request);
    // Has to precede FanGroupOf below, which goes through the finished topics, so that the fans
    // sent include this topic's.
    PhoneTopic& finished = *phone.add_finish_topics();
    finished.set_topic_id(row->Id);
    *finished.mutable_chat_option_id() = request.chat_option_id();
    if (bond) AddBond(player, row->Partner, bond);
    CountForTask(player, TaskCondition::PhoneTopic);
    if (row->AddFansCount) {
        NTF_PHONE_GROUP_FANS grown;
        *grown.mutable_group_fans() = FanGroupOf(player);
        player.Send(grown);
    }
    SC_PHONE_FINISH_TOPIC reply;
    reply.set_topic_id(row->Id);
    *reply.mutable_chat_option_id() = request.chat_option_id();
    player.Send(reply);
}

void RewardTopic(Player& player, const CS_PHONE_REWARD_TOPIC& request) {
    PlayerPhoneInfo& phone = player.Get<PlayerPhoneInfo>();
    const auto* row = ConfigService::Instance().PhoneTopicCfgList.GetOne(request.topic_id());
    // Refused are an unknown topic, one without a reward, one not finished yet, and one whose id
    // reward_topic already holds.
    if (!row || !row->RewardID || !HasTopic(phone.finish_topics(), row->Id) ||
        std::ranges::count(phone.reward_topic(), row->Id))
        throw Refusal{ErrorCode::EcPhoneTopicNoReward};
    phone.add_reward_topic(row->Id);
    Reward(player, FuncType::Phone, Drop(player, row->RewardID));
    player.Send(SC_PHONE_REWARD_TOPIC());
}

// Also one that was finished, with its reward.
std::string MakeTopicReady(Player& player, Words& words) {
    const auto* row = ConfigService::Instance().PhoneTopicCfgList.GetOne(words.Number(1, INT32_MAX));
    if (!row) throw BadWords();
    PlayerPhoneInfo& phone = player.Get<PlayerPhoneInfo>();
    if (HasTopic(phone.ready_topics(), row->Id)) return "这个话题已经在等你了";
    // Both marks go, the finish and the reward, so that FinishTopic and RewardTopic accept the
    // topic again. Until then its fans are missing from FanGroupOf.
    RemoveTopic(*phone.mutable_finish_topics(), row->Id);
    auto& rewarded = *phone.mutable_reward_topic();
    rewarded.erase(std::remove(rewarded.begin(), rewarded.end(), row->Id), rewarded.end());
    phone.add_ready_topics()->set_topic_id(row->Id);
    // Sent from here because ReadyDueTopics skips what is already ready, so WatchTopics would not
    // announce it.
    AnnounceTopic(player, row->Id);
    return "手机响了";
}

const Greeting s_PhoneGreeting(80, &PushPhone);
const AfterChanges s_TopicWatch(&WatchTopics);
const Answers s_TopicAnswers{&TellPhone, &FinishTopic, &RewardTopic};
const Command s_AddTopic("addtopic [话题ID]", &MakeTopicReady);

}  // namespace
}  // namespace server
