// The schedule: gigs that run or are done, free slots, and those that can be bought.
#pragma once

#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"
#include "ui/overlays/confirm_top.h"

namespace CUI::View {

class IconInstanceSchedulePop final : public BasePop {
    Widget<ListPool> m_ItemGridsPool{this, "ItemGridsPool"};
    Widget<Text> m_Schedule{this, "txtSchedule"};

    void AddListeners() override;
    void InitUI() override;

    void ShowUI();
};

// Buying a slot. Its template puts words around the bare price.
class IconOpenPosConfirmTop final : public ConfirmTop {};

}  // namespace CUI::View
