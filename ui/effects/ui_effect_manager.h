// Effects on the interface. Each is a template below data/Android/effect/prefab/ui/uieffect/; docs/pictures.md tells
// how to write one.
//
//     UIEffectManager::Instance().PlayEffect("ui_kaisuo_3", m_Lock->node, {}, 1, UINodesManager::kAbovePops);
#pragma once

#include <string>
#include <vector>

#include "core/singleton_class.h"
#include "engine/assets/bundle.h"
#include "engine/base/math.h"

namespace eng {
class Node;
}

class UIEffectManager final : public SingletonClass<UIEffectManager> {
public:
    static constexpr const char* ClickEffectName = "dianji";

    void Init();

    // Puts the effect on the parent, above the canvases up to sortNum when that is more than 3000, and gives it to the
    // callback. This may take some frames. Nothing happens when the parent is gone or switched off by then.
    void PlayEffect(const std::string& effectName, eng::Node* parent, eng::Vec3 pos, float scale, int sortNum,
                    const eng::Callback<eng::Node*>& action = {});
    void PlayEffect(const std::vector<std::string>& effectNames, eng::Node* parent, eng::Vec3 pos, float scale,
                    int sortNum, const eng::Callback<>& action = {});

    void PlayUIClickEffect(eng::Vec3 pos);  // where a finger touches the screen, in the world

    // What belongs to the quality of a card or an item.
    static std::string GetQualityEffect(int quality);
    static std::string GetQualityBg(int quality);
    static std::string GetQualityNameBg(int quality);
    static std::string GetQualityEffectZa(int quality);
    static std::string GetQualityEffectSaomiao(int quality);

private:
    struct Place {
        eng::Ref<eng::Node> parent;
        eng::Vec3 pos;
        float scale;
        int sortNum;
    };

    void WithBundle(const eng::Callback<>& place);
    eng::Node* LoadUIEffect(const std::string& effectName, const Place& place);
    eng::Node* GetEffectFromPool() const;

    eng::Ref<eng::Node> m_EffectPool;  // of those where fingers touch
    eng::Ref<eng::Bundle> m_AssetBundle;
};
