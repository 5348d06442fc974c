/*
 * Shows one hint, an arrow with a ring and a text, on a control and takes it away again. It comes
 * from a step's row through SetCfg, where a click on the control ends the step, or from
 * SetTextAndPos, where a click just hides it. Both go through Attach, which hangs the shared node
 * under the control and lays out its parts. OnFrame then hides and shows those parts as other
 * forms cover the control, and HideUI parks the node under the hidden root for the next use.
 */
#include "game/tutorial/new_guide_weak_ui.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/gfx/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/graphic.h"
#include "engine/ui/hit_test.h"
#include "engine/ui/layout.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "ui/controls/custom_button.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/effects/ui_effect_sort.h"
#include "ui/framework/base_forms.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/framework/ui_tool.h"

ENG_CLASS(NewGuideWeakUI, eng::Component)

namespace CUI::View {

constexpr float kNextHint = 0.3f;  // seconds
constexpr float kArrow = 84;
constexpr float kBesideArrow = 50;  // also clears the entry below it

static Ref<NewGuideWeakUI> s_WeakUI;

NewGuideWeakUI* NewGuideWeakUI::WeakUI() {
    // The hint hangs under a control and can go with it, so the next call may have to make
    // another.
    if (!s_WeakUI) {
        Node* made = UiTool::InstantiateObject(UIConst::NewGuideWeakUI);
        UiTool::SetParent(UINodesManager::HideUIRoot(), made, true);
        s_WeakUI = made->Get<NewGuideWeakUI>();
    }
    return s_WeakUI.Get();
}

void NewGuideWeakUI::HideUI() {
    if (s_WeakUI) UiTool::SetParent(UINodesManager::HideUIRoot(), s_WeakUI->node, true);
}

bool NewGuideWeakUI::IsInUse() {
    return s_WeakUI && s_WeakUI->node->Parent() != UINodesManager::HideUIRoot() && s_WeakUI->node->ActiveInTree();
}

void NewGuideWeakUI::Unhook() {
    if (!s_WeakUI) return;
    s_WeakUI->m_StepTarget.Unhook();
    s_WeakUI->m_LocalTarget.Unhook();
}

void NewGuideWeakUI::SetCfg(const GuideTarget::Row& row) {
    // Kept by pointer, since DoNext needs the row at the click: it has to outlive the step.
    XCfg = &row;
    m_TxtDesc->SetText(row.Desc);
    FindPanelAndMask();
}

void NewGuideWeakUI::FindPanelAndMask() {
    Node* holder = GuideTarget::FindHolder(*XCfg);
    if (!holder) return;
    Node* widget = ToolKit::FindChildDeep(holder, XCfg->BtnName);
    if (!widget) return Log::Error("UI界面上找不到 {0}", XCfg->BtnName);
    Attach(widget, XCfg->ArrowPos, UINodesManager::kAbovePops);
    if (!m_StepTarget.Hook(widget, Bind<&NewGuideWeakUI::DoNext>(this), GuideTarget::Order::Last))
        Log::Error("Btn既不是CustomButton也不是CustomToggle，怎么配置的，你想逆天吗？");
}

void NewGuideWeakUI::DoNext() {
    // Parked before the step ends: a next hint uses the same node, and hiding afterwards could
    // take that one away.
    HideUI();
    DataAccess::newGuideLinesModel->EndStep(*XCfg, kNextHint);
}

void NewGuideWeakUI::SetTextAndPos(const std::string& desc, CustomButton* button, int arrowPos, int sortingOrder) {
    m_TxtDesc->SetText(desc);
    Attach(button->node, arrowPos, sortingOrder);
    m_LocalTarget.Hook(button->node, &NewGuideWeakUI::HideUI, GuideTarget::Order::Last);
}

void NewGuideWeakUI::Attach(Node* widget, int arrowPos, int sortingOrder) {
    UiTool::SetParent(widget, node, true);
    // The middle of the control's rectangle, wherever its pivot is: (50, 20) for one from (0, 0)
    // to (100, 40).
    node->SetLocalPosition(Vec3(widget->LocalRect().Center()));
    node->Get<Canvas>()->order = sortingOrder;
    // OnFrame may have left the parts hidden on the last control, and PlaceBox is about to measure
    // the box.
    ShowParts(true);
    SetEffectAndPos(arrowPos, sortingOrder);
}

// It is drawn above pop-ups, so it waits while one lies over its control.
void NewGuideWeakUI::OnFrame() {
    const Node* control = node->Parent();
    const Canvas* canvas = Canvas::Of(control);
    if (!canvas || !canvas->SeenBy()) return;
    const eng::Graphic* top = eng::HitTest(canvas->SeenBy()->WorldToScreen(control->WorldCenter()).Xy()).graphic;
    // What counts is the form of the topmost graphic at the control's middle. The hint's own
    // graphics hang under the control, so they share its form and don't cover it.
    const bool isCovered = top && top->node->InParents<BaseForms>() != control->InParents<BaseForms>();
    ShowParts(!isCovered && !UIPopEventManager::Instance().IsPlaying);
}

// Switches the children and not the node, which has to stay active for IsInUse and for OnFrame to
// show them again.
void NewGuideWeakUI::ShowParts(bool isShown) {
    for (Node* part : node->Children())
        part->SetActive(isShown);
}

void NewGuideWeakUI::SetEffectAndPos(int arrowPos, int sortingOrder) {
    static constexpr Vec2 kSides[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};
    static constexpr Vec2 kDistance{160, 90}, kLeft{-1, 0};
    if (arrowPos < 1 || arrowPos > 6) return;
    const bool isBeside = arrowPos > 4;
    // 1 to 4 become the places 0 to 3, while 5 and 6 share 0 and 1 with the arrows above and
    // below. So 6 gives the side (0, -1) and a container at (0, -90).
    const auto place = static_cast<size_t>(isBeside ? arrowPos - 5 : arrowPos - 1);
    const Vec2 side = kSides[place];
    Node* tip = m_EffectPos[place];
    m_Container->SetLocalPosition(Vec3(side * kDistance));
    if (isBeside)
        PlaceBox(kLeft, tip->AnchoredPosition() + side * (kArrow / 2) + kLeft * kBesideArrow);
    else
        PlaceBox(side, tip->AnchoredPosition() + side * kArrow);
    PlaceEffect(m_Arrow, "ui_jiantoudonghua_3", tip, sortingOrder);
    PlaceEffect(m_Ring, "ui_guangquan_tongyong", node, sortingOrder);
}

// The text goes on that way from its place, and moves aside where the screen ends: above the arrow, if it would cover
// it.
void NewGuideWeakUI::PlaceBox(Vec2 way, Vec2 place) {
    constexpr float kMargin = 8, kWidestText = 252, kPadding = 18;
    m_Box->SetWidth(std::min(m_TxtDesc->PreferredWidth() + 1, kWidestText) + 2 * kPadding);
    // The pivot lies on the edge that faces the arrow, so the box grows away from it: (0.5, 0) for
    // a text above, (1, 0.5) for one at the left.
    m_Box->SetPivot(Vec2{0.5f, 0.5f} - way / 2);
    m_Box->SetAnchoredPosition(place);
    // Without this the corners read below would still be those of the former text.
    LayoutNow(node);
    const Node& screen = *Canvas::Of(node)->Root()->node;
    const Rect area = screen.LocalRect();
    const auto corners = m_Box->WorldCorners();
    const Vec2 low = screen.ToLocal(corners[0]).Xy(), high = screen.ToLocal(corners[2]).Xy();
    // How far to move a span to keep it 8 units inside the screen, and 0 if it fits. One that
    // starts at -5 where the screen starts at 0 moves by 13.
    const auto shift = [](float from, float to, float first, float last) {
        return std::max(first + kMargin - from, 0.f) + std::min(last - kMargin - to, 0.f);
    };
    const float aside = shift(low.x, high.x, area.x, area.Right());
    // Pushed back against its way by more than half an arrow, 42 units, the box would lie on the
    // arrow. Above or below, way.x is 0 and this can't be.
    const bool isOnArrow = aside * way.x < -kArrow / 2;
    const float lift = isOnArrow ? (high.y - low.y + kArrow) / 2 + kMargin : 0;
    // The vertical shift is reckoned for the lifted box, or the lift could carry it over the upper
    // edge.
    m_Box->SetAnchoredPosition(place + Vec2{aside, lift + shift(low.y + lift, high.y + lift, area.y, area.Top())});
}

void NewGuideWeakUI::PlaceEffect(Effect& effect, const char* name, Node* parent, int sortingOrder) {
    if (effect.node) {
        UiTool::SetParent(parent, effect.node.Get(), true);
        effect.node->Get<UIEffectSort>()->ChangeSort(sortingOrder);
    } else if (!effect.isAsked) {
        // The node comes through a callback, so this keeps a second call from asking for the same
        // effect again before it is there.
        effect.isAsked = true;
        UIEffectManager::Instance().PlayEffect(name, parent, {}, 1, sortingOrder,
                                               Callback<Node*>(this, [&effect](Node* made) { effect.node = made; }));
    }
}

}  // namespace CUI::View
