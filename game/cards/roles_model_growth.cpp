// The part of RolesModel that lets cards grow. The new values come in pushes, before the reply or after it.
#include <algorithm>

#include "core/data_access.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/battle/fight_model.h"
#include "game/cards/awaken_success_ui.h"
#include "game/cards/breakthrough_success_ui.h"
#include "game/cards/promotion_success_ui.h"
#include "game/cards/role_base.h"
#include "game/cards/role_redtip_model.h"
#include "game/cards/roles_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_ext.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;

constexpr int kItemsReturnedText = 302002;
constexpr float kItemsReturnedSeconds = 3;

// A gain that is still to be told belongs to an earlier request.
template <class Message>
static Message RequestForCard(uint64_t uuid) {
    // AwaitAttrChange is called before the message leaves, so the card is waiting whether push or
    // reply comes first. An unknown uuid skips only the waiting; the message is still built and
    // sent.
    if (RoleBase* card = DataAccess::rolesModel->GetRoleInfoByUid(uuid)) card->AwaitAttrChange();
    Message message;
    message.set_role_uuid(uuid);
    return message;
}

// The items are copied into the message, so the caller's vector isn't needed after the call.
void RolesModel::SendRoleLevelupReq(uint64_t uuid, const std::vector<ItemBaseInfo>& expItems) const {
    auto message = RequestForCard<CS_ROLE_UP_LEVEL>(uuid);
    for (const ItemBaseInfo& item : expItems)
        *message.add_items() = item;
    SendTos(message);
}

void RolesModel::SC_RoleLevelupRes(const SC_ROLE_UP_LEVEL& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("升级失败");
    RoleBase* card = GetRoleInfoByUid(message.role_uuid());
    // Told before the card is checked, so the player hears of returned items even if the lookup
    // failed or the card is the player's own.
    if (message.item_num() > 0) {
        MsgCenter::ShowToast(eng::Format(UiExt::GetTextCfgContent(kItemsReturnedText), message.item_num()),
                             kItemsReturnedSeconds);
    }
    // For the player's own card neither the exp event nor the attribute change is told from here.
    if (!card || card->IsPlayer()) return;
    EventManager::Send(Event_OnNormalRoleExpUpdate, card->Uuid, message.role_exp());
    // Answers the AwaitAttrChange that RequestForCard made when the request was sent.
    card->NotifyAttrChange(AttrChangeFlag::RoleLvup);
    RoleRedtipModel::Refresh();
}

void RolesModel::SendRoleBreakthroughReq(uint64_t uuid) const {
    SendTos(RequestForCard<CS_ROLE_BREAKTHROUGH>(uuid));
}

void RolesModel::SC_RoleBreakthRes(const SC_ROLE_BREAKTHROUGH& message) {
    if (message.result() != 0) return;
    EventManager::Send(Event_OnRoleBreakth);
    // The push with the new level may not have arrived yet, so the higher of both values is shown.
    // With 2 on the card and 3 in the reply the panel gets 3, and it still gets 3 once the card
    // has been updated.
    if (const RoleBase* card = GetRoleInfoByUid(message.role_uuid()))
        BreakthroughSuccessUI::OpenUI(*card, std::max(card->BreakLevel(), message.break_level()));
    RoleRedtipModel::RefreshRoleSlots();
    RoleBase::PowChange();
}

void RolesModel::SendRoleAwakenReq(uint64_t uuid) const {
    SendTos(RequestForCard<CS_ROLE_AWAKEN>(uuid));
}

void RolesModel::SC_RoleAwakenRes(const SC_ROLE_AWAKEN& message) {
    if (message.result() != 0) return;
    EventManager::Send(Event_OnRoleAwaken);
    // The same choice as for a breakthrough: the level on the card may be older than the one in
    // the reply.
    if (const RoleBase* card = GetRoleInfoByUid(message.role_uuid()))
        AwakenSuccessUI::OpenUI(*card, std::max(card->AwakenLevel(), message.awaken_level()));
    RoleRedtipModel::RefreshRoleSlots();
    RoleBase::PowChange();
}

void RolesModel::SendRoleRemodelReq(uint64_t uuid) const {
    Log::HarmlessError("重塑:{0}", uuid);
    SendTos(RequestForCard<CS_ROLE_REMODEL>(uuid));
}

void RolesModel::SC_RoleRemodelRes(const SC_ROLE_REMODEL& message) {
    if (message.result() != 0) return;
    MsgCenter::ShowToast("重塑成功");
    // RolesPresenter doesn't listen for this event. Its screen is redrawn by Event_OnCardsUpdate,
    // which follows the pushes.
    EventManager::Send(Event_OnRemodel);
    RoleRedtipModel::RefreshRoleSlots();
}

void RolesModel::SendPromotionBattleReq() const {
    SendTos(CS_ROLE_QUALITY_CHALLENGE());
}

// This reply is judged by the war result of its stage, not by a result code as the others are.
void RolesModel::SC_PromotionBattleRes(const std::shared_ptr<SC_ROLE_QUALITY_CHALLENGE>& message) {
    constexpr int kWon = 1;
    if (message->stage_result().war_result() == kWon) {
        // Set before the event, because listeners redraw on it and may read the flag.
        IsPromotionBattleComp = true;
        EventManager::Send(Event_OnPromotion);
    } else {
        Log::HarmlessError("蜕变挑战失败");
    }
    // A lost fight is handed on as well as a won one. Without a stage result there is no fight to
    // hand on, and the check above has read protobuf's default message.
    if (message->has_stage_result()) DataAccess::fightModel->PromotionFight(*message);
}

void RolesModel::SendPromotionStuffReq() const {
    SendTos(CS_ROLE_QUALITY_PROPS());
}

void RolesModel::SC_PromotionStuffRes(const SC_ROLE_QUALITY_PROPS& message) {
    if (message.result() != 0) return;
    MsgCenter::ShowToast("道具提交成功");
    // As with the battle, the flag has to be set before the listeners hear of it.
    IsPromotionStuffComp = true;
    EventManager::Send(Event_OnPromotion);
}

// The two completion flags aren't checked here; the request goes out whatever they say.
void RolesModel::SendPromotionReq() const {
    SendTos(CS_ROLE_UP_QUALITY());
}

void RolesModel::SC_PromotionRes(const SC_ROLE_UP_QUALITY& message) {
    if (message.result() != 0) return;
    // Both conditions were met for the promotion that has just happened, so the next one starts
    // with neither. They are cleared before the event so that listeners don't see the old state.
    IsPromotionBattleComp = IsPromotionStuffComp = false;
    EventManager::Send(Event_OnPromotion);
    // The panel gets both role ids from the reply, so it doesn't depend on whether the card has
    // been updated yet.
    PromotionSuccessUI::OpenUI(message.old_role_id(), message.new_role_id());
    RoleBase::PowChange();
}
