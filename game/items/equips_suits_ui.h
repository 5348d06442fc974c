#pragma once

#include "game/items/ep_suit_data.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// A suit and the bonuses that it has reached.
class EquipsSuitItem final : public UIBaseBehaviour, public IPoolItem<EpSuitData> {
    Widget<TextBase> m_SuitName{this, "suitName"};
    Widget<TextBase> m_SuitCountLabel{this, "suitCountLabel"};
    Widget<ListPool> m_GrowList{this, "growList"};

    void BindData(const EpSuitData& data) override;
};

// A suit has become active or grown.
class EquipsSuitsUI final : public BasePop {
public:
    // Single pieces are no suits. The callback runs when it is closed.
    static void OpenUI(const std::vector<EpSuitData>& suitDatas, const Callback<>& callback);
    void SetUI(const std::vector<EpSuitData>& suitDatas) { m_Content->Create(suitDatas); }

    void ReleaseSelf() override;

private:
    Widget<ListPool> m_Content{this, "Content"};
};

}  // namespace CUI::View
