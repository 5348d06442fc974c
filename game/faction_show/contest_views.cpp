#include "game/faction_show/contest_views.h"

namespace ContestViews {

void OpenTeamChoice() {}
void OpenAdvisorChoice() {}
void OpenRevival(const std::vector<ContestEntry>&) {}
void ShowKnockoutResult(const Velmark::FactionShowPacInfo&, const Velmark::FactionShowPacInfo&, int) {}
void ShowFinalResult(const Velmark::BandInfo&) {}
void PushReport(int, const std::string&) {}

}  // namespace ContestViews
