/*
 * Holds the server's latest word on the recruit pools, sends the draw and box requests, and turns
 * their answers into events, a reward window or a clip. The pools arrive as a push that replaces
 * the whole map; after that an event goes out and the red dots are worked out from the new data.
 * Draw answers leave the map alone, so the checks here see new counts and times with the next
 * push. An hourly timer repeats the dot refresh for what changes by the clock alone.
 */
#include "game/shop/recruit_cards_model.h"

#include "config/config_service.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/account/player_info_model.h"
#include "game/account/system_open_manager.h"
#include "game/story/plot_video.h"
#include "proto/game_message.pb.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/reddot/red_tip_manager.h"
#include "ui/widgets/rewards_ui.h"

void RecruitCardsModel::InitAddTocHandler() {
    AddTocHandler<&RecruitCardsModel::NTF_ROLE_RECRUIT_INFO>();
    AddTocHandler<&RecruitCardsModel::SC_ROLE_RECRUIT>();
    AddTocHandler<&RecruitCardsModel::SC_RECRUIT_TREASURE>();
}

// Free draws come back without a word from the server, so their dots are looked after at every full hour.
void RecruitCardsModel::InitData() {
    constexpr int kMinuteMs = 60'000;
    // Whole minutes to the next hour: 15 at 10:45 and 60 at 10:00, so the wait is never zero.
    // Seconds aren't taken off, so at 10:45:30 it ends about 11:00:30, after the hour and not
    // before it.
    const int minutesLeft = 60 - DataAccess::playerInfoModel->GetNowTime().Minute();
    m_PerHourTimer.Start(static_cast<uint32_t>(minutesLeft * kMinuteMs), 60 * kMinuteMs, [this] { RefreshRedpoint(); });
}

void RecruitCardsModel::Clear() {
    RecruitInfoDic.clear();
    m_PerHourTimer.Stop();
}

void RecruitCardsModel::CS_ROLE_RECRUIT(int type, int isFee, int isMulti) {
    Velmark::CS_ROLE_RECRUIT message;
    message.set_type(type);
    message.set_is_fee(isFee);
    message.set_is_multi(isMulti);
    SendTos(message);
}

void RecruitCardsModel::CS_RECRUIT_TREASURE(int type) {
    Velmark::CS_RECRUIT_TREASURE message;
    message.set_type(type);
    SendTos(message);
}

void RecruitCardsModel::NTF_ROLE_RECRUIT_INFO(const Velmark::NTF_ROLE_RECRUIT_INFO& message) {
    // A pool that the message leaves out is gone afterwards. Pointers from InfoOf belong to the
    // map's entries, so don't keep them past this point.
    RecruitInfoDic.clear();
    for (const Velmark::RecruitInfo& pool : message.recruits())
        RecruitInfoDic[pool.type()] = std::make_shared<Velmark::RecruitInfo>(pool);
    // Sent once the map is full, so that listeners can read the new pools at once.
    EventManager::Send(EventConstants::RecruitInfoUpdate);
    RefreshRedpoint();
}

// A player who has left before the answer came gets no clip, since nobody would open the file after it.
void RecruitCardsModel::SC_ROLE_RECRUIT(const std::shared_ptr<Velmark::SC_ROLE_RECRUIT>& message) {
    if (message->result() != 0) return EventManager::Send(EventConstants::RecruitBackUI);
    if (!IsRecruitCard()) return CUI::View::RewardsUI::OpenUI(message->items());
    // The first callback holds the message, so the drawn items outlive this handler and travel on
    // with the event.
    PlotVideo::PlayVideo(
        "chouka_01.mp4", [message] { EventManager::Send(EventConstants::RecruitVideoEnd, message); },
        [] {
            SoundManager::Instance().StopBGMSound(false);
            SoundManager::Instance().PlayBGMSound(SoundEventIds::M_CARD_1_2);
        });
}

void RecruitCardsModel::SC_RECRUIT_TREASURE(const std::shared_ptr<Velmark::SC_RECRUIT_TREASURE>& message) {
    if (message->result() == 0) EventManager::Send(EventConstants::RecruitBoxUpdate, message);
}

const Velmark::RecruitInfo* RecruitCardsModel::InfoOf(int type) const {
    const auto found = RecruitInfoDic.find(type);
    return found == RecruitInfoDic.end() ? nullptr : found->second.get();
}

bool RecruitCardsModel::HasFreeDraw(int type) const {
    const Velmark::RecruitInfo* pool = InfoOf(type);
    const auto* row = ConfigService::Instance().RecruitFreeCfgList.GetOne(type);
    // A time of 0 means no free draw, and the time must have passed: with 1000 the draw is free
    // from 1001. With one daily free draw, 0 used passes and 1 used doesn't. An unknown pool or a
    // missing row gives false.
    return pool && row && pool->free_after_ts() != 0 &&
           pool->free_after_ts() < DataAccess::playerInfoModel->GetTimestamp() &&
           pool->used_free_times() < row->DailyFreeTimes;
}

bool RecruitCardsModel::IsAtDailyLimit(int type) const {
    const Velmark::RecruitInfo* pool = InfoOf(type);
    const auto* row = ConfigService::Instance().RecruitBaseCfgList.GetOne(type);
    // Other pools answer false whatever their row says. With a limit of 10, the tenth draw makes
    // this true. Missing data also gives false, so false alone doesn't prove that a draw is left.
    return type == kSpecial && pool && row && pool->today_drew_times() >= row->LimitTimes;
}

bool RecruitCardsModel::IsRecruitCard() const {
    return UIManager::Instance().IsUIShow(UIConst::RecruitCardsUI);
}

void RecruitCardsModel::RefreshRedpoint() {
    if (DataAccess::systemOpenModel->IsSystemOpen(System::Recruiting, false)) return RefreshRecruitRedtip();
    // The tips set in RefreshRecruitRedtip keep their last state while the system is closed.
    RedTipManager::Instance().Notice(TipType::RecruitCardUI, false);
}

void RecruitCardsModel::RefreshRecruitRedtip() {
    RedTipManager& tips = RedTipManager::Instance();
    // A pool that isn't known yet leaves its tip as it was, instead of switching it off.
    if (InfoOf(kSimple)) tips.Notice(TipType::RecruitCardSimple, HasFreeDraw(kSimple));
    const Velmark::RecruitInfo* special = InfoOf(kSpecial);
    if (!special) return;
    tips.Notice(TipType::RecruitCardSpecial, HasFreeDraw(kSpecial));
    if (const auto* box = ConfigService::Instance().RecruitTreasureCfgList.GetOne(special->treasure_id()))
        tips.Notice(TipType::RecruitCardBox, special->treasure_times() >= box->RecruitTimes);
}
