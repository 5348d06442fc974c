/*
 * Packs each request into its message and hands it to SendTos. Nothing is returned and no argument
 * is checked here; the outcome arrives later in the model's handlers. Only sending a gift and
 * asking for a chat touch the model before that.
 */
#include "game/partners/partner_model.h"
#include "proto/game_message.pb.h"

void PartnerModel::CS_PARTNER_SEND_GIFT(int cid, int giftID, int giftNum) {
    // Both values are noted before sending, because SC_PARTNER_SEND_GIFT works out what is left
    // from them and not from the reply. Sending 2 with 5 left notes 2 and 5, and success then
    // allows at most 3.
    sendGiftNum = giftNum;
    m_GiftsLeftBefore = leastGiftCount;
    Velmark::CS_PARTNER_SEND_GIFT message;
    message.set_cid(cid);
    message.set_gift_id(giftID);
    message.set_gift_num(giftNum);
    SendTos(message);
}

void PartnerModel::CS_GET_PARTNER_RELATIONSHIP() {
    SendTos(Velmark::CS_GET_PARTNER_RELATIONSHIP());
}

void PartnerModel::CS_GET_PARTNER_CHAT(int partnerId) {
    // The stored answer belongs to an earlier chat; dropping it keeps its gain from being told
    // during the new one.
    ChatAnswerResult.reset();
    Velmark::CS_GET_PARTNER_CHAT message;
    message.set_cid(partnerId);
    SendTos(message);
}

void PartnerModel::CS_PARTNER_CHAT_MIND_READ(int partnerId) {
    Velmark::CS_PARTNER_CHAT_MIND_READ message;
    message.set_cid(partnerId);
    SendTos(message);
}

void PartnerModel::CS_PARTNER_CHAT_ANSWER(int partnerId, int chatOption) {
    Velmark::CS_PARTNER_CHAT_ANSWER message;
    message.set_cid(partnerId);
    message.set_chat_option(chatOption);
    SendTos(message);
}

void PartnerModel::CS_TAKE_PARTNER_COMMISSION(int partnerId) {
    Velmark::CS_TAKE_PARTNER_COMMISSION message;
    // This cid is a principal's: the one in the reply is looked up with CommissionOf.
    message.set_cid(partnerId);
    SendTos(message);
}

void PartnerModel::CS_FULFILL_PARTNER_COMMISSION(int principalId, int targetPartnerId) {
    Velmark::CS_FULFILL_PARTNER_COMMISSION message;
    message.set_principal_id(principalId);
    message.set_target_partner_id(targetPartnerId);
    SendTos(message);
}

void PartnerModel::CS_PARTNER_DATE(int cid, int dateID) {
    Velmark::CS_PARTNER_DATE message;
    message.set_cid(cid);
    message.set_date_id(dateID);
    SendTos(message);
}

void PartnerModel::CS_PARTNER_DATE_UNLOCK(int cid, int dateID) {
    Velmark::CS_PARTNER_DATE_UNLOCK message;
    message.set_cid(cid);
    message.set_date_id(dateID);
    SendTos(message);
}

void PartnerModel::CS_PARTNER_MODIFY_NAME(int cid, const std::string& nickname) {
    Velmark::CS_PARTNER_MODIFY_NAME message;
    message.set_cid(cid);
    message.set_name(nickname);
    SendTos(message);
}

void PartnerModel::CS_PARTNER_MODIFY_BONDAGE_NAME(int cid, const std::string& bondagename) {
    Velmark::CS_PARTNER_MODIFY_BONDAGE_NAME message;
    message.set_cid(cid);
    message.set_bondage_name(bondagename);
    SendTos(message);
}

// A waiting gift visit is not forgotten here but in ScPartnerEventHandle, once the server has
// answered.
void PartnerModel::CsPartnerEventHandle(int eventId, int option) {
    Velmark::CS_PARTNER_EVENT_HANDLE message;
    message.set_event_id(eventId);
    message.set_event_option(option);
    SendTos(message);
}
