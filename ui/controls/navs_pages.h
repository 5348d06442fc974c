#pragma once

#include "engine/scene/widget.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::UI {

class IPageView {
public:
    virtual ~IPageView() = default;
    virtual void RefreshUI(CustomToggle* tab) = 0;
};

// Tabs above one page view, which shows the page of the chosen one:
//
//     m_Navs->Init(this);
//     m_Navs->m_Tabs->E_OnNotifyToggleOn = Bind<&NavsPages::OnSelectTab>(m_Navs.Get());
//     m_Navs->CreateTabs(3, "Tab");
class NavsPages final : public View::UIBaseBehaviour {
public:
    Widget<CustomToggleGroup> m_Tabs{this, "Tabs"};

    void Init(Ref<IPageView> view) { m_PageView = view; }
    void CreateTabs(int count, const std::string& itemTemplate) { m_Tabs->Create(count, {}, {}, itemTemplate); }
    void OnSelectTab(CustomToggle* tab) {
        if (m_PageView) m_PageView->RefreshUI(tab);
    }

private:
    Ref<IPageView> m_PageView;
};

}  // namespace CUI::UI
