// What the player has said before in one of the chats, kept on the device for all its roles.
#pragma once

#include <string>
#include <vector>

class SentPhrases {
public:
    static constexpr size_t SaveMySendTalkInfoLimit = 12;  // one more stays

    explicit SentPhrases(const char* key) : m_Key(key) {}

    const std::vector<std::string>& All() const { return m_Phrases; }  // the oldest first
    void Add(const std::string& phrase);                               // one that is there keeps its place
    void Clear() { m_Phrases.clear(); }

    void Load();  // adds what is stored
    void Save() const;

private:
    bool Has(const std::string& phrase) const;

    const char* m_Key;
    std::vector<std::string> m_Phrases;
};
