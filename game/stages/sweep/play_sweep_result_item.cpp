/*
 * Fills one row of the sweep results with its rewards and a number counted from 1.
 */
#include "game/stages/sweep/play_sweep_result_item.h"

#include "engine/base/format.h"

ENG_CLASS(PlaySweepResultItem, eng::Component)

namespace CUI::View {

void PlaySweepResultItem::SetInfo(int index, const ItemList::Records& items) {
    m_Name->SetText(Format("第{0}场拍摄片酬", index + 1));
    m_Rewards->Init(items);
}

}  // namespace CUI::View
