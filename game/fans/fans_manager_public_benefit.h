#pragma once

#include "engine/scene/widget.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The hall's page of good causes.
class FansManagerPublicBenefit final : public UIBaseBehaviour {
public:
    void Enable() { node->SetActive(true); }
    void Disable() { node->SetActive(false); }
    void AskServer() const;  // unless it has them

private:
    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};

    void AddListeners() override;

    void ShowCauses(const GEvent& event);
};

}  // namespace CUI::View
