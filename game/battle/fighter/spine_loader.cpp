#include "game/battle/fighter/spine_loader.h"

#include "engine/loop/calls.h"
#include "res/load/data_lite.h"
#include "res/path_manager.h"

ENG_CLASS(SpineLoader, eng::Component)

void SpineLoader::BeginLoad(const std::string& curSpineName, const eng::Callback<>& doneFn) {
    const auto make = [this, doneFn](NS_Datalite::ResLoadInfo& info) {
        if (const auto assets = info.content->GetPreloadObject<eng::Template>(); !assets.empty()) {
            eng::Node* role = assets.front()->Make(node);
            role->name = "role";
            m_Skeleton = role->Get<eng::SkeletonRenderer>();
        }
        info.Unload();
        doneFn();
    };
    NS_Datalite::DataLite::LoadOne(PathManager::ABFilePath() + PathManager::AB_Spine + curSpineName + ".assetbundle",
                                   {this, make}, NS_Datalite::PreLoadABRes::Yes);
}

void SpineLoader::SetSpineGo(bool isMyRole, eng::Vec3 scale) {
    if (!m_Skeleton) return;
    m_Skeleton->node->SetLocalScale(scale);
    if (isMyRole) m_Skeleton->node->SetLocalAngles({0, 180, 0});
}

void SpineLoader::SetAnimation(std::string_view name, bool loop, const eng::Callback<>& hitCB,
                               const eng::Callback<>& completeCB) {
    if (m_Skeleton) m_Skeleton->SetAnimation(name, loop);
    eng::After(0.3f, hitCB);
    eng::After(0.6f, completeCB);
}
