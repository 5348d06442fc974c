/*
 * Declares the cell, which is filled by SetData and can be reused for another floor. It keeps only
 * ids; events are looked up again when a button is clicked.
 */
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// A cell of the tower's board.
class PlayClimbItem final : public Component {
public:
    Widget<Node> EffectTrans{this, "EffectTrans"};
    int GridId = 0;  // 0 where the floor has no grid

    // Nothing of the two messages is kept but the ids, so they need to live only for the call.
    void SetData(const Velmark::TowerMapGrid& mapGrid, const Velmark::TowerMapInfo& mapInfo, int lastGridId);

    void OnCreate() override;

private:
    Widget<Image> m_IconImg{this, "IconImg"};
    Widget<CustomButton> m_ChallengeBtn{this, "ChallengeBtn"};
    Widget<CustomButton> m_GameBtn{this, "GameBtn"};
    Widget<CustomButton> m_NextFloorBtn{this, "NextFloorBtn"};
    Widget<Node> m_NextFloorImg{this, "NextFloorImg"};

    void ShowStairs(const Velmark::TowerMapInfo& mapInfo);
    void OnChallengeBtn();
    void OnGameBtn();
    void OnNextFloorBtn();

    // 0 where the grid has no event.
    int m_EventId = 0;
    int m_LastGridId = 0;
};

}  // namespace CUI::View
