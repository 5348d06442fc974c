/*
 * Takes each node from AddNode through ExecOne and DownLoad to OnFinish, which calls those who
 * wait and lets the next node start. Failed loads take the same way out with success left false,
 * so they free their place too. m_LoadingDict has one node per path, and a further request for
 * that path joins it.
 */
#include "res/load/down_load_manager.h"

#include "core/game_init.h"
#include "core/log.h"
#include "engine/loop/calls.h"
#include "res/load/res_ab_manager.h"

using eng::Bundle;
using eng::Ref;

namespace NS_Datalite {

void DownLoadManager::Init() {
    if (!Instance) Instance = eng::Node::Create("DownLoadManager", GameInit::gameRoot.Get())->Add<DownLoadManager>();
}

// With 15 paths under way the next node waits, even if its own path is among them.
void DownLoadManager::AddNode(const NodePtr& node) {
    if (m_LoadingDict.size() < maxThread) return ExecOne(node);
    m_NodeArr.push_back(node);
}

void DownLoadManager::ExecOne(const NodePtr& node) {
    const auto [loading, isNew] = m_LoadingDict.try_emplace(node->path, node);
    if (isNew) return DownLoad(node);
    loading->second->Join(*node);
}

void DownLoadManager::DownLoad(const NodePtr& node) {
    if (!node->isABFile) {
        node->www = std::make_shared<eng::WebRequest>(node->path);
        return node->www->Send({this, [=, this](eng::WebRequest&) { OnFetched(node); }});
    }
    if (ResABManager::CheckAB(node->path)) {
        // The frame's delay keeps the callback from running inside AddNode. The bundle may be
        // closed in that time, which is why Reuse asks again.
        eng::AfterFrames(1, {this, [=, this] { Reuse(node); }});
    } else {
        Bundle::Open(node->path, {this, [=, this](Ref<Bundle> ab) { OnOpened(node, ab); }});
    }
}

void DownLoadManager::Reuse(const NodePtr& node) {
    if (ResABManager::AddUseCount(node->path)) return PreLoad(node);
    DownLoad(node);  // it was closed meanwhile
}

void DownLoadManager::OnFetched(const NodePtr& node) {
    node->success = node->www->error.empty();
    if (!node->success) Log::Error("error -> {0}  {1} :: {1}", node->www->error, node->path);
    OnFinish(node);
}

void DownLoadManager::OnOpened(const NodePtr& node, Ref<Bundle> ab) {
    if (!ab) {
        Log::Error("error -> ab load fail  {0}", node->path);
        return OnFinish(node);
    }
    // Must come before PreLoad, which gets the bundle from ResABManager by its path.
    ResABManager::RegAB(node->path, ab);
    PreLoad(node);
}

void DownLoadManager::PreLoad(const NodePtr& node) {
    node->success = true;
    if (node->preLoadABRes == PreLoadABRes::No) return OnFinish(node);
    const auto keep = [=, this](const eng::AssetList& assets) {
        node->preLoadObjectArr = assets;
        std::erase(node->preLoadObjectArr, nullptr);  // what couldn't be read
        OnFinish(node);
    };
    ResABManager::GetAB(node->path)->LoadAll({this, keep});
}

void DownLoadManager::OnFinish(const NodePtr& node) {
    // Erased before the callbacks run. One that asks for the same path again would otherwise join
    // this finished node, whose callbacks have been taken already, and never be called.
    m_LoadingDict.erase(node->path);
    for (const auto& call : std::exchange(node->fn, {}))
        call.CallSafely(node);
    CheckQueue();
}

void DownLoadManager::CheckQueue() {
    // The callbacks may have started new loads and used up the free place, so the limit is tested
    // again.
    if (m_NodeArr.empty() || m_LoadingDict.size() >= maxThread) return;
    const NodePtr next = m_NodeArr.front();
    m_NodeArr.pop_front();
    ExecOne(next);
}

}  // namespace NS_Datalite
