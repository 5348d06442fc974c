/*
 * Holds the bar's state as the server last told it and answers questions about guests, letters and
 * treasures from it. The CS_ methods send requests; the SC_ and NTF_ handlers store the replies
 * and pushes, then send events to the listeners. A feeding reply can come before the push that
 * names the guest, so CurEventId bridges the gap and m_IsGuestMissing remembers to announce him
 * again. The server's clock tick opens and closes the bar, and the red dots are lit only while it
 * is open.
 */
#include "game/bar/play_bar_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/opening_hours.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_const.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

using Velmark::Core::XProto::ConfigService;

// Entry 0 is for Sex 1 and entry 1 for any other value: {501, 502} gives 501 to the former. A list
// with fewer than two entries gives 0.
static int32_t EntryForPlayersSex(const Velmark::Core::Model::IntList& pair) {
    return pair.size() < 2 ? 0 : pair[PlayerRoleInfo::Sex == 1 ? 0 : 1];
}

bool PlayBarModel::IsPlayerTooYoung() {
    const auto* lock = ConfigService::Instance().UIWidgetsTableCfgList.Find(
        [](const auto& row) { return row.HostForms == UIConst::PVEInstanceUI && row.WidgetPath == "BtnBar1"; });
    // With UnlockLevel 10, a player of level 9 is too young and one of level 10 is not. Without a
    // row for the button nobody is.
    return lock && PlayerRoleInfo::Level < lock->UnlockLevel;
}

void PlayBarModel::InitAddTocHandler() {
    AddTocHandler<&PlayBarModel::NTF_MIDNIGHT_INFO>();
    AddTocHandler<&PlayBarModel::NTF_PLAYBAR_LETTER>();
    AddTocHandler<&PlayBarModel::SC_PLAYBAR_SOLICIT_CUSTOMERS>();
    AddTocHandler<&PlayBarModel::SC_PLAYBAR_PASSWINE>();
    AddTocHandler<&PlayBarModel::SC_PLAYBAR_CANCELREDMARK>();
    // Opening and closing hang on this tick alone. The listener holds this, so the model must live
    // as long as it is registered.
    EventManager::AddListener(EventConstants::Event_ServerTimeTick, [this](const GEvent&) { UpdatePlayBarState(); });
}

void PlayBarModel::Clear() {
    // Goes through SetIsDuring so that, if the bar was open, its listeners are told and its dots
    // put out. A later tick within opening hours opens it again.
    SetIsDuring(false);
    BarInfo.reset();
    BarLetterId = 0;
    AllTreasureList.clear();
    AllTreasureDic.clear();
    PassWineResult.reset();
    m_IsGuestMissing = false;
    // Not 0, for which GetCurEventCfg finds no guest at all.
    CurEventId = 1;
    eventCfg = nullptr;
}

void PlayBarModel::UpdatePlayBarState() {
    const int hour = DataAccess::playerInfoModel->GetNowTime().Hour();
    SetIsDuring(OpeningHours::At(OpeningHours::Bar(), hour).has_value());
}

void PlayBarModel::SetIsDuring(bool isDuring) {
    // The new value is stored before the event goes out, so listeners who ask IsDuring get the
    // right answer. An unchanged state ends here, which keeps the steady ticks quiet.
    if (std::exchange(m_IsDuring, isDuring) == isDuring) return;
    EventManager::Send(E_IsPlayBarDuring);
    RefreshRedpoint();
}

void PlayBarModel::RefreshRedpoint() {
    if (m_IsDuring && DataAccess::systemOpenModel->IsSystemOpen(System::Bar, /*istips*/ false)) {
        RefreshFeedRedtip();
        return RefreshTreasureRedtip();
    }
    // The bar's own dot stays lit as long as one below it is.
    RedTipManager& dots = RedTipManager::Instance();
    dots.Notice(TipType::PlayBarFeed, false);
    // The set is emptied as its ids are taken, so each dot is put out once. Going by the set and
    // not by BarInfo also reaches treasures that a newer push no longer lists.
    for (const int32_t id : std::exchange(m_DottedTreasures, {}))
        dots.Notice(TipType::PlayBarBookItem, false, id);
    dots.Notice(TipType::PlayBar, false);
}

