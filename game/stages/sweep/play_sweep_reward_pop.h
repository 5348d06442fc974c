#pragma once

#include "config/rows/tower.h"
#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// What a stage gives: for each sweep, or for its audition while that is still to be won.
class PlaySweepRewardPop final : public BasePop {
public:
    void SetInfo(const Velmark::Core::Model::SweepStageCfg* row, bool isSweepable);

private:
    Widget<Text> m_Title{this, "TittleTxt"};
    Widget<ItemList> m_ItemList{this, "ItemList"};
};

}  // namespace CUI::View
