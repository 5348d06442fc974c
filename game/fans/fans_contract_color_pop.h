#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class FansContractColorItem final : public CustomToggle {
public:
    void SetSpite(int id);
    void SetSelect(bool isSelected) { m_Selected->SetActive(isSelected); }
    int GetID() const { return curID; }
    std::string GetColor() const;  // the name of its sprite

private:
    Widget<Image> m_Pic{this, "pic"};
    Widget<Node> m_Selected{this, "selected"};

    int curID = 0;
};

// The colour of the fans' light sticks. It always begins on the first.
class FansContractColorPop final : public BasePop {
public:
    using Chosen = Callback<const std::string&, int>;  // the sprite, and the colour from 1
    void SetAction(Chosen setThisColr) { SetThisColr = std::move(setThisColr); }

private:
    Widget<CustomToggleGroup> m_ItemsSelectGroup{this, "ItemsGrids"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;
    void OnDisplay() override;

    void OnItemSelected(CustomToggle* toggle);
    void ConfirmBtnClickHandler(CustomButton* button);

    Ref<FansContractColorItem> LastSelectedItem;
    Chosen SetThisColr;
};

}  // namespace CUI::View
