// The effects of a battle: loads those that its skills need, and plays them by name. One that has ended waits for its
// next play. The files lie in data/Android/effect/prefab/skill/, `hit_star` in the folder `hit`.
#pragma once

#include <deque>

#include "game/battle/effects/effect_play.h"

namespace eng {
class Template;
}
namespace NS_Datalite {
class ResLoadInfo;
}

class EffectManager final : public eng::Component {
public:
    void InitEffect(const eng::Callback<>& func);  // calls when they are there

    // None when there is no such effect. Without an attacker the caller places it.
    EffectPlay* PlayEffect(const std::string& effect, const eng::Callback<>& cb = {});
    EffectPlay* PlayEffect(const std::string& effect, const EntityPtr& attacter, const EntityPtr& target, bool isTurn);
    EffectPlay* PlayEffect(const std::string& effect, const EntityPtr& attacter, EntityList targets,
                           const eng::Callback<>& cb = {}, bool isTurn = false);

    static void StopFilming();  // ends those that bring a camera

    EffectPlay* GetEffect(const std::string& name);  // an idle one
    void AddEffect(EffectPlay* effect);              // it is idle again

    // Effects that stay with a fighter, each once.
    EffectPlay* PlayBuffEffect(const std::string& effect, const eng::Callback<>& cb, int roleId);
    void StopRoleEffect(int roleId);
    void StopAllRoleEffect();
    void ClearEffect(const EffectPlay& effect);

private:
    void LoadEffect(NS_Datalite::ResLoadInfo& res);
    void Register(const std::shared_ptr<eng::Template>& asset);
    EffectPlay* GetInsEffect(const std::string& name);

    // By names in lower case.
    std::map<std::string, std::shared_ptr<eng::Template>> initEffects;
    std::map<std::string, std::deque<eng::Ref<EffectPlay>>> effects;
    std::map<int, std::vector<eng::Ref<EffectPlay>>> buffEffectsDic;  // by fighter
};
