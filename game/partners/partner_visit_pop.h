// A partner drops in, with a gift or a challenge. The story plays within the pop-up, which has no close button.
#pragma once

#include "engine/ui/image.h"
#include "game/story/plot_bg_view.h"
#include "game/story/plot_event.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class PartnerVisitPop final : public BasePop, public IPlotEvent {
public:
    void SetPlotData(int eventId);  // a row of PartnerEventCfg

    void Play(int, int, Callback<> callback) override { callback(); }

private:
    Widget<PlotBgView> m_Door{this, "Door"};
    Widget<RawImage> m_Visitor{this, "Visitor"};  // stays when the story has gone
    Widget<Node> m_PlotNode{this, "PlotNode"};
    Widget<Node> m_GiftGo{this, "GiftGo"};
    Widget<Node> m_ChallengeGo{this, "ChallengeGo"};
    Widget<CustomButton> confirmBtn{this, "confirmBtn"};
    Widget<CustomButton> cancelBtn{this, "cancelBtn"};

    void AddListeners() override;
    void InitUI() override;

    void PlotBegin(int plotId);
    void OnPlotEnd();
    void OnAnyPlotEnd();
    void ShowChoice(bool isShow);
    void OnClickConfirmBtn();
    void OnClickCancelBtn();
    void Close();

    int m_EventId = 0;
    bool m_IsTelling = false;
};

}  // namespace CUI::View
