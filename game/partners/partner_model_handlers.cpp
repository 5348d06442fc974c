/*
 * Takes what the server sends about partners, writes it into the model and tells the screens by
 * events. The records live inside the one message that AllPartnerInfos holds; PartnerInfoDic
 * points into it, so a change made in place is seen by whoever holds that record. Pushes bring a
 * full state or one changed part, while replies alter a field, replace a list or only start the
 * next step on screen. A record is written before its event is sent, because listeners may read
 * the model anew. Changes of a bond open a pop-up directly, but visits wait in a queue.
 */
#include <algorithm>

#include "config/conf_value.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "engine/loop/calls.h"
#include "game/partners/partner_commision_complete_pop.h"
#include "game/partners/partner_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_pop_event_manager.h"

static PartnerCommisionCompletePop* OpenBondPop() {
    return UIManager::Instance().OpenUI<PartnerCommisionCompletePop>();
}

// A handler that keeps its message whole, or puts it into an event, takes it as a shared_ptr; the
// others take a reference and copy whatever must outlast the call.
void PartnerModel::InitAddTocHandler() {
    AddTocHandler<&PartnerModel::NTF_ALL_PARTNER_INFO>();
    AddTocHandler<&PartnerModel::NTF_PARTNER_INFO>();
    AddTocHandler<&PartnerModel::NTF_BONDAGE_LEVEL_CHG>();
    AddTocHandler<&PartnerModel::NTF_POPULARITY_LEVEL_CHG>();
    AddTocHandler<&PartnerModel::NTF_PARTNER_COMMISSION>();
    AddTocHandler<&PartnerModel::NTF_PARTNER_COMMISSION_CHG>();
    AddTocHandler<&PartnerModel::SC_PARTNER_DATE>();
    AddTocHandler<&PartnerModel::SC_PARTNER_DATE_UNLOCK>();
    AddTocHandler<&PartnerModel::SC_GET_PARTNER_RELATIONSHIP>();
    AddTocHandler<&PartnerModel::SC_PARTNER_MODIFY_NAME>();
    AddTocHandler<&PartnerModel::SC_PARTNER_MODIFY_BONDAGE_NAME>();
    AddTocHandler<&PartnerModel::SC_PARTNER_SEND_GIFT>();
    AddTocHandler<&PartnerModel::SC_GET_PARTNER_CHAT>();
    AddTocHandler<&PartnerModel::SC_PARTNER_CHAT_MIND_READ>();
    AddTocHandler<&PartnerModel::SC_PARTNER_CHAT_ANSWER>();
    AddTocHandler<&PartnerModel::SC_TAKE_PARTNER_COMMISSION>();
    AddTocHandler<&PartnerModel::SC_FULFILL_PARTNER_COMMISSION>();
    AddTocHandler<&PartnerModel::NTF_PARTNER_RELATIONSHIP_CHG>();
    AddTocHandler<&PartnerModel::NTF_PARTNER_EVENT>();
    AddTocHandler<&PartnerModel::ScPartnerEventHandle>();
    // The key must be the one under which NTF_PARTNER_EVENT queues the visits, or their turn is
    // not heard here.
    UIPopEventManager::AddListener(PopEventType::PARTNER_VISIT, eng::Bind<&PartnerModel::OnVisitsTurn>(this));
    EventManager::AddListener(EventConstants::E_OnPlotEnd, [this](const GEvent&) { TellGains(); });
}

void PartnerModel::NTF_ALL_PARTNER_INFO(const std::shared_ptr<Velmark::NTF_ALL_PARTNER_INFO>& message) {
    // This has to come before the loop, as AddPartner makes AllPartnerInfos the owner of each
    // record. An old record still held elsewhere stays alive, but gets no more news.
    AllPartnerInfos = message;
    PartnerInfoDic.clear();
    partnerIdList.clear();
    for (Velmark::PartnerInfo& record : *message->mutable_partner_info())
        AddPartner(record);
    SetPopularity(message->popularity(), message->popularity_level(), message->today_send_gift_times());
    EventManager::Send(E_OnPartnersChange);
}

