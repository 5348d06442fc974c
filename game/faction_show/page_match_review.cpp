/*
 * Fills a dropdown with the recorded bands and paints the one that is chosen. The arrows don't
 * paint anything themselves: they move the dropdown, whose onChange leads to ShowBand, so the
 * dropdown holds the only copy of the current position.
 */
#include "game/faction_show/page_match_review.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "game/faction_show/alliance_battle_model.h"
#include "proto/game_message.pb.h"

ENG_CLASS(Page_MatchReview, SubBaseForms)

namespace CUI::View {

void Page_MatchReview::InitUI() {
    m_TeamDropdown->onChange.Add(Bind<&Page_MatchReview::ShowBand>(this));
    m_PreBtn->onClickCustom = Bind<&Page_MatchReview::ShowPrevious>(this);
    m_NextBtn->onClickCustom = Bind<&Page_MatchReview::ShowNext>(this);
}

void Page_MatchReview::RefreshUI() {
    const auto& bands = DataAccess::allianceBattleModel->HistoryRecord;
    m_ReviewNode->SetActive(!bands.empty());
    m_EmptyNode->SetActive(bands.empty());
    if (bands.empty()) return;
    std::vector<std::string> options;
    // Options are added in the order of HistoryRecord, so an option's index is also the index of
    // its band in ShowBand.
    for (const auto& band : bands)
        options.push_back(Format("第{0}届", band->fshow_whice()));
    m_TeamDropdown->SetOptions(std::move(options));
    m_TeamDropdown->Choose(0);
    ShowBand(0);
}

void Page_MatchReview::ShowBand(int index) {
    const auto& bands = DataAccess::allianceBattleModel->HistoryRecord;
    if (index < 0 || index >= std::ssize(bands)) return;
    const Velmark::BandInfo& band = *bands[static_cast<size_t>(index)];
    m_PreBtn->SetInteractable(index > 0);
    // With three records, index 2 gives 3 < 3, so the way forward is closed on the last band.
    m_NextBtn->SetInteractable(index + 1 < std::ssize(bands));
    m_TeamIntro->SetText(Format("第{0}届成团组合({1}-{2})", band.fshow_whice(), "2099/10/1", "2099/10/7"));
    m_TeamName->SetText(RichEscape(band.band_name()));
    BandMemberSlot::ShowBand(m_Members, band);
}

}  // namespace CUI::View
