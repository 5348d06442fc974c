/*
 * Places effects from one bundle on nodes of the interface. Both PlayEffect versions go through
 * WithBundle, which loads the bundle when needed, and then LoadUIEffect makes the node and sets
 * its order, layer and place. Click effects live below a pool node and are used again once they
 * are inactive. Init has to come first for clicks; before it they are ignored.
 */
#include "ui/effects/ui_effect_manager.h"

#include "engine/assets/template.h"
#include "engine/ui/canvas.h"
#include "res/load/data_lite.h"
#include "res/path_manager.h"
#include "ui/effects/ui_click_effect.h"
#include "ui/effects/ui_effect_sort.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

using eng::Node;

void UIEffectManager::Init() {
    m_EffectPool = Node::Create("UI_ClickEffect_Pool", UINodesManager::T4UIRoot());
    m_EffectPool->layer = UINodesManager::kLayer;
    // The watcher for touches sits on the pool's own node, so Init also starts the click effects.
    m_EffectPool->Add<UIClickEffect>();
}

// It stays open from its first use on.
void UIEffectManager::WithBundle(const eng::Callback<>& place) {
    // With the bundle there, place runs before this returns; otherwise it runs when the load is
    // done. Callers can't count on either.
    if (m_AssetBundle) return place();
    const std::string path = PathManager::BundlePath(PathManager::AB_UI_Effect, "uieffect");
    NS_Datalite::DataLite::LoadOne(path, [this, place](NS_Datalite::ResLoadInfo& info) {
        // After a failed load place is dropped and m_AssetBundle stays empty, so the next call
        // tries again.
        if (!info.content->success) return;
        m_AssetBundle = info.content->AssetBundle();
        place();
    });
}

void UIEffectManager::PlayEffect(const std::string& effectName, Node* parent, eng::Vec3 pos, float scale, int sortNum,
                                 const eng::Callback<Node*>& action) {
    // Place keeps the parent as a Ref instead of the bare pointer, because the node may be gone
    // when the load is done.
    WithBundle([=, this, place = Place{parent, pos, scale, sortNum}] {
        if (Node* effect = LoadUIEffect(effectName, place)) action(effect);
    });
}

void UIEffectManager::PlayEffect(const std::vector<std::string>& effectNames, Node* parent, eng::Vec3 pos, float scale,
                                 int sortNum, const eng::Callback<>& action) {
    WithBundle([=, this, place = Place{parent, pos, scale, sortNum}] {
        for (const std::string& name : effectNames)
            LoadUIEffect(name, place);
        // Comes once after the whole list, even if some effects could not be made. The version for
        // one effect calls back only when it has a node.
        action();
    });
}

Node* UIEffectManager::LoadUIEffect(const std::string& effectName, const Place& place) {
    // Only the parent's own switch counts here, not those of the nodes above it.
    if (!place.parent || !place.parent->ActiveSelf()) return nullptr;
    const auto asset = m_AssetBundle->Load<eng::Template>(effectName);
    if (!asset) return nullptr;
    Node* effect = asset->Make(place.parent.Get());
    // Up to this order the effect gets no sorting of its own.
    if (place.sortNum > UINodesManager::NORMAL_SORTING_ORDER)
        effect->GetOrAdd<UIEffectSort>()->ChangeSort(place.sortNum);
    // A battle has a canvas on a layer of its own. The one for hidden forms has none.
    const eng::Canvas* canvas = eng::Canvas::Of(effect);
    const int layer = canvas ? canvas->Root()->node->layer : 0;
    // Layer 0 counts as no layer, and the effect then gets the one of the interface.
    UiTool::SetLayerForAll(effect, layer ? layer : UINodesManager::kLayer);
    effect->SetLocalRotation({});
    effect->SetLocalPosition(place.pos);
    effect->SetLocalScale({place.scale, place.scale, place.scale});
    return effect;
}

void UIEffectManager::PlayUIClickEffect(eng::Vec3 pos) {
    if (!m_EffectPool) return;
    // A tap while the earlier effects still play makes a new one; a later tap takes the first idle
    // one. So the pool grows only when all are busy.
    if (Node* idle = GetEffectFromPool()) {
        // Moved before it is switched on, so it does not start at the place of the last tap.
        idle->SetPosition(pos);
        idle->SetActive(true);
        return;
    }
    constexpr int kAboveAll = UINodesManager::TOP4_SORTING_ORDER + 100;
    // The position in the call is local to the pool, so it stays zero and the callback sets the
    // place in the world.
    PlayEffect(ClickEffectName, m_EffectPool.Get(), {}, 1, kAboveAll,
               [pos](Node* effect) { effect->SetPosition(pos); });
}

// They switch themselves off when they have played.
Node* UIEffectManager::GetEffectFromPool() const {
    for (Node* effect : m_EffectPool->Children()) {
        if (!effect->ActiveSelf()) return effect;
    }
    return nullptr;
}
