/*
 * Keeps the state of the phone's topics as the server tells it and passes changes on as events. A
 * full info message rebuilds the ready and finished lists, a status message adds one ready topic,
 * and finishing a topic removes it and asks for the full state again. From the ready list the chat
 * is opened, directly or through a choice, and topics can be grouped by chat contact. Topics
 * without a config row are passed over on the way.
 */
#include "game/phone/my_phone_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/phone/chat/chat_contact_data.h"
#include "game/phone/chat/main_phone_chat_ui.h"
#include "game/phone/phone_selection_pop.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

// The message type follows from the handler's parameter, as nothing else is given here.
void MyPhoneModel::InitAddTocHandler() {
    AddTocHandler<&MyPhoneModel::NTF_PhoneInfosRes>();
    AddTocHandler<&MyPhoneModel::NTF_NewTopicStatusRes>();
    AddTocHandler<&MyPhoneModel::SC_PhoneRewardRes>();
    AddTocHandler<&MyPhoneModel::SC_TopicFinishRes>();
    AddTocHandler<&MyPhoneModel::NTF_WeiboInfoRes>();
    AddTocHandler<&MyPhoneModel::NTF_WeiboEventRes>();
    AddTocHandler<&MyPhoneModel::NTF_WeiboNewRes>();
    AddTocHandler<&MyPhoneModel::NTF_NewWeiboReadyRes>();
    AddTocHandler<&MyPhoneModel::SC_NewPostRes>();
    AddTocHandler<&MyPhoneModel::SC_LikeRes>();
    AddTocHandler<&MyPhoneModel::SC_CommentRes>();
    AddTocHandler<&MyPhoneModel::SC_ReplyCommentRes>();
    AddTocHandler<&MyPhoneModel::SC_ForwardRes>();
    AddTocHandler<&MyPhoneModel::SC_NewFollowRes>();
    AddTocHandler<&MyPhoneModel::SC_NewUnFollowRes>();
}

// After this ChatInfo logs an error and returns null until the next full info arrives.
void MyPhoneModel::Clear() {
    for (auto* ids :
         {&ReadyTopics, &PlayerFans, &PlayerFollows, &PlayerNewFollows, &PlayerNewUnFollows, &WaittingPosts})
        ids->clear();
    FinishedTopics.clear();
    AllPosts.clear();
    m_ChatInfo.reset();
    MyWeiboInfo.reset();
    PlayerFansNum = 0;
    m_ToldFollows.clear();
    m_ToldUnFollows.clear();
}

// A newer server may know more topics. One that can't be played must not keep the phone shut.
static bool CanPlay(int topicId) {
    return ConfigService::Instance().PhoneTopicCfgList.GetOne(topicId) != nullptr;
}

const PlayerPhoneInfo* MyPhoneModel::ChatInfo() const {
    if (!m_ChatInfo) Log::Error("无服务器数据");
    return m_ChatInfo.get();
}

// Null both when no info has come and when the info has no group; only the first is logged.
const PhoneGroupFans* MyPhoneModel::ChatGroup() const {
    const PlayerPhoneInfo* info = ChatInfo();
    return info && info->has_group_fans() ? &info->group_fans() : nullptr;
}

bool MyPhoneModel::IsTopicFinished(int topicId) const {
    return std::ranges::any_of(FinishedTopics,
                               [=](const PhoneTopicPtr& topic) { return topic->topic_id() == topicId; });
}

const Core::Model::PhoneRoleInfoCfg* MyPhoneModel::GetChatRoleInfoCfg(int cid) {
    const auto* row = ConfigService::Instance().PhoneRoleInfoCfgList.GetOne(cid);
    if (!row) Log::Error("未找到聊天角色");
    return row;
}

void MyPhoneModel::SendPhoneInfoReq() {
    SendTos(CS_PHONE_INFO());
}

// Told topics wait no longer, however late the reply comes.
void MyPhoneModel::SendFinishTopicReq(int topicId, const std::vector<int>& options) {
    CS_PHONE_FINISH_TOPIC message;
    message.set_topic_id(topicId);
    message.mutable_chat_option_id()->Add(options.begin(), options.end());
    SendTos(message);
    std::erase(ReadyTopics, topicId);
}

void MyPhoneModel::SendRewardReq(int topicId) {
    if (topicId == 0) return;
    CS_PHONE_REWARD_TOPIC message;
    message.set_topic_id(topicId);
    SendTos(message);
}

