/*
 * Declares the gift pop-up, which shows its contents once SetGiftInfo has been called.
 */
#pragma once

#include "config/rows/partners.h"
#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// What a visitor has brought.
class PartnerVisitRewardPop final : public BasePop {
public:
    void SetGiftInfo(const Velmark::Core::Model::PartnerVisitCfg* visit, const ItemList::Records* items, int addDegree);

private:
    Widget<TextBase> m_Title{this, "Title"};
    Widget<TextBase> m_Bond{this, "Bond"};
    Widget<ItemList> m_Gifts{this, "Gifts"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;
    // Overrides the base handler, so the confirm button bound in InitUI closes along the same path
    // as the base pop-up.
    void OnClickCloseBtn(CustomButton* btn) override;
};

}  // namespace CUI::View
