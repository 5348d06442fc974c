/*
 * Loads the effects a battle can need and lends out instances of them from pools. InitEffect
 * collects the names and loads their bundles, and Register keeps each template with one instance
 * made ahead. The PlayEffect overloads take an idle instance or make another, and AddEffect puts
 * one back into its pool. Effects can be played only after InitEffect has called back, since an
 * unregistered name yields null. Those worn by a role are also listed by role id, so that the same
 * one is not started twice.
 */
#include "game/battle/effects/effect_manager.h"

#include <algorithm>
#include <set>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "engine/assets/template.h"
#include "engine/gfx/camera.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/fighter/skill_sequences.h"
#include "game/battle/scene/fight_init.h"
#include "res/load/data_lite.h"
#include "res/path_manager.h"

ENG_CLASS(EffectManager, eng::Component)

namespace {

// Templates and pools are keyed in lower case, so callers may write a name in any case. Only the
// letters A to Z are changed.
std::string EffectKey(std::string name) {
    for (char& letter : name) {
        if (letter >= 'A' && letter <= 'Z') letter = static_cast<char>(letter - 'A' + 'a');
    }
    return name;
}

// A set, so an effect shared by several skills is loaded once. The names listed first are loaded
// whatever the skills are.
std::set<std::string> EffectsOfBattle() {
    std::set<std::string> names = {"normal_e_appear",          "normal_e_deth",       "normal_e_flash_1",
                                   "normal_e_flash_2",         "normal_e_buff",       "normal_e_debuff",
                                   "scene_zhandouchangjing_1", "scene_wutai_effect_1"};
    const auto& rows = Velmark::Core::XProto::ConfigService::Instance().FightEffectCfgList;
    for (const auto* skill : DataAccess::fightModel->GetBattleSkills()) {
        for (const auto* list : {&skill->SkillBeginEffect, &skill->SkillEffect, &skill->SkillHitEffect,
                                 &skill->SkillStrikeEffect, &skill->SkillTransEffect}) {
            for (const int id : *list) {
                // An id of 0 means no effect, and ids without a row or a name are passed over.
                const auto* row = id ? rows.GetOne(id) : nullptr;
                if (row && !row->EffectName.empty()) names.insert(row->EffectName);
            }
        }
        names.merge(Sequences::OwnSideEffects(*skill));
    }
    return names;
}

}  // namespace

void EffectManager::InitEffect(const eng::Callback<>& func) {
    std::vector<std::string> paths;
    for (const std::string& name : EffectsOfBattle()) {
        // The folder is the part before the first underscore: normal_e_buff lies in "normal" as
        // normal_e_buff.assetbundle. A name without an underscore is its own folder.
        paths.push_back(eng::Format("{0}{1}{2}/{3}.assetbundle", PathManager::ABFilePath(), PathManager::AB_Effect,
                                    name.substr(0, name.find('_')), name));
    }
    // The effects are registered before func runs, so func may already play them.
    const auto arrive = [this, func](NS_Datalite::ResLoadInfo& res) {
        LoadEffect(res);
        func();
    };
    NS_Datalite::DataLite::LoadList(paths, {this, arrive}, NS_Datalite::PreLoadABRes::Yes);
}

void EffectManager::LoadEffect(NS_Datalite::ResLoadInfo& res) {
    for (const auto& [path, bundle] : res.nodeDict) {
        // Only the first template of a bundle is used. The shared pointer in initEffects holds it
        // after the unloading below.
        if (const auto assets = bundle->GetPreloadObject<eng::Template>(); !assets.empty()) Register(assets.front());
    }
    res.Unload();
}

// The first of its kind is made at once, so that its pictures can be drawn ahead.
void EffectManager::Register(const std::shared_ptr<eng::Template>& asset) {
    const std::string name = EffectKey(asset->name);
    // The template must be stored before GetInsEffect, which looks it up to make an instance. A
    // second template of the same name is ignored.
    if (!initEffects.emplace(name, asset).second) return;
    if (EffectPlay* first = GetInsEffect(name)) return AddEffect(first);
    Log::Error("{0}的特效文件不存在脚本EffectPlay", asset->name);
    // Taken out again, so that later requests are reported as not found instead of making and
    // destroying a useless node each time.
    initEffects.erase(name);
}

