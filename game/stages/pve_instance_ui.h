// The city: the way to lessons, gigs, sweeps, the tower and the midnight bar. Each has a building (button 1) and a sign
// (button 2).
#pragma once

#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class PVEInstanceUI final : public BaseFullScreen {
public:
    static inline bool fromMainFlag = false;  // its opening animation runs

    static void OpenUIFromMain();

private:
    WidgetList<CustomButton> m_ClassBtns{this, "BtnClass"};
    WidgetList<CustomButton> m_SweepBtns{this, "BtnSweep"};
    WidgetList<CustomButton> m_BarBtns{this, "BtnBar"};
    WidgetList<CustomButton> m_ClimbBtns{this, "BtnClimb"};
    WidgetList<CustomButton> m_IconInstanceBtns{this, "BtnIconInstance"};
    Widget<Node> m_Mask{this, "mask"};

    void AddListeners() override;
    void InitData() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;
    void OnDestroy() override;
    float ShowEventDelay() const override { return fromMainFlag ? 1 : 0; }

    void ComeIn();
    void EndComing();
    void OnPlayBarUpdate();
    void PointAtBar();

    std::string playBarLimitTipStr;
};

}  // namespace CUI::View
