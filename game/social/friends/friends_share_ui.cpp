/*
 * Offers the friends who are online and gives each row the caller's callback, which takes a player
 * id. OpenUI hands the callback over after opening, and SetUI then draws the list from what
 * friendModel holds. Each later FriendInfoUpdate draws it again with the same callback.
 */
#include "game/social/friends/friends_share_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/social/friend_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(FriendsShareItem, UIBaseBehaviour)
ENG_CLASS(FriendsShareUI, BasePop)

namespace CUI::View {

void FriendsShareItem::BindData(const Velmark::FriendInfo& info, const Callback<uint64_t>& onClick) {
    m_PlayerId = info.player_id();
    m_OnClick = onClick;
    m_ShareBtn->onClickCustom = Bind<&FriendsShareItem::OnClickConfirmBtn>(this);
    SpriteTool::SetPlayerHeadIcon(info.head_id(), m_HeadIcon.Get());
    m_PlayerName->SetText(info.player_name());
}

void FriendsShareUI::OpenUI(const Callback<uint64_t>& callback) {
    // If the popup could not be opened, the callback is dropped without being called.
    if (auto* pop = UIManager::Instance().OpenUI<FriendsShareUI>()) pop->SetUI(callback);
}

void FriendsShareUI::AddListeners() {
    Listen(EventConstants::FriendInfoUpdate, Bind<&FriendsShareUI::ShowFriends>(this));
}

void FriendsShareUI::AskServer() {
    // Asks only while no friend data has arrived; otherwise the list uses what is there.
    if (!DataAccess::friendModel->SFriendInfo) DataAccess::friendModel->CS_FREIND_INFO();
}

void FriendsShareUI::SetUI(const Callback<uint64_t>& callback) {
    m_Callback = callback;
    ShowFriends();
}

void FriendsShareUI::ShowFriends() {
    const std::vector<FriendRecord> online = DataAccess::friendModel->GetOnlineFriends();
    const int count = static_cast<int>(online.size());
    m_OnlineLabel->SetText(Format("在线好友 {0}", count));
    m_NobodyOnline->SetActive(online.empty());
    // The list is captured by value, since rows may be filled after this method has returned.
    // Count and copy come from the same call, so an index below count always fits.
    m_FriendsList->Create(count, [this, online](int index) {
        auto* item = m_FriendsList->GetItemComponent<FriendsShareItem>(index);
        item->BindData(*online[index], m_Callback);
    });
}

}  // namespace CUI::View
