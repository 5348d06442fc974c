/*
 * Declares the page that shows the club's groups and tasks and lets the player act on them. Event
 * handlers write replies into m_Club, and the Show methods read nothing but that copy and the
 * config tables for their figures. AddListeners creates the copy, so it has to run before a
 * handler, a Show method or a button callback.
 */
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The club's page of the hall: its four groups on the left, the tasks of the round on the right.
class FansManagerOperationUI final : public UIBaseBehaviour {
public:
    // Only makes the page visible. Fresh figures need a call to AskServer as well.
    void Enable() { node->SetActive(true); }
    void Disable() { node->SetActive(false); }
    static void AskServer();  // how the club stands

private:
    // Filled in the order in which the server lists the groups, not by a group id.
    WidgetList<Text> m_GroupFree{this, "GroupFree"};
    Widget<Text> m_CoreFansNum{this, "CoreFansNum"};
    Widget<Text> m_CanHireFans{this, "CanHireFans"};
    Widget<Text> m_NextCanHireFans{this, "NextCanHireFans"};
    Widget<CustomButton> m_AddFansBtnHire{this, "AddFansBtnHire"};
    Widget<CustomButton> m_Group1InfoBtn{this, "Group1InfoBtn"};
    Widget<CustomButton> m_Group2InfoBtn{this, "Group2InfoBtn"};
    Widget<CustomButton> m_Group3InfoBtn{this, "Group3InfoBtn"};
    Widget<CustomButton> m_Group4InfoBtn{this, "Group4InfoBtn"};
    Widget<CustomButton> m_BtnToHY{this, "BtnToHY"};
    Widget<Text> m_FansTurns{this, "FansTurns"};
    Widget<Text> m_RoundRatio{this, "TxtPercentBG"};
    Widget<ListPool> m_ItemGridsPool{this, "m_ItemGridsPool"};
    Widget<Text> m_RefreshesLeft{this, "NumsLeft"};
    Widget<CustomButton> m_BtnAddNums{this, "BtnAddNums"};
    Widget<CustomButton> m_BtnRefreash{this, "BtnRefreash"};
    Widget<CustomButton> m_BtnReset{this, "m_BtnReset"};

    void AddListeners() override;
    void OnStart() override;

    void OnClub(const GEvent& event);
    void OnAllotted(const GEvent& event);
    void OnNewRound(const GEvent& event);
    void OnRefreshed(const GEvent& event);
    void OnExtraTimes(const GEvent& event);

    void ShowLeftUI();
    void ShowRightUI();
    void ShowTasks();
    // Computed anew on each call, so the text has to be set again whenever a reply changes one of
    // the counts.
    int64_t RefreshesLeft() const;

    void Allot();
    void AskToRefresh();
    void AskToReset();

    std::shared_ptr<Velmark::FansClubActivityInfo> m_Club;  // a copy of its own, which the replies keep up
};

}  // namespace CUI::View
