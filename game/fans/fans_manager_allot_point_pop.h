#pragma once

#include <array>
#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Shares out the applicants among the four groups. It stays open for those who are left.
class FansManagerAllotPointPop final : public BasePop {
public:
    void SetData(int applicants, const std::vector<Velmark::FansClassInfo>& groups);

private:
    Widget<Text> m_TxtNowPoint{this, "TxtNowPoint"};
    WidgetList<Text> m_Members{this, "TxtNum"};
    WidgetList<Text> m_Added{this, "TxtAdd"};
    WidgetList<CustomButton> m_BtnMinus{this, "BtnMinus"};
    WidgetList<CustomButton> m_BtnPlus{this, "BtnPlus"};
    Widget<CustomButton> m_BtnReset{this, "BtnReset"};
    Widget<CustomButton> m_BtnConfirm{this, "BtnConfirm"};

    void AddListeners() override;
    void InitUI() override;

    void RefreashUI();
    void Move(size_t group, int count);
    void BeginAnew();
    void Confirm();
    void OnAllotted(const GEvent& event);

    int originalPoint = 0;          // applicants
    int totlePoint = 0;             // of them, those without a group
    std::array<int, 4> addPoint{};  // the others
};

}  // namespace CUI::View
