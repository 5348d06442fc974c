/*
 * Declares the page with its widgets and the little state that lasts from a refresh to a click.
 */
#pragma once

#include "game/cards/breakthrough_extra.h"
#include "ui/framework/sub_base_forms.h"
#include "ui/lists/list_pool.h"
#include "ui/widgets/stuff_item_ui.h"

namespace CUI::View {

// A card's next breakthrough: what it takes and what it brings.
class BreakthroughPage final : public SubBaseForms {
public:
    void RefreshUI(const RoleBase& role);
    void RefreshRedtip(int roleIndex);

private:
    // Shown in turn with m_MaxPanel: this one while there is a next step, the other when there is
    // none.
    Widget<Node> m_NormalPanel{this, "NormalPanel"};
    Widget<TextBase> m_BklvBf{this, "BklvBf"};
    Widget<TextBase> m_BklvAf{this, "BklvAf"};
    Widget<ListPool> m_GrowAttrList{this, "GrowAttrList"};
    Widget<BreakthroughExtra> m_Extra{this, "Extra"};
    Widget<StuffItemUI> m_Item1{this, "Item1"};
    Widget<StuffItemUI> m_Item2{this, "Item2"};
    Widget<TextBase> m_NeedLvLabel{this, "NeedLvLabel"};
    Widget<CustomButton> m_BreakthBtn{this, "BreakthBtn"};
    Widget<Node> m_MaxPanel{this, "MaxPanel"};

    void InitUI() override;

    void OnClickBreakBtn();

    // Names the card of the last RefreshUI; the page keeps no pointer to the role itself.
    uint64_t m_Uuid = 0;
    int m_flag = -1;  // as RoleRedtipModel::TryBreakthRole answers
};

}  // namespace CUI::View
