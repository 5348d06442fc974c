#include "game/grade/grade_model.h"

#include "config/config_service.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"

bool GradeModel::IsOpenGrade() const {
    constexpr int kSystem = 21001;
    const auto* row = Velmark::Core::XProto::ConfigService::Instance().SystemOpenCfgList.GetOne(kSystem);
    return row && PlayerRoleInfo::Level > row->OpenLevel;
}

void GradeModel::CS_GRADE_CHALLENGE_RESULT() {
    SendTos(Velmark::CS_GRADE_CHALLENGE_RESULT());
}
