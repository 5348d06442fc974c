/*
 * Keeps each player's mails in a stored SC_MAIL_LIST, the same message that the client gets as its
 * list. DeliverMail puts a mail in, and the handlers list, mark, empty and delete them. They all
 * reach the list through MailsOf, which first drops what has expired, so no expired mail is listed
 * or paid out. A mail with things in it must be emptied before DeleteRead removes it.
 */
#include "server/social/mails.h"

#include <algorithm>

#include "server/answers.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

auto& MailsOf(Player& player) {
    auto& mails = *player.Get<SC_MAIL_LIST>().mutable_mail_list();
    // An expiration of 0 means never. Otherwise a mail is gone from the very second of its
    // expiration.
    const auto isExpired = [&](const MailInfo& mail) {
        return mail.expiration() != 0 && mail.expiration() <= player.server.now;
    };
    mails.erase(std::remove_if(mails.begin(), mails.end(), isExpired), mails.end());
    return mails;
}

void ListMails(Player& player, const CS_MAIL_LIST&) {
    SC_MAIL_LIST reply;
    *reply.mutable_mail_list() = MailsOf(player);
    player.Send(reply);
}

// Lights the badge. As a whole list, since pushes would stand twice after a lost connection.
void TellOfUnreadMail(Player& player) {
    // An empty list counts as all read, so nothing is sent for it.
    if (!std::ranges::all_of(MailsOf(player), &MailInfo::is_read)) ListMails(player, {});
}
const Greeting s_MailGreeting(90, &TellOfUnreadMail);

void ReadMail(Player& player, const CS_READ_MAIL& request) {
    for (MailInfo& mail : MailsOf(player)) {
        if (mail.mail_id() == request.mail_id()) mail.set_is_read(1);
    }
    SC_READ_MAIL reply;
    reply.set_mail_id(request.mail_id());
    player.Send(reply);
}

void TakeThings(Player& player, const CS_MAIL_GET_ITEM& request) {
    SC_MAIL_GET_ITEM reply;
    Items items;
    for (MailInfo& mail : MailsOf(player)) {
        if ((!request.get_all() && mail.mail_id() != request.mail_id()) || mail.is_recv() || mail.item_list().empty())
            continue;
        // Taking counts as reading, or DeleteRead would keep the emptied mail.
        mail.set_is_read(1);
        mail.set_is_recv(1);
        reply.add_mail_ids(mail.mail_id());
        Add(items, Items(mail.item_list().begin(), mail.item_list().end()));
    }
    // Without things no mail was marked above, so the refusal leaves them all as they were.
    if (items.empty()) throw Refusal{ErrorCode::EcAlreadyReward};
    Reward(player, FuncType::Mail, items);
    player.Send(reply);
}

void DeleteRead(Player& player, const CS_DEL_MAIL&) {
    SC_DEL_MAIL reply;
    auto& mails = MailsOf(player);
    for (auto mail = mails.begin(); mail != mails.end();) {
        if (!mail->is_read() || (!mail->is_recv() && !mail->item_list().empty())) {
            ++mail;
            continue;
        }
        reply.add_mail_ids(mail->mail_id());
        // erase gives the mail that follows, so the loop must not step on as well.
        mail = mails.erase(mail);
    }
    player.Send(reply);
}

const Answers s_MailAnswers{&ListMails, &ReadMail, &TakeThings, &DeleteRead};

}  // namespace

void DeliverMail(Player& player, MailInfo mail) {
    mail.set_mail_id(player.server.NewId());
    if (mail.type() == 0) mail.set_type(1);
    mail.set_create_time(player.server.now);
    mail.set_expiration(player.server.now + 30 * kDay);
    *MailsOf(player).Add() = mail;
    NTF_NEW_MAIL push;
    *push.mutable_mail_info() = std::move(mail);
    player.Send(push);
}

}  // namespace server
