// Keeps the last figures that forms have let go of, so that a list which shows them again needn't load them. Cells use
// it through their loader, which also ends a load that is under way: see UISpineLoader::TakeOrLoad.
#pragma once

#include <deque>
#include <string>

#include "engine/scene/node.h"

class UISpineCache final : public eng::Component {
public:
    static constexpr size_t MaxCache = 10;

    static UISpineCache* Ins();  // stands out of sight

    void SetCache(eng::Node* go);  // destroys it when the same figure is here already

    // By a part of the name. Who gets a figure gives it a new place; it plays "idle".
    bool Has(const std::string& cName) const;
    eng::Node* GetCache(const std::string& cName);  // none when it isn't here

    static void SetGLoop(const eng::Node* go, bool loop);

private:
    std::deque<eng::Ref<eng::Node>> m_ListCache;  // the newest first
};
