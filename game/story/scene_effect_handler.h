// The root of an effect in a story. Its template says how it comes and goes; see UI/story/scene_effects.ui.
#pragma once

#include "engine/anim/tween_clip.h"
#include "ui/framework/names.h"

namespace Velmark::Core::Model {
struct PlotSceneEffectCfg;
}

namespace CUI::View {

enum class HideType { AUTO = 1, CONFIG };  // with the next step; by a row of its own. Others stay to the end

class SceneEffectHandler final : public Component {
public:
    Ref<TweenClip> startTweenAnimation, endTweenAnimation;
    std::string FxName;  // an effect of the interface that plays with it

    std::string effectName;
    HideType hideType{};

    void Play(const Velmark::Core::Model::PlotSceneEffectCfg& row, const Callback<>& shown);
    void Skip();
    void Hide();
    void Release();

private:
    void StartPlay();
    void PlayEffect();
    void OnShowComplete() { std::exchange(m_Shown, {})(); }
    void OnHideComplete();

    Callback<> m_Shown;
    bool running = false;
};

}  // namespace CUI::View
