/*
 * Keeps a list of distinct phrases in memory and stores it as one string in which '|' closes each
 * phrase.
 */
#include "game/social/sent_phrases.h"

#include <algorithm>

#include "core/local_data_save.h"
#include "core/log.h"

constexpr char kPhraseEnd = '|';

// The game shares links of its own, which nobody has typed. One that is stored comes back in pieces.
static bool IsPartOfLink(const std::string& phrase) {
    return phrase.find("<a href=") != phrase.npos || phrase.find("</a>") != phrase.npos;
}

bool SentPhrases::Has(const std::string& phrase) const {
    return std::ranges::find(m_Phrases, phrase) != m_Phrases.end();
}

void SentPhrases::Add(const std::string& phrase) {
    if (Has(phrase) || IsPartOfLink(phrase)) return;
    // The size is tested before the append, so 12 phrases still grow to 13; from then on the
    // oldest goes for each new one, and the list stays at 13.
    if (m_Phrases.size() > SaveMySendTalkInfoLimit) m_Phrases.erase(m_Phrases.begin());
    m_Phrases.push_back(phrase);
}

void SentPhrases::Load() {
    const std::string stored = LocalDataSave::Instance().GetStringData(m_Key, /*encipher=*/false);
    // Only text closed by the mark counts: "a|b|c" yields a and b. Starting again at end + 1 steps
    // over the mark.
    for (size_t from = 0, end = 0; (end = stored.find(kPhraseEnd, from)) != stored.npos; from = end + 1) {
        const std::string phrase = stored.substr(from, end - from);
        if (!Has(phrase) && !IsPartOfLink(phrase)) m_Phrases.push_back(phrase);
    }
}

void SentPhrases::Save() const {
    Log::Info("客户端保存输入记录");
    std::string stored;
    for (const std::string& phrase : m_Phrases)
        stored += phrase + kPhraseEnd;
    LocalDataSave::Instance().SaveData(m_Key, stored, /*encipher=*/false);
}