// The record must lie inside AllPartnerInfos: the entry shares ownership of that whole message and
// points at one record in it, without a copy. If a cid comes twice, the first record stays and
// partnerIdList gets no second entry.
void PartnerModel::AddPartner(Velmark::PartnerInfo& record) {
    if (PartnerInfoDic.try_emplace(record.cid(), AllPartnerInfos, &record).second)
        partnerIdList.push_back(record.cid());
}

// The server counts gifts given, leastGiftCount those still left. With a limit of 10, 3 given
// leave 7, and 12 given leave 0 rather than -2; a negative count is taken as 0.
void PartnerModel::SetPopularity(int points, int level, int giftsToday) {
    popularity = points;
    popularityLevel = level;
    todaySendGiftTimes = std::max(giftsToday, 0);
    leastGiftCount = std::max(ConfValue(Conf::MostPartnerGifts) - todaySendGiftTimes, 0);
}

void PartnerModel::NTF_PARTNER_INFO(const Velmark::NTF_PARTNER_INFO& message) {
    // An unset field would read as an empty record with cid 0, which would then be added as a
    // partner.
    if (!message.has_partner_info()) return;
    if (const Partner known = FindPartner(message.partner_info().cid())) {
        // Overwrites the whole record at its old address, so pages that hold the pointer see the
        // new values.
        known->CopyFrom(message.partner_info());
    } else {
        if (!AllPartnerInfos) AllPartnerInfos = std::make_shared<Velmark::NTF_ALL_PARTNER_INFO>();
        // The assignment yields the copy inside AllPartnerInfos, not the one in the push, and
        // AddPartner must point to the former. Growing a repeated message field does not move
        // earlier records, so older pointers stay valid.
        AddPartner(*AllPartnerInfos->add_partner_info() = message.partner_info());
    }
    EventManager::Send(E_OnPartnersChange);
}

void PartnerModel::NTF_BONDAGE_LEVEL_CHG(const Velmark::NTF_BONDAGE_LEVEL_CHG& message) {
    const Partner partner = FindPartner(message.cid());
    if (!partner) return;
    partner->set_bondage(message.bondage());
    partner->set_bondage_level(message.bondage_level());
    EventManager::Send(EventConstants::PartnerGetBondageInfo, message.add_bondage());
    if (message.is_level_chg() != 1) return;
    if (auto* pop = OpenBondPop()) pop->SetBondageInfo(message);
}

void PartnerModel::NTF_POPULARITY_LEVEL_CHG(const std::shared_ptr<Velmark::NTF_POPULARITY_LEVEL_CHG>& message) {
    constexpr float kBondsTurn = 0.1f;  // seconds; a new level of the bond is told first, whichever comes first
    SetPopularity(message->popularity(), message->popularity_level(), message->today_send_gift_times());
    EventManager::Send(EventConstants::PartnerGetPopularityInfo);
    if (message->is_level_chg() != 1) return;
    m_NewPopularityLevel = message;
    eng::After(kBondsTurn, eng::Bind<&PartnerModel::TellGains>(this));
}

void PartnerModel::NTF_PARTNER_COMMISSION(const Velmark::NTF_PARTNER_COMMISSION& message) {
    PartnerCommissionDic.clear();
    for (const Velmark::PartnerCommission& each : message.info()) {
        // The first entry for a principal wins, as later ones find it already in the list.
        if (!CommissionOf(each.principal_id()))
            PartnerCommissionDic.push_back(std::make_shared<Velmark::PartnerCommission>(each));
    }
    RefreshRedpoint();
}

void PartnerModel::NTF_PARTNER_COMMISSION_CHG(const Velmark::NTF_PARTNER_COMMISSION_CHG& message) {
    if (!message.has_info()) return;
    const Commission changed = std::make_shared<Velmark::PartnerCommission>(message.info());
    if (const Commission before = CommissionOf(changed->principal_id())) {
        // Commissions are shared as const, so a change swaps the pointer in its slot and keeps the
        // order. The search needs before as a separate copy, because it overwrites the slot being
        // compared.
        std::ranges::replace(PartnerCommissionDic, before, changed);
    } else {
        PartnerCommissionDic.push_back(changed);
    }
    EventManager::Send(EventConstants::PartnerUpdateCommision);
    RefreshRedpoint();
}

