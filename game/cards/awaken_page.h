#pragma once

#include "ui/controls/custom_button.h"
#include "ui/framework/sub_base_forms.h"
#include "ui/widgets/stuff_item_ui.h"

class RoleBase;

namespace CUI::View {

// A card's next star: what it takes and what it brings.
class AwakenPage final : public SubBaseForms {
public:
    static constexpr int kMaxStars = 5;

    void RefreshUI(const RoleBase& role);
    void RefreshRedtip(int roleIndex);

    // Shows maxNum stars of a StarRow, the first curNum of them lit. More lit than shown changes nothing.
    static void ShowStars(int curNum, Node* target, int maxNum);

private:
    Widget<Node> m_NormalPanel{this, "NormalPanel"};
    Widget<Node> m_Stars{this, "Stars"};
    Widget<Node> m_Stars2{this, "Stars2"};
    Widget<TextBase> m_BreakDesc{this, "BreakDesc"};
    Widget<StuffItemUI> m_Item1{this, "Item1"};
    Widget<StuffItemUI> m_Item2{this, "Item2"};
    Widget<TextBase> m_Condition{this, "Condition"};
    Widget<CustomButton> m_AwakenBtn{this, "AwakenBtn"};
    Widget<Node> m_MaxPanel{this, "MaxPanel"};

    void InitUI() override;

    void OnClickAwakenBtn();

    uint64_t m_Uuid = 0;
    int m_flag = -1;  // as RoleRedtipModel::TryAwakenRole answers
};

}  // namespace CUI::View
