/*
 * Lists a stage's rewards under a title that tells a sweep from an audition; a null row changes
 * nothing.
 */
#include "game/stages/sweep/play_sweep_reward_pop.h"

#include "game/items/items_tool.h"

ENG_CLASS(PlaySweepRewardPop, BasePop)

namespace CUI::View {

void PlaySweepRewardPop::SetInfo(const Velmark::Core::Model::SweepStageCfg* row, bool isSweepable) {
    if (!row) return;
    m_Title->SetText(isSweepable ? "拍摄奇遇" : "试镜奇遇");
    ItemInfoList items;
    ItemsTool::FillDropItemsByList(isSweepable ? row->DropID : row->FirstDropID, items);
    // Experience comes with the audition alone, and is put before the drops.
    if (!isSweepable && row->Exp > 0)
        items.insert(items.begin(),
                     std::make_shared<ItemInfoBase>(static_cast<int>(CurrencyID::CydExp), row->Exp, ThingType::Item));
    m_ItemList->Init(items);
}

}  // namespace CUI::View