EffectPlay* EffectManager::GetEffect(const std::string& name) {
    const std::string key = EffectKey(name);
    // This test also guards GetInsEffect, whose at() would throw for an unknown name.
    if (initEffects.contains(key)) return GetInsEffect(key);
    Log::Error("找不到指定的特效,name = {0}", key);
    return nullptr;
}

// Expects a key already in lower case. The instance leaves the pool, so nobody else can get it
// until AddEffect returns it; entries whose effect was destroyed are dropped on the way.
EffectPlay* EffectManager::GetInsEffect(const std::string& name) {
    for (auto& idle = effects[name]; !idle.empty();) {
        EffectPlay* effect = idle.front().Get();
        idle.pop_front();
        if (effect) return effect;
    }
    eng::Node* made = initEffects.at(name)->Make(node);
    made->SetActive(false);
    auto* effect = made->Get<EffectPlay>();
    if (!effect) {
        eng::Destroy(made);
        return nullptr;
    }
    if (!effect->Enabled()) Log::Error("{0}的特效脚本文件EffectPlay未勾选", made->name);
    effect->SetEnabled(true);
    // AddEffect files an instance under its node's name, so that name has to be the key.
    made->name = name;
    return effect;
}

void EffectManager::AddEffect(EffectPlay* effect) {
    auto& idle = effects[effect->node->name];
    // An effect handed back twice is kept once; otherwise two callers could be given the same
    // instance.
    if (std::ranges::find(idle, effect, &eng::Ref<EffectPlay>::Get) == idle.end()) idle.emplace_back(effect);
}

EffectPlay* EffectManager::PlayEffect(const std::string& effect, const eng::Callback<>& cb) {
    EffectPlay* play = GetEffect(effect);
    if (play) play->Play(cb);
    return play;
}

EffectPlay* EffectManager::PlayEffect(const std::string& effect, const EntityPtr& attacter, const EntityPtr& target,
                                      bool isTurn) {
    return PlayEffect(effect, attacter, EntityList{target}, {}, isTurn);
}

EffectPlay* EffectManager::PlayEffect(const std::string& effect, const EntityPtr& attacter, EntityList targets,
                                      const eng::Callback<>& cb, bool isTurn) {
    EffectPlay* play = GetEffect(effect);
    if (play) play->Play(attacter, std::move(targets), cb, isTurn);
    return play;
}

void EffectManager::StopFilming() {
    // Finds the effects that bring a camera of their own and stops them; a camera outside an
    // effect is left alone.
    for (const eng::Camera* camera : FightInit::Instance->node->Below<eng::Camera>()) {
        if (auto* effect = camera->node->InParents<EffectPlay>()) effect->Stop();
    }
}

EffectPlay* EffectManager::PlayBuffEffect(const std::string& effect, const eng::Callback<>& cb, int roleId) {
    if (!roleId) return PlayEffect(effect, cb);
    for (const auto& worn : buffEffectsDic[roleId]) {
        // An effect the role already wears is returned as it is, and cb is not passed to it. A
        // role id of 0 skips this list altogether.
        if (worn && worn->node->name == effect) return worn.Get();
    }
    EffectPlay* play = PlayEffect(effect, cb);
    if (play) buffEffectsDic[roleId].emplace_back(play);
    return play;
}

void EffectManager::StopRoleEffect(int roleId) {
    // The list is emptied before anything is stopped, so the loop walks its own copy and changes
    // to the list cannot disturb it.
    for (const auto& worn : std::exchange(buffEffectsDic[roleId], {})) {
        if (worn) worn->StopRoleEffect();
    }
}

void EffectManager::StopAllRoleEffect() {
    // Walks a copy, so effects may be put back into the pools while others are being stopped.
    for (const auto pools = effects; const auto& [name, idle] : pools) {
        for (const auto& effect : idle) {
            if (effect && effect->lifeType == LifeType::BUFF_END) effect->StopRoleEffect();
        }
    }
}

void EffectManager::ClearEffect(const EffectPlay& effect) {
    const auto* role = effect.node->Get<FightRole>();
    if (!role) return;
    // Takes the effect off the role's list without stopping it. Names are compared, not instances,
    // and entries already destroyed stay in the list; the other loops test for them.
    std::erase_if(buffEffectsDic[role->RoleId],
                  [&](const auto& worn) { return worn && worn->node->name == effect.node->name; });
}
