#pragma once

#include "config/rows/shop.h"
#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// One of the two pools of RecruitCardsUI: its two ways to draw, their costs, and the time until a draw is free.
class RecruitPool final : public Component {
public:
    int type = 0;

    void Refresh();
    void StopCountDown() { m_Timer.Stop(); }
    void SlideIn(float fromX);

    // Says in a toast what is missing.
    static bool IsEnoughRecruit(const Velmark::Core::Model::RecruitBaseCfg& row, int draws);

private:
    Widget<CustomButton> m_OneBtn{this, "OneBtn"};
    Widget<CustomButton> m_TenBtn{this, "TenBtn"};
    Widget<Node> m_FreeTip{this, "FreeTipTxt"};
    Widget<Node> m_OneCost{this, "OneCost"};
    Widget<Image> m_OneCoin{this, "OneCoinImg"};
    Widget<TextBase> m_OneConsume{this, "OneConsumeTxt"};
    Widget<Image> m_TenCoin{this, "TenCoinImg"};
    Widget<TextBase> m_TenConsume{this, "TenConsumeTxt"};
    Widget<Node> m_CountTime{this, "CountTimeGo"};
    Widget<TextBase> m_Time{this, "OneTimeTxt"};
    Widget<Node> m_People{this, "People"};

    void OnCreate() override;

    bool ShowFreeDraw();  // answers whether its time is still to come
    void OnSecond();
    bool IsFree() const;
    void Draw(int draws);

    Timer m_Timer;
};

}  // namespace CUI::View
