#pragma once

#include "game/phone/my_phone_model.h"

// A person or a group with whom the player has finished topics.
class ChatContactData {
public:
    explicit ChatContactData(const Velmark::Core::Model::PhoneRoleInfoCfg& row);

    int ContactId;
    const Velmark::Core::Model::PhoneRoleInfoCfg* Cfg;
    std::vector<PhoneTopicPtr> Topics;  // each has a row
    std::vector<int> Members;           // the leader, the administrator if there is one, then the others
    int MemberCount;
    int Leader;
    int Admin;

    const std::string& Name() const { return Cfg->Name; }
    const std::string& Notic() const { return Cfg->Notice; }
    bool IsTop() const { return Cfg->IsTop == 1; }
    bool IsGroup() const { return Cfg->IsGroup > 0; }

    void AddTopic(PhoneTopicPtr topic) { Topics.push_back(std::move(topic)); }
    void AddMembers(const std::vector<int>& ids) { Members.insert(Members.end(), ids.begin(), ids.end()); }
    void TryGetDisplayMembers(size_t count, std::vector<int>& members) const;
    void HistoryTopics(std::vector<std::string>& titles) const;
    int Compare(const ChatContactData& other) const { return other.IsTop() - IsTop(); }  // pinned ones first
};

using ChatContactPtr = std::shared_ptr<ChatContactData>;
