#pragma once

#include "config/rows/partners.h"
#include "engine/ui/image.h"
#include "game/partners/partner_page_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The postcard of one date. Its place is the sprite "Date" with the date's id.
class PartnerPlotPopItem final : public UIBaseBehaviour {
public:
    void BindData(const PartnerModel::Partner& pInfo, const Velmark::PartnerDateInfo& dInfo, int index);

    void OnCreate() override;

private:
    Widget<Node> goLock{this, "goLock"};
    Widget<Node> goOpen{this, "goOpen"};
    Widget<Node> imgRed{this, "imgRed"};
    Widget<Image> imgPlace{this, "imgPlace"};
    Widget<Image> imgRole{this, "imgRole"};
    Widget<TextBase> txtLock{this, "txtLock"};
    Widget<TextBase> txtTitle{this, "txtTitle"};
    Widget<TextBase> txtChapter{this, "txtChapter"};
    Widget<TextBase> txtName{this, "txtName"};

    void AddListeners() override;

    void BtnClickHandler();
    void DateInfoHandler();

    int m_PartnerId = 0;
    const Velmark::Core::Model::PartnerDateCfg* m_Row = nullptr;
};

// A partner's dates, which open with the levels of the bond.
class PartnerPlotPop final : public PartnerPagePop {
public:
    void BindData(const PartnerModel::Partner& info) override;

private:
    Widget<ListPool> m_Dates{this, "ItemsGrids"};
};

}  // namespace CUI::View
