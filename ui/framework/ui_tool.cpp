/*
 * Helpers that make nodes from templates, attach and reset them, and give controls a common look.
 * Making goes through LoadTemplate, which either returns a template or throws. The functions that
 * attach a node also reset its place, rotation and scale, so a position has to be set afterwards.
 */
#include "ui/framework/ui_tool.h"

#include "core/log.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/base/error.h"
#include "engine/gfx/camera.h"
#include "engine/host/device.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle.h"

using eng::Node;

// An empty result and a thrown error end the same way: one log entry, then an eng::Error with the
// same text. Callers needn't check for null but have to expect the error.
std::shared_ptr<eng::Template> UiTool::LoadTemplate(const std::string& name) {
    std::string failure = "加载预制体失败:" + name;
    try {
        if (auto loaded = eng::Assets::Load<eng::Template>("UI/" + name)) return loaded;
    } catch (const eng::Error& mistake) {
        failure += std::string(", ") + mistake.what();
    }
    Log::Error("{0}", failure);
    throw eng::Error(failure);
}

Node* UiTool::InstantiateObject(const std::string& name) {
    return LoadTemplate(name)->Make();
}

void UiTool::SetParent(Node* parent, Node* go, bool forceShow) {
    if (!go) return;
    // Without a parent the node stays where it hangs, and only its transform is reset.
    if (parent) {
        go->SetParent(parent, false);
        // Only this node takes the parent's layer; SetLayerForAll is there for the whole tree
        // below it.
        go->layer = parent->layer;
    }
    go->SetLocalPosition({});
    go->SetLocalRotation({});
    go->SetLocalScale({1, 1, 1});
    // False doesn't hide the node, it just leaves its state alone.
    if (forceShow) go->SetActive(true);
}

void UiTool::SetParent(Node* parent, Node* go, bool forceShow, const std::string& name) {
    // The name is set before the node can be activated.
    if (parent && go && !name.empty()) go->name = name;
    SetParent(parent, go, forceShow);
}

Node* UiTool::AddChild(Node* parent, const Node* asset, bool forceShow) {
    if (!asset) return nullptr;
    Node* made = Instantiate(asset);
    SetParent(parent, made, forceShow);
    return made;
}

void UiTool::ResetTransform(Node* go, Node* parent) {
    // Unlike SetParent, this passes a null parent on instead of keeping the present one.
    if (go) go->SetParent(parent, false);
    ResetTransform(go);
}

void UiTool::ResetTransform(Node* go) {
    if (!go) return Log::Error("go is null");
    // The size goes to zero as well, which SetParent doesn't do.
    go->SetSizeDelta({});
    go->SetLocalPosition({});
    go->SetAnchoredPosition({});
    go->SetLocalRotation({});
    go->SetLocalScale({1, 1, 1});
}

void UiTool::SetLayerForAll(Node* target, int layer) {
    // The target must not be null, as it is used unchecked.
    target->layer = layer;
    for (Node* child : target->Children())
        SetLayerForAll(child, layer);
}

// The result is 0, 2, 6 or 8, which TipsBase turns into a pivot. On a screen of 1920 by 1080 the
// middle is 960, 540, so the point 1500, 200 gives 6 + 2 = 8. A point exactly on either middle
// line counts as 0.
int UiTool::GetScreenArea(float x, float y) {
    const auto middleX = static_cast<float>(eng::Screen::Width() / 2);
    const auto middleY = static_cast<float>(eng::Screen::Height() / 2);
    if (x == middleX || y == middleY) return 0;
    return (y < middleY ? 6 : 0) + (x > middleX ? 2 : 0);
}

bool UiTool::IsFringe() {
    // The names are searched for within the model, so text around them doesn't matter.
    const std::string& model = eng::Device::Instance().model;
    return model.find("iPhone10,3") != model.npos || model.find("iPhone10,6") != model.npos ||
           model.find("iPhone12,1") != model.npos;
}

namespace {

void SetTicketStyle(const eng::Selectable& control, eng::TextBase* label) {
    // A control whose target isn't an Image keeps its picture, but its label is still styled.
    if (auto* image = dynamic_cast<eng::Image*>(control.target.Get())) {
        const auto atlas = eng::Assets::Load<eng::Atlas>("Atlas/ui_control_Atlas");
        image->SetSprite(atlas ? atlas->Find("Btn_A_1") : nullptr);
        // The size follows the sprite, so this comes after SetSprite.
        image->TakeNaturalSize();
    }
    if (!label) return;
    label->size = 32;
    label->SetColor({1, 1, 1, 1});
    label->MarkText();
    // An outline that is already there is used again, so repeated styling doesn't add a second
    // one.
    label->node->GetOrAdd<eng::Outline>()->SetColor(eng::Color::FromBytes(201, 110, 160));
}

}  // namespace

void UiTool::SetButtonStyle(CustomButton* targetBtn, CustomBtnType btnType) {
    // Other types leave the button as it is.
    if (btnType == CustomBtnType::Btn_A_1) SetTicketStyle(*targetBtn, targetBtn->txtLabel.Get());
}

void UiTool::SetTabStyle(CustomToggle* targetBtn, CustomTabType tabType) {
    if (tabType == CustomTabType::Tab_A) SetTicketStyle(*targetBtn, targetBtn->Label.Get());
}
