#pragma once

#include "game/stages/sweep/play_sweep_section_item.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"

namespace CUI::View {

// A chapter of the sweeps: its stages, and what can be done with the chosen one.
class PlaySweepSection final : public BaseEventListener {
public:
    void Enable(bool isEnable, int sweepMainId);
    void AskServer() const;  // what can be done with the stages

private:
    Widget<CustomToggleGroup> m_Group{this, "SectionListPool"};
    Widget<ListPool> m_Stages{this, "SectionListPool"};
    Widget<RawImage> m_Rival{this, "RoleRawImg"};
    Widget<Text> m_Power{this, "PowerTxt"};
    Widget<CustomButton> m_DropBtn{this, "DropBtn"};
    Widget<CustomButton> m_ChallengeBtn{this, "ChallengeBtn"};
    Widget<CustomButton> m_SweepBtn{this, "SweepBtn"};
    Widget<CustomButton> m_BackBtn{this, "BackBtn"};

    void AddListeners() override;

    void SetPlotInfo();
    void UpdateSectionData();
    void OnListBuilt(const PlaySweepStatus& status);
    void Select(CustomToggle* toggle);
    void ShowSelected();
    void OnStageInfo();

    void ShowRewards();
    void Challenge();
    void Sweep();

    int CurSweepMainId = 0;
    PlaySweepModel::Stages sweepStageCfgList;
    const PlaySweepModel::SweepStageCfg* CurSweepStageCfg = nullptr;
    bool isInit = false;  // the list stands, and has made its own first choice

    // Of the chosen stage, as the server last said.
    int CurSelectSpecialDropTime = 0;
    bool isSweepable = false;
};

}  // namespace CUI::View
