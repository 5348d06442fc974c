/*
 * Runs the form around a chain of stories: it opens the stage, passes stories and taps to the
 * controller, and tidies up at the end. PlayNewPlot creates the controller on first use and gives
 * it Release as its end. Release does the cleanup through Drop and then tells the caller, while
 * OnDestroy covers a form that goes without either. Instance, the playing flag and the stage are
 * shared between forms, so the cleanup has to respect a newer one.
 */
#include "game/story/plot_view.h"

#include "core/event_constants.h"
#include "core/game_set.h"
#include "core/log.h"
#include "engine/assets/assets.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_node_manager.h"
#include "game/story/plot_play_controller.h"
#include "game/story/plot_tool.h"
#include "game/story/transition_manager.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(PlotView, SubBaseForms)

namespace CUI::View {

PlotView::PlotView() = default;
PlotView::~PlotView() = default;

PlotView* PlotView::OpenUI() {
    // The form enters itself into Instance in Preprocessing, which the next lines rely on.
    if (!Instance) UIManager::Instance().AddFormsTo("PlotUI", UINodesManager::T3UIRoot(), /*isPush*/ false);
    Instance->node->ToLast();
    Instance->Show(true);
    return Instance.Get();
}

void PlotView::InitUI() {
    m_maskBtn->onClickCustom = Bind<&PlotView::OnClickMask>(this);
    m_SkipBtn->onClickCustom = Bind<&PlotView::OnClickSkip>(this);
    m_autoPlayToggle->onValueChanged.Add(Bind<&PlotView::OnClickAutoPlay>(this));
    // The mode is kept in PlotManager and outlasts a form, so it is switched off for each new one.
    PlotManager::Instance().AutoPlay = false;
}

void PlotView::OnDisplay() {
    m_RTLive2dTexture->SetTexture(PlotNodeManager::OpenStage());
    ShowSettingPanel(true);
    bgView->SetBg("-1");
}

// It may also go with the screen that it stands in. By now another story may have begun.
void PlotView::OnDestroy() {
    SubBaseForms::OnDestroy();
    // When Instance names another form, the flag and the stage belong to that one and must stay as
    // they are.
    if (Instance.Id() != Id()) return;
    PlotManager::Isplaying = false;
    TransitionManager::ClearIfMade();
    PlotNodeManager::CloseStage();
}

void PlotView::PlayNewPlot(int plotID, Callback<> endCb, int gobackId, IPlotEvent* handler) {
    if (Destroyed()) return;
    m_PlotEnd = std::move(endCb);
    // Set before the check for rows, so that an empty story still gets its end callback and event
    // from Release.
    m_HasBegun = true;
    auto data = std::make_unique<PlotData>(plotID, gobackId);
    if (data->IsEmpty()) {
        Log::Error("该剧情配置不存在");
        return Release();
    }
    PlotManager::Isplaying = true;
    if (!Controller) Controller = std::make_unique<PlotPlayController>(*this);
    // The controller is reused along the chain, so the running story is paused before its handler
    // and data are exchanged.
    Controller->PlotPause();
    Controller->BindEventHandler(handler);
    Controller->PlayNew(std::move(data), Bind<&PlotView::Release>(this));
}

void PlotView::PushPlotPlay(int plotID, int gobackId, IPlotEvent* handler) {
    // The parameter is taken by value, so m_PlotEnd is copied before PlayNewPlot assigns to it.
    PlayNewPlot(plotID, m_PlotEnd, gobackId, handler);
}

void PlotView::Release() {
    if (Destroyed()) return;
    Drop();
    // A form that was never given a story closes without a callback or an event.
    if (!m_HasBegun) return;
    // The member is emptied before the call, so the callback can't run a second time.
    std::exchange(m_PlotEnd, {}).CallSafely();
    EventManager::Send(EventConstants::E_OnPlotEnd, CurPlotId);
}

void PlotView::Drop() {
    if (Destroyed()) return;
    PlotManager::Isplaying = false;
    if (Controller) {
        Controller->ClearData();
        Controller->Clear();
    }
    if (Created()) bgView->Clear();
    // Emptied before the form is released, so that OpenUI makes a new form instead of showing one
    // that is leaving. A newer form's entry is kept.
    if (Instance == this) Instance = nullptr;
    ReleaseSelf();
    PlotNodeManager::CloseStage();
    PlotManager::Instance().UnloadResInfo();
    Assets::UnloadUnused();
    SoundManager::Instance().StopPlotBGMSound();
}

void PlotView::ShowSkip(bool isShow, std::function<bool()> isCanSkip) {
    // JumpPlot shows the button even when the step hides it, but isCanSkip still decides whether a
    // tap counts.
    m_SkipBtn->Show(isShow || GameSet::JumpPlot);
    m_IsCanSkip = std::move(isCanSkip);
}

bool PlotView::TakesButtons() const {
    return Controller && !TransitionManager::Instance()->IsPlaying;
}

void PlotView::OnClickMask() {
    if (TakesButtons()) Controller->ClickPlay(/*isSkip*/ true);
}

// The toggle also flips with taps that are ignored, so the mode itself decides what the button shows.
void PlotView::OnClickAutoPlay(bool) {
    if (!TakesButtons()) return;
    bool& isAuto = PlotManager::Instance().AutoPlay;
    isAuto = !isAuto;
    SpriteTool::SetPlotIcon(isAuto ? "btn_handle" : "btn_auto", m_autoPlayImg.Get());
    m_autoPlayTxt->SetText(isAuto ? "手动" : "自动");
    Controller->ClickPlay(/*isSkip*/ false);
}

void PlotView::OnClickSkip() {
    if ((m_IsCanSkip && !m_IsCanSkip()) || TransitionManager::Instance()->IsPlaying) return;
    // With a GotoId of 12 the controller jumps to step 12 and the form stays. With 0, or before
    // there is a controller, the chain ends.
    GotoId&& Controller ? Controller->JumpTo(GotoId) : Release();
}

void PlotView::ShakeScene(int stren) {
    constexpr float kShakeSeconds = 0.5f;
    // Ends a shake that is still running and centres the panel, so the new one doesn't start from
    // a shifted place.
    ResetScene();
    const auto way = static_cast<float>(stren);
    m_shakeTweener = ShakeAnchored(scenePanel, {way, way}, kShakeSeconds);
}

void PlotView::ResetScene() {
    m_shakeTweener.Kill();
    scenePanel->SetAnchoredPosition({});
}

void PlotView::PlaySceneAnim(const std::string& anim) {
    const auto clips = Assets::Load<ClipSet>("UIAnimation/" + anim);
    // The clips set earlier stay in the director when the new ones are missing.
    if (!clips) return Log::Error("UIAnimation has no timeline {0}", anim);
    m_Director->clips = clips;
    m_Director->Play();
}

IPlotExtend* PlotView::LoadExtendWidget(const std::string& name) {
    // The result is null for an empty name or a missing template, so the caller has to check it.
    const Node* made = name.empty() ? nullptr : PlotTool::Make(name, extendPanel.Get());
    return made ? made->Get<IPlotExtend>() : nullptr;
}

}  // namespace CUI::View
