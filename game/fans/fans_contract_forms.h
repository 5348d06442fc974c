#pragma once

#include <vector>

#include "core/date_time.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "game/fans/fans_contract_trait_item.h"
#include "res/spine/ui_spine_loader.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// The pages of the contract, as they are both when it is signed and when it is changed.
class FansContractForms : public BasePop {
public:
    // For the pop-ups before and after signing: the cat with the heart, and then an effect.
    static constexpr int kCatSound = 17;
    static void ShowCat(UISpineLoader& cat, const std::string& effect, Node* effectPos);

protected:
    static constexpr int kCityCode = 1;  // nobody chooses one

    WidgetList<Text> m_Names{this, "txtName"};
    WidgetList<Text> m_Dates{this, "txtDate"};
    Widget<Text> m_TxtUID{this, "txtUID"};
    Widget<Text> m_TxtSex{this, "txtSex"};
    Widget<Text> m_TxtStarMap{this, "txtStarMap"};
    Widget<Dropdown> m_Province{this, "Dropdown_Province"};
    Widget<InputField> m_Height{this, "InputFieldHeight"};
    Widget<InputField> m_Weight{this, "InputFieldWeight"};
    Widget<InputField> m_Signature{this, "InputFieldSign"};
    Widget<Image> m_FansColor{this, "FansColor"};
    WidgetList<FansContractTraitItem> m_Traititems{this, "Traititems"};
    Widget<CustomButton> m_FansContractBtn{this, "FansContractBtn"};

    void InitUI() override;

    void ShowDate(const DateTime& date);
    void SetThisTrait(const std::vector<int>& list);

    std::vector<int> flagsList;  // the chosen rows of FansContractCfg

private:
    void InputFieldHeightonEndEdit(const std::string& text);
    void InputFieldWeightonEndEdit(const std::string& text);
    void FansContractBtnClick();
};

}  // namespace CUI::View