void PlayBarModel::RefreshFeedRedtip() {
    const bool hasFeed = std::ranges::any_of(kFeedItems, [](int item) { return GetItemCount(item) > 0; });
    RedTipManager::Instance().Notice(TipType::PlayBarFeed, hasFeed);
}

void PlayBarModel::RefreshTreasureRedtip() {
    if (!BarInfo) return;
    for (const auto& owned : BarInfo->treasure()) {
        // Each owned treasure is noted, lit or not, so that RefreshRedpoint can clear its dot at
        // closing time. Only status 0 lights it.
        m_DottedTreasures.insert(owned.treasure_id());
        RedTipManager::Instance().Notice(TipType::PlayBarBookItem, owned.treasure_status() == 0, owned.treasure_id());
    }
}

int32_t PlayBarModel::GetItemCount(int32_t itemId) {
    return ItemPropManager::Instance().GetItemCount(itemId);
}

bool PlayBarModel::HasGuest() const {
    return BarInfo && BarInfo->unhandle_event_id() > 0;
}

const PlayBarModel::Guest* PlayBarModel::GetCurEventCfg() const {
    // This is tested first, so a CurEventId of 0 gives null even while the server has a guest
    // waiting. Otherwise the server's id wins: with 12 waiting and 7 called last, row 12 is
    // returned.
    if (CurEventId == 0) return nullptr;
    return ConfigService::Instance().PlayBarEventCfgList.GetOne(HasGuest() ? BarInfo->unhandle_event_id() : CurEventId);
}

int32_t PlayBarModel::GetCurPlotId() {
    // Also keeps the row in eventCfg, which is why this getter can't be const. The field becomes
    // null when no guest is found.
    eventCfg = GetCurEventCfg();
    return eventCfg ? EntryForPlayersSex(eventCfg->PlotId) : 0;
}

int32_t PlayBarModel::GetCurChooseWineStepID() const {
    const Guest* guest = GetCurEventCfg();
    return guest ? EntryForPlayersSex(guest->ChooseWineStepID) : 0;
}

int32_t PlayBarModel::GetCurGotoStepID() const {
    const Guest* guest = GetCurEventCfg();
    // A guest with fewer than two entries in ChooseWineStepID has no step to skip to, whatever his
    // GotoStepID holds.
    return guest && guest->ChooseWineStepID.size() >= 2 ? EntryForPlayersSex(guest->GotoStepID) : 0;
}

bool PlayBarModel::IsOpenTreasure(int32_t treasureId) const {
    return BarInfo && std::ranges::any_of(BarInfo->treasure(),
                                          [=](const auto& owned) { return owned.treasure_id() == treasureId; });
}

bool PlayBarModel::IsHasLetter(int32_t letterId) const {
    return BarInfo && std::ranges::count(BarInfo->letters(), letterId) > 0;
}

void PlayBarModel::SetAllTreasureList() {
    AllTreasureList.clear();
    // The list points into the config table and owns nothing, so it is valid only while the
    // table's rows stay in place.
    for (const Treasure& row : ConfigService::Instance().PlayBarTreasureCfgList)
        AllTreasureList.push_back(&row);
}

void PlayBarModel::SetAllTreasureDic() {
    constexpr const char* kKinds[] = {TreasureData::TreasureFood, TreasureData::TreasureDailyUse,
                                      TreasureData::TreasureSouvenir, TreasureData::TreasureOther};
    // Emptied first, or a second call would list each treasure twice. A kind without rows gets no
    // entry, so GetTreasuresByType returns null for it and not an empty list.
    AllTreasureDic.clear();
    for (const Treasure& row : ConfigService::Instance().PlayBarTreasureCfgList) {
        if (std::ranges::any_of(kKinds, [&](const char* kind) { return row.Type == kind; }))
            AddTreasure(row.Type, &row);
    }
}

