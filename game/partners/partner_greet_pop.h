// What there is to talk about with the partner on the page: the day's chats, and the steps of commissions.
#pragma once

#include "game/partners/partner_page_pop.h"

namespace CUI::View {

enum class PartnerPlotType { Chat, TakeCommision, DoingCommision, EndCommision };

class PartnerGreetPop final : public PartnerPagePop {
public:
    void BindData(const PartnerModel::Partner& info) override;

private:
    Widget<TextBase> TittleTxt{this, "TittleTxt"};
    Widget<CustomButton> ChatBtn{this, "ChatBtn"};
    Widget<CustomButton> AuthorizeBtn{this, "AuthorizeBtn"};    // the partner's own commission
    Widget<CustomButton> AuthorizedBtn{this, "AuthorizedBtn"};  // one that has led here
    Widget<CustomButton> CloseRBtn{this, "CloseRBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;

    void Refresh();
    int ChatsLeft() const;
    void OnChatBtn();
    void OnPartnerGetChatUpdate(const GEvent& event);

    PartnerModel::Commission OwnCommission() const;
    PartnerModel::Commission BroughtCommission() const;
    void OnAuthorizeBtn() { PlayNextStep(OwnCommission()); }
    void OnAuthorizedBtn() { PlayNextStep(BroughtCommission()); }
    void PlayNextStep(const PartnerModel::Commission& commission);
    void EndPlot1();
    void EndPlot2();
    void EndPlot3();
    void PlayPlot(PartnerPlotType type, int plotId, const Callback<>& end);

    int PartnerId = 0;
    PartnerModel::Commission partnerCommission;  // whose story was begun last
    PartnerPlotType plotType = PartnerPlotType::Chat;
};

}  // namespace CUI::View
