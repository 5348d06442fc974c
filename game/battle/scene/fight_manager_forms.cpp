// The part of FightManager that fills the canvas of the battle.
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "game/battle/hud/head_bar.h"
#include "game/battle/scene/fight_layers.h"
#include "game/battle/scene/fight_manager.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_tool.h"

static void FillParent(eng::Node* node) {
    // Anchors in opposite corners without offsets make the node as large as its parent, also when
    // the parent changes size.
    node->SetAnchors({0, 0}, {1, 1});
    node->SetOffsets({}, {});
}

// Must run before any head bar or form is made, since they are hung on the two nodes kept here.
void FightManager::CreateHeaderAllGo(Node* canvas) {
    m_Canvas = canvas;
    headerBarAllGo = Node::Create("HeaderBloodGo", canvas);
    headerBarAllGo->layer = FightLayers::FightUI;
    FillParent(headerBarAllGo.Get());
}

HeadBar* FightManager::CreateHeadBar(bool isMyRole, int roleId) {
    auto* bar =
        UiTool::LoadTemplate(isMyRole ? "HeadBarMy" : "HeadBarEnermy")->Make(headerBarAllGo.Get())->Get<HeadBar>();
    // The first bar of a fighter stays in the map until RemoveRoleGO clears it.
    bloodDic.emplace(roleId, bar->BloodGo.Get());
    return bar;
}

eng::Node* FightManager::MakeOnCanvas(const std::string& name) const {
    const auto asset = eng::Assets::Load<eng::Template>("UI/" + name);
    Node* made = asset ? asset->Make(m_Canvas.Get()) : nullptr;
    // The camera chooses by layer, so the children need it as much as the root does.
    if (made) UiTool::SetLayerForAll(made, FightLayers::FightUI);
    return made;
}

bool FightManager::OpenForm(eng::Ref<Node>& form, const std::string& name) {
    // A form made before is shown again as it is. If the template is missing, the reference stays
    // empty, the answer is false, and the next call tries again.
    if (form) {
        form->SetActive(true);
    } else if ((form = MakeOnCanvas(name))) {
        FillParent(form.Get());
    }
    return static_cast<bool>(form);
}

void FightManager::IsShowFightMainUI(bool isShow) {
    OpenFightMainUI(isShow);
    if (isShow) OnUpdateHeadIcon();
}

// After a skip the last action may end behind the result, and would bring the controls back.
void FightManager::OpenFightMainUI(bool isShow) {
    // Once there is a result, a call with true takes the other branch and hides the controls.
    if (isShow && !fightResultUI) {
        OpenForm(fightMainUI, UIConst::FightMainUI);
    } else if (fightMainUI) {
        fightMainUI->SetActive(false);
    }
}

// Head bars and dialogue would come back in the same way.
void FightManager::OpenFightResultUI() {
    for (const auto& dialogue : {fightShowPlot, fightPlot})
        eng::Destroy(dialogue);
    // The bars are shrunk to nothing rather than destroyed, as bloodDic still refers to nodes on
    // them.
    headerBarAllGo->SetLocalScale({});
    OpenForm(fightResultUI, UIConst::FightResultUI);
}

bool FightManager::OpenFightShowPlotUI() {
    return OpenForm(fightShowPlot, UIConst::FightShowPlotPop);
}

bool FightManager::OpenFightPlotUI() {
    return OpenForm(fightPlot, UIConst::FightPlotPop);
}
