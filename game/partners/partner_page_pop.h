#pragma once

#include "game/partners/partner_model.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A pop-up of a partner's page. It shows whom the page shows, and tells the page when it closes.
class PartnerPagePop : public BasePop {
public:
    virtual void BindData(const PartnerModel::Partner& info) = 0;

protected:
    void AddListeners() override;
    void OnHide() override;
    void OnClickCloseBtn(CustomButton* btn) override;

private:
    void PartnerInfoRefreash(const GEvent& event);
};

}  // namespace CUI::View
