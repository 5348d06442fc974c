/*
 * Fills the pop from a work handed in and puts the star video background behind it. The background
 * is opened only when none is visible, and m_ShowsBackground notes this, so that hiding takes down
 * only what this pop has opened.
 */
#include "game/star_video/star_video_begin_creat_of_others_pop.h"

#include <utility>

#include "core/log.h"
#include "proto/game_message.pb.h"
#include "ui/chrome/backgroud_ui.h"

ENG_CLASS(StarVideoBeginCreatOfOthersPop, BasePop)

namespace CUI::View {

void StarVideoBeginCreatOfOthersPop::OnDisplay() {
    BasePop::OnDisplay();
    m_ShowsBackground = !BackgroudUI::Instance()->IsVisible();
    if (m_ShowsBackground) BackgroudUI::Instance()->OpenBackgroupUI(kStarVideoBackground);
}

void StarVideoBeginCreatOfOthersPop::OnHide() {
    BasePop::OnHide();
    HideBackground();
}

void StarVideoBeginCreatOfOthersPop::ReleaseSelf() {
    HideBackground();
    BasePop::ReleaseSelf();
}

void StarVideoBeginCreatOfOthersPop::HideBackground() {
    // The flag is cleared as it is read: when ReleaseSelf follows OnHide, the second call leaves
    // alone a background that another screen has opened since.
    if (std::exchange(m_ShowsBackground, false)) BackgroudUI::Instance()->Show(false);
}

void StarVideoBeginCreatOfOthersPop::SetDataOfOthers(const std::shared_ptr<const Velmark::AVWorkInfo>& info) {
    const auto* row = StarVideoRules::BaseRowOf(info->cid());
    if (!row) return Log::Error("AVWorksBaseCfg has no row {0}", info->cid());
    Log::Info("当前status是{0}", info->status());
    m_Face.RefreshCover(*row);
    m_Face.RefreshAttr(*info);
    m_Face.RefreshTopInfo(*info, *row);
    m_Script.RefreshBrief(*info);
    m_Script.RefreshChap(info);
}

}  // namespace CUI::View
