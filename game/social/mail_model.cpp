/*
 * Holds the mail records and turns the server's messages into events for the screens. The Cs
 * methods send a request and return; the Sc and Ntf handlers, registered in InitAddTocHandler,
 * deal with the answers later. A full list replaces every record with a new object, while a new
 * mail or a read mail leaves the others in place, so a screen can tell by its pointer whether its
 * mail is still current. A claim for all and a deletion don't patch the list but request it again.
 */
#include "game/social/mail_model.h"

#include <algorithm>

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

void MailModel::InitAddTocHandler() {
    AddTocHandler<&MailModel::ScMailList>();
    AddTocHandler<&MailModel::NtfNewMail>();
    AddTocHandler<&MailModel::ScSendMail>();
    AddTocHandler<&MailModel::ScReadMail>();
    AddTocHandler<&MailModel::ScMailGetItem>();
    AddTocHandler<&MailModel::ScDelMail>();
}

// The header's badge outlasts a login, and must not show this player's count to the next.
void MailModel::Clear() {
    // An empty list sends no event, since no count would change.
    if (mailInfoList.empty()) return;
    mailInfoList.clear();
    EventManager::Send(EventConstants::MailModel_GetMailList);
}

void MailModel::CsMailList() {
    SendTos(Velmark::CS_MAIL_LIST());
}

void MailModel::CsReadMail(uint64_t mailId) {
    Velmark::CS_READ_MAIL message;
    message.set_mail_id(mailId);
    SendTos(message);
}

void MailModel::CsMailGetItem(uint64_t mailId, int all) {
    // ScMailGetItem decides by this value whether to fetch the whole list or to announce a single
    // mail.
    GetAll = all;
    Velmark::CS_MAIL_GET_ITEM message;
    message.set_mail_id(mailId);
    message.set_get_all(all);
    SendTos(message);
}

void MailModel::CsDelMail() {
    Velmark::CS_DEL_MAIL message;
    message.set_del_all(1);
    SendTos(message);
}

void MailModel::CsSendMail(const std::string& title, const std::string& content) {
    Velmark::CS_SEND_MAIL message;
    message.set_title(title);
    message.set_content(content);
    message.set_player_id(PlayerRoleInfo::PlayerId);
    SendTos(message);
}

int MailModel::GetUnReadMailNum() const {
    return static_cast<int>(std::ranges::count_if(mailInfoList, [](const Mail& mail) { return mail->is_read() == 0; }));
}

bool MailModel::HasUnclaimed(const Velmark::MailInfo& mail) {
    // Both tests are needed: a mail without items may have is_recv 0 and still hold nothing to
    // claim.
    return mail.is_recv() == 0 && !mail.item_list().empty();
}

// Times 200 and 100 give -1, which puts the newer mail first. Equal times give 0, and the stable
// sort then keeps their order.
int MailModel::MailCompare(const Velmark::MailInfo& x, const Velmark::MailInfo& y) {
    if (x.create_time() == y.create_time()) return 0;
    return x.create_time() > y.create_time() ? -1 : 1;
}

// Moves a record that was added at the end to its place: times 300, 100 and a new 200 become 300,
// 200, 100. The event comes after the sort because MailPop opens whatever is at index 0.
void MailModel::SortAndAnnounce() {
    std::ranges::stable_sort(mailInfoList, [](const Mail& x, const Mail& y) { return MailCompare(*x, *y) < 0; });
    EventManager::Send(EventConstants::MailModel_GetMailList);
}

void MailModel::ScMailList(const Velmark::SC_MAIL_LIST& message) {
    mailInfoList.clear();
    for (const auto& mail : message.mail_list())
        mailInfoList.push_back(std::make_shared<Velmark::MailInfo>(mail));
    SortAndAnnounce();
}

void MailModel::NtfNewMail(const Velmark::NTF_NEW_MAIL& message) {
    if (!message.has_mail_info()) return;
    mailInfoList.push_back(std::make_shared<Velmark::MailInfo>(message.mail_info()));
    SortAndAnnounce();
}

void MailModel::ScSendMail(const Velmark::SC_SEND_MAIL& message) {
    if (message.result() != 0) return MsgCenter::HideLoadingTips();  // the letter stays for another try
    EventManager::Send(EventConstants::MailModel_SendMailSuccess);
}

void MailModel::ScReadMail(const Velmark::SC_READ_MAIL& message) {
    const auto mail = std::ranges::find(mailInfoList, message.mail_id(), [](const Mail& m) { return m->mail_id(); });
    // A refusal, or a mail that has left the list meanwhile, ends here; past this line the
    // iterator points to a record.
    if (message.result() != 0 || mail == mailInfoList.end()) return;
    (*mail)->set_is_read(1);
    EventManager::Send(EventConstants::MailModel_UpdateOneMail, message.mail_id());
}

void MailModel::ScMailGetItem(const Velmark::SC_MAIL_GET_ITEM& message) {
    // An answer that names no mail also fetches the list, which keeps mail_ids(0) below from
    // reading an empty field.
    if (GetAll != 0 || message.mail_ids().empty()) return CsMailList();
    EventManager::Send(EventConstants::MailModel_GetOneItem, message.mail_ids(0));
}

void MailModel::ScDelMail(const Velmark::SC_DEL_MAIL&) {
    // The list shows what was really deleted, so the answer itself isn't looked at.
    CsMailList();
}
