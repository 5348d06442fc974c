/*
 * Draws the two finalists side by side, with the names they have revived and a chair for each
 * advisor. The form asks for ranking and phase, and E_OnUpdateBattleTutorInfos makes it read the
 * model afresh. It first tells both chairs their role and then the current part and advisor, from
 * which a chair picks one of three looks: idle, inviting or taken.
 */
#include "game/faction_show/alliance_battle_choose_tutor_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/round_lists.h"
#include "game/faction_show/tutors_choose_ui.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(TutorChooseItem, eng::Component)
ENG_CLASS(AllianceBattleChooseTutorUI, BaseFullScreen)

namespace CUI::View {

// A line break follows each name, the last one too. With nobody revived the result is empty, which
// wipes the names drawn before.
static std::string RevivedNames(const Velmark::FinalFactionInfo& side) {
    std::string names;
    for (const auto& revived : side.faction_revives())
        names += revived.name() + "\n";
    return names;
}

void TutorChooseItem::OnCreate() {
    m_InviteBtn->onClickCustom = Callback<>(this, [] { TutorsChooseUI::OpenUI(); });
}

void TutorChooseItem::BindData(bool mayInvite, bool isWinner) {
    m_IsC = mayInvite;
    m_IsWin = isWinner;
}

// Needs the flags from BindData. During Advisor1 with tutorId 0, the winner's chair shows the
// invite button while the other stays idle with a blank picture. In Advisor2 neither is idle, so a
// chair with tutorId 0 invites and one with 7 shows advisor 7.
void TutorChooseItem::SetTutor(int part, int tutorId) {
    const bool isIdle = part == ContestPart::Revival || (part == ContestPart::Advisor1 && !m_IsWin);
    const bool isInviting = !isIdle && tutorId == 0;
    m_InviteBtn->Show(isInviting);
    m_TutorIcon->node->SetActive(!isInviting);
    if (isIdle)
        ShowIdle();
    else if (isInviting)
        ShowInvitation();
    else
        ShowAdvisor(tutorId);
    // Comes last because the size follows the sprite chosen above.
    m_TutorIcon->TakeNaturalSize();
}

void TutorChooseItem::ShowIdle() {
    SpriteTool::SetMatchSprite("InviteTutorBlank", m_TutorIcon.Get());
    // The hours shown are those of this side's own turn: Advisor1 for the winner, Advisor2 for the
    // other.
    const auto [start, end] = DataAccess::allianceBattleModel->GetDates(
        m_IsWin ? ContestPart::Advisor1 : ContestPart::Advisor2, AllianceBattleModel::kTimeOnly);
    m_BuffEffect->SetText(Format("{0}-{1}", start, end));
    m_TutorName->SetText("");
    m_TutorLabel->SetText("待定");
}

void TutorChooseItem::ShowInvitation() {
    // Clears the dot of an earlier refresh, which a player without the right to invite would
    // otherwise keep.
    m_RedTip->Reset();
    if (m_IsC) m_RedTip->Show(TipType::AllianceBattleChooseTutorBtn);
    m_InviteBtn->SetInteractable(m_IsC);
    m_BuffEffect->SetText("正在等待选择导师");
    m_TutorName->SetText("");
    m_TutorLabel->SetText("待定");
}

void TutorChooseItem::ShowAdvisor(int tutorId) {
    const auto* row = ConfigService::Instance().FactionShowAdvisorCfgList.GetOne(tutorId);
    // An unknown id leaves the chair's picture and texts as they were.
    if (!row) return Log::Error("FactionShowAdvisorCfg has no row {0}", tutorId);
    SpriteTool::SetSpriteByCfg(row->Icon, m_TutorIcon.Get());
    m_BuffEffect->SetText(row->Desc);
    m_TutorName->SetText(row->Name);
    m_TutorLabel->SetText(row->Brief);
}

void AllianceBattleChooseTutorUI::OpenUI() {
    UIManager::Instance().OpenUI<AllianceBattleChooseTutorUI>();
}

void AllianceBattleChooseTutorUI::AddListeners() {
    Listen(EventConstants::E_OnUpdateBattleTutorInfos, Bind<&AllianceBattleChooseTutorUI::RefreshUI>(this));
}

void AllianceBattleChooseTutorUI::InitUI() {
    m_FinalListBtn->onClickCustom = Callback<>(this, [] { FinalRoundListUI::OpenUI(); });
    // Only asks for the list of those who can be revived; nothing opens at the press itself.
    m_RebornBtn->onClickCustom = Callback<>(this, [] { DataAccess::allianceBattleModel->SendFinalRebornListReq(); });
}

void AllianceBattleChooseTutorUI::AskServer() {
    DataAccess::allianceBattleModel->RankInfoReq();
    DataAccess::allianceBattleModel->PhaseInfoReq();
}

void AllianceBattleChooseTutorUI::RefreshUI() {
    constexpr int kRevivalTips = 303024, kAdvisorTips = 303026;
    const AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    const auto &theirs = contest.TheirFinalFactionInfo, &own = contest.MyFinalFactionInfo;
    // Both records are dereferenced below, so nothing is drawn until the two have arrived.
    if (!theirs || !own) return Log::Error("数据异常");
    m_Team->SetFinalists(*theirs, *own);
    m_TheirRevived->SetText(RevivedNames(*theirs));
    m_OwnRevived->SetText(RevivedNames(*own));
    const int part = contest.CurPart;
    // Relies on Revival, Advisor1 and Advisor2 being neighbours in ContestPart. In other parts the
    // tip isn't touched.
    if (part >= ContestPart::Revival && part <= ContestPart::Advisor2)
        m_Tips->SetText(UiExt::GetTextCfgContent(part == ContestPart::Revival ? kRevivalTips : kAdvisorTips));
    m_RebornBtn->Show(contest.IsCanReborn() == AllianceBattleModel::kCanReborn);

    const bool hasWon = own->faction() == contest.KOWinnerAlliance;
    // The roles go in before SetTutor, which reads them to choose the look.
    m_TheirSlot->BindData(!contest.IsFinalist(), !hasWon);
    m_OwnSlot->BindData(contest.IsFinalist(), hasWon);
    m_TheirSlot->SetTutor(part, theirs->faction_advisor());
    m_OwnSlot->SetTutor(part, own->faction_advisor());
}

}  // namespace CUI::View
