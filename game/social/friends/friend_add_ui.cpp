/*
 * Shows recommended players or a search result, and next to them the applications received.
 * Buttons only send requests through the friend model; the view changes when the model's events
 * arrive. Recommended players and the search result share one place, of which ShowSearchArea shows
 * one at a time. Listeners draw from the model, except for the search result, which comes with its
 * event.
 */
#include "game/social/friends/friend_add_ui.h"

#include <charconv>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/account/login_model.h"
#include "game/social/friend_model.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FriendAddUI, BaseEventListener)

namespace CUI::View {

void FriendAddUI::OnCreate() {
    BaseEventListener::OnCreate();
    Init();
}

void FriendAddUI::AddListeners() {
    Listen(EventConstants::FriendRecommendInfoUpdate, Bind<&FriendAddUI::UpdateRecommendFriendList>(this));
    Listen(EventConstants::FriendApplyInfoUpdate, Bind<&FriendAddUI::UpdateApplyFriendList>(this));
    Listen(EventConstants::FriendAddSearchUpdate, Bind<&FriendAddUI::OnFriendAddSearchUpdate>(this));
}

void FriendAddUI::Init() {
    m_ChangeBtn->onClickCustom = Bind<&FriendAddUI::OnChangeBtn>(this);
    m_SearchBtn->onClickCustom = Bind<&FriendAddUI::OnSearchBtn>(this);
    m_RefuseAllBtn->onClickCustom = Bind<&FriendAddUI::OnOnekeyRefuseBtn>(this);
    m_AgreeAllBtn->onClickCustom = Bind<&FriendAddUI::OnOnekeyAgree>(this);
    m_SearchCloseBtn->onClickCustom = Bind<&FriendAddUI::OnSearchCloseBtn>(this);
}

// Always begins with the recommendations, even if a search was open before. Their list is left as
// it is until its event arrives.
void FriendAddUI::Display() {
    ShowSearchArea(false);
    UpdateApplyFriendList();
}

void FriendAddUI::ShowSearchArea(bool isShow) {
    m_RecommendArea->SetActive(!isShow);
    m_SearchArea->SetActive(isShow);
}

void FriendAddUI::UpdateRecommendFriendList() {
    const auto& reply = DataAccess::friendModel->SFriendRecommendInfo;
    // No answer yet, so neither the list nor the note about its being empty is touched.
    if (!reply) return;
    m_Recommendations->Create(reply->recommends());
    m_NoRecommendations->SetActive(reply->recommends().empty());
}

void FriendAddUI::UpdateApplyFriendList() {
    const auto applications = DataAccess::friendModel->GetFriendApplyInfoList(FriendModel::kReceivedApplications);
    m_Applications->Create(applications);
    m_NoApplications->SetActive(applications.empty());
}

void FriendAddUI::OnFriendAddSearchUpdate(const GEvent& event) {
    const auto found = event.GetData<FriendRecord>(0);
    // The area opens for a failed search too, as the note that nobody was found lies in it.
    ShowSearchArea(true);
    m_SearchScroll->SetActive(found != nullptr);
    m_NobodyFound->SetActive(!found);
    if (!found) return MsgCenter::ShowToast("搜索不到该玩家");
    // The list is made from a container, so the single result is wrapped in one.
    m_Found->Create(std::vector{*found});
}

void FriendAddUI::OnChangeBtn() {
    DataAccess::friendModel->CS_FRIEND_RECOMMEND();
}

void FriendAddUI::OnSearchBtn() {
    if (m_SearchInput->GetText().empty()) return MsgCenter::ShowToast("输入不能为空");
    // Stays 0 without a chosen server or if its id doesn't begin with a number: "12" gives 12,
    // "s12" gives 0.
    int32_t serverId = 0;
    if (const auto& server = DataAccess::loginModel->DefaultServer)
        std::from_chars(server->SERVERID.data(), server->SERVERID.data() + server->SERVERID.size(), serverId);
    DataAccess::friendModel->CS_FRIEND_SEARCH(m_SearchInput->GetText(), serverId);
}

void FriendAddUI::OnSearchCloseBtn() {
    m_SearchInput->SetText("");
    ShowSearchArea(false);
}

void FriendAddUI::OnOnekeyAgree() {
    // The applications shown don't change here. If the server accepts, the model requests its
    // lists again, and the event that follows redraws them.
    DataAccess::friendModel->CS_FRIEND_EXAMINE(FriendModel::kAllApplicants, DecisionType::DecisionAgree);
}

void FriendAddUI::OnOnekeyRefuseBtn() {
    DataAccess::friendModel->CS_FRIEND_EXAMINE(FriendModel::kAllApplicants, DecisionType::DecisionRefuse);
}

}  // namespace CUI::View
