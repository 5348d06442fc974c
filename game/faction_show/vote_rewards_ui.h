// What a vote or a gift has brought.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class VoteRewardsUI final : public BasePop {
public:
    // Returns the pop-up still unfilled; it can be null, so test it before calling a setter.
    static VoteRewardsUI* OpenUI();
    void SetVoteUI(const std::string& name, int score, const ItemList::Records& rewards);
    // Takes no rewards and hides the item list instead.
    void SetGiftUI(const std::string& name, int score, int atmosphere);

private:
    Widget<ItemList> m_ItemList{this, "ItemList"};
    Widget<Text> m_ScoreDesc{this, "ScoreDesc"};
    Widget<Text> m_CheerDesc{this, "CheerDesc"};

    // The part common to both setters; it leaves the list and the cheer line to them.
    void ShowScore(const std::string& name, int score);
};

}  // namespace CUI::View