PartnerModel::Partner PartnerModel::PartnerOfReply(int cid) const {
    Partner partner = FindPartner(cid);
    if (!partner) Log::Error("服务器返回的CID == {0}获取不到伙伴数据", cid);
    return partner;
}

void PartnerModel::SC_PARTNER_DATE(const Velmark::SC_PARTNER_DATE& message) {
    const Partner partner = message.result() == 0 ? PartnerOfReply(message.cid()) : nullptr;
    if (!partner) return;
    int status = 0;
    for (Velmark::PartnerDateInfo& date : *partner->mutable_date_info()) {
        // One message field carries either kind of id. With date_id 12 and is_versa_date set, a
        // record with date_id 5 and versa_date_id 12 matches; without the flag, the record whose
        // date_id is 12 does.
        if ((message.is_versa_date() ? date.versa_date_id() : date.date_id()) != message.date_id()) continue;
        status = message.date_status();
        date.set_status(status);
        Log::RedInfo("剧情返回 = {0}_{1}", message.date_id(), status);
        break;
    }
    // Sent even when no date matched, then with status 0. PartnerPlotPopItem reads the record
    // instead of these arguments.
    EventManager::Send(EventConstants::PartnerDateInfo, message.is_versa_date(), message.date_id(), status);
}

void PartnerModel::SC_PARTNER_DATE_UNLOCK(const Velmark::SC_PARTNER_DATE_UNLOCK& message) {
    const Partner partner = message.result() == 0 ? PartnerOfReply(message.cid()) : nullptr;
    if (!partner) return;
    for (Velmark::PartnerDateInfo& date : *partner->mutable_date_info()) {
        // The reply is matched by versa_date_id alone, yet the event names date_id. For a record
        // with date_id 5 and versa_date_id 12, a reply with 12 tells the listeners 5.
        if (date.versa_date_id() != message.date_id()) continue;
        date.set_is_unlock(message.is_unlock());
        Log::RedInfo("解锁返回 = {0}_{1}", date.date_id(), date.is_unlock());
        return EventManager::Send(EventConstants::PartnerDateLockInfo, date.date_id(), date.is_unlock());
    }
    // Two zeros tell the listeners that no date matched.
    EventManager::Send(EventConstants::PartnerDateLockInfo, 0, 0);
}

void PartnerModel::SC_GET_PARTNER_RELATIONSHIP(const Velmark::SC_GET_PARTNER_RELATIONSHIP& message) {
    partnerRelationshipList.clear();
    for (const Velmark::PartnerRelationship& pair : message.info())
        partnerRelationshipList.push_back(std::make_shared<Velmark::PartnerRelationship>(pair));
    EventManager::Send(EventConstants::PartnerGetRelationship);
}

void PartnerModel::SC_PARTNER_MODIFY_NAME(const Velmark::SC_PARTNER_MODIFY_NAME& message) {
    const Partner partner = message.result() == 0 ? PartnerOfReply(message.cid()) : nullptr;
    if (!partner) return;
    partner->set_nick_name(message.name());
    // PartnerNameModifyPop closes on this. After a refusal nothing is sent, and it stays open for
    // another try.
    EventManager::Send(EventConstants::PartnerModityNickName, message.name());
}

void PartnerModel::SC_PARTNER_MODIFY_BONDAGE_NAME(const Velmark::SC_PARTNER_MODIFY_BONDAGE_NAME& message) {
    if (message.result() != 0) return;
    const Partner partner = FindPartner(message.cid());
    if (!partner) return Log::Error("服务器返回修CID == {0}", message.cid());
    partner->set_bondage_name(message.bondage_name());
    EventManager::Send(EventConstants::PartnerModityBondageName, message.bondage_name());
}

