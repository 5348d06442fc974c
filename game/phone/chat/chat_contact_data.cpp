/*
 * Builds a chat contact from its config row and answers what the chat page asks about members and
 * past topics.
 */
#include "game/phone/chat/chat_contact_data.h"

#include "core/data_access.h"
#include "proto/game_message.pb.h"

// Cfg points at the row itself, so the row must outlive the contact.
ChatContactData::ChatContactData(const Velmark::Core::Model::PhoneRoleInfoCfg& row)
    : ContactId(row.Id),
      Cfg(&row),
      Members{row.Leader},
      MemberCount(row.GroupNum),
      Leader(row.Leader),
      Admin(row.Admin) {
    constexpr int kGroupOfFans = 2;
    if (Admin != 0) Members.push_back(Admin);
    AddMembers(row.Members);
    // Only a group of kind 2 takes its count from the model; without that data GroupNum stands.
    if (const auto* fans = row.IsGroup == kGroupOfFans ? DataAccess::myPhoneModel->ChatGroup() : nullptr)
        MemberCount = fans->phone_fans();
}

void ChatContactData::TryGetDisplayMembers(size_t count, std::vector<int>& members) const {
    // Overwrites the caller's list, and cutting from the end keeps the leader in front.
    members = Members;
    if (members.size() > count) members.resize(count);
}

void ChatContactData::HistoryTopics(std::vector<std::string>& titles) const {
    std::vector<int> ids;
    for (const PhoneTopicPtr& topic : Topics)
        ids.push_back(topic->topic_id());
    MyPhoneModel::TopicsToSelection(ids, titles);
}
