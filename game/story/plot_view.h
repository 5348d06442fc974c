// The form in which stories play. PlotManager opens it over everything; a feature that shows a story within its own
// screen makes one itself:
//
//     auto* plot = UIManager::Instance().AddFormsTo<PlotView>("PlotUI", m_PlotNode.Get(), false);
//     plot->Show(true);
//     plot->PlayNewPlot(plotId, Bind<&BarUI::OnPlotEnd>(this), PlotData::kEndChain, this);
//
// A form serves one chain of stories and goes with its end: keep it in a Ref.
#pragma once

#include "engine/anim/timeline.h"
#include "engine/anim/tween.h"
#include "engine/ui/image.h"
#include "game/story/dialog_view.h"
#include "game/story/interact_manager.h"
#include "game/story/plot_bg_view.h"
#include "game/story/plot_data.h"
#include "game/story/plot_event.h"
#include "game/story/plot_notebook.h"
#include "game/story/roles_view.h"
#include "game/story/scene_effect_manager.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/sub_base_forms.h"

class PlotPlayController;

namespace CUI::View {

class PlotView final : public SubBaseForms {
public:
    PlotView();
    ~PlotView() override;

    static inline Ref<PlotView> Instance;  // the one that exists now
    static PlotView* OpenUI();

    int CurPlotId = 0;
    int GotoId = 0;  // the step to which the skip button leads; with 0 it ends the chain

    // A story that plays is paused. One without rows ends the chain at once.
    void PlayNewPlot(int plotID, Callback<> endCb, int gobackId = PlotData::kEndChain, IPlotEvent* handler = nullptr);
    void PushPlotPlay(int plotID, int gobackId, IPlotEvent* handler = nullptr);  // keeps the end callback

    void ShowSkip(bool isShow, std::function<bool()> isCanSkip = nullptr);
    void ShowSettingPanel(bool isshow) { settingPanel->SetActive(isshow); }

    void Release();  // the form goes, then the end callback runs, then E_OnPlotEnd is sent
    void Drop();     // the form goes, and nobody is told

    // For the steps.
    void ShakeScene(int stren);
    void PlaySceneAnim(const std::string& anim);
    IPlotExtend* LoadExtendWidget(const std::string& name);
    void ResetScene();

private:
    friend class ::PlotPlayController;

    Widget<Node> scenePanel{this, "ScenePanel"};
    Widget<Timeline> m_Director{this, "ScenePanel"};
    Widget<PlotBgView> bgView{this, "BgPanel"};
    Widget<RawImage> m_RTLive2dTexture{this, "RTLive2dTexture"};
    Widget<RolesView> rolesView{this, "RolesPanel"};
    Widget<SceneEffectManager> sceneEffectManager{this, "RolesPanel"};
    Widget<DialogView> dialogView{this, "DialogPanel"};
    Widget<CustomButton> m_maskBtn{this, "MaskBtn"};
    Widget<InteractManager> interactManager{this, "InteractPanel"};
    Widget<Node> extendPanel{this, "ExtendPanel"};
    Widget<PlotNotebook> notebookView{this, "PlotNotebook"};
    Widget<Node> settingPanel{this, "SettingPanel"};
    Widget<CustomToggle> m_autoPlayToggle{this, "AutoPlayBtn"};
    Widget<Image> m_autoPlayImg{this, "AutoPlayBtn"};
    Widget<TextBase> m_autoPlayTxt{this, "autotrigger"};
    Widget<CustomButton> m_SkipBtn{this, "SkipBtn"};

    void Preprocessing() override { Instance = this; }
    void InitUI() override;
    void OnDisplay() override;
    void OnDestroy() override;

    bool TakesButtons() const;
    void OnClickMask();
    void OnClickAutoPlay(bool isOn);
    void OnClickSkip();

    std::unique_ptr<PlotPlayController> Controller;
    Callback<> m_PlotEnd;
    std::function<bool()> m_IsCanSkip;
    Tween m_shakeTweener;
    bool m_HasBegun = false;  // a story was asked for
};

}  // namespace CUI::View
