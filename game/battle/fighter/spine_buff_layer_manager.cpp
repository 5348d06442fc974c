/*
 * Hangs the marks of buffs on the figures of fighters, each name at most once per fighter. The
 * entry in buffEffectsDic is made before the load begins, so a repeated request finds it and
 * stops. When the figure arrives, it is recorded there and placed by SetBuffTrans. Taking the
 * entry out also ends its lifetime, on which the pending load depends.
 */
#include "game/battle/fighter/spine_buff_layer_manager.h"

#include "game/battle/fighter/spine_loader.h"
#include "game/battle/scene/card_world.h"
#include "res/path_manager.h"

ENG_CLASS(SpineBuffLayerManager, eng::Component)

void SpineBuffLayerManager::LoadSpineBuff(const std::string& name, eng::Node* trans, int roleId) {
    const auto [mark, isNew] = buffEffectsDic[roleId].try_emplace(name);
    if (!isNew) return;
    // The layer is copied now, because the node may be gone when the figure arrives.
    const auto wear = [this, name, roleId, layer = trans->layer](eng::SkeletonRenderer* figure) {
        if (!figure) return;
        buffEffectsDic[roleId][name].node = figure->node;
        // SetBuffTrans tells the shield by this name, so it must be set before that call.
        figure->node->name = name;
        figure->node->layer = layer;
        figure->order = 1;
        figure->SetAnimation("animation", true);
        SetBuffTrans(figure->node, roleId);
    };
    SpineLoader::LoadFigure(PathManager::AB_SpineBuff, name, node, {mark->second.wanted, wear});
}

void SpineBuffLayerManager::SetBuffTrans(eng::Node* buff, int roleId) {
    const EntityPtr entity = CardWorld::Instance->GetEntityById(roleId);
    // The fighter may have left during the load.
    if (!entity || !entity->RoleTransform) return eng::Destroy(buff);
    buff->SetParent(entity->RoleTransform.Get(), false);
    if (buff->name == "e_shield") {
        constexpr eng::Vec3 shieldScale{0.65f, 0.65f, 1};
        buff->SetLocalScale(shieldScale);
        return buff->SetLocalPosition(entity->RoleTransform->LocalPosition() +
                                      eng::Vec3(entity->IsMyRole ? 1 : -1, 1, 0));
    }

    // Marks are equally large on figures of every size. They stay in the figure's plane: their order puts them in
    // front.
    constexpr float kMarkScale = 19;
    const auto* facade = entity->MonsterFacadeInfo;
    const int thousandths = facade ? facade->SpineScale : entity->CardInfo->FightSpineScale;
    const int tenths = facade ? facade->BuffHeight : entity->CardInfo->BuffHeight;
    // A figure of scale 1000 gets marks of 0.019, one of 500 gets 0.038, which evens out the size
    // of the parent. Below 1 the mark shrinks to nothing instead of dividing by zero.
    const float height = thousandths < 1 ? 0 : kMarkScale / static_cast<float>(thousandths);
    buff->SetLocalPosition({0, static_cast<float>(tenths) * 0.1f, 0});
    buff->SetLocalScale({height, height, height});
    if (!entity->IsMyRole) buff->SetLocalAngles({0, 180, 0});
}

// A name that isn't there is ignored. Once it is taken out, the same name can be loaded again.
void SpineBuffLayerManager::RemoveBuff(int roleId, const std::string& removeName) {
    if (const auto mark = buffEffectsDic[roleId].extract(removeName)) eng::Destroy(mark.mapped().node);
}

void SpineBuffLayerManager::ShowMarks(bool isShow) {
    for (const auto& [roleId, marks] : buffEffectsDic) {
        for (const auto& [name, mark] : marks) {
            if (mark.node) mark.node->SetActive(isShow);
        }
    }
}

void SpineBuffLayerManager::Clear() {
    buffEffectsDic.clear();  // the marks go with the figures
}