const PlayBarModel::Treasures* PlayBarModel::GetTreasuresByType(const std::string& type) const {
    const auto found = AllTreasureDic.find(type);
    return found == AllTreasureDic.end() ? nullptr : &found->second;
}

void PlayBarModel::CS_PLAYBAR_SOLICIT_CUSTOMERS(int32_t fishType) {
    Velmark::CS_PLAYBAR_SOLICIT_CUSTOMERS message;
    // fishType is also the index into kFeedItems, so 1 stands for item 8.
    message.set_is_special(fishType);
    SendTos(message);
}

void PlayBarModel::CS_PLAYBAR_PASSWINE(int32_t wineId) {
    PassWineResult.reset();  // or a refusal would show the tips of the guest before
    Velmark::CS_PLAYBAR_PASSWINE message;
    message.set_wine_id(wineId);
    SendTos(message);
}

void PlayBarModel::CS_PLAYBAR_CANCELREDMARK(int32_t treasureId) {
    Velmark::CS_PLAYBAR_CANCELREDMARK message;
    message.set_treaure_id(treasureId);
    SendTos(message);
}

void PlayBarModel::NTF_MIDNIGHT_INFO(const Velmark::NTF_MIDNIGHT_INFO& message) {
    // Each push replaces the whole object, and one without bar info empties it. Whoever still
    // holds the old pointer keeps an unchanged snapshot.
    BarInfo = message.has_barinfo() ? std::make_shared<Velmark::PlayBarInfo>(message.barinfo()) : nullptr;
    RefreshRedpoint();
    // The order of the two tests matters: a push without a guest leaves the flag up, so a later
    // push can still announce him. Once he is known, the flag falls and the event is sent a single
    // time.
    if (HasGuest() && std::exchange(m_IsGuestMissing, false))
        EventManager::Send(EventConstants::PlayBarSolicitCustomer);
}

void PlayBarModel::NTF_PLAYBAR_LETTER(const Velmark::NTF_PLAYBAR_LETTER& message) {
    BarLetterId = message.letter_id();
    Log::Info("NTF_PLAYBAR_LETTER: {0}", BarLetterId);
    RefreshRedpoint();
}

void PlayBarModel::SC_PLAYBAR_SOLICIT_CUSTOMERS(const Velmark::SC_PLAYBAR_SOLICIT_CUSTOMERS& message) {
    Log::RedInfo("投喂回包 Result{0}", message.result());
    Log::RedInfo("投喂回包 EventId{0}", message.event_id());
    if (message.result() != 0) {
        Log::HarmlessError("投喂失败");
        MsgCenter::ShowToast("投喂失败");
        return EventManager::Send(E_FeedRefused);
    }
    MsgCenter::ShowToast("投喂成功");
    // Set before the event, because listeners find the guest through GetCurEventCfg, which falls
    // back on this id until the push comes.
    CurEventId = message.event_id();
    m_IsGuestMissing = !HasGuest();  // the push that tells of him comes later
    EventManager::Send(EventConstants::PlayBarSolicitCustomer);
}

void PlayBarModel::SC_PLAYBAR_PASSWINE(const std::shared_ptr<Velmark::SC_PLAYBAR_PASSWINE>& message) {
    // A refusal sends no event and leaves PassWineResult null, as the request had reset it.
    if (message->result() != 0) return;
    PassWineResult = message;
    if (HasGuest()) {  // until the push comes
        // BarInfo is shared and const, so the guest is removed from a copy that then takes its
        // place. From here HasGuest is false and a second drink finds nobody waiting.
        const auto info = std::make_shared<Velmark::PlayBarInfo>(*BarInfo);
        info->clear_unhandle_event_id();
        info->clear_wait_until_ts();
        BarInfo = info;
    }
    EventManager::Send(E_DrinkJudged);
}
