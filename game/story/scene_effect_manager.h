// Rain, flashes and the like over the scene of a story, by rows of PlotSceneEffectCfg.
#pragma once

#include "engine/scene/widget.h"
#include "game/story/scene_effect_handler.h"

namespace CUI::View {

class SceneEffectManager final : public Component {
public:
    void Play(int seId,
              const Callback<>& callback);  // calls back when it is shown, and whenever there is nothing to wait for
    void HideByAuto();                      // a step begins
    void Skip();
    void Release();

private:
    Widget<Node> functionBtm{this, "functionBtm"};  // behind the figures
    Widget<Node> functionMid{this, "functionMid"};

    void HideByConfig(const std::string& effectName);
    Node* GetSceneEffectLayer(int layer) const;
    SceneEffectHandler* GetFromPool(const std::string& name, Node* parent);

    std::vector<Ref<SceneEffectHandler>> m_CacheList;
};

}  // namespace CUI::View
