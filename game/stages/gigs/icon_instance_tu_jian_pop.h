// The gallery of all job titles, one for each level of each place.
#pragma once

#include "engine/ui/image.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "ui/framework/base_pop.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

// One title in the gallery, which keeps the table row it was bound to and whether the player has
// reached it. The gallery calls BindData first and then reads the lock state and the row.
class IconInstanceTuJianPopItem final : public Component {
public:
    using PlaceLevelCfg = Velmark::Core::Model::PlaceLevelCfg;

    bool LockState = false;

    void BindData(const PlaceLevelCfg& row);
    // Gives 0 while no row is bound, which the gallery takes as a reason to ignore the tap.
    int GetPlaceLevelCfgID() const { return m_PlaceLevelCfg ? m_PlaceLevelCfg->Id : 0; }
    const PlaceLevelCfg* GetPlaceLevelCfg() const { return m_PlaceLevelCfg; }
    void SetSelected(bool isSelected) { m_Selected->SetActive(isSelected); }

private:
    Widget<Node> m_Lock{this, "imgLock"};
    Widget<Node> m_Selected{this, "imgSelected"};
    Widget<Text> m_Name{this, "txtName"};
    Widget<Text> m_Level{this, "txtLevel"};
    Widget<UI_RedTip> m_RedTip{this, "redTip"};

    const PlaceLevelCfg* m_PlaceLevelCfg = nullptr;
};

// Finds its items below its own node instead of creating them, so the layout decides how many
// titles there are.
class IconInstanceTuJianPop final : public BasePop {
    Widget<Image> m_Portrait{this, "imgRole"};
    Widget<Text> m_UnlockInfo{this, "unlockInfoText"};

    void AddListeners() override;
    void OnDisplay() override;

    void ShowTitles();
    void OnBattleLeft();
    void ItemClickHandler(CustomButton* tapped);
    void ItemClickRefresh(IconInstanceTuJianPopItem& item);

    // The item that carries the selection mark; null until the first title is opened.
    Ref<IconInstanceTuJianPopItem> m_LastItem;
};

}  // namespace CUI::View
