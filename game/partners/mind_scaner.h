// Takes the answer of a chat, at the step of its story that names it. Before that, a scan may tell which one pleases.
#pragma once

#include "config/rows/partners.h"
#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/story/plot_event.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// Joins a UI behaviour to a step of a story: Play receives the plot and step ids with a callback,
// and m_Continue has the same type as that callback.
class MindScaner final : public UIBaseBehaviour, public IPlotExtend {
public:
    void Play(int plotid, int stepid, Callback<> callback) override;
    void PlotRelease() override;

    void OnCreate() override;
    void OnEnable() override;

private:
    // Unscoped, so a value goes into the int resultOption without a cast. The numbers run from 0
    // for kNoFinding to 4 for kScanFailed, and a new value put in between would shift those after
    // it.
    enum Option { kNoFinding, kFirst, kSecond, kExtra, kScanFailed };
    enum class Stage { Ready, Scanning, End };

    Widget<RawImage> RolePic{this, "RolePic"};
    // Mind the node names: this one is bound to the node "Option", while m_SelectionPage below is
    // bound to "Selection".
    Widget<Node> m_Selection{this, "Option"};
    Widget<CustomButton> m_ChooseBtn1{this, "ChooseBtn1"};
    Widget<CustomButton> m_ChooseBtn2{this, "ChooseBtn2"};
    Widget<CustomButton> m_ChooseBtn3{this, "ChooseBtn3"};
    Widget<CustomButton> m_ExtraBtn{this, "ExtraBtn"};
    Widget<Node> m_ScanPanel{this, "ScanPanel"};
    Widget<Node> m_SelectionPage{this, "Selection"};
    Widget<CustomButton> m_AnalyzeBtn{this, "AnalyzeBtn"};
    Widget<CustomButton> m_SearchBtn{this, "SearchBtn"};
    Widget<CustomButton> m_ElectricBtn{this, "ElectricBtn"};
    Widget<CustomButton> m_QuitBtn{this, "QuitBtn"};
    Widget<CustomButton> m_BackBtn{this, "BackBtn"};
    Widget<Node> m_Needle{this, "Sway"};
    Widget<Node> m_ScaningTip{this, "Tip2"};
    Widget<TextBase> m_ScaningTip1{this, "TipTxt2_1"};
    Widget<Node> m_ResultTips{this, "Tip3"};
    Widget<TextBase> m_ResultTxt1{this, "TipTxt3_1"};
    Widget<TextBase> m_ResultTxt2{this, "TipTxt3_2"};
    Widget<Image> m_ResultIcon{this, "Tip3Bg"};
    Widget<Node> EffectLayer{this, "EffectLayer"};

    void AddListeners() override;

    void Answer(Option option);
    void GotoPlot(Option option);

    void OpenScanPanel();
    void ShowStage(Stage stage);
    void OnClickAnalyzeBtn();
    void OnPartnerChatMindUpdate(const GEvent& event);
    void Scanning();
    void Tick();
    void End();
    void UpdateScanResult();
    void OnClickQuitBtn();

    int PartnerId = 0;
    // Null until a chat's row is set. It is a plain pointer to a config row, and this class
    // declares no destructor that would free it.
    const Velmark::Core::Model::PartnerChatCfg* m_ChatCfg = nullptr;
    Callback<> m_Continue;
    Timer m_Timer;
    int m_Percent = 0;
    // Holds an Option as an int, so it needs a cast before it can be passed to Answer or GotoPlot.
    int resultOption = kNoFinding;
};

}  // namespace CUI::View
