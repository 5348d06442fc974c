/*
 * Shows one chapter and offers a battle or a sweep for the chosen stage. Enable builds the list
 * from the model's statuses; once the last row is made, OnListBuilt chooses a stage and asks the
 * server about all of them. The reply comes to OnStageInfo, which marks special drops and decides
 * which button is shown. Challenge and Sweep then act on the chosen stage and on what that reply
 * said of it.
 */
#include "game/stages/sweep/play_sweep_section.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/stages/sweep/play_sweep_result_pop.h"
#include "game/stages/sweep/play_sweep_reward_pop.h"
#include "game/story/plot_manager.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/chrome/header_ui.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(PlaySweepSection, BaseEventListener)

namespace CUI::View {

void PlaySweepSection::AddListeners() {
    m_Group->E_OnNotifyToggleOn = Bind<&PlaySweepSection::Select>(this);
    m_DropBtn->onClickCustom = Bind<&PlaySweepSection::ShowRewards>(this);
    m_ChallengeBtn->onClickCustom = Bind<&PlaySweepSection::Challenge>(this);
    m_SweepBtn->onClickCustom = Bind<&PlaySweepSection::Sweep>(this);
    m_BackBtn->onClickCustom = Callback<>([] { EventManager::Send(EventConstants::PlaySweepSectionClose); });
    Listen(EventConstants::PlaySweepGetStageInfo, Bind<&PlaySweepSection::OnStageInfo>(this));
    // A battle may have changed the progress, so the list is built again when its scene is gone.
    Listen(EventConstants::Fight_Unload_Scene, Callback<>(this, [this] {
               Log::Info("updateSectionData");
               UpdateSectionData();
           }));
}

void PlaySweepSection::Enable(bool isEnable, int sweepMainId) {
    // Set first, because the story and the list below both read it.
    CurSweepMainId = sweepMainId;
    node->SetActive(isEnable);
    if (!isEnable) return;
    if (HeaderUI::Instance) HeaderUI::Instance->Show(false);
    SetPlotInfo();
    UpdateSectionData();
}

// A chapter begins with its story, once for each player on this device.
void PlaySweepSection::SetPlotInfo() {
    constexpr int kChaptersWithAKey = 6;
    const bool hasKey = CurSweepMainId >= 1 && CurSweepMainId <= kChaptersWithAKey;
    // Chapter 3, for example, is remembered under PlaySweep_OpenSection3.
    const std::string key = hasKey ? Format("PlaySweep_OpenSection{0}", CurSweepMainId) : "";
    const auto* chapter = ConfigService::Instance().SweepMainCfgList.GetOne(CurSweepMainId);
    if (LocalDataSave::Instance().GetIntData(key) != 0 || !chapter || chapter->PlotID.empty()) return;
    // With two stories, Sex 1 gets the first and others the second. A single story serves
    // everyone, and the size check keeps index 1 from being read past the end.
    const bool isFirst = PlayerRoleInfo::Sex == 1 || chapter->PlotID.size() == 1;
    PlotManager::Instance().PlayGuidePlot(chapter->PlotID[isFirst ? 0 : 1], {});
    // Saved as soon as the story is started, not when it has been watched to the end.
    LocalDataSave::Instance().SaveData(key, 1);
}

void PlaySweepSection::UpdateSectionData() {
    const auto& statuses = DataAccess::playSweepModel->SweepStatusDic;
    const auto found = statuses.find(CurSweepMainId);
    // Before the first progress push there is no status, and the list is left as it is.
    if (found == statuses.end()) return;
    // Filled before Create, whose callback reads the rows by index.
    sweepStageCfgList = PlaySweepModel::GetSweepStageList(CurSweepMainId);
    m_Stages->Clear();
    // Keeps Select from asking the server about a single stage while the list is being built.
    isInit = false;
    // The status is captured by value, because the model clears its dictionary with each push and
    // a reference into it would dangle.
    m_Stages->Create(static_cast<int>(sweepStageCfgList.size()), [this, status = found->second](int index) {
        auto* item = m_Stages->GetItemComponent<PlaySweepSectionItem>(index);
        item->SetData(index, *sweepStageCfgList[static_cast<size_t>(index)], status);
        if (index + 1 == std::ssize(sweepStageCfgList)) OnListBuilt(status);
    });
}

void PlaySweepSection::OnListBuilt(const PlaySweepStatus& status) {
    if (status.PassStageCnt <= std::ssize(sweepStageCfgList)) {
        // Chooses the next stage to win. With 2 of 5 passed that is index 2, the third stage; with
        // 5 of 5 the lower bound 4 applies, the last stage.
        m_Group->SetToggleOn(std::min(status.PassStageCnt, status.AllStageCnt - 1));
        // Set after the toggle, so that this first choice sends no request of its own; AskServer
        // covers the whole list anyway.
        isInit = true;
    }
    AskServer();
}

void PlaySweepSection::AskServer() const {
    if (!sweepStageCfgList.empty()) DataAccess::playSweepModel->CS_GET_SWEEP_STAGE_INFO(sweepStageCfgList);
}

void PlaySweepSection::Select(CustomToggle* toggle) {
    // Toggles that aren't stage rows, or have no stage yet, are passed over.
    const auto* item = dynamic_cast<PlaySweepSectionItem*>(toggle);
    if (!item || !item->CurSweepStageCfg) return;
    CurSweepStageCfg = item->CurSweepStageCfg;
    ShowSelected();
    if (isInit) DataAccess::playSweepModel->CS_GET_SWEEP_STAGE_INFO({CurSweepStageCfg});
}

// Needs a chosen stage, which Select sets just before. If the battle stage has no row, the power
// and the rival shown before remain.
void PlaySweepSection::ShowSelected() {
    const ConfigService& tables = ConfigService::Instance();
    if (const auto* chapter = tables.SweepMainCfgList.GetOne(CurSweepMainId))
        BackgroudUI::Instance()->OpenChangeBackgroupUI(chapter->BgImg);
    const auto* stage =
        tables.StagesCfgList.Find([this](const auto& row) { return row.StageID == CurSweepStageCfg->StageID; });
    if (!stage) return;
    m_Power->SetText(std::to_string(stage->RecommendFightPower));
    if (const auto* rival = OnHookModel::GetMonsterBattlePic(stage))
        SpriteTool::SetRoleTexture(rival->MonsterBattlePic, m_Rival.Get());
}

void PlaySweepSection::OnStageInfo() {
    const auto& reply = DataAccess::playSweepModel->GetSweepStageInfo;
    if (!reply) return;
    // The answer may hold one stage or a whole chapter, and may be to another screen's question,
    // so rows are matched by SweepID.
    for (const Velmark::SweepStageInfo& info : reply->stage_info()) {
        for (int i = 0; i < m_Stages->mIndex; ++i) {
            auto* item = m_Stages->GetItemComponent<PlaySweepSectionItem>(i);
            if (item && item->CurSweepStageCfg->SweepID == info.sweep_id())
                item->SetItemImg(info.is_special_open() == 1);
        }
        // The buttons and the drops left belong to the chosen stage; the other entries only mark
        // their rows.
        if (!CurSweepStageCfg || CurSweepStageCfg->SweepID != info.sweep_id()) continue;
        CurSelectSpecialDropTime = info.special_drop_times();
        isSweepable = info.is_sweepable() == 1;
        // The two buttons get opposite values: a stage is either swept or still to be won.
        m_SweepBtn->Show(isSweepable);
        m_ChallengeBtn->Show(!isSweepable);
    }
}

void PlaySweepSection::ShowRewards() {
    if (auto* pop = UIManager::Instance().OpenUI<PlaySweepRewardPop>()) pop->SetInfo(CurSweepStageCfg, isSweepable);
}

// The call needs nothing of this view, which is made anew when the player visits the cards from the pop-up.
void PlaySweepSection::Challenge() {
    if (isSweepable || !CurSweepStageCfg) return;
    // The id is copied now, so a later choice can't change which stage is fought.
    const auto fight = [id = CurSweepStageCfg->SweepID] { DataAccess::playSweepModel->CS_SWEEP_CHALLENGE_STAGE(id); };
    if (auto* pop = UIManager::Instance().OpenUI<FightBeforePop>())
        pop->SetPanelInfo(FightMode::PlaySweep, CurSweepStageCfg->StageID, 0, fight);
}

void PlaySweepSection::Sweep() {
    if (!isSweepable || !CurSweepStageCfg) return;
    // Hands over the drop count of the last answer, which the pop soon renews by asking for
    // itself.
    if (auto* pop = UIManager::Instance().OpenUI<PlaySweepResultPop>())
        pop->SetInfo(CurSweepStageCfg->SweepID, CurSelectSpecialDropTime, *CurSweepStageCfg);
}

}  // namespace CUI::View
