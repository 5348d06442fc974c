/*
 * Turns an effect id into a playing handler, or into the hiding of one. Play looks up the row,
 * GetFromPool finds the live handler or makes it, and the handler then takes over the callback; in
 * the other cases Play calls back itself. m_CacheList holds the handlers until they are hidden or
 * released.
 */
#include "game/story/scene_effect_manager.h"

#include "config/config_service.h"
#include "core/log.h"
#include "core/texts.h"
#include "game/story/plot_tool.h"

ENG_CLASS(SceneEffectManager, eng::Component)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

void SceneEffectManager::Play(int seId, const Callback<>& callback) {
    constexpr int kHideOperation = 0;
    if (!seId) return callback();
    const auto* row = ConfigService::Instance().PlotSceneEffectCfgList.GetOne(seId);
    if (!row) {
        Log::Error("未找到场景效果配置{0}", seId);
    } else if (row->Operation == kHideOperation) {
        HideByConfig(row->EffectName);
    } else if (auto* handler = GetFromPool(TrimBlanks(row->EffectName), GetSceneEffectLayer(row->Layer))) {
        return handler->Play(*row, callback);
    }
    callback();
}

Node* SceneEffectManager::GetSceneEffectLayer(int layer) const {
    return layer == 1 ? functionBtm.Get() : layer == 2 ? functionMid.Get() : nullptr;
}

SceneEffectHandler* SceneEffectManager::GetFromPool(const std::string& name, Node* parent) {
    for (const auto& live : m_CacheList) {
        // A second request for a live effect gets the same handler, whose own Play refuses while
        // it runs and calls back at once.
        if (live && live->node->name == name) return live.Get();
    }
    Node* made = PlotTool::Make(name, parent);
    if (!made) return nullptr;
    auto* handler = made->Get<SceneEffectHandler>();
    if (!handler) {
        Log::Error("该function未绑定controller");
        Destroy(made);
        return nullptr;
    }
    m_CacheList.push_back(handler);
    return handler;
}

void SceneEffectManager::HideByConfig(const std::string& effectName) {
    const auto found =
        std::ranges::find_if(m_CacheList, [&](const auto& live) { return live && live->effectName == effectName; });
    if (found == m_CacheList.end() || (*found)->hideType != HideType::CONFIG) return;
    // Held here and taken off the list first, because Hide may finish at once and call back into
    // Play, which changes m_CacheList.
    const Ref<SceneEffectHandler> hidden = *found;
    m_CacheList.erase(found);
    hidden->Hide();
}

void SceneEffectManager::HideByAuto() {
    // The list is emptied before the walk, so effects begun by a callback join the new one. Of an
    // AUTO, a CONFIG and one already destroyed, only the CONFIG goes back.
    for (const auto& live : std::exchange(m_CacheList, {})) {
        if (live) live->hideType == HideType::AUTO ? live->Hide() : m_CacheList.push_back(live);
    }
}

// One that reports may bring the next step, and with it other effects.
void SceneEffectManager::Skip() {
    for (const auto& live : std::vector(m_CacheList)) {
        if (live) live->Skip();
    }
}

void SceneEffectManager::Release() {
    // Neither the closing animation nor the callback runs on this way out; the nodes are just
    // destroyed.
    for (const auto& live : std::exchange(m_CacheList, {})) {
        if (live) live->Release();
    }
}

}  // namespace CUI::View
