#pragma once

#include "game/stages/sweep/play_sweep_house_info.h"

namespace CUI::View {

// The board of the sweeps, with a house for each chapter.
class PlaySweepHouse final : public BaseEventListener {
public:
    void Enable(bool isEnable);
    static void AskServer();            // which stages hold something special
    void GoPlaySweepSectionUI() const;  // into the current chapter

private:
    WidgetList<PlaySweepHouseInfo> m_Houses{this, "House"};

    void AddListeners() override;

    void UpdateData();
    void HideSelectImg(int houseIndex);
    void ShowSpecialItems();

    int CurSweepMainStageId = 0;
};

}  // namespace CUI::View