void MyPhoneModel::NTF_PhoneInfosRes(const std::shared_ptr<NTF_PHONE_INFO>& message) {
    // Shares ownership of the whole message but points at a part of it, so the part lives as long
    // as the pointer does, without a copy. The finished topics below do the same.
    m_ChatInfo = {message, &message->phone_info()};
    ReadyTopics.clear();
    for (const PhoneTopic& topic : m_ChatInfo->ready_topics()) {
        if (CanPlay(topic.topic_id())) ReadyTopics.push_back(topic.topic_id());
    }
    FinishedTopics.clear();
    for (const PhoneTopic& topic : m_ChatInfo->finish_topics())
        FinishedTopics.emplace_back(message, &topic);
    EventManager::Send(E_OnTopicsRefresh);
}

void MyPhoneModel::NTF_NewTopicStatusRes(const NTF_PHONE_TOPIC_STATUS& message) {
    if (!CanPlay(message.ready_topics())) return;
    ReadyTopics.push_back(message.ready_topics());
    EventManager::Send(E_OnNewTopic, message.ready_topics());
    Log::Info("new topic:{0}", message.ready_topics());
}

// Also after a refusal: the state that is asked for sets the list right.
void MyPhoneModel::SC_TopicFinishRes(const SC_PHONE_FINISH_TOPIC& message) {
    std::erase(ReadyTopics, message.topic_id());
    EventManager::Send(E_OnTopicFinished, message.topic_id());
    SendPhoneInfoReq();
    Log::Info("topic end:{0}", message.topic_id());
}

void MyPhoneModel::SC_PhoneRewardRes(const SC_PHONE_REWARD_TOPIC& message) {
    // Any result but 0 is a refusal, which is told by an event and not by a toast here.
    if (message.result() != 0) return EventManager::Send(E_OnRewardRefused);
    MsgCenter::ShowToast("领取成功");
}

// True means that no topic has to be played first, or that there is no chat to play it in. False
// means that a topic, or the choice of one, has been opened instead.
bool MyPhoneModel::IsPhoneOpen(MainPhoneChatUI* mainPhoneChat) {
    // A copy, because the choice is made later and ReadyTopics may have changed by then. With 4
    // and 9 copied, index 1 still means 9.
    const std::vector<int> topics = DataAccess::myPhoneModel->ReadyTopics;
    if (topics.empty() || !mainPhoneChat) return true;
    if (topics.size() == 1) {
        mainPhoneChat->OpenUI(topics.front());
        return false;
    }
    std::vector<std::string> names;
    TopicsToSelection(topics, names);
    const auto play = [mainPhoneChat, topics](int index) {
        const int topic = topics[static_cast<size_t>(index)];
        // The topic may have been finished while the choice was open; then the pick does nothing.
        if (std::ranges::count(DataAccess::myPhoneModel->ReadyTopics, topic)) mainPhoneChat->OpenUI(topic);
    };
    PhoneSelectionPop::OpenUI("请选择一个话题", names, {mainPhoneChat, play});
    return false;
}

void MyPhoneModel::TopicsToSelection(const std::vector<int>& topics, std::vector<std::string>& selections) {
    selections.clear();
    for (const int id : topics) {
        // A skipped id would shift later names against the ids. IsPhoneOpen relies on CanPlay
        // having kept such ids out of ReadyTopics.
        if (const auto* row = ConfigService::Instance().PhoneTopicCfgList.GetOne(id)) selections.push_back(row->Name);
    }
}

void MyPhoneModel::TopicsToChatList(const std::vector<PhoneTopicPtr>& topics, std::vector<ChatContactPtr>& datas) {
    datas.clear();
    for (const PhoneTopicPtr& topic : topics) {
        const auto* row = ConfigService::Instance().PhoneTopicCfgList.GetOne(topic->topic_id());
        if (!row) continue;
        // Contacts keep the order in which they first appear: topics of contacts 1, 2, 1 give two
        // entries, the first with two topics.
        auto contact = std::ranges::find(datas, row->ChatNPCID, &ChatContactData::ContactId);
        if (contact == datas.end()) {
            const auto* role = GetChatRoleInfoCfg(row->ChatNPCID);
            if (!role) continue;
            // The insertion may move the vector's storage, so the iterator it returns replaces the
            // old one.
            contact = datas.insert(datas.end(), std::make_shared<ChatContactData>(*role));
        }
        (*contact)->AddTopic(topic);
    }
}
