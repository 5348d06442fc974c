/*
 * Runs one transition at a time as a routine. Play stores the callback and starts Run, which shows
 * the cover; OnShowEnd reports false, Run waits for IsContinue and uncovers, and OnHideEnd reports
 * true. State, IsContinue and m_callback are shared between the routine and the ends of the
 * animations.
 */
#include "game/story/transition_manager.h"

#include "core/log.h"
#include "engine/ui/canvas.h"
#include "game/story/transition.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

ENG_CLASS(TransitionManager, eng::Component)

static eng::Ref<TransitionManager> s_TransitionPanel;

TransitionManager* TransitionManager::Instance() {
    constexpr int kAboveStories = UINodesManager::TOP3_SORTING_ORDER + 100;
    if (s_TransitionPanel) return s_TransitionPanel.Get();
    eng::Node* panel = UiTool::InstantiateObject("TransitionPanel");
    UiTool::SetParent(UINodesManager::UIRoot(), panel, /*forceShow*/ true);
    UiTool::SetLayerForAll(panel, UINodesManager::kLayer);
    auto* canvas = panel->Add<eng::Canvas>();
    canvas->camera = UINodesManager::UICamera();
    canvas->distance = 100;
    canvas->order = kAboveStories;
    canvas->Fit();
    s_TransitionPanel = panel->Get<TransitionManager>();
    // The covers lie switched off, so a search of active nodes alone would find none.
    for (Transition* transition : panel->Below<Transition>(/*withInactive*/ true))
        s_TransitionPanel->m_Trans.push_back(transition);
    return s_TransitionPanel.Get();
}

void TransitionManager::ClearIfMade() {
    if (s_TransitionPanel) s_TransitionPanel->Clear();
}

void TransitionManager::Play(PlotTransitionType type, eng::Callback<bool> cb) {
    // A refused request is dropped together with its callback, which isn't called.
    if (IsPlaying) return Log::Error("转场未结束");
    // Must come before the new values are set, since it empties m_callback and resets IsPlaying.
    Clear();
    IsPlaying = true;
    IsContinue = false;
    m_callback = std::move(cb);
    for (const auto& transition : m_Trans) {
        if (transition->GetTranType() == type) m_CurTransition = transition;
    }
    Start(Run(type));
}

eng::Routine TransitionManager::Run(PlotTransitionType type) {
    if (!m_CurTransition) {
        // Puts the answer a frame later, so that it doesn't arrive from within Play.
        co_await eng::NextFrame();
        const bool isNamed = type == PlotTransitionType::MOVE_DOWN;
        Log::Error("未找到对应转场实例{0}", isNamed ? "MOVE_DOWN" : std::to_string(static_cast<int>(type)));
        IsPlaying = false;
        m_callback(true);
        co_return;
    }
    m_CurTransition->node->SetActive(true);
    State = TransitionState::PlayIn;
    m_CurTransition->ShowAnim(eng::Bind<&TransitionManager::OnShowEnd>(this));
    // IsContinue set too early has no effect until OnShowEnd has moved State to PlayInEnd.
    while (!Continue())
        co_await eng::NextFrame();
    State = TransitionState::PlayOut;
    m_CurTransition->HideAnim(eng::Bind<&TransitionManager::OnHideEnd>(this));
}

void TransitionManager::OnShowEnd() {
    State = TransitionState::PlayInEnd;
    // With no callback to set IsContinue, the screen would stay covered, so it is set here.
    if (!m_callback.CallSafely(false)) IsContinue = true;
}

void TransitionManager::OnHideEnd() {
    State = TransitionState::PlayOutEnd;
    m_CurTransition->Stop();
    // Falls before the callback, because a Play from inside it would be refused otherwise.
    IsPlaying = false;
    m_callback(true);
}

void TransitionManager::Clear() {
    // The waiting Run has to end first, as it would go on to use m_CurTransition, which is emptied
    // below.
    StopAll();
    IsPlaying = false;
    for (const auto& transition : m_Trans) {
        if (transition) transition->Stop();
    }
    m_CurTransition = nullptr;
    m_callback = nullptr;
}
