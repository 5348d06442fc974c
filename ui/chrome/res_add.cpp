/*
 * Shows one currency with its icon and count, and opens forms from its buttons. SetUI stores the
 * currency and both links, and the handlers set in OnCreate read them at the click. One entry can
 * therefore change its currency without new handlers.
 */
#include "ui/chrome/res_add.h"

#include "config/links.h"
#include "game/items/item_prop_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_ext.h"

ENG_CLASS(ResAdd, eng::Component)

namespace CUI::View {

void ResAdd::OnCreate() {
    if (auto* button = node->Get<CustomButton>()) button->onClickCustom = Callback<>(this, [this] { Goto(m_Link); });
    if (m_AddBtn) m_AddBtn->onClickCustom = Callback<>(this, [this] { Goto(m_AddLink); });
}

void ResAdd::SetUI(int currency, Link link, Link addLink) {
    m_Currency = currency;
    m_Link = link;
    m_AddLink = addLink;
    node->SetActive(currency != 0);
    if (currency == 0) return;
    if (auto icon = SpriteTool::GetItemMiniIcon(currency)) m_Icon->SetSprite(std::move(icon));
    if (m_AddBtn) m_AddBtn->Show(addLink != Link::Nowhere);
    ShowCount();
}

void ResAdd::ShowCount() {
    UiExt::SetNumTxt(m_ResCount.Get(), ItemPropManager::Instance().GetCurrencyCount(m_Currency));
}

void ResAdd::Goto(Link link) const {
    if (link == Link::Nowhere) return;
    const auto item = ItemPropManager::Instance().GetCurrencyItem(m_Currency);
    LinkNavigation::UILink(link, [item](BaseForms* form) {
        // Forms that do not implement IResExtend open as well; they are just not told the
        // currency.
        if (auto* extended = dynamic_cast<IResExtend*>(form)) extended->SetResUI(item);
    });
}

}  // namespace CUI::View
