// A row of things: rewards, costs, contents of a drop. It hides itself when there are none, and shows its items from
// the next frame on.
//
//     Widget<ItemList> m_Rewards{this, "Rewards"};  // ItemRow Rewards at=t
//     m_Rewards->Init(row->Reward);
#pragma once

#include "game/items/item_toggle.h"
#include "proto/messages_fwd.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace google::protobuf {
template <class T>
class RepeatedPtrField;
}

namespace CUI::View {

class ItemList final : public UIBaseBehaviour {
public:
    Callback<ItemToggle*> OnLoadItem;  // runs for each item when it is shown

    // The callback runs when the last one is there.
    void Init(int dropid, Callback<> callback = {}, int tipstype = ItemToggle::kHoldForTips);
    void Init(const std::vector<int>& dropids, Callback<> callback = {}, int tipstype = ItemToggle::kHoldForTips);
    void Init(const ItemInfoList& infos, Callback<> callback = {}, int tipstype = ItemToggle::kHoldForTips);

    // Records of the server. Those of the same thing are added up.
    using Records = google::protobuf::RepeatedPtrField<Velmark::ItemBaseInfo>;
    void Init(const Records& records, Callback<> callback = {});

    static ItemInfoList InitDrops(const std::vector<int>& dropids);  // what they hold, without showing it

    void SetLabel(const std::string& text);
    void Show(bool isShow) { node->SetActive(isShow); }
    void ItemForeach(const std::function<void(ItemToggle*)>& action) const;  // hidden ones, too
    ItemToggle* GetItemUI(int index) const { return m_List->GetItemComponent<ItemToggle>(index); }
    void Clear() { m_List->Clear(); }
    void Release() { m_List->Release(); }

private:
    Widget<TextBase> m_Label{this, "Label", kOptional};
    Widget<ListPool> m_List{this, "List"};
};

}  // namespace CUI::View
