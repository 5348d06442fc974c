// The bands of earlier contests, one at a time.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/dropdown.h"
#include "game/faction_show/band_member_slot.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/sub_base_forms.h"

namespace CUI::View {

// There is no field for the band on show. Ask m_TeamDropdown for it, and change it through the
// dropdown, or the label and the members will disagree.
class Page_MatchReview final : public SubBaseForms {
    Widget<Node> m_ReviewNode{this, "ReviewNode"};
    Widget<Node> m_EmptyNode{this, "EmptyNode"};
    WidgetList<BandMemberSlot> m_Members{this, "Member"};
    Widget<Text> m_TeamName{this, "TeamName"};
    Widget<Text> m_TeamIntro{this, "TeamIntro"};
    Widget<Dropdown> m_TeamDropdown{this, "TeamDropdown"};
    Widget<CustomButton> m_PreBtn{this, "PreBtn"};
    Widget<CustomButton> m_NextBtn{this, "NextBtn"};

    void InitUI() override;
    void OnDisplay() override { RefreshUI(); }

    void RefreshUI();
    void ShowBand(int index);
    // ShowBand turns this arrow off at index 0, which keeps the argument from becoming -1.
    // ShowNext depends in the same way on its arrow being off at the last band.
    void ShowPrevious() { m_TeamDropdown->Choose(m_TeamDropdown->Chosen() - 1); }
    void ShowNext() { m_TeamDropdown->Choose(m_TeamDropdown->Chosen() + 1); }
};

}  // namespace CUI::View
