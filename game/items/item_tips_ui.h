#pragma once

#include "game/items/item_toggle.h"
#include "ui/framework/tips_base.h"

namespace CUI::View {

// What an item is, as long as a finger holds it.
class ItemTipsUI final : public TipsBase {
public:
    static inline Ref<ItemTipsUI> Instance;

    static ItemTipsUI* OpenTipsUI(const ItemInfoPtr& info, const Node* anchorPos, const Camera* targetCam);
    static void HideTips();

private:
    Widget<ItemToggle> m_Itembase{this, "Itembase"};
    Widget<TextBase> m_Desc{this, "desc"};
    Widget<Node> m_Bg{this, "Bg"};

    void InitUI() override { Instance = this; }
    Node* PivotNode() override { return m_Bg.Get(); }
};

}  // namespace CUI::View
