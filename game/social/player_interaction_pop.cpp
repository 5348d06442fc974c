/*
 * Shows another player's profile with a list of things to do. OpenUI passes the id to SetData,
 * which keeps the panel transparent, asks the server and builds the actions; GetOtherPlayerInfo
 * fills in the profile and shows the panel once a fitting answer is there. A tapped action runs
 * the caller's callback if it has one, otherwise Act handles it. A change in the friend data runs
 * the whole sequence again for the same player, which brings the labels up to date.
 */
#include "game/social/player_interaction_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/cards/other_formation_ui.h"
#include "game/social/friend_model.h"
#include "game/social/friends/friend_apply_pop.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlayerInteractionToggle, CustomToggle)
ENG_CLASS(PlayerInteractionPop, BasePop)

namespace CUI::View {

void PlayerInteractionToggle::InitData(const PlayerInterActTglInfo& entry) {
    info = entry;
    Label->SetText(info.labelName);
}

void PlayerInteractionPop::OpenUI(uint64_t uid, const Actions& interactList) {
    if (uid == PlayerRoleInfo::PlayerId) return;
    // The player is set only after opening, so for a moment the pop-up exists with an id of 0.
    if (auto* pop = UIManager::Instance().OpenUI<PlayerInteractionPop>()) pop->SetData(uid, interactList);
}

void PlayerInteractionPop::AddListeners() {
    Listen(EventConstants::Player_ShowPlayerQueryOtherInfo, Bind<&PlayerInteractionPop::GetOtherPlayerInfo>(this));
    Listen(EventConstants::FriendInfoUpdate, Bind<&PlayerInteractionPop::OnFriendInfoUpdate>(this));
}

void PlayerInteractionPop::InitUI() {
    BasePop::InitUI();
    m_BlackListBtn->onClickCustom = Bind<&PlayerInteractionPop::OnBlackListBtnClick>(this);
    m_BlackListBtn->Show(false);
    m_ItemsSelectGroup->E_OnNotifyToggleOn = Bind<&PlayerInteractionPop::OnItemSelected>(this);
}

void PlayerInteractionPop::SetData(uint64_t playerID, const Actions& list) {
    // Hides the panel first, so that the former player's profile isn't seen while the new answer
    // is on its way.
    ShowPop(false);
    Log::Info("拉取其他玩家信息 playerID == {0}", playerID);
    m_CurPlayerId = playerID;
    m_CurInteractInfoList = list;
    AskServer();
    ShowActions();
}

void PlayerInteractionPop::AskServer() {
    constexpr int kQueryProfile = 1;
    if (m_CurPlayerId == 0) return;  // it opens before it is told whom it shows
    if (!DataAccess::friendModel->SFriendInfo) DataAccess::friendModel->CS_FREIND_INFO();
    DataAccess::playerInfoModel->CsQueryPlayer(m_CurPlayerId, kQueryProfile);
}

void PlayerInteractionPop::OnFriendInfoUpdate() {
    // SetData gets a reference to the member list itself, so it must not clear
    // m_CurInteractInfoList before copying from its argument.
    if (IsVisible() && m_CurPlayerId != 0) SetData(m_CurPlayerId, m_CurInteractInfoList);
}

// It stays active, or its toggles would leave their group.
void PlayerInteractionPop::ShowPop(bool isShow) {
    // Also serves as a flag: GetOtherPlayerInfo takes an alpha of 0 to mean that no profile is on
    // show.
    m_Pop->alpha = isShow ? 1 : 0;
    m_Pop->takesTouches = isShow;
}

void PlayerInteractionPop::ShowActions() {
    using enum PlayerInterActTglInfo::PlayerInteractionType;
    // Works on a copy, or the entries added below would pile up in the member each time the friend
    // data change. They follow the caller's own: one entry from the caller makes three in all.
    Actions actions = m_CurInteractInfoList;
    actions.emplace_back(LookFormation);
    actions.emplace_back(DataAccess::friendModel->IsFriend(m_CurPlayerId) ? RemoveFriend : AddFriend);
    // The lambda keeps its own copy of the actions, as the local list ends with this method.
    m_ItemGridsPool->Create(static_cast<int>(actions.size()), [this, actions](int index) {
        m_ItemGridsPool->GetItemComponent<PlayerInteractionToggle>(index)->InitData(actions[index]);
    });
    m_BlackListBtn->SetLabel(DataAccess::friendModel->IsDark(m_CurPlayerId) ? "解除拉黑" : "拉黑");
}

void PlayerInteractionPop::GetOtherPlayerInfo(const GEvent& event) {
    const auto reply = event.GetData<std::shared_ptr<Velmark::SC_QUERY_PLAYER>>(0);
    if (!IsVisible()) return;
    // If a profile is already on show, a null reply leaves it standing and the next line returns.
    if (!reply && m_Pop->alpha == 0) return OnClickCloseBtn(nullptr);  // refused: only the veil would stay
    if (!reply || !reply->has_player_cache()) return;
    const Velmark::PlayerCache& cache = reply->player_cache();
    if (!cache.has_open_info()) {
        MsgCenter::ShowToast("当前玩家信息不存在");
        return OnClickCloseBtn(nullptr);
    }
    // An answer may still come for the player who was viewed before.
    const Velmark::PlayerOpenInfo& info = cache.open_info();
    // An id of 0 is let through, so an answer that names no player is taken to be for the current
    // one.
    if (info.player_id() != 0 && info.player_id() != m_CurPlayerId) return;

    // A copy that outlives the reply; Act passes it to the formation screen.
    m_PlayerCache = std::make_shared<Velmark::PlayerCache>(cache);
    m_Head->SetLevel(cache.level());
    m_Head->SetIconByID(info.system_head_id());
    m_Head->SetSex(cache.sex());
    m_Name->SetText(info.name());
    m_Power->SetText(std::to_string(info.fight_power()));
    // Without a row for the grade the text is emptied and the badge hidden, so nothing remains of
    // a player viewed before.
    const auto* grade = ConfigService::Instance().GradeCfgList.GetOne(info.grade());
    m_Grade->SetText(grade ? grade->Name : "");
    m_GradeBadge->node->SetActive(grade);
    if (grade) SpriteTool::SetCommonSprite(grade->RankLabel, m_GradeBadge.Get());
    SpriteTool::SetCommonSprite(PlayerRoleInfo::GetFactionSpriteName(info.faction()), m_FactionIcon.Get());
    ShowPop(true);
}

void PlayerInteractionPop::OnItemSelected(CustomToggle* toggle) {
    const auto* chosen = toggle->node->Get<PlayerInteractionToggle>();
    if (!chosen) return;
    // Copied because ReleaseSelf may take the toggle away with the pop-up, and the action still
    // has to be called after it.
    const PlayerInterActTglInfo entry = chosen->info;
    m_ItemsSelectGroup->SetAllTogglesOff();
    if (!entry.action) return Act(entry.type);
    // From here on only the local entry is used, no member.
    ReleaseSelf();
    entry.action();
}

void PlayerInteractionPop::Act(PlayerInterActTglInfo::PlayerInteractionType type) {
    using enum PlayerInterActTglInfo::PlayerInteractionType;
    // Held in a local for the question below: its answer must concern the player it was asked
    // about, even if the pop-up shows another by then.
    const uint64_t id = m_CurPlayerId;
    if (type == SeekBaseCard) {
        Log::Info("查看信息");
    } else if (type == LookFormation && m_PlayerCache) {
        // Reached only once a profile has been stored; before that a tap on this action does
        // nothing.
        if (auto* form = UIManager::Instance().OpenUI<OtherFormationUI>()) form->SetData(id, *m_PlayerCache);
    } else if (type == AddFriend) {
        Log::Info("增加好友");
        FriendApplyPop::OpenUI(id);
    } else if (type == RemoveFriend && !NetManager::Instance->Owes(m_Removal, m_Removal)) {
        // The answer may come after the pop-up is gone. The deletion needs only the id, while the
        // Ref is tested before m_Removal is written.
        MsgCenter::ShowConfirm("是否将该玩家移除？", {}, {}, [id, pop = Ref(this)](const Value&) {
            DataAccess::friendModel->CS_FRIEND_DEL(id);
            // Read after the request was sent, so the count includes it; the condition above uses
            // it before asking again.
            if (pop) pop->m_Removal = NetManager::Instance->SentCount();
        });
        // Questions open on a layer below this one.
        if (BaseForms* question = UIManager::Instance().GetUIIfExist("ConfirmTop")) {
            question->node->SetParent(node->Parent(), /*keepWorld=*/false);
            question->node->ToLast();
        }
    }
}

void PlayerInteractionPop::OnBlackListBtnClick() {
    FriendModel& model = *DataAccess::friendModel;
    // Read once before the request, as both the choice of request and the new label depend on it.
    // The label changes without waiting for the answer: for a listed player the removal goes out
    // and the button offers blocking again. ShowActions later sets it from the model.
    const bool wasListed = model.IsDark(m_CurPlayerId);
    wasListed ? model.CS_FRIEND_DEL_BLACK_LIST(m_CurPlayerId) : model.CS_FRIEND_ADD_BLACK_LIST(m_CurPlayerId);
    m_BlackListBtn->SetLabel(wasListed ? "拉黑" : "解除拉黑");
}

}  // namespace CUI::View
