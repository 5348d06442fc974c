/*
 * Draws a ranking row and the titles above the rows. InitData keeps the entry, from which
 * ShowPlace sets the medal or number and ShowValue the figure the ranking goes by, and then fills
 * the columns that differ between players and guilds. InitTitle shows or hides the title columns
 * to match, so a change of columns must be made in both.
 */
#include "game/shop/rank/rank_item.h"

#include <map>

#include "config/config_service.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(RankItem, CustomToggle, FIELD(oneColor), FIELD(twoColor), FIELD(threeColor), FIELD(otherColor),
          FIELD(DedovurColr), FIELD(RedarUVColr), FIELD(XinglanyanyiColr), FIELD(maskAlpha1), FIELD(maskAlpha2))
ENG_CLASS(RankRightPanelTitle, eng::Component)

namespace CUI::View {

void RankItem::InitData(const RankItemInfo& info) {
    // Kept first, since ShowPlace and ShowValue read m_Info. The pool reuses rows, so what an
    // entry lacks must be hidden and not merely left alone.
    m_Info = info;
    ShowPlace();
    ShowValue();
    const bool isGuild = info.type == RankDataType::LIAN_MENG;
    m_Name->SetText(info.name);
    m_GuildLevel->node->SetActive(isGuild);
    m_GuildLevel->SetText(std::to_string(info.level));
    m_Members->node->SetActive(isGuild);
    m_Members->SetText(std::to_string(info.guild_number));
    m_GuildOrChairman->SetText(isGuild ? info.guild_leader_name : info.guild_name);
    m_Platform->SetText(PlayerRoleInfo::GetFactionName(info.faction));
    m_Platform->SetColor(info.faction == 1 ? DedovurColr : info.faction == 2 ? RedarUVColr : XinglanyanyiColr);
}

void RankItem::ShowPlace() {
    // From this place on the row reads "未上榜", not ranked: 999 is still printed as a number, 1000
    // is not.
    constexpr int kUnranked = 1000;
    const int place = m_Info.rank;
    const bool hasMedal = place >= 1 && place <= 3;
    // With the default colours the stripe has alpha 0.01 behind place 3 and 0.2 behind place 4.
    m_Stripe->SetColor(place % 2 != 0 ? maskAlpha2 : maskAlpha1);
    m_MedalFrame->node->SetActive(hasMedal);
    m_Medal->node->SetActive(hasMedal);
    if (!hasMedal) {
        m_Name->SetColor(otherColor);
        return m_Place->SetText(place >= kUnranked ? "未上榜" : std::to_string(place));
    }
    SpriteTool::SetRankIcon(Format("Rank{0}_Bg", place), m_MedalFrame.Get());
    SpriteTool::SetCommonSprite(Format("RankNo{0}", place), m_Medal.Get());
    m_Name->SetColor(place == 1 ? oneColor : place == 2 ? twoColor : threeColor);
    // The medal stands in for the number, so the text a reused row may still hold is cleared.
    m_Place->SetText("");
}

void RankItem::ShowValue() {
    constexpr Color kOnPaper = Color::FromBytes(212, 108, 127), kOnMark = Color::FromBytes(255, 255, 255);
    const bool isGrade = m_Info.type == RankDataType::KA_WEI;
    m_Value->SetColor(isGrade ? kOnMark : kOnPaper);
    m_Value->node->Get<Outline>()->SetEnabled(isGrade);
    // Off for now; ShowGrade turns it on once it has found the config row.
    m_GradeMark->node->SetActive(false);
    switch (m_Info.type) {
        case RankDataType::SHI_LI:
            return m_Value->SetText(std::to_string(m_Info.fight_power));
        case RankDataType::DENG_JI:
            return m_Value->SetText(std::to_string(m_Info.level));
        case RankDataType::KA_WEI:
            return ShowGrade();
        case RankDataType::FANS:
            return m_Value->SetText(std::to_string(m_Info.fansNum));
        case RankDataType::LIAN_MENG:
            return m_Value->SetText(std::to_string(m_Info.impact));
        default:
            return;
    }
}

void RankItem::ShowGrade() {
    const auto& grades = ConfigService::Instance().GradeCfgList;
    if (m_Info.kawei > grades.Count()) m_Info.kawei = grades.Count() - 1;
    const auto* row = grades.GetOne(m_Info.kawei);
    // A grade without a config row leaves the value blank and the mark hidden.
    m_Value->SetText(row ? row->Name : "");
    if (!row) return Log::Error("GradeCfg has no row {0}", m_Info.kawei);
    m_GradeMark->node->SetActive(true);
    SpriteTool::SetCommonSprite(row->RankLabel, m_GradeMark.Get());
}

void RankRightPanelTitle::InitTitle(RankDataType type) {
    static const std::map<RankDataType, std::vector<const char*>> kTitles{
        {RankDataType::SHI_LI, {"角色名", "实力", "平台", "协会"}},
        {RankDataType::DENG_JI, {"角色名", "等级", "平台", "协会"}},
        {RankDataType::KA_WEI, {"角色名", "咖位", "平台", "协会"}},
        {RankDataType::FANS, {"角色名", "粉丝数", "平台", "协会"}},
        {RankDataType::LIAN_MENG, {"协会名", "影响力", "等级", "人数", "平台", "会长"}},
    };
    const auto titles = kTitles.find(type);
    // A type without titles leaves the columns as they stand.
    if (titles == kTitles.end()) return;
    std::vector<TextBase*> columns;
    int position = 0;
    // Hidden texts must be counted too. A player ranking switches off positions 2 and 3, and if
    // they were skipped on the next call the later texts would move up into their positions.
    for (TextBase* text : node->Below<TextBase>(/*withInactive=*/true)) {
        const bool isOfGuilds = position == 2 || position == 3;
        const bool isShown = !isOfGuilds || type == RankDataType::LIAN_MENG;
        text->node->SetActive(isShown);
        if (isShown) columns.push_back(text);
        ++position;
    }
    // A player ranking keeps positions 0, 1, 4 and 5 for its four titles, a guild ranking all six.
    // On a mismatch no title is written, as the loop below uses one index for both lists.
    if (columns.size() != titles->second.size()) return Log::RedInfo("排行榜标题UI和数据不对称");
    for (size_t i = 0; i < columns.size(); ++i)
        columns[i]->SetText(titles->second[i]);
}

}  // namespace CUI::View
