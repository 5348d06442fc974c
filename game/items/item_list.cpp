/*
 * Turns drops, server records or ready lists into a row of ItemToggle cells. Each Init overload
 * ends in the one that takes an ItemInfoList, which shows or hides the node and has the pool fill
 * the cells by index. Code that needs the finished cells has to wait for OnLoadItem or the
 * callback.
 */
#include "game/items/item_list.h"

#include "game/items/items_tool.h"
#include "proto/game_message.pb.h"

ENG_CLASS(ItemList, UIBaseBehaviour)

namespace CUI::View {

void ItemList::Init(int dropid, Callback<> callback, int tipstype) {
    ItemInfoList items;
    ItemsTool::FillDropItems(dropid, items);
    Init(items, std::move(callback), tipstype);
}

void ItemList::Init(const std::vector<int>& dropids, Callback<> callback, int tipstype) {
    Init(InitDrops(dropids), std::move(callback), tipstype);
}

ItemInfoList ItemList::InitDrops(const std::vector<int>& dropids) {
    ItemInfoList items;
    ItemsTool::FillDropItemsByList(dropids, items);
    return items;
}

void ItemList::Init(const Records& records, Callback<> callback) {
    ItemInfoList items;
    for (const Velmark::ItemBaseInfo& record : records)
        ItemsTool::MergeItems(record.cid(), record.num(), record.type(), items);
    Init(items, std::move(callback));
}

void ItemList::Init(const ItemInfoList& infos, Callback<> callback, int tipstype) {
    Show(!infos.empty());
    // A template name that is already set is kept.
    if (m_List->temp_templatename.empty()) m_List->SetItem("Item");
    const int count = static_cast<int>(infos.size());
    // The list is captured by copy, because cells are filled after Init has returned and the
    // caller's list may be gone.
    m_List->Create(count, [this, infos, callback = std::move(callback), tipstype](int index) {
        if (ItemToggle* item = GetItemUI(index)) {
            item->Bind(infos[static_cast<size_t>(index)], true, tipstype);
            OnLoadItem(item);
        }
        // With three infos this holds at index 2, even if that cell has no ItemToggle. With none
        // there is no last cell, so the callback doesn't run.
        if (index + 1 == std::ssize(infos)) callback();
    });
}

void ItemList::SetLabel(const std::string& text) {
    if (m_Label) m_Label->SetText(text);
}

void ItemList::ItemForeach(const std::function<void(ItemToggle*)>& action) const {
    for (int i = 0; i < std::ssize(m_List->Items); ++i) {
        if (ItemToggle* item = GetItemUI(i)) action(item);
    }
}

}  // namespace CUI::View
