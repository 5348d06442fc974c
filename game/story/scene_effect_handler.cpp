/*
 * Carries one effect of a story from show to hide. Play takes the row and the caller's callback,
 * StartPlay begins the animation at once or after the delay, and Hide plays the closing one and
 * then destroys the node. The running flag ties them together: it refuses a second Play, and a
 * Hide during the delay turns the late StartPlay into nothing.
 */
#include "game/story/scene_effect_handler.h"

#include "config/rows/story.h"
#include "core/tool_kit.h"
#include "engine/base/log.h"
#include "res/sound/sound_manager.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(SceneEffectHandler, eng::Component, FIELD(startTweenAnimation), FIELD(endTweenAnimation), FIELD(FxName))

namespace CUI::View {

void SceneEffectHandler::Play(const Velmark::Core::Model::PlotSceneEffectCfg& row, const Callback<>& shown) {
    if (std::exchange(running, true)) {
        LogWarning("小功能正在运行中...");
        // The caller is answered at once, or its story would wait for a show that this call
        // doesn't begin.
        return shown();
    }
    if (row.AudioId) SoundManager::Instance().PlaySESound(static_cast<uint32_t>(row.AudioId));
    effectName = row.EffectName;
    hideType = static_cast<HideType>(row.HideType);
    if (const auto& place = row.EffectInitPos)
        node->SetAnchoredPosition({static_cast<float>(place->X), static_cast<float>(place->Y)});
    m_Shown = shown;
    // The story goes on before the effect is seen. OnShowComplete empties m_Shown, so the end of
    // the animation doesn't report a second time.
    if (row.IsSkip == 1) OnShowComplete();
    if (!row.Delay) return StartPlay();
    node->SetActive(false);
    ToolKit::DelayCall(static_cast<float>(row.Delay), Bind<&SceneEffectHandler::StartPlay>(this));
}

void SceneEffectHandler::StartPlay() {
    if (!running) return;
    node->SetActive(true);
    PlayEffect();
    if (!startTweenAnimation || !startTweenAnimation->Exists()) return OnShowComplete();
    startTweenAnimation->Play(Bind<&SceneEffectHandler::OnShowComplete>(this));
}

void SceneEffectHandler::PlayEffect() {
    // Ten above the base order; the covers of TransitionManager stand 100 above it and so still
    // hide this.
    constexpr int kAboveScene = UINodesManager::TOP3_SORTING_ORDER + 10;
    if (!FxName.empty()) UIEffectManager::Instance().PlayEffect(FxName, node, {}, 1, kAboveScene);
}

void SceneEffectHandler::Skip() {
    if (startTweenAnimation) startTweenAnimation->Complete();
}

void SceneEffectHandler::Hide() {
    if (!std::exchange(running, false)) return LogWarning("小功能已经停止...");
    if (!endTweenAnimation || !endTweenAnimation->Exists()) return OnHideComplete();
    if (startTweenAnimation) startTweenAnimation->Kill();
    endTweenAnimation->Play(Bind<&SceneEffectHandler::OnHideComplete>(this));
}

void SceneEffectHandler::OnHideComplete() {
    Release();
    // Answers a caller that still waits for the show when Hide came before its end.
    OnShowComplete();
}

void SceneEffectHandler::Release() {
    Destroy(node);
}

}  // namespace CUI::View
