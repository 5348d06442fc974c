/*
 * Answers questions about the friend lists, which it reads from the last state the server sent.
 * Nearly all of them go through FriendsOfType, which picks the list of a type and stands in an
 * empty one while no state has arrived, so callers needn't check for that. The lists given out are
 * copies. SortFriendInfo and SetFriendInfoDic have to run, in that order, after the state has
 * changed, and before listeners are told. The wait between private texts and the red dots are
 * handled here as well.
 */
#include "game/social/friend_model.h"

#include <algorithm>

#include "config/systems.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/account/system_open_manager.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

namespace {

constexpr TFriendType kFriendTypes[] = {TFriendType::Friend, TFriendType::FriendCross, TFriendType::FriendBlack,
                                        TFriendType::FriendTmp};

const google::protobuf::RepeatedPtrField<Velmark::FriendInfo>& FriendsOfType(const Velmark::SC_FRIEND_INFO* state,
                                                                             TFriendType type) {
    // The default instance lives as long as the program, so a reference to its empty list stays
    // valid. A reference into the state is only good until the state is replaced or changed.
    const auto& none = Velmark::SC_FRIEND_INFO::default_instance().friends();
    if (!state) return none;
    switch (type) {
        case TFriendType::Friend:
            return state->friends();
        case TFriendType::FriendCross:
            return state->cross_friends();
        case TFriendType::FriendBlack:
            return state->black_list();
        case TFriendType::FriendTmp:
            return state->tmp_friends();
    }
    return none;
}

// A logout time of 0 stands for a player who is still logged in.
bool IsFriendOnline(const Velmark::FriendInfo& info) {
    return info.logout_time() == 0;
}

}  // namespace

void FriendModel::InitData() {
    m_MySendTalkInfo.Load();
}

// Drops all that belongs to the current player, the send time included, so that the next one
// starts without lists and without a wait.
void FriendModel::Clear() {
    SFriendInfo = nullptr;
    SFriendInfoDic.clear();
    SFriendRecommendInfo = nullptr;
    SFriendNewInfo = nullptr;
    SFriendTalkMsg = nullptr;
    SFriendTalkRecordDic.clear();
    m_MySendTalkInfo.Clear();
    sendWorldTime = 0;
}

// Needs a state, as it doesn't check for null. The partition is stable: A offline, B online, C
// offline, D online becomes B, D, A, C, so the order within both groups is kept.
void FriendModel::SortFriendInfo() {
    auto& friends = *SFriendInfo->mutable_friends();
    std::stable_partition(friends.begin(), friends.end(), IsFriendOnline);
}

void FriendModel::SetFriendInfoDic() {
    SFriendInfoDic.clear();
    // The empty string is found in every name, so this search yields all four lists. emplace keeps
    // the first record of a player, so one who is in two lists is entered from the list that comes
    // earlier in kFriendTypes.
    for (const FriendRecord& record : SearchFriendAllType(""))
        SFriendInfoDic.emplace(record->player_id(), record);
}

void FriendModel::NoReadMsg() {
    for (const Velmark::FriendInfo& info : FriendsOfType(SFriendInfo.get(), TFriendType::Friend))
        CS_FRIEND_UNREAD(info.player_id());
}

std::vector<FriendRecord> FriendModel::GetFriendInfoList(TFriendType type) const {
    std::vector<FriendRecord> records;
    for (const Velmark::FriendInfo& info : FriendsOfType(SFriendInfo.get(), type))
        records.push_back(std::make_shared<Velmark::FriendInfo>(info));
    return records;
}

std::vector<Velmark::FriendApplyInfo> FriendModel::GetFriendApplyInfoList(int kind) const {
    // An unknown kind gets an empty list, as does a call before the first state.
    if (!SFriendInfo || (kind != kSentApplications && kind != kReceivedApplications)) return {};
    const auto& list = kind == kSentApplications ? SFriendInfo->my_apply_list() : SFriendInfo->other_apply_list();
    return {list.begin(), list.end()};
}

// The match is case-sensitive and may lie anywhere in the name. Results follow the order of
// kFriendTypes, and a player who is in two lists is found twice.
std::vector<FriendRecord> FriendModel::SearchFriendAllType(const std::string& partOfName) const {
    std::vector<FriendRecord> found;
    for (const TFriendType type : kFriendTypes) {
        for (const FriendRecord& record : GetFriendInfoList(type)) {
            if (record->player_name().find(partOfName) != std::string::npos) found.push_back(record);
        }
    }
    return found;
}

std::vector<FriendRecord> FriendModel::GetOnlineFriends() const {
    std::vector<FriendRecord> friends = GetFriendInfoList(TFriendType::Friend);
    std::erase_if(friends, [](const FriendRecord& record) { return !IsFriendOnline(*record); });
    return friends;
}

int FriendModel::GetOnlineNumByType(TFriendType type) const {
    const auto& list = FriendsOfType(SFriendInfo.get(), type);
    return static_cast<int>(std::count_if(list.begin(), list.end(), IsFriendOnline));
}

// False for everyone until the lists have arrived, so it can't tell a stranger from a state not
// yet known.
bool FriendModel::IsFriend(uint64_t playerId) const {
    return IsInInfo(playerId, TFriendType::Friend) || IsInInfo(playerId, TFriendType::FriendCross);
}

bool FriendModel::IsInInfo(uint64_t playerId, TFriendType type) const {
    const auto& list = FriendsOfType(SFriendInfo.get(), type);
    return std::any_of(list.begin(), list.end(), [=](const auto& info) { return info.player_id() == playerId; });
}

bool FriendModel::JudgeCDTime() {
    const uint64_t now = DataAccess::playerInfoModel->GetTimestamp();
    // One wait covers all friends. After a text at 100, a try at 103 fails with 2 seconds left,
    // and one at 105 passes and becomes the new start.
    if (now - sendWorldTime < FriendCD) {
        MsgCenter::ShowToast(eng::Format("好友聊天冷却时间{0}秒", sendWorldTime + FriendCD - now));
        return false;
    }
    sendWorldTime = now;
    return true;
}

std::vector<PlayerInterActTglInfo> FriendModel::InitInteract(bool withChat, const eng::Callback<>& chat) {
    if (!withChat) return {};
    return {PlayerInterActTglInfo(PlayerInterActTglInfo::PlayerInteractionType::Chat, chat)};
}

// While the system is closed, the Friend dot is put out and applications aren't looked at.
void FriendModel::RefreshRedpoint() {
    if (DataAccess::systemOpenModel->IsSystemOpen(System::Friends, /*istips=*/false)) return RefreshFriendReplyRedtip();
    RedTipManager::Instance().Notice(TipType::Friend, false);
}

void FriendModel::RefreshFriendReplyRedtip() {
    // Notified in both cases, so the dot also goes out once no received application is left.
    RedTipManager::Instance().Notice(TipType::FriendAdd, SFriendInfo && SFriendInfo->other_apply_list_size() > 0);
}
