/*
 * Keeps the player's partners, their commissions and news that has yet to be told, and answers
 * questions about them. NextPartnerOf is the central rule for commissions: it turns a status into
 * the partner who has to be seen next. Visits and gains are held in fields until the screen is
 * free for them, then taken out as they are told. For that reason ShowCachedVisit and TellGains
 * can be called repeatedly, and do nothing when there is nothing to tell.
 */
#include "game/partners/partner_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/system_open_manager.h"
#include "game/battle/fight_model.h"
#include "game/partners/partner_tables.h"
#include "game/partners/partner_visit_pop.h"
#include "game/story/plot_manager.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/reddot/red_tip_manager.h"

using Velmark::Core::XProto::ConfigService;

void PartnerModel::Clear() {
    AllPartnerInfos.reset();
    PartnerInfoDic.clear();
    partnerIdList.clear();
    PartnerCommissionDic.clear();
    partnerRelationshipList.clear();
    // Untold news goes too, so TellGains can't report gains from before the clearing.
    ChatAnswerResult.reset();
    m_NewPopularityLevel.reset();
    CurPartnerId = CacheVisitEvent = CurEventId = 0;
    popularity = popularityLevel = todaySendGiftTimes = leastGiftCount = sendGiftNum = m_GiftsLeftBefore = 0;
}

// Null for an unknown id, so callers have to check.
PartnerModel::Partner PartnerModel::FindPartner(int partnerId) const {
    const auto found = PartnerInfoDic.find(partnerId);
    return found == PartnerInfoDic.end() ? nullptr : found->second;
}

int PartnerModel::GetNextPartnerId(int roleId, int next) const {
    if (partnerIdList.empty()) {
        Log::Error("当前没有伙伴");
        return 0;
    }
    const size_t count = partnerIdList.size();
    const auto curIndex = static_cast<size_t>(std::ranges::find(partnerIdList, roleId) - partnerIdList.begin());
    if (curIndex == count) {
        Log::Error("数据无此伙伴Id {0}", roleId);
        return partnerIdList.front();
    }
    // Steps round in a circle, back for -1 and forward for any other value. In {4, 7, 9}, back
    // from 4 is (0 + 2) % 3, which gives 9, and forward from 9 gives 4. Adding count - 1 avoids
    // going below zero in an unsigned index.
    return partnerIdList[(curIndex + (next == -1 ? count - 1 : 1)) % count];
}

int PartnerModel::GetAllChatTimes() const {
    int64_t sum = 0;
    for (const auto& [id, partner] : PartnerInfoDic)
        sum += partner->interact_times();
    // Summed in 64 bits and then clamped, so large counts can't overflow and a negative sum
    // becomes 0.
    return static_cast<int>(std::clamp<int64_t>(sum, 0, INT32_MAX));
}

int PartnerModel::GetAllNext() const {
    int sum = 0;
    for (const auto& row : ConfigService::Instance().PartnerPopularityList) {
        // Includes the current level itself: at level 2, rows 1 to 3 with degrees 10, 20 and 30
        // give 30.
        if (row.RelationID <= popularityLevel) sum += row.UpgradeDegree;
    }
    return sum;
}

std::vector<int> PartnerModel::GetRelationshipIDs(int mainID) {
    std::vector<int> others;
    for (const auto& row : ConfigService::Instance().PartnerRelationshipCfgList) {
        if (row.PartnerAID != mainID && row.PartnerBID != mainID) continue;
        // The partner may stand on either side of a row. For 3, the rows (3, 5), (8, 3) and (5, 3)
        // give {5, 8}, without the repeat.
        const int other = row.PartnerAID == mainID ? row.PartnerBID : row.PartnerAID;
        if (std::ranges::count(others, other) == 0) others.push_back(other);
    }
    return others;
}

PartnerModel::Commission PartnerModel::CommissionOf(int principalId) const {
    const auto found = std::ranges::find(PartnerCommissionDic, principalId, &Velmark::PartnerCommission::principal_id);
    return found == PartnerCommissionDic.end() ? nullptr : *found;
}

int PartnerModel::NextPartnerOf(const Velmark::PartnerCommission& commission) {
    using enum PartnerCommissionStatus;
    switch (static_cast<PartnerCommissionStatus>(commission.commission_status())) {
        case Unknown:
            return commission.principal_id();
        case Taking:
            return commission.target_partner_id();
        case Done:
            return commission.settle_partner_id();
        default:
            // A rewarded commission, or one with a status not listed here, leads to nobody.
            return 0;
    }
}

bool PartnerModel::HasCommissionFor(int partnerId) const {
    return std::ranges::any_of(PartnerCommissionDic,
                               [&](const Commission& each) { return NextPartnerOf(*each) == partnerId; });
}

void PartnerModel::RefreshRedpoint() {
    if (DataAccess::systemOpenModel->IsSystemOpen(System::Partners, /*istips*/ false)) return RefreshPartner();
    // Switched off explicitly, or a mark set earlier would stay while the system is closed.
    RedTipManager::Instance().Notice(TipType::PartnerUI, false);
}

void PartnerModel::RefreshPartner() {
    // An empty list gives false, which clears the mark.
    const bool isCommision = std::ranges::any_of(PartnerCommissionDic, [](const Commission& each) {
        return each->commission_status() != PartnerCommissionStatus::Reward;
    });
    RedTipManager::Instance().Notice(TipType::PartnerUI, isCommision);
}

int PartnerModel::GetPartnerEventType(int eventId) {
    const auto* visit = PartnerTables::VisitOf(eventId);
    return visit ? visit->VisitType : -1;
}

void PartnerModel::OnVisitsTurn(const GEvent& event) {
    if (const auto visit = event.GetData<std::shared_ptr<Velmark::PartnerEvent>>(0)) ShowVisit(*visit);
}

void PartnerModel::ShowVisit(const Velmark::PartnerEvent& curEvent) {
    // CacheVisitEvent is the visit still waiting and is emptied once shown, while CurEventId keeps
    // the id. A newer visit replaces one that is waiting.
    CacheVisitEvent = CurEventId = curEvent.event_id();
    ShowCachedVisit();
}

// A visit is a story, and only one of those can play.
void PartnerModel::ShowCachedVisit() {
    UIManager& forms = UIManager::Instance();
    const bool isBusy = DataAccess::fightModel->IsFightingStatus || PlotManager::Isplaying ||
                        PlotManager::Instance().IsStarting() || forms.IsUIShow(UIConst::PartnerVisitPop);
    // The visit stays cached when it can't be shown, so a later call can try again.
    if (!CacheVisitEvent || isBusy || !forms.IsUIShow(UIConst::MainUI)) return;
    // Taken out before the popup opens, so that a call made during the opening doesn't show it
    // twice.
    const int eventId = std::exchange(CacheVisitEvent, 0);
    if (auto* pop = forms.OpenUI<PartnerVisitPop>()) pop->SetPlotData(eventId);
}

void PartnerModel::TellGains() {
    // Leaves both pieces of news in place for a call after the story.
    if (PlotManager::Isplaying) return;
    // The answer is removed whatever its result, so a failed one is dropped without an event.
    if (const auto chat = std::exchange(ChatAnswerResult, {}); chat && chat->result() == 0)
        EventManager::Send(EventConstants::PartnerGetBondageInfo, chat->add_bondage());
    // While the popup is open the level is kept; closing the popup calls TellGains again.
    if (m_NewPopularityLevel && !UIManager::Instance().IsUIShow("PartnerCommisionCompletePop"))
        EventManager::Send(EventConstants::PartnerPopularityLevelChg, std::exchange(m_NewPopularityLevel, {}));
}
