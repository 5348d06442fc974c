/*
 * Fills a list with entries and keeps one of them chosen. Add copies the template for each entry,
 * Begin binds the buttons and may choose the first, and taps on entries end in OnClickItem, which
 * updates the labels, folds the list and calls back. Set the callback before Begin, which may
 * already use it.
 */
#include "ui/controls/ui_dropdown_menu.h"

#include "core/tool_kit.h"
#include "ui/controls/floating.h"

ENG_CLASS(UIDropdownMenuItem, eng::Button)
ENG_CLASS(UIDropdownMenu, eng::Component, FIELD(isDefaultSelectFrist), FIELD(isRepeatSelectExecuteCallback))

namespace CUI::UI {

void UIDropdownMenuItem::SetData(const UIDropdownMenuData& data) {
    Data = data;
    m_TxtInfo->SetText(data.Name);
    if (m_TxtDesc) m_TxtDesc->SetText(data.Data);
    SetSelectState(false);
}

void UIDropdownMenuItem::SetSelectState(bool isSelected) {
    if (m_IconSelect) m_IconSelect->SetActive(isSelected);
}

void UIDropdownMenu::Add(const UIDropdownMenuData& data) {
    auto* item = ToolKit::AddChildIn(m_Parent.Get(), m_ItemTemplate->node)->Get<UIDropdownMenuItem>();
    item->SetData(data);
    item->onClick.Add({this, [this, item] { OnClickItem(item, true); }});
    m_ItemShows.push_back(item);
}

void UIDropdownMenu::Begin() {
    // Works once until Clear resets it, so a second call neither binds the buttons nor chooses the
    // default again.
    if (std::exchange(m_IsInitialize, true)) return;
    m_DropdownBtn->onClickCustom = Bind<&UIDropdownMenu::Flip>(this);
    m_Mask->onClickCustom = Bind<&UIDropdownMenu::Fold>(this);
    Float(m_Mask->node);
    Float(m_ScrollVertList.Get());
    Fold();
    if (isDefaultSelectFrist) OnClickIndex(0, true);
}

void UIDropdownMenu::Clear() {
    for (const Ref<UIDropdownMenuItem>& item : m_ItemShows)
        Destroy(item->node);
    m_ItemShows.clear();
    // The next choice must not be compared with a destroyed item. The folded label keeps its old
    // text until then.
    m_SelectItem = nullptr;
    m_IsInitialize = false;
}

void UIDropdownMenu::Unfold(bool isShow) {
    m_IsShow = isShow;
    m_Mask->Show(isShow);
    m_ScrollVertList->SetActive(isShow);
    if (isShow) TurnOntoScreen(m_ScrollVertList.Get());
}

void UIDropdownMenu::OnClickIndex(int index, bool isCallback) {
    // An index past the end does nothing, such as 0 in an empty menu; it must not be negative.
    if (index < std::ssize(m_ItemShows)) OnClickItem(m_ItemShows[static_cast<size_t>(index)].Get(), isCallback);
}

void UIDropdownMenu::OnClickItem(UIDropdownMenuItem* item, bool isCallback) {
    const bool isRepeated = m_SelectItem == item;
    if (!isRepeated) {
        if (m_SelectItem) m_SelectItem->SetSelectState(false);
        m_SelectItem = item;
        item->SetSelectState(true);
        m_TxtFold->SetText(item->Data.Name);
        if (m_TxtDesc) m_TxtDesc->SetText(item->Data.Data);
    }
    // Choosing the same entry again folds the list without a callback or, with
    // isRepeatSelectExecuteCallback, leaves it open and calls back.
    if (!isRepeated || !isRepeatSelectExecuteCallback) Fold();
    if (isCallback && (!isRepeated || isRepeatSelectExecuteCallback)) m_SelectItemCallback(item->Data);
}

}  // namespace CUI::UI
