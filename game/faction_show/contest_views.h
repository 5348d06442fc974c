// What the contest's model shows of the teams, the live battles and the final.
#pragma once

#include <string>
#include <vector>

#include "game/faction_show/alliance_battle_model.h"

namespace ContestViews {

void OpenTeamChoice();
void OpenAdvisorChoice();
void OpenRevival(const std::vector<ContestEntry>& candidates);
void ShowKnockoutResult(const Velmark::FactionShowPacInfo& first, const Velmark::FactionShowPacInfo& second,
                        int winner);
void ShowFinalResult(const Velmark::BandInfo& band);
void PushReport(int channel, const std::string& line);

}  // namespace ContestViews
