/*
 * Fills one tab per guild stage and works out which stage is current while doing so. The tabs
 * share CurIndex, and each call of BindData moves it on through TakeTurn, so it must be 0 before
 * the first and the tabs must be filled in the order of their ids.
 */
#include "game/guild/stages/guild_activity_tab.h"

#include "core/data_access.h"
#include "game/guild/guild_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GuildActivityTab, CustomToggle)

namespace CUI::View {

void GuildActivityTab::BindData(const Velmark::Core::Model::GuildStageCfg& row) {
    m_ActivityName->SetText(row.Name);
    SpriteTool::SetSpriteByCfg(row.BossIcon, m_Icon.Get());
    SetState(TakeTurn(row.GuildStageID));
}

// Say stage 1 is cleared, 2 has health left and the model lacks 3. Stage 1 sets CurIndex to 1,
// raises it to 2 and is Done; stage 2 is Underway; 3 differs from 2 and is Lock. Were 2 lacking as
// well, it would equal CurIndex and be Underway.
GuildActivityTab::GuildStageState GuildActivityTab::TakeTurn(int stageId) {
    const auto* stage = DataAccess::guildModel->GetStageInfo(stageId);
    if (!stage) return CurIndex == stageId ? GuildStageState::Underway : GuildStageState::Lock;
    const bool isCleared = GuildModel::CalcuProgress(*stage) == 0;
    if (CurIndex == 0 || !isCleared) CurIndex = stageId;
    if (!isCleared) return GuildStageState::Underway;
    // Counts on ids without gaps, as the next stage is taken to be this one plus 1.
    ++CurIndex;
    return GuildStageState::Done;
}

void GuildActivityTab::SetState(GuildStageState state) {
    const bool isUnderway = state == GuildStageState::Underway, isDone = state == GuildStageState::Done;
    m_StateLabel->SetText(isUnderway ? "<color=#FFF7A0>进行中</color>" : isDone ? "已完成" : "未开启");
    m_Lock->SetActive(state == GuildStageState::Lock);
    SetInteractable(isUnderway);
    Set(isUnderway);
    OnClickFailed = [=] { MsgCenter::ShowToast(isDone ? "关卡已通关" : "关卡尚未开启"); };
}

}  // namespace CUI::View
