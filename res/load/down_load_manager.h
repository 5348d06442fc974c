// Loads files, a limited number at a time; the others wait in their order. Features load through DataLite.
#pragma once

#include <deque>
#include <map>

#include "engine/scene/node.h"
#include "res/load/res_load_node.h"

namespace NS_Datalite {

class DownLoadManager final : public eng::Component {
public:
    using NodePtr = std::shared_ptr<ResLoadNode>;

    static constexpr size_t maxThread = 15;
    static inline eng::Ref<DownLoadManager> Instance;

    static void Init();

    void AddNode(const NodePtr& node);

private:
    void ExecOne(const NodePtr& node);
    void DownLoad(const NodePtr& node);
    void Reuse(const NodePtr& node);
    void OnFetched(const NodePtr& node);
    void OnOpened(const NodePtr& node, eng::Ref<eng::Bundle> ab);
    void PreLoad(const NodePtr& node);
    void OnFinish(const NodePtr& node);
    void CheckQueue();

    std::map<std::string, NodePtr> m_LoadingDict;  // on their way, by path
    std::deque<NodePtr> m_NodeArr;                 // waiting
};

}  // namespace NS_Datalite