// The push that tells the whole count may have come before.
void PartnerModel::SC_PARTNER_SEND_GIFT(const Velmark::SC_PARTNER_SEND_GIFT& message) {
    if (message.result() != 0) return;
    // Works whichever comes first. With 5 left and 2 sent, the reply allows at most 3; if the push
    // has already brought the count to 3, it stays 3 and the gift is not taken off twice.
    leastGiftCount = std::min(leastGiftCount, std::max(m_GiftsLeftBefore - sendGiftNum, 0));
    EventManager::Send(EventConstants::PartnerSendGift);
}

void PartnerModel::SC_GET_PARTNER_CHAT(const std::shared_ptr<Velmark::SC_GET_PARTNER_CHAT>& message) {
    if (message->result() != 0) return Log::HarmlessError("返回SC_GET_PARTNER_CHAT error");
    EventManager::Send(EventConstants::PartnerGetChatUpdate, message);
}

void PartnerModel::SC_PARTNER_CHAT_MIND_READ(const std::shared_ptr<Velmark::SC_PARTNER_CHAT_MIND_READ>& message) {
    if (message->result() != 0) return Log::HarmlessError("返回SC_PARTNER_CHAT_MIND_READ error");
    EventManager::Send(EventConstants::PartnerChatMindUpdate, message);
}

void PartnerModel::SC_PARTNER_CHAT_ANSWER(const std::shared_ptr<Velmark::SC_PARTNER_CHAT_ANSWER>& message) {
    ChatAnswerResult = message;
    EventManager::Send(EventConstants::PartnerChatPlotFinishUpdate);
    EventManager::Send(EventConstants::PartnerInteractTime);
    TellGains();
}

// The greeting hides a step's button when it asks. After a refusal it looks anew at what there is to do.
static void OfferStepsAgain() {
    EventManager::Send(EventConstants::PartnerChatPlotFinishUpdate);
}

void PartnerModel::SC_TAKE_PARTNER_COMMISSION(const Velmark::SC_TAKE_PARTNER_COMMISSION& message) {
    if (message.result() != 0) return OfferStepsAgain();
    // The reply's cid is a principal's id. The list itself changes with
    // NTF_PARTNER_COMMISSION_CHG, not here.
    const Commission taken = CommissionOf(message.cid());
    if (!taken) return;
    EventManager::Send(EventConstants::PartnerCommisionPlotFinishUpdate, taken->target_partner_id());
}

void PartnerModel::SC_FULFILL_PARTNER_COMMISSION(const Velmark::SC_FULFILL_PARTNER_COMMISSION& message) {
    if (message.result() != 0) return OfferStepsAgain();
    const Commission done = CommissionOf(message.principal_id());
    // A success with another status ends silently, and so does one for a principal who is not
    // listed.
    if (message.commission_status() != PartnerCommissionStatus::Done || !done) return;
    EventManager::Send(EventConstants::PartnerCommisionPlotFinishUpdate, done->settle_partner_id());
}

void PartnerModel::NTF_PARTNER_RELATIONSHIP_CHG(const Velmark::NTF_PARTNER_RELATIONSHIP_CHG& message) {
    if (auto* pop = OpenBondPop()) pop->SetRelationshipInfo(message);
}

void PartnerModel::NTF_PARTNER_EVENT(const Velmark::NTF_PARTNER_EVENT& message) {
    // The event is copied, since it may wait in the queue after this call has returned.
    UIPopEventManager::Instance().Add(PopEventType::PARTNER_VISIT,
                                      std::make_shared<Velmark::PartnerEvent>(message.event()));
}

void PartnerModel::ScPartnerEventHandle(const Velmark::SC_PARTNER_EVENT_HANDLE& message) {
    // Only the waiting visit itself is forgotten, and only if it is a gift visit. A challenge
    // stays cached, and so does an event without rows, whose type is -1.
    if (message.event_id() == CacheVisitEvent && GetPartnerEventType(CacheVisitEvent) == kGiftVisit)
        CacheVisitEvent = 0;
}
