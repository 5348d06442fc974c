#include "game/grade/grade_model.h"

#include "proto/game_message.pb.h"

void GradeModel::CS_GRADE_CHALLENGE_RESULT() {
    SendTos(Velmark::CS_GRADE_CHALLENGE_RESULT());
}
