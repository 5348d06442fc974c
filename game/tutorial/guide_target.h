// The control that a step of the tutorial wants to be used.
#pragma once

#include "engine/scene/node.h"
#include "ui/framework/names.h"

namespace Velmark::Core::Model {
struct NewGuideXCfg;
}

namespace CUI::View {

class GuideTarget {
public:
    using Row = Velmark::Core::Model::NewGuideXCfg;

    // The form that holds the step's control. None when it isn't shown; the log says so.
    static Node* FindHolder(const Row& row);

    enum class Order { First, Last };  // among what else a toggle does when it is tapped

    // Calls back once, before the control does its own work. False when it is no control.
    bool Hook(Node* widget, const Callback<>& used, Order order);
    void Unhook() { m_Hooked.End(); }

private:
    void OnUsed();

    Lifetime m_Hooked;  // owns what hangs on the control
    Callback<> m_Used;
};

}  // namespace CUI::View
