// How the contest goes, what it pays, and the bands of earlier ones.
#pragma once

#include "engine/scene/widget.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class AllianceBattleRewardUI final : public BasePop {
public:
    enum Tab { kIntro, kRewards, kReview };

    static void OpenUI(int tabId);

private:
    static inline int TabId = kIntro;

    Widget<CustomToggleGroup> m_NavTabs{this, "NavTabs"};
    Widget<SubBaseForms> m_Page_MatchIntro{this, "Page_MatchIntro"};
    Widget<SubBaseForms> m_Page_MatchReward{this, "Page_MatchReward"};
    Widget<SubBaseForms> m_Page_MatchReview{this, "Page_MatchReview"};

    void InitUI() override;
    void OnDisplay() override;
};

}  // namespace CUI::View
