#pragma once

#include "game/items/item_list.h"
#include "ui/framework/base_event_pop.h"

namespace CUI::View {

// What the player has just got. It comes by itself for drops of the server (PopEventType::NEW_PROP).
class RewardsUI final : public BaseEventPop {
public:
    using Items = ItemList::Records;

    // While others are shown, these wait until they are closed.
    static void OpenUI(const Items& items, const Callback<>& onclose = {});
    static void OpenQueued(const GEvent& event);  // what waited: the items and, maybe, what to do when they are closed

    void SetUI(const Items& items);

private:
    Widget<Node> m_EffectNode{this, "EffectNode"};
    Widget<ItemList> m_ItemList{this, "ItemList"};

    void InitUI() override;
    void OnDisplay() override;
};

}  // namespace CUI::View
