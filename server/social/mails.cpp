// Letters with things in them.
#include "server/answers.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

auto& MailsOf(Player& player) {
    return *player.Get<SC_MAIL_LIST>().mutable_mail_list();
}

void ListMails(Player& player, const CS_MAIL_LIST&) {
    player.Send(player.Get<SC_MAIL_LIST>());
}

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
        mail.set_is_read(1);
        mail.set_is_recv(1);
        reply.add_mail_ids(mail.mail_id());
        Add(items, Items(mail.item_list().begin(), mail.item_list().end()));
    }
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
        mail = mails.erase(mail);
    }
    player.Send(reply);
}

const Answers s_MailAnswers{&ListMails, &ReadMail, &TakeThings, &DeleteRead};

}  // namespace
}  // namespace server
