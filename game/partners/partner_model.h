// The partners whom the player knows, with their commissions and visits. The server pushes all of it unasked.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "net/base_model.h"
#include "proto/enums.h"
#include "proto/messages_fwd.h"

struct GEvent;

class PartnerModel final : public BaseModel {
public:
    // News about a partner are written into its record. Only a push of all partners makes new ones.
    using Partner = std::shared_ptr<Velmark::PartnerInfo>;
    using Commission = std::shared_ptr<const Velmark::PartnerCommission>;

    static constexpr int kGiftVisit = 1, kChallengeVisit = 2;
    static constexpr int kBondNamingLevel = 3;
    static constexpr const char* E_OnPartnersChange =
        "E_OnPartnersChange";  // somebody new, or the server's whole count

    std::shared_ptr<Velmark::NTF_ALL_PARTNER_INFO> AllPartnerInfos;  // holds the records
    std::map<int, Partner> PartnerInfoDic;
    std::vector<int> partnerIdList;                // in the order in which they came
    std::vector<Commission> PartnerCommissionDic;  // likewise, one for each principal
    std::vector<std::shared_ptr<const Velmark::PartnerRelationship>> partnerRelationshipList;
    std::shared_ptr<const Velmark::SC_PARTNER_CHAT_ANSWER> ChatAnswerResult;  // until its gain has been told

    int CurPartnerId = 0;  // whose page is open
    int popularity = 0;
    int popularityLevel = 0;
    int todaySendGiftTimes = 0;
    int leastGiftCount = 0;   // still to give today, to all together
    int CacheVisitEvent = 0;  // a visit that waits for the main screen
    int CurEventId = 0;

    void InitAddTocHandler() override;
    void Clear() override;

    Partner FindPartner(int partnerId) const;
    int GetNextPartnerId(int roleId, int next) const;  // -1 is the one before; 0 when there is nobody
    int GetAllChatTimes() const;
    int GetAllNext() const;  // the popularity at which the next level begins
    static std::vector<int> GetRelationshipIDs(int mainID);

    Commission CommissionOf(int principalId) const;
    static int NextPartnerOf(const Velmark::PartnerCommission& commission);  // 0 once it is settled
    bool HasCommissionFor(int partnerId) const;

    static int GetPartnerEventType(int eventId);  // -1 without its rows
    void ShowVisit(const Velmark::PartnerEvent& curEvent);
    void ShowCachedVisit();  // if there is one and it can come in now

    // What a chat and a new level of popularity have brought, once nothing covers the partner's page.
    void TellGains();

    void CS_PARTNER_SEND_GIFT(int cid, int giftID, int giftNum);
    void CS_GET_PARTNER_RELATIONSHIP();
    void CS_GET_PARTNER_CHAT(int partnerId);
    void CS_PARTNER_CHAT_MIND_READ(int partnerId);
    void CS_PARTNER_CHAT_ANSWER(int partnerId, int chatOption);
    void CS_TAKE_PARTNER_COMMISSION(int partnerId);
    void CS_FULFILL_PARTNER_COMMISSION(int principalId, int targetPartnerId);
    void CS_PARTNER_DATE(int cid, int dateID);
    void CS_PARTNER_DATE_UNLOCK(int cid, int dateID);
    void CS_PARTNER_MODIFY_NAME(int cid, const std::string& nickname);
    void CS_PARTNER_MODIFY_BONDAGE_NAME(int cid, const std::string& bondagename);
    void CsPartnerEventHandle(int eventId, int option);

private:
    void NTF_ALL_PARTNER_INFO(const std::shared_ptr<Velmark::NTF_ALL_PARTNER_INFO>& message);
    void NTF_PARTNER_INFO(const Velmark::NTF_PARTNER_INFO& message);
    void NTF_BONDAGE_LEVEL_CHG(const Velmark::NTF_BONDAGE_LEVEL_CHG& message);
    void NTF_POPULARITY_LEVEL_CHG(const std::shared_ptr<Velmark::NTF_POPULARITY_LEVEL_CHG>& message);
    void NTF_PARTNER_COMMISSION(const Velmark::NTF_PARTNER_COMMISSION& message);
    void NTF_PARTNER_COMMISSION_CHG(const Velmark::NTF_PARTNER_COMMISSION_CHG& message);
    void SC_PARTNER_DATE(const Velmark::SC_PARTNER_DATE& message);
    void SC_PARTNER_DATE_UNLOCK(const Velmark::SC_PARTNER_DATE_UNLOCK& message);
    void SC_GET_PARTNER_RELATIONSHIP(const Velmark::SC_GET_PARTNER_RELATIONSHIP& message);
    void SC_PARTNER_MODIFY_NAME(const Velmark::SC_PARTNER_MODIFY_NAME& message);
    void SC_PARTNER_MODIFY_BONDAGE_NAME(const Velmark::SC_PARTNER_MODIFY_BONDAGE_NAME& message);
    void SC_PARTNER_SEND_GIFT(const Velmark::SC_PARTNER_SEND_GIFT& message);
    void SC_GET_PARTNER_CHAT(const std::shared_ptr<Velmark::SC_GET_PARTNER_CHAT>& message);
    void SC_PARTNER_CHAT_MIND_READ(const std::shared_ptr<Velmark::SC_PARTNER_CHAT_MIND_READ>& message);
    void SC_PARTNER_CHAT_ANSWER(const std::shared_ptr<Velmark::SC_PARTNER_CHAT_ANSWER>& message);
    void SC_TAKE_PARTNER_COMMISSION(const Velmark::SC_TAKE_PARTNER_COMMISSION& message);
    void SC_FULFILL_PARTNER_COMMISSION(const Velmark::SC_FULFILL_PARTNER_COMMISSION& message);
    void NTF_PARTNER_RELATIONSHIP_CHG(const Velmark::NTF_PARTNER_RELATIONSHIP_CHG& message);
    void NTF_PARTNER_EVENT(const Velmark::NTF_PARTNER_EVENT& message);
    void ScPartnerEventHandle(const Velmark::SC_PARTNER_EVENT_HANDLE& message);

    void OnVisitsTurn(const GEvent& event);
    void AddPartner(Velmark::PartnerInfo& record);
    Partner PartnerOfReply(int cid) const;
    void SetPopularity(int points, int level, int giftsToday);
    void RefreshRedpoint();
    void RefreshPartner();

    int sendGiftNum = 0;
    int m_GiftsLeftBefore = 0;                                                // the last request
    std::shared_ptr<Velmark::NTF_POPULARITY_LEVEL_CHG> m_NewPopularityLevel;  // until it has been told
};
