// A leaf of the calendar, for a time online or a day of signing in: a reward, its button, and the cat's paw once it is
// claimed.
#pragma once

#include "game/items/item_toggle.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

class CalendarLeafItem : public Component {
protected:
    Widget<CustomButton> m_GetBtn{this, "GetBtn"};

    template <class Row>
    void ShowReward(const Row& row) {
        m_Item->Bind(std::make_shared<ItemInfoBase>(row.ItemID, row.ItemCount, row.ItemType));
    }

    // The paw comes down when the player sees it happen.
    void ShowClaimed(bool isClaimed) {
        constexpr float kPawScale = 1.6f, kPawSeconds = 0.2f;
        m_Paw->SetActive(isClaimed);
        if (std::exchange(m_WasOpen, !isClaimed) && isClaimed) ScaleTo(m_Paw, kPawScale, kPawSeconds).From();
    }

    int m_Id = 0;

private:
    Widget<ItemToggle> m_Item{this, "Item"};
    Widget<Node> m_Paw{this, "CompleteImg"};

    bool m_WasOpen = false;
};

}  // namespace CUI::View
