// The band that the contest has formed. Its leader names it, and each member picks labels.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/faction_show/band_member_slot.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class AllianceBattleBandInfoUI final : public BaseFullScreen {
public:
    static void OpenUI();

private:
    WidgetList<BandMemberSlot> m_Members{this, "Member"};
    Widget<Text> m_TeamName{this, "TeamName"};
    Widget<Text> m_DateTxt{this, "DateTxt"};
    Widget<CustomButton> m_TNameModifyBtn{this, "TNameModifyBtn"};
    Widget<CustomButton> m_LabelModifyBtn{this, "LabelModifyBtn"};
    Widget<CustomButton> m_ReviewBtn{this, "ReviewBtn"};

    void AddListeners() override;
    void InitUI() override;
    void AskServer() override;

    void Refresh();
    void Rename();
    void PickLabels();
};

}  // namespace CUI::View
