// The grade arena.
#pragma once

#include "net/base_model.h"
#include "proto/messages_fwd.h"

class GradeModel final : public BaseModel {
public:
    bool IsGradeStage = false;     // the battle for a promotion is being prepared
    bool IsArena = false;          // the player comes back from a battle of the arena
    bool IsPromoteReward = false;  // or for the reward of a promotion
    int BeforeChallengeRank = 0;
    std::shared_ptr<const Velmark::GradeArenaInfo> CurFightArenaRoleInfo;  // the opponent

    void CS_GRADE_CHALLENGE_RESULT();  // how the last promotion contest ended
    bool IsOpenGrade() const;
    void InitGrade() {}  // takes over the player's grade, once per login
    void RefreshRedpoint() {}
    void ReplyRedpoint() {}  // asks whether the next promotion is open
};
