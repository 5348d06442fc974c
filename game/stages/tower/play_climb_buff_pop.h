/*
 * Declares the pop and the cell for its list. The pop holds no buffs of its own; each cell
 * receives one ClimbBuffData through IPoolItem.
 */
#pragma once

#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/stages/tower/play_climb_model.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The buffs that the player holds on this climb.
class PlayClimbBuffPop final : public BasePop {
    Widget<ListPool> m_ItemListPool{this, "ItemListPool"};
    Widget<Node> m_Empty{this, "Empty"};

    void OnDisplay() override;
};

// The data type here has to match the elements of the list given to the pool, which is a vector of
// ClimbBuffData.
class PlayClimbBuffItem final : public Component, public IPoolItem<ClimbBuffData> {
    Widget<Text> m_NameTxt{this, "NameTxt"};
    Widget<Image> m_IconImg{this, "IconImg"};
    Widget<Image> m_TittleImg{this, "TittleImg"};
    Widget<Image> m_TypeImg{this, "TypeImg"};

    void BindData(const ClimbBuffData& buff) override;
};

}  // namespace CUI::View
