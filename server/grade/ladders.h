// Each grade with an arena has a ladder of real and made-up players. A real newcomer enters it in the middle, above the
// places that fall, and made-up ones at its end.
#pragma once

#include "config/rows/grades.h"
#include "proto/messages_fwd.h"
#include "server/player.h"

namespace server {

inline constexpr int kPromotedByStage = 1;  // PromoteType

int GradeOf(Player& player);
Velmark::GradeArenaCache& LadderOf(GameServer& server, int grade);  // refused when there is no such grade
int RankOf(Player& player);                                         // 0 in a grade without an arena
Velmark::GradeArenaInfo ArenaEntryOf(Player& player);

void MoveToGrade(Player& player, int grade);  // to the top of its ladder from above

// What leads out of the player's grade; refused at the last one, and when the player lacks what it asks for.
const Velmark::Core::Model::GradeChallengeCfg& NextChallenge(Player& player);
void CheckPromotionNeeds(Player& player);

}  // namespace server
