#pragma once

#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// The receipt of the debris shop: when new offers come, what it costs to have them now, and the way to sell debris.
class DebrisShopDetailPage final : public Component {
public:
    void UpdateInfo();
    bool ShowRefreshes();             // all but the countdown; false when the tables lack their rows
    void Clear() { m_Timer.Stop(); }  // stops the countdown

private:
    Widget<CustomButton> m_RefreshBtn{this, "RefreshBtn"};
    Widget<CustomButton> m_SellBtn{this, "SellBtn"};
    Widget<TextBase> m_RefreshTime{this, "refreshTimeText"};
    Widget<TextBase> m_RefreshTimes{this, "refreshTimesText"};
    Widget<TextBase> m_FreeTimes{this, "freeTimesText"};
    Widget<TextBase> m_TicketLabel{this, "refreshCardLabel"};
    Widget<Image> m_TicketIcon{this, "refreshCardIcon"};
    Widget<TextBase> m_TicketCount{this, "refreshCardText"};
    Widget<Image> m_CostIcon{this, "refreshInfoIcon"};
    Widget<TextBase> m_Cost{this, "refreshInfoText"};

    void OnCreate() override;

    void SetRecoverInfo();
    void RecoverTimeUpdate();
    void OnRefreshBtn();
    static void OnRefreshBtn_Next();
    static int GetFreshTicketId();

    uint64_t m_EndsAt = 0;
    Timer m_Timer;                // of the countdown, then of the request that follows it
    bool m_HasJustAsked = false;  // after a time that was over already
};

}  // namespace CUI::View
