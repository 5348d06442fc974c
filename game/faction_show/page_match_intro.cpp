/*
 * Fills the page at each display with the numbers who go on, the period of each phase and the
 * arrow at the current one.
 */
#include "game/faction_show/page_match_intro.h"

#include <utility>

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/faction_show/alliance_battle_model.h"

ENG_CLASS(Page_MatchIntro, SubBaseForms)

namespace CUI::View {

void Page_MatchIntro::RefreshUI() {
    const auto& contest = *DataAccess::allianceBattleModel;
    // Text i takes its number from the phase that follows, beginning with Knockout: groups of 10,
    // 10 and 10 give 30. Without a config row the text stays as it is.
    for (int i = 0; std::cmp_less(i, m_Descs.Size()); ++i) {
        const auto* next = ConfigService::Instance().FactionShowPhaseCfgList.GetOne(ContestPhase::Knockout + i);
        if (!next) continue;
        m_Descs[i]->SetText(
            Format("各平台前<color=#D46C7F>{0}</color>名", next->Group1Num + next->Group2Num + next->Group3Num));
    }
    for (int i = 0; std::cmp_less(i, m_Dates.Size()); ++i)
        m_Dates[i]->SetText(contest.GetPhasePeriod(ContestPhase::Audition + i));
    // Any phase other than Knockout and Final puts the arrow at the first place.
    const size_t place = contest.CurPhase == ContestPhase::Knockout ? 1
                         : contest.CurPhase == ContestPhase::Final  ? 2
                                                                    : 0;
    m_Arrow->SetLocalPosition(m_Places[place]->LocalPosition());
}

}  // namespace CUI::View
