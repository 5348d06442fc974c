#include "ui/framework/ui_tool.h"

#include "core/log.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/base/error.h"

using eng::Node;

std::shared_ptr<eng::Template> UiTool::LoadTemplate(const std::string& name) {
    if (auto loaded = eng::Assets::Load<eng::Template>("UI/" + name)) return loaded;
    Log::Error("加载预制体失败:{0}", name);
    throw eng::Error("加载预制体失败:" + name);
}

Node* UiTool::InstantiateObject(const std::string& name) {
    return LoadTemplate(name)->Make();
}

void UiTool::SetParent(Node* parent, Node* go, bool forceShow) {
    if (!go) return;
    if (parent) {
        go->SetParent(parent, false);
        go->layer = parent->layer;
    }
    go->SetLocalPosition({});
    go->SetLocalRotation({});
    go->SetLocalScale({1, 1, 1});
    if (forceShow) go->SetActive(true);
}

void UiTool::SetParent(Node* parent, Node* go, bool forceShow, const std::string& name) {
    if (parent && go && !name.empty()) go->name = name;
    SetParent(parent, go, forceShow);
}

Node* UiTool::AddChild(Node* parent, const Node* asset, bool forceShow) {
    if (!asset) return nullptr;
    Node* made = Instantiate(asset);
    SetParent(parent, made, forceShow);
    return made;
}
