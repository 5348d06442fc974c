// The part of PlayClimbModel that talks to the server.
#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/battle/fight_model.h"
#include "game/stages/tower/play_climb_model.h"
#include "game/stages/tower/play_climb_sweep_pop.h"
#include "proto/game_message.pb.h"
#include "proto/proto_dic.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/rewards_ui.h"

using Velmark::Core::XProto::ConfigService;

// A reply reaches the model only through a handler registered here, so a new SC_ or NTF_ method
// needs its line too. NTF_TOWER_REWARD is registered although its handler does nothing.
void PlayClimbModel::InitAddTocHandler() {
    AddTocHandler<&PlayClimbModel::SC_TOWER_INFO>();
    AddTocHandler<&PlayClimbModel::SC_TOWER_THROW_DICE>();
    AddTocHandler<&PlayClimbModel::SC_TOWER_CHALLENGE>();
    AddTocHandler<&PlayClimbModel::SC_TOWER_LITTLE_GAME>();
    AddTocHandler<&PlayClimbModel::SC_TOWER_LOT>();
    AddTocHandler<&PlayClimbModel::NTF_ERROR_CODE>();
    AddTocHandler<&PlayClimbModel::NTF_TOWER_REWARD>();
    AddTocHandler<&PlayClimbModel::SC_TOWER_NEXT_FLOOR>();
    AddTocHandler<&PlayClimbModel::SC_TOWER_RESET>();
    AddTocHandler<&PlayClimbModel::SC_TOWER_SWEEP>();
    AddTocHandler<&PlayClimbModel::SC_TOWER_BUY_BUFF>();
}

// Every full state from the server comes through here and overwrites what was changed locally
// since the last one. The old object is let go, so a reference taken from Info() must not be kept
// across this call. The event comes last, when listeners can already read the new state.
void PlayClimbModel::Replace(const Velmark::PlayerTowerInfo& info) {
    PlayerClimbInfo = std::make_shared<Velmark::PlayerTowerInfo>(info);
    RefreshRedpoint();
    EventManager::Send(EventConstants::PlayClimbMapUpdate);
}

void PlayClimbModel::CS_TOWER_INFO() const {
    SendTos(Velmark::CS_TOWER_INFO());
}

void PlayClimbModel::SC_TOWER_INFO(const Velmark::SC_TOWER_INFO& message) {
    // A reply without a state leaves the old one in place and sends no event, so the board isn't
    // rebuilt.
    if (message.has_tower_info()) Replace(message.tower_info());
}

void PlayClimbModel::CS_TOWER_THROW_DICE() const {
    SendTos(Velmark::CS_TOWER_THROW_DICE());
}

// Only the steps are stored here; PlayerClimbInfo still holds the state from before the throw
// while the board starts to play them back.
void PlayClimbModel::SC_TOWER_THROW_DICE(const Velmark::SC_TOWER_THROW_DICE& message) {
    if (message.result() != 0) {
        MsgCenter::ShowToast("投掷失败");
        return EventManager::Send(EventConstants::PlayClimbMapUpdate);  // the board has locked itself for the throw
    }
    // The list is filled before the event goes out, because the event itself carries only the die
    // and the steps are read from here.
    DiceResultInfoList.assign(message.event_info().begin(), message.event_info().end());
    EventManager::Send(EventConstants::PlayClimbThrowUpdate, message.dice());
}

void PlayClimbModel::CS_TOWER_CHALLENGE(int front1, int front2, int back1, int back2, int back3) const {
    Velmark::CS_TOWER_CHALLENGE message;
    message.set_front_1(front1);
    message.set_front_2(front2);
    message.set_back_1(back1);
    message.set_back_2(back2);
    message.set_back_3(back3);
    SendTos(message);
}

void PlayClimbModel::SC_TOWER_CHALLENGE(const Velmark::SC_TOWER_CHALLENGE& message) {
    if (message.result() != 0) {
        MsgCenter::HideLoadingTips();
        return MsgCenter::ShowToast("挑战返回失败");
    }
    const bool isWon = message.stage_result().war_result() == 1;
    // True only for a win at the boss of floor 1 while the highest floor reached is 1 as well:
    // with a history_floor of 3, the same win gives false. It is worked out from the state as it
    // was before the fight is handed on, and each accepted reply sets it anew, so a later fight
    // takes it back.
    IsPassFirstChallenge = IsAtBoss() && isWon && Info().map_info().cur_floor() == 1 && Info().history_floor() == 1;
    HandleFight(message.stage_result());
}

void PlayClimbModel::HandleFight(const Velmark::StageResult& stageResult) {
    // Without war info there is no fight to show, so the loading tips end here. Otherwise the
    // fight model takes over with the tips still up.
    if (!stageResult.has_war_info()) return MsgCenter::HideLoadingTips();
    DataAccess::fightModel->PlayClimbFight(stageResult);
}

