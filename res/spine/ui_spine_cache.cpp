/*
 * Holds figures on one node far out of sight. SetCache puts a figure at the front of the list, and
 * GetCache hands one out and forgets it. Both go by the node's name, which must therefore be set
 * before a figure is parked.
 */
#include "res/spine/ui_spine_cache.h"

#include "core/game_init.h"
#include "core/log.h"
#include "engine/figures/skeleton.h"

using eng::Node;

ENG_CLASS(UISpineCache, eng::Component)

constexpr eng::Vec3 kOutOfSight{-10000, 0, 0};

UISpineCache* UISpineCache::Ins() {
    static eng::Ref<UISpineCache> ins;
    if (!ins) {
        ins = Node::Create("UISpineCache", GameInit::gameRoot.Get())->Add<UISpineCache>();
        ins->node->SetLocalPosition(kOutOfSight);
    }
    return ins.Get();
}

// The oldest one makes room even when the new one turns out to be here already.
void UISpineCache::SetCache(Node* go) {
    if (!go) return;
    std::erase_if(m_ListCache, [](const eng::Ref<Node>& parked) { return !parked; });
    // With ten parked, the last one goes before the newcomer is put in front, so the list ends at
    // ten again.
    if (m_ListCache.size() >= MaxCache) {
        DestroyNow(m_ListCache.back().Get());
        m_ListCache.pop_back();
    }
    if (Has(go->name)) return DestroyNow(go);
    m_ListCache.push_front(go);
    go->SetParent(node, false);
    // A form may have changed scale and place with SetScalePos; at the origin of this node the
    // figure is out of sight.
    go->SetLocalScale({1, 1, 1});
    go->SetLocalPosition({});
    SetGLoop(go, false);
}

bool UISpineCache::Has(const std::string& cName) const {
    return std::any_of(m_ListCache.begin(), m_ListCache.end(), [&](const eng::Ref<Node>& parked) {
        return parked && parked->name.find(cName) != std::string::npos && parked->Parent() == node;
    });
}

Node* UISpineCache::GetCache(const std::string& cName) {
    const auto found = std::find_if(m_ListCache.begin(), m_ListCache.end(), [&](const eng::Ref<Node>& parked) {
        return parked && parked->name.find(cName) != std::string::npos;
    });
    if (found == m_ListCache.end()) return nullptr;
    Node* figure = found->Get();
    // The figure still hangs under this node: the caller has to give it a new parent, as
    // TakeOrLoad does.
    m_ListCache.erase(found);
    SetGLoop(figure, true);
    return figure;
}

void UISpineCache::SetGLoop(const Node* go, bool loop) {
    auto* figure = go->Get<eng::SkeletonGraphic>();
    if (!figure) return Log::Error("{0} has no SkeletonGraphic", go->name);
    figure->SetAnimation("idle", loop);
}
