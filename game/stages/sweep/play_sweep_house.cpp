/*
 * Shows the sweep chapters as a row of houses. Enable refreshes each house from the config and
 * marks the current chapter, while AskServer requests details of the special stages. The reply
 * arrives as an event, on which ShowSpecialItems sorts the stages by house and passes them on.
 */
#include "game/stages/sweep/play_sweep_house.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/stages/sweep/play_sweep_model.h"
#include "proto/game_message.pb.h"

ENG_CLASS(PlaySweepHouse, BaseEventListener)

namespace CUI::View {

void PlaySweepHouse::AddListeners() {
    Listen(EventConstants::PlaySweepGetStageInfo, Bind<&PlaySweepHouse::ShowSpecialItems>(this));
    // After a visit to the cards the battle begins from here, not from the chapter.
    Listen(EventConstants::Fight_Unload_Scene, Callback<>(this, [this] {
               // The event also comes when this board is hidden, and then it must not be brought
               // up by it.
               if (!node->ActiveSelf()) return;
               Enable(true);
               AskServer();
           }));
}

void PlaySweepHouse::Enable(bool isEnable) {
    node->SetActive(isEnable);
    if (!isEnable) return;
    UpdateData();
    const auto& info = DataAccess::playSweepModel->PlayerSweepInfo;
    // Missing info or a negative id becomes 0, which stands for no current chapter.
    CurSweepMainStageId = info ? std::max(info->cur_sweep_main_stage_id(), 0) : 0;
    // Chapters count from 1 and houses from 0, so chapter 3 marks house 2. With no chapter the
    // index is -1, which matches no house.
    HideSelectImg(CurSweepMainStageId - 1);
}

void PlaySweepHouse::GoPlaySweepSectionUI() const {
    // Does nothing for a chapter without a known status, which includes 0 unless the model lists
    // it.
    if (DataAccess::playSweepModel->SweepStatusDic.contains(CurSweepMainStageId))
        EventManager::Send(EventConstants::PlaySweepHouseEnter, CurSweepMainStageId);
}

void PlaySweepHouse::UpdateData() {
    size_t index = 0;
    // Taken by reference because UpdateInfo keeps the row's address; a copy would leave the house
    // with a dangling pointer. Chapters beyond the number of houses are left out.
    for (const auto& chapter : ConfigService::Instance().SweepMainCfgList) {
        if (index == m_Houses.Size()) break;
        m_Houses[index]->UpdateInfo(static_cast<int>(index), chapter);
        ++index;
    }
}

void PlaySweepHouse::HideSelectImg(int houseIndex) {
    for (size_t i = 0; i < m_Houses.Size(); ++i)
        m_Houses[i]->SelectShow(std::cmp_equal(i, houseIndex));
}

void PlaySweepHouse::AskServer() {
    const PlaySweepModel::Stages stages = PlaySweepModel::GetSpecialSweepStageList();
    // With no special stages there is nothing to ask, so no request is sent.
    if (!stages.empty()) DataAccess::playSweepModel->CS_GET_SWEEP_STAGE_INFO(stages);
}

void PlaySweepHouse::ShowSpecialItems() {
    const auto& reply = DataAccess::playSweepModel->GetSweepStageInfo;
    if (!reply) return;
    std::vector<std::vector<Velmark::SweepStageInfo>> byHouse(m_Houses.Size());
    for (const Velmark::SweepStageInfo& stage : reply->stage_info()) {
        // Ids run on across the houses from 1, with kStages to each: id kStages is still in house
        // 0 and the next one in house 1. Id 0 wraps round to a huge number, fails the check below
        // and is logged.
        const size_t house = (static_cast<size_t>(stage.sweep_id()) - 1) / PlaySweepHouseInfo::kStages;
        if (house < byHouse.size()) {
            byHouse[house].push_back(stage);
        } else {
            Log::Info("Sweep stage {0} has no house", stage.sweep_id());
        }
    }
    // Houses without stages get an empty list too, which hides an icon left from an earlier reply.
    for (size_t i = 0; i < byHouse.size(); ++i)
        m_Houses[i]->UpdateSpecialItem(byHouse[i]);
}

}  // namespace CUI::View
