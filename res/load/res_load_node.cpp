/*
 * Keeps a count of the requests sharing a node, while ResABManager counts the nodes using a
 * bundle.
 */
#include "res/load/res_load_node.h"

#include "core/log.h"
#include "res/load/res_ab_manager.h"

namespace NS_Datalite {

// The test reads this->path because the parameter has already been moved from.
ResLoadNode::ResLoadNode(std::string path, PreLoadABRes preLoadABRes)
    : path(std::move(path)),
      isABFile(this->path.find(".assetbundle") != std::string::npos),
      preLoadABRes(preLoadABRes) {}

eng::Ref<eng::Bundle> ResLoadNode::AssetBundle() const {
    const eng::Ref<eng::Bundle> bundle = ResABManager::GetAB(path);
    if (!bundle) Log::Error("*********  get AB fail  ->{0}", path);
    return bundle;
}

void ResLoadNode::Join(const ResLoadNode& node) {
    fn.insert(fn.end(), node.fn.begin(), node.fn.end());
    ++useCount;
}

// Two requests sharing a node make useCount 2, so only the second call gives the bundle back.
void ResLoadNode::Unload(bool unloadUsedObjects) {
    if (--useCount > 0) return;
    if (success && isABFile) ResABManager::UnRegAB(path, unloadUsedObjects);
    www = nullptr;
}

}  // namespace NS_Datalite
