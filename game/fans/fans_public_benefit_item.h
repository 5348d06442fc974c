/*
 * Declares a poster that joins a cause's fixed data, from its config row, with today's count from
 * the server. InitData has to run first, as the row it stores decides the price, the limit and the
 * effect.
 */
#pragma once

#include "config/rows/fans.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_event_listener.h"

namespace CUI::View {

// The poster of a good cause.
class FansPublicBenefitItem final : public BaseEventListener {
public:
    void InitData(const Velmark::FansPublicBenefit& cause);

private:
    Widget<Image> m_DonatePic{this, "donatePic"};
    Widget<Text> m_Name{this, "beneName1"};
    Widget<Text> m_TxtInitiator{this, "txtInitiator"};
    Widget<Text> m_TxtInfo{this, "txtInfo"};
    Widget<Text> m_GivenToday{this, "beneNum"};
    Widget<Image> m_Currency{this, "icon"};
    Widget<Text> m_TxtCost{this, "txtCost"};
    Widget<Text> m_Effect{this, "addFansNum"};
    Widget<CustomButton> m_DonateBtn{this, "beniBtn"};

    void AddListeners() override;

    // Reads the daily limit from m_Row, so call it only when that isn't null.
    void ShowCount(int count);
    void Donate();
    void OnDonated(const GEvent& event);

    const Velmark::Core::Model::FansPublicBenefitCfg* m_Row = nullptr;
    // Taken from the server's messages and not counted up here.
    int curNum = 0;  // today's donations
};

}  // namespace CUI::View
