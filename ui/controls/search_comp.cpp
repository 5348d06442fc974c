/*
 * Reports the search text whenever the switch changes; switching off clears the text first, so the
 * listener gets an empty one.
 */
#include "ui/controls/search_comp.h"

ENG_CLASS(SearchComp, UIBaseBehaviour)

namespace CUI::UI {

void SearchComp::OnCreate() {
    m_SearchSwitch->onValueChanged.Add(Bind<&SearchComp::OnSwitch>(this));
    SetLabel(m_SearchSwitch->IsOn());
}

void SearchComp::Init(bool isOn, Callback<bool, const std::string&> onValueChanged) {
    // This may still run the earlier callback through OnSwitch; the call below gives the new one
    // its first state exactly once.
    m_SearchSwitch->Set(isOn);
    m_OnValueChangeAct = std::move(onValueChanged);
    OnSwitch(isOn);
}

void SearchComp::OnSwitch(bool isOn) {
    if (!isOn) m_SearchInput->SetText("");
    SetLabel(isOn);
    m_OnValueChangeAct(isOn, m_SearchInput->GetText());
}

void SearchComp::SetLabel(bool isOn) {
    // Names what the next tap does: cancel while on, search while off.
    if (m_SearchSwitch->Label) m_SearchSwitch->Label->SetText(isOn ? "取消" : "搜索");
}

}  // namespace CUI::UI
