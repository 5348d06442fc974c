/*
 * Puts a currency's icon and an amount on two widgets, either of which a template may lack.
 */
#include "ui/widgets/money_consume.h"

#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"

ENG_CLASS(MoneyConsume, eng::Component)

namespace CUI::View {

void MoneyConsume::SetUI(int cid, int count) {
    if (m_Icon) {
        // Without an icon for this id, the picture before stays.
        if (auto icon = SpriteTool::GetItemMiniIcon(cid)) m_Icon->SetSprite(std::move(icon));
    }
    RefreshCount(count);
}

void MoneyConsume::RefreshCount(int count) {
    if (m_CostNum) UiExt::SetNumTxt(m_CostNum.Get(), count);
}

}  // namespace CUI::View
