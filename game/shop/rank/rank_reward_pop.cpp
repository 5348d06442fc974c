/*
 * Lists the rewards of a ranking, one pooled row for each drop that RankDropsOf gives, in order of
 * place.
 */
#include "game/shop/rank/rank_reward_pop.h"

#include "config/rank_drops.h"
#include "engine/base/format.h"

ENG_CLASS(RankRewardPopItem, eng::Component)
ENG_CLASS(RankRewardPop, BasePop)

namespace CUI::View {

void RankRewardPopItem::BindData(int index, int dropID) {
    // Index 0 is the first place and reads "第1名".
    m_Place->SetText(Format("第{0}名", index + 1));
    m_Rewards->Init(dropID);
}

void RankRewardPop::BindData(const Velmark::Core::Model::RankItemCfg& row) {
    const auto drops = RankDropsOf(row);
    // The drops are copied into the callback, which may run after this method returns.
    m_ItemGridsPool->Create(static_cast<int>(drops.size()), [this, drops](int index) {
        m_ItemGridsPool->GetItemComponent<RankRewardPopItem>(index)->BindData(index, drops[static_cast<size_t>(index)]);
    });
}

}  // namespace CUI::View
