/*
 * Plays a guide plot and opens the pop from its callback, unless the guide is marked done or the
 * player is above grade 1.
 */
#include "game/grade/grade_open_pop.h"

#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/story/plot_manager.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(GradeOpenPop, BasePop)

namespace CUI::View {

void GradeOpenPop::OpenUI() {
    constexpr int kIntroduction = 70001;  // and its story
    if (DataAccess::newGuideLinesModel->HasFuncGuildDone(kIntroduction) || PlayerRoleInfo::PlayerGrade > 1) return;
    // Marked done before the plot starts, so the mark does not depend on the plot reaching its
    // end.
    DataAccess::newGuideLinesModel->CsFuncGuildDone(kIntroduction);
    PlotManager::Instance().PlayGuidePlot(kIntroduction, [] { UIManager::Instance().OpenUI<GradeOpenPop>(); });
}

void GradeOpenPop::InitUI() {
    BasePop::InitUI();
    m_GetBtn->onClickCustom = Bind<&GradeOpenPop::ReleaseSelf>(this);
}

}  // namespace CUI::View
