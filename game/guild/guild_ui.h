// The hall of the player's guild, from which all its other forms open.
#pragma once

#include <memory>
#include <string>

#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/chrome/help_info_btn.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"
#include "ui/texts/auto_scroll_text.h"

namespace CUI::View {

class GuildPresenter;

// Each widget is tied to a node by the name given here, so a node renamed in the layout has to be
// renamed here too.
class GuildUI final : public BaseFullScreen {
public:
    static void OpenUI();  // who has no platform or no guild gets to choose one instead

    // Made at the end of InitUI and empty until then; OnOwnStateChanged leaves the hall through
    // it.
    std::shared_ptr<GuildPresenter> Presenter;

    // Runs the three setters below as part of a full refresh, and each of them can also be called
    // alone when just that part has changed.
    void RefreshUI(const Velmark::GuildInfo* info);
    // An empty name would make the next OnDisplay fill the hall again from the held record.
    void SetName(const std::string& name) { m_Name->SetText(name); }
    void SetTenet(const std::string& tenet);
    void SetBadge(int id);

private:
    Widget<Node> m_Pennant{this, "Pennant"};
    Widget<Node> m_Dock{this, "Dock"};
    Widget<Image> m_Logo{this, "Logo"};
    Widget<Image> m_Badge{this, "Badge"};
    Widget<TextBase> m_Members{this, "Members"};
    Widget<TextBase> m_Level{this, "Level"};
    Widget<TextBase> m_Influence{this, "Influence"};
    Widget<TextBase> m_Fund{this, "Fund"};
    // Shares its node with m_TenetScroll: this one sets the text, the other plays and stops its
    // movement.
    Widget<TextBase> m_Tenet{this, "Tenet"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<TextBase> m_Leader{this, "Leader"};
    Widget<AutoScrollText> m_TenetScroll{this, "Tenet"};
    Widget<HelpInfoBtn> m_GuildResHelpBtn{this, "GuildResHelpBtn"};
    Widget<CustomButton> m_TenetEditBtn{this, "TenetEditBtn"};
    Widget<CustomButton> m_BadgeEditBtn{this, "BadgeEditBtn"};
    Widget<CustomButton> m_NameEditBtn{this, "NameEditBtn"};
    Widget<CustomButton> m_MembersBtn{this, "MembersBtn"};
    Widget<CustomButton> m_ContributeBtn{this, "ContributeBtn"};
    Widget<CustomButton> m_EventsBtn{this, "EventsBtn"};
    Widget<CustomButton> m_ActivityBtn{this, "ActivityBtn"};
    Widget<CustomButton> m_AllianceHelpBtn{this, "AllianceHelpBtn"};
    Widget<CustomButton> m_SecretaryBtn{this, "Secretary"};
    Widget<CustomButton> m_DepotBtn{this, "Depot"};
    // The btnIndex of these two holds the facility type with which FacilityUpgradeUI is opened.
    Widget<CustomButton> m_SecretaryUp{this, "SecretaryUp"};
    Widget<CustomButton> m_DepotUp{this, "DepotUp"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;

    void OnOwnStateChanged();
    void SlideIn();
    // Sets the level labels and red tips of depot and secretariat, both after a full refresh and
    // after a facility update.
    void RefreshFacilities();
    void UpdateFund();
    void OnUpdateFacilities();
    void EditName();
    void EditTenet();

    std::string m_TenetLines;  // as it was written
    // Kept so that SlideIn can finish a slide still running before it starts the next.
    Tween m_PennantSlide, m_DockSlide;
};

}  // namespace CUI::View
