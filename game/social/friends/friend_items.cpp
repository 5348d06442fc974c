/*
 * Fills the rows of recommended or found players and of applicants, and answers their buttons.
 * InitData copies the player's data into a shared record that the handlers use later and that
 * FRIEND_OPEN_TALK carries to FriendUI. Requests and profiles open in popups of their own, while
 * answers to an application go straight to friendModel.
 */
#include "game/social/friends/friend_items.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/social/friend_model.h"
#include "game/social/friends/friend_apply_pop.h"
#include "game/social/player_interaction_pop.h"
#include "proto/game_message.pb.h"

ENG_CLASS(FriendRecommendItem, eng::Component)
ENG_CLASS(FriendApplyItem, eng::Component)

namespace CUI::View {

void ShowFriendHead(PlayerRoleHead& head, const Velmark::FriendInfo& info) {
    head.SetName(info.player_name());
    head.SetLevel(info.level());
    head.SetIconByID(info.head_id());
}

void FriendRecommendItem::InitData(const Velmark::FriendInfo& data) {
    // A copy, because the click comes long after this call and the reference may no longer be
    // valid by then. The shared pointer is also the form in which FriendUI expects the event's
    // payload.
    m_Player = std::make_shared<Velmark::FriendInfo>(data);
    m_Name->SetText(data.player_name());
    m_Reason->SetText(std::to_string(data.recommend_reason()));
    m_Reason->node->SetActive(false);
    ShowFriendHead(*m_Head.Get(), data);
    m_AddBtn->SetLabel(DataAccess::friendModel->IsFriend(data.player_id()) ? "聊天" : "添加");
    m_AddBtn->onClickCustom = Bind<&FriendRecommendItem::OnAddBtn>(this);
    m_HeadBtn->onClickCustom = Bind<&FriendRecommendItem::OnPlayerHeadBtn>(this);
}

void FriendRecommendItem::OnAddBtn() {
    // Friendship is looked up again at the click, as it may have changed since the label was
    // chosen.
    if (!DataAccess::friendModel->IsFriend(m_Player->player_id())) return FriendApplyPop::OpenUI(m_Player->player_id());
    EventManager::Send(EventConstants::FRIEND_OPEN_TALK, m_Player);
}

void FriendRecommendItem::OnPlayerHeadBtn() {
    PlayerInteractionPop::OpenUI(m_Player->player_id());
}

void FriendApplyItem::InitData(const Velmark::FriendApplyInfo& data) {
    // Only the player's part of the application is kept; the greeting goes into its text field at
    // once.
    m_Applicant = std::make_shared<Velmark::FriendInfo>(data.friend_info());
    m_Name->SetText(m_Applicant->player_name());
    m_Greeting->SetText(data.leave_msg());
    ShowFriendHead(*m_Head.Get(), *m_Applicant);
    // Without an applicant, an answer would be one to all applications.
    for (CustomButton* button : {m_AgreeBtn.Get(), m_RefuseBtn.Get()})
        button->Show(m_Applicant->player_id() != FriendModel::kAllApplicants);
    m_AgreeBtn->onClickCustom = Bind<&FriendApplyItem::OnAgreeBtn>(this);
    m_RefuseBtn->onClickCustom = Bind<&FriendApplyItem::OnRefuseBtn>(this);
    m_HeadBtn->onClickCustom = Bind<&FriendApplyItem::OnPlayerHeadBtn>(this);
}

void FriendApplyItem::OnAgreeBtn() {
    DataAccess::friendModel->CS_FRIEND_EXAMINE(m_Applicant->player_id(), DecisionType::DecisionAgree);
}

void FriendApplyItem::OnRefuseBtn() {
    DataAccess::friendModel->CS_FRIEND_EXAMINE(m_Applicant->player_id(), DecisionType::DecisionRefuse);
}

void FriendApplyItem::OnPlayerHeadBtn() {
    // Captures the applicant and not the row, so the chat still opens with the right player if the
    // row has been filled anew or destroyed while the popup was open.
    const auto chat = [applicant = m_Applicant] { EventManager::Send(EventConstants::FRIEND_OPEN_TALK, applicant); };
    PlayerInteractionPop::OpenUI(m_Applicant->player_id(), FriendModel::InitInteract(/*withChat=*/true, chat));
}

}  // namespace CUI::View
