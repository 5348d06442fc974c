// Before the final: both finalists, whom they have revived, and their advisors. The knockout's winner invites first.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/faction_show/base_battle_item.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

// One platform's chair for its advisor.
class TutorChooseItem final : public Component {
public:
    // Only stores the flags and draws nothing, so SetTutor has to follow for a change to be seen.
    void BindData(bool mayInvite, bool isWinner);
    // A tutorId of 0 means that no advisor has been chosen yet. It can be called again with new
    // values, as it sets both the button's and the icon's visibility.
    void SetTutor(int part, int tutorId);

private:
    Widget<Image> m_TutorIcon{this, "TutorIcon"};
    Widget<Text> m_BuffEffect{this, "BuffEffect"};
    Widget<Text> m_TutorName{this, "TutorName"};
    Widget<Text> m_TutorLabel{this, "TutorLabel"};
    Widget<CustomButton> m_InviteBtn{this, "InviteBtn"};
    Widget<UI_RedTip> m_RedTip{this, "Redpoint"};

    void OnCreate() override;

    void ShowIdle();
    void ShowInvitation();
    void ShowAdvisor(int tutorId);

    bool m_IsC = false;  // the button takes presses
    // Decides whether Advisor1 is already this side's turn, and which hours the idle chair
    // announces.
    bool m_IsWin = false;
};

// Keeps no state of its own: a refresh rebuilds both sides from the shared model.
class AllianceBattleChooseTutorUI final : public BaseFullScreen {
public:
    static void OpenUI();

private:
    Widget<BaseBattleItem> m_Team{this, "Team"};
    Widget<Text> m_Tips{this, "Tips"};
    Widget<Text> m_TheirRevived{this, "RebList1"};
    Widget<Text> m_OwnRevived{this, "RebList2"};
    Widget<TutorChooseItem> m_TheirSlot{this, "TutorChooseItem1"};
    Widget<TutorChooseItem> m_OwnSlot{this, "TutorChooseItem2"};
    Widget<CustomButton> m_FinalListBtn{this, "FinalListBtn"};
    Widget<CustomButton> m_RebornBtn{this, "RebornBtn"};

    void AddListeners() override;
    void InitUI() override;
    // Asks for the ranking and the phase; the answers reach this form through the model.
    void AskServer() override;

    void RefreshUI();
};

}  // namespace CUI::View