// After this Info() gives an empty state, and SC_TOWER_BUY_BUFF ignores replies until a new state
// has come.
void PlayClimbModel::Clear() {
    PlayerClimbInfo.reset();
    IsPassFirstChallenge = false;
}

void PlayClimbModel::CS_TOWER_LITTLE_GAME(int score) const {
    Velmark::CS_TOWER_LITTLE_GAME message;
    message.set_score(score);
    SendTos(message);
}

void PlayClimbModel::SC_TOWER_LITTLE_GAME(const Velmark::SC_TOWER_LITTLE_GAME& message) {
    // The new state isn't taken from this reply but asked for separately; the board follows once
    // SC_TOWER_INFO arrives. The rewards don't wait for that.
    CS_TOWER_INFO();
    RewardsUI::OpenUI(message.game_items());
}

void PlayClimbModel::CS_TOWER_LOT() const {
    SendTos(Velmark::CS_TOWER_LOT());
}

void PlayClimbModel::SC_TOWER_LOT(const std::shared_ptr<Velmark::SC_TOWER_LOT>& message) {
    CS_TOWER_INFO();
    // Listeners get the whole reply as a shared pointer. NTF_ERROR_CODE sends the same event with
    // a null one, so they have to check it before reading.
    EventManager::Send(EventConstants::PlayClimbDrawLot, message);
}

// The lot's reply has no result: only this tells that none will come.
void PlayClimbModel::NTF_ERROR_CODE(const Velmark::NTF_ERROR_CODE& message) {
    // The notice names the request that failed by its protocol id, and failures of other requests
    // pass by here. The null pointer sent has the same type as in SC_TOWER_LOT, so listeners can
    // read the event in one way.
    if (message.cmd() == ProtoDic::GetProtoIdByProtoType(Velmark::CS_TOWER_LOT::descriptor()))
        EventManager::Send(EventConstants::PlayClimbDrawLot, std::shared_ptr<Velmark::SC_TOWER_LOT>());
}

void PlayClimbModel::CS_TOWER_NEXT_FLOOR() const {
    SendTos(Velmark::CS_TOWER_NEXT_FLOOR());
}

void PlayClimbModel::SC_TOWER_NEXT_FLOOR(const Velmark::SC_TOWER_NEXT_FLOOR& message) {
    // A refusal is only logged: the state stays and no event is sent.
    if (message.result() != 0) return Log::HarmlessError("下一层地图返回失败");
    if (message.has_tower_info()) Replace(message.tower_info());
}

void PlayClimbModel::CS_TOWER_RESET() const {
    SendTos(Velmark::CS_TOWER_RESET());
}

void PlayClimbModel::SC_TOWER_RESET(const Velmark::SC_TOWER_RESET& message) {
    if (message.result() != 0) return Log::HarmlessError("重置返回失败");
    if (message.has_tower_info()) Replace(message.tower_info());
}

void PlayClimbModel::CS_TOWER_SWEEP() const {
    SendTos(Velmark::CS_TOWER_SWEEP());
}

// It has no result: a refusal comes without a state.
void PlayClimbModel::SC_TOWER_SWEEP(const Velmark::SC_TOWER_SWEEP& message) {
    if (!message.has_tower_info()) return;
    SweepResultList.assign(message.sweep_info().begin(), message.sweep_info().end());
    // The added entry keeps floor 0, which marks it as the total. The loop reads the message and
    // not SweepResultList, as the list already contains the total. A sweep of 3 floors thus gives
    // 4 entries.
    auto& summary = SweepResultList.emplace_back();
    for (const auto& floor : message.sweep_info())
        summary.mutable_items()->MergeFrom(floor.items());
    // The pop reads SweepResultList at once, so the list has to be complete, total included,
    // before it opens.
    if (auto* pop = UIManager::Instance().OpenUI<PlayClimbSweepPop>()) pop->UpdateSweepResult(/*isMultiSweep=*/true);
    Replace(message.tower_info());
}

void PlayClimbModel::CS_TOWER_BUY_BUFF(int productId) const {
    Velmark::CS_TOWER_BUY_BUFF message;
    message.set_product_id(productId);
    SendTos(message);
}

void PlayClimbModel::SC_TOWER_BUY_BUFF(const Velmark::SC_TOWER_BUY_BUFF& message) {
    if (message.result() != 0) return Log::HarmlessError("购买buff失败");
    if (!PlayerClimbInfo) return;
    // The reply names only the product, so the state is patched instead of replaced. A product
    // without a config row still counts as bought, but adds no buff.
    PlayerClimbInfo->add_buy_products(message.product_id());
    if (const auto* row = ConfigService::Instance().TowerShopCfgList.GetOne(message.product_id()))
        PlayerClimbInfo->add_shop_buff_ids(row->BuffID);
    // Not PlayClimbMapUpdate: that would rebuild the board, while a purchase changes only the
    // buffs.
    EventManager::Send(EventConstants::PlayClimbBuffShopUpdate);
}
