/*
 * Fills the two kinds of node in a friend tree: trunks that head a group and leaves for single
 * friends. SetData gives a node its datum, and events then keep it current: a trunk takes its
 * counts, a leaf its unread dot, and both drop events meant for another group or player. Listening
 * starts in OnCreate, before there is a datum, so the handlers have to cope with having none.
 * Selecting a leaf sends out the friend's record to open the talk.
 */
#include "game/social/friends/tree_friend_nodes.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/social/friends/friend_items.h"
#include "game/social/player_interaction_pop.h"
#include "proto/game_message.pb.h"

ENG_CLASS(TreeFriendNodeTrunk, UITreeNodeTrunkRender)
ENG_CLASS(TreeFriendNodeLeaf, UITreeNodeLeafRender)

namespace CUI::View {

void TreeFriendNodeTrunk::OnCreate() {
    UITreeNodeTrunkRender::OnCreate();
    EventManager::AddListener(EventConstants::FriendTrunkNodeUpdate,
                              Bind<&TreeFriendNodeTrunk::OnFriendTrunkNodeUpdate>(this));
}

void TreeFriendNodeTrunk::OnDestroy() {
    // Names the same event, method and object as OnCreate did. Left in place, the handler would
    // stay bound to a node that is gone.
    EventManager::RemoveListener(EventConstants::FriendTrunkNodeUpdate,
                                 Bind<&TreeFriendNodeTrunk::OnFriendTrunkNodeUpdate>(this));
    UITreeNodeTrunkRender::OnDestroy();
}

void TreeFriendNodeTrunk::SetData(const Value& value) {
    constexpr const char* kNames[] = {"我的好友", "跨服好友", "黑名单", "最近聊天"};
    UITreeNodeTrunkRender::SetData(value);
    const auto type = static_cast<size_t>(value.Get<TFriendType>());
    // The enum's value is the index, so 2 gives the third name. A value past the four names leaves
    // the text as it was.
    if (type < std::size(kNames)) m_Name->SetText(kNames[type]);
}

void TreeFriendNodeTrunk::OnFriendTrunkNodeUpdate(const GEvent& event) {
    // The emptiness test comes first, since there is no type to compare with before SetData has
    // run.
    if (data.Empty() || event.GetData<TFriendType>(0) != data.Get<TFriendType>()) return;
    m_OnlineCount->SetText(Format("{0}/{1}", event.GetData<int>(1), event.GetData<int>(2)));
}

// Works in seconds, and a logoutTime of 0 means online. With logoutTime 1000 and now 8200, away is
// 7200, which is not below kHour, so the text counts 2 hours. A logout time ahead of now gives 0
// minutes, where the unsigned difference would wrap to a huge number.
std::string TreeFriendNodeLeaf::OnlineState(uint64_t logoutTime, uint64_t now) {
    constexpr uint64_t kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour, kMonth = 30 * kDay;
    if (logoutTime == 0) return "在线";
    const uint64_t away = now > logoutTime ? now - logoutTime : 0;
    if (away < kHour) return Format("{0}分钟前", away / kMinute);
    if (away < kDay) return Format("{0}小时前", away / kHour);
    return Format(away < kMonth ? "{0}天" : "{0}天以后", away / kDay);
}

void TreeFriendNodeLeaf::OnCreate() {
    UITreeNodeLeafRender::OnCreate();
    m_HeadBtn->onClickCustom = Bind<&TreeFriendNodeLeaf::OnPlayerHeadBtn>(this);
    EventManager::AddListener(EventConstants::FriendNoReadInfo, Bind<&TreeFriendNodeLeaf::OnFriendNoReadInfo>(this));
}

void TreeFriendNodeLeaf::OnDestroy() {
    EventManager::RemoveListener(EventConstants::FriendNoReadInfo, Bind<&TreeFriendNodeLeaf::OnFriendNoReadInfo>(this));
    UITreeNodeLeafRender::OnDestroy();
}

void TreeFriendNodeLeaf::SetData(const Value& value) {
    UITreeNodeLeafRender::SetData(value);
    m_Friend = value.Get<FriendRecord>();
    m_Name->SetText(m_Friend->player_name());
    m_Time->SetText(OnlineState(m_Friend->logout_time(), DataAccess::playerInfoModel->GetTimestamp()));
    ShowFriendHead(*m_Head.Get(), *m_Friend);
}

void TreeFriendNodeLeaf::SetSelected(bool isSelected) {
    UITreeNodeLeafRender::SetSelected(isSelected);
    // Set before the talk opens, so that OnFriendNoReadInfo lights no dot for a friend whose talk
    // is already chosen.
    m_IsTalking = isSelected;
    if (isSelected) OnClickTalk();
}

void TreeFriendNodeLeaf::OnClickTalk() {
    if (!m_Friend) return;
    m_UnreadDot->SetActive(false);
    EventManager::Send(EventConstants::FRIEND_OPEN_TALK, m_Friend);
}

void TreeFriendNodeLeaf::OnPlayerHeadBtn() {
    if (m_Friend) PlayerInteractionPop::OpenUI(m_Friend->player_id());
}

void TreeFriendNodeLeaf::OnFriendNoReadInfo(const GEvent& event) {
    if (!m_Friend || m_IsTalking || event.GetData<uint64_t>(0) != m_Friend->player_id()) return;
    // A second value of 0 doesn't put the dot out; that is left to OnClickTalk.
    if (event.GetData<uint64_t>(1) != 0) m_UnreadDot->SetActive(true);
}

}  // namespace CUI::View
