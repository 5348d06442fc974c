#pragma once

#include "game/cards/role_attr.h"
#include "ui/framework/tips_base.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// What a step would add to each attribute. A tap anywhere closes it.
class AttrsDetailTipsUI final : public TipsBase {
public:
    static inline Ref<AttrsDetailTipsUI> Instance;

    static void ShowTips(const Node* anpos, const Camera* cam, const std::vector<GrowData>& info);
    void SetUI(const std::vector<GrowData>& attrs) { m_AttrList->Create(attrs); }

private:
    Widget<Node> m_PosNode{this, "PosNode"};
    Widget<ListPool> m_AttrList{this, "AttrList"};

    void InitUI() override;
    Node* PivotNode() override { return m_PosNode.Get(); }
};

}  // namespace CUI::View
