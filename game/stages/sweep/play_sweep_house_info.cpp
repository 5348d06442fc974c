/*
 * Shows one chapter as a house: its title with progress, its lock, the marker of the current
 * chapter and the icon of a special reward. UpdateInfo sets the row and the lock, which
 * UpdateSpecialItem and OnEnterBtn rely on later, so it has to come first. A click on an open
 * house sends PlaySweepHouseEnter, and on a locked one it explains the lock.
 */
#include "game/stages/sweep/play_sweep_house_info.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/stages/sweep/play_sweep_model.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/controls/custom_button.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlaySweepHouseInfo, UIBaseBehaviour, FIELD(Index))

namespace CUI::View {

void PlaySweepHouseInfo::OnCreate() {
    UIBaseBehaviour::OnCreate();
    // The button's name ends in the house's own Index, such as EnterBtn2, so Index must be set
    // before creation. A house without such a button can't be clicked.
    if (auto* enter = FindComponent<CustomButton>(Format("EnterBtn{0}", Index)))
        enter->onClickCustom = Bind<&PlaySweepHouseInfo::OnEnterBtn>(this);
}

void PlaySweepHouseInfo::UpdateInfo(int index, const Velmark::Core::Model::SweepMainCfg& row) {
    // Keeps an address, not a copy, so the row must outlive the house. It is set before the status
    // lookup, which may return early.
    curSweepMainCfg = &row;
    Index = index;
    const auto& statuses = DataAccess::playSweepModel->SweepStatusDic;
    const auto found = statuses.find(row.Id);
    if (found == statuses.end()) return;
    const PlaySweepStatus& status = found->second;
    isLock = status.OpenStatus == PlaySweepStatus::kLocked;
    m_Lock->SetActive(isLock);
    m_Completed->SetActive(status.OpenStatus == PlaySweepStatus::kCompleted);
    // Three of five stages passed appear as "(3/5)" after the name.
    m_Title->SetText(Format("{0}({1}/{2})", row.Name, status.PassStageCnt, status.AllStageCnt));
}

void PlaySweepHouseInfo::SelectShow(bool isShow) {
    if (isShow) SpriteTool::SetSweepIcon(PlayerRoleInfo::Sex == 1 ? "ChapterNow1" : "ChapterNow2", m_Select.Get());
    m_Select->node->SetActive(isShow);
}

void PlaySweepHouseInfo::UpdateSpecialItem(const std::vector<Velmark::SweepStageInfo>& stages) {
    // Hidden first, so a locked house or one with no open special stage ends up without an icon.
    m_Special->node->SetActive(false);
    // Only the first open stage in the list counts; further ones have no effect on the icon.
    const auto open = std::ranges::find(stages, 1, &Velmark::SweepStageInfo::is_special_open);
    if (isLock || open == stages.end()) return;
    m_Special->node->SetActive(true);

    // Turns the running id into chapter and stage, both from 1. Taking 1 off first keeps the last
    // stage in its chapter: id kStages gives chapter 1, stage kStages, and the next id gives
    // chapter 2, stage 1.
    const int chapter = (open->sweep_id() - 1) / kStages + 1, number = (open->sweep_id() - 1) % kStages + 1;
    Log::Info("mainStageID:{0}", chapter);
    Log::Info("stageID:{0}", number);
    const ConfigService& tables = ConfigService::Instance();
    const auto* stage = tables.SweepStageCfgList.Find(
        [&](const auto& row) { return row.SweepMainStage == chapter && row.SweepStageIndex == number; });
    if (!stage || stage->SpecialDropID == 0) return;
    if (const auto* drop = tables.DropCfgList.Find([&](const auto& row) { return row.DropID == stage->SpecialDropID; }))
        m_Special->SetSprite(SpriteTool::GetItemIcon(drop->ItemID));
}

void PlaySweepHouseInfo::OnEnterBtn() {
    if (!isLock) return EventManager::Send(EventConstants::PlaySweepHouseEnter, curSweepMainCfg->Id, Index);
    const int level = curSweepMainCfg ? curSweepMainCfg->RequireLevel : 0;
    // Names the required level only if that is what is missing: level 20 against 30 gives "30级开启".
    // At level 30 the chapter is locked for another reason and the general text is shown.
    MsgCenter::ShowToast(PlayerRoleInfo::Level < level ? Format("{0}级开启", level) : "当前章节未开启");
}

}  // namespace CUI::View
