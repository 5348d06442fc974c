/*
 * Splits a request into one node per path and waits until m_Missing is empty. Finish then calls
 * the caller back, and the nodes are released once that call has ended and Unload was asked for.
 */
#include "res/load/res_load_info.h"

#include "engine/loop/calls.h"
#include "res/load/down_load_manager.h"

namespace NS_Datalite {

void ResLoadInfo::Start(const std::vector<std::string>& pathArr, callback fn, PreLoadABRes preLoadABRes) {
    m_Fn = std::move(fn);
    const auto self = shared_from_this();  // until all has arrived, whether the caller keeps it or not
    if (pathArr.empty()) eng::AfterFrames(1, [self] { self->Finish(); });
    for (const std::string& path : pathArr) {
        // A path listed twice is loaded once. The loop counts on nodes arriving after AddNode has
        // returned; otherwise m_Missing could run empty before all paths are entered.
        if (!m_Missing.insert(path).second) continue;
        auto node = std::make_shared<ResLoadNode>(path, preLoadABRes);
        node->fn.push_back([self](const std::shared_ptr<ResLoadNode>& arrived) { self->OnNodeLoaded(arrived); });
        DownLoadManager::Instance->AddNode(node);
    }
}

void ResLoadInfo::OnNodeLoaded(const std::shared_ptr<ResLoadNode>& node) {
    nodeDict[node->path] = node;
    m_Missing.erase(node->path);
    if (m_Missing.empty()) Finish();
}

void ResLoadInfo::Finish() {
    if (nodeDict.size() == 1) content = nodeDict.begin()->second;
    loadFinished = true;
    if (m_Fn.Gone()) m_DelayUnload = true;  // nobody is left who would do it
    std::exchange(m_Fn, {}).CallSafely(*this);
    // Set only after the callback, so that an Unload inside it is put off and the files stay
    // usable until it returns.
    m_Reported = true;
    if (m_DelayUnload) ExecUnload();
}

void ResLoadInfo::Unload(bool unloadUsedObjects) {
    m_DelayUnload = true;
    m_UnloadUsedObjects = unloadUsedObjects;
    if (m_Reported) ExecUnload();
}

void ResLoadInfo::ExecUnload() {
    // A second Unload must not lower the nodes' counts again.
    if (std::exchange(unloaded, true)) return;
    for (const auto& [path, node] : nodeDict)
        node->Unload(m_UnloadUsedObjects);
}

}  // namespace NS_Datalite
