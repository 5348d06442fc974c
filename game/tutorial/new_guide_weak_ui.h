// An arrow and a hint beside a control, which the player may follow or not. There is one for the whole game: it hangs
// on the control and goes with it.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "game/tutorial/guide_target.h"

namespace CUI::UI {
class CustomButton;
}

namespace CUI::View {

class NewGuideWeakUI final : public Component {
public:
    static NewGuideWeakUI* WeakUI();
    static void HideUI();
    static bool IsInUse();  // on a control that can be seen
    static void Unhook();   // its control is no step of anything any more

    // Where the arrow stands, with the text behind it: 1 above, 2 below, 3 left, 4 right. Beside the arrows of 5
    // (above) and 6 (below) it stands at their left, where the space is low.
    void SetCfg(const GuideTarget::Row& row);
    void SetTextAndPos(const std::string& desc, CustomButton* button, int arrowPos, int sortingOrder);

    void OnFrame() override;

private:
    Widget<Node> m_Container{this, "Container"};
    Widget<Node> m_Box{this, "Box"};
    Widget<Text> m_TxtDesc{this, "txtDesc"};
    WidgetList<Node> m_EffectPos{this, "effectPos"};  // where the arrow's tip is, for each of these places

    struct Effect {
        Ref<Node> node;
        bool isAsked = false;
    };

    void FindPanelAndMask();
    void Attach(Node* widget, int arrowPos, int sortingOrder);
    void ShowParts(bool isShown);
    void SetEffectAndPos(int arrowPos, int sortingOrder);
    void PlaceBox(Vec2 way, Vec2 place);
    void PlaceEffect(Effect& effect, const char* name, Node* parent, int sortingOrder);
    void DoNext();

    const GuideTarget::Row* XCfg = nullptr;
    GuideTarget m_StepTarget;
    GuideTarget m_LocalTarget;  // of a hint that belongs to no trunk
    Effect m_Arrow, m_Ring;
};

}  // namespace CUI::View
