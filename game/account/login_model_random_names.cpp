// Names that new players are offered.
#include "config/config_service.h"
#include "engine/base/random.h"
#include "game/account/login_model.h"

static int DrawBelow(int count) {
    return eng::Random::Shared().Range(0, count);
}

// The last row of both tables is never drawn, unless it is the only pattern.
void LoginModel::GetNameRandomExtract() {
    extractInit = true;
    // Reading again starts from nothing; otherwise the words would be in the lists twice.
    m_Words.clear();
    const auto& rows = ConfigService::Instance().NameRandomExtractCfgList;
    for (const auto& row : rows) {
        // This compares addresses, so row has to stay a reference. A copy would never match, and
        // the last row would be read as well.
        if (&row == rows.GetLast()) break;
        m_Words["FamilyName"].push_back(row.FamilyName);
        m_Words["FirstName1"].push_back(row.FirstName1);
        m_Words["FirstName2"].push_back(row.FirstName2);
        m_Words["Symbol"].push_back(row.Symbol);
        m_Words["Number"].push_back(row.Number);
        m_Words["English"].push_back(row.English);
    }
}

std::string LoginModel::GetAreaStr(const std::string& area) const {
    const auto found = m_Words.find(area);
    if (found == m_Words.end()) return "";
    // A list that is found has at least one word, since entries are made only by push_back. The
    // draw is therefore never from an empty list.
    return found->second[static_cast<size_t>(DrawBelow(static_cast<int>(found->second.size())))];
}

std::string LoginModel::GetRandomSortName(int sex) {
    if (!extractInit) GetNameRandomExtract();
    const auto& patterns = ConfigService::Instance().NameRandomSortCfgList;
    // With 5 patterns the draw is from 0 to 3.
    const auto* pattern = patterns.GetAt(DrawBelow(patterns.Count() - 1));
    if (!pattern) return "|";

    // Sex 1 takes the column ending in "1", any other value the one ending in "2": "FirstName"
    // becomes "FirstName1" or "FirstName2". The word is drawn once and used twice, so "Li" and
    // "Ming" with no further parts give "LiMing|Ming".
    const std::string givenName = GetAreaStr(pattern->Area2 + (sex == 1 ? "1" : "2"));
    std::string name = GetAreaStr(pattern->Area1) + givenName;
    for (const std::string& area : {pattern->Area3, pattern->Area4, pattern->Area5})
        name += GetAreaStr(area);
    return name + "|" + givenName;
}
