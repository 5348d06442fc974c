/*
 * Declares the toggle for one stage, which the chapter view finds again through its stage pointer
 * to match server answers and choices.
 */
#pragma once

#include "engine/ui/image.h"
#include "game/items/item_list.h"
#include "game/stages/sweep/play_sweep_model.h"
#include "ui/controls/custom_toggle.h"

namespace CUI::View {

// A stage in the list of its chapter.
class PlaySweepSectionItem final : public CustomToggle {
public:
    // Null until SetData, then the address of the row given there, which must outlive this item.
    const PlaySweepModel::SweepStageCfg* CurSweepStageCfg = nullptr;

    void SetData(int index, const PlaySweepModel::SweepStageCfg& row, const PlaySweepStatus& status);
    // Call it after SetData, since showing the drop reads the stage's row.
    void SetItemImg(bool isShow);  // of its special drop

private:
    Widget<Text> m_Number{this, "SectionIndexTxt"};
    Widget<Text> m_Name{this, "SectonNameTxt"};
    Widget<Text> m_State{this, "StateTxt"};
    Widget<Node> m_Lock{this, "LockGo"};
    Widget<Node> m_SpecialBg{this, "ItemBg"};
    Widget<Image> m_Special{this, "ItemImg"};
    Widget<ItemList> m_FirstRewards{this, "ExpItemList"};

    void ShowFirstRewards();
};

}  // namespace CUI::View
