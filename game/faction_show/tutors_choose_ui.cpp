/*
 * Lists the advisors from the configuration and lets a finalist choose one. An item shows its
 * advisor and either an invited mark or a button; a click checks the player's standing in the
 * model before it asks for confirmation. The confirmed choice is sent, and the page is closed
 * through the static Instance that InitUI sets, so an item needs no pointer to its page.
 */
#include "game/faction_show/tutors_choose_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/faction_show/alliance_battle_model.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(TutorsChooseItem, eng::Component)
ENG_CLASS(TutorsChooseUI, BasePop)

namespace CUI::View {

void TutorsChooseItem::BindData(const Velmark::Core::Model::FactionShowAdvisorCfg* const& row) {
    // Id and name are kept because Invite needs them at the click, when the row is no longer at
    // hand.
    m_TutorId = row->Advisor;
    m_tutorName = row->Name;
    m_RoleName->SetText(row->Name);
    m_RoleLabel->SetText(row->Brief);
    m_EffectDesc->SetText(row->Desc);
    SpriteTool::SetSpriteByCfg(row->Icon, m_RolePic.Get());
    const bool isInvited = DataAccess::allianceBattleModel->IsTutorInvited(m_TutorId);
    m_InviteMark->SetActive(isInvited);
    // Mark and button exclude each other, and both are set on each binding, so a reused item shows
    // the state of its new advisor.
    m_InviteBtn->Show(!isInvited);
    m_InviteBtn->onClickCustom = Bind<&TutorsChooseItem::Invite>(this);
}

void TutorsChooseItem::Invite() {
    constexpr int kQuestion = 303038;
    const AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    if (!contest.IsFinalist()) return MsgCenter::ShowToast("没有选择导师的权力");
    // Must come after the finalist check, as the faction info is read without a test. 0 means that
    // no advisor has been chosen.
    if (contest.MyFinalFactionInfo->faction_advisor() != 0) return MsgCenter::ShowToast("已选择导师");
    MsgCenter::ShowConfirm(Format(UiExt::GetTextCfgContent(kQuestion), m_tutorName), {}, {},
                           [id = m_TutorId](const Value&) {
                               // Uses the id copied at the click, so the answer does not depend on
                               // the item still showing this advisor.
                               DataAccess::allianceBattleModel->SendChooseTutorReq(id);
                               // The page may have been closed before the answer came; the request
                               // is sent all the same.
                               if (TutorsChooseUI::Instance) TutorsChooseUI::Instance->Close();
                           });
}

void TutorsChooseUI::OpenUI() {
    UIManager::Instance().OpenUI<TutorsChooseUI>();
}

void TutorsChooseUI::InitUI() {
    constexpr int kTipsText = 303026;
    BasePop::InitUI();
    Instance = this;
    m_Tips->SetText(UiExt::GetTextCfgContent(kTipsText));
}

void TutorsChooseUI::OnDisplay() {
    BasePop::OnDisplay();
    // The condition accepts every row, so the whole table is listed. Creating the items at each
    // display also renews their invited marks.
    m_TutorsList->Create(ConfigService::Instance().FactionShowAdvisorCfgList.FindAll([](const auto&) { return true; }));
}

}  // namespace CUI::View
