// The player's mail, as the server has sent it. The screens share its records.
#pragma once

#include <string>
#include <vector>

#include "net/base_model.h"
#include "proto/messages_fwd.h"

class MailModel final : public BaseModel {
public:
    using Mail = std::shared_ptr<Velmark::MailInfo>;

    std::vector<Mail> mailInfoList;  // the newest first

    void InitAddTocHandler() override;
    void Clear() override;

    void CsMailList();
    void CsReadMail(uint64_t mailId);
    void CsMailGetItem(uint64_t mailId, int all);  // (its id, 0) for one, (0, 1) for all
    void CsDelMail();                              // those that were read
    void CsSendMail(const std::string& title, const std::string& content);

    int GetUnReadMailNum() const;
    static bool HasUnclaimed(const Velmark::MailInfo& mail);
    static int MailCompare(const Velmark::MailInfo& x, const Velmark::MailInfo& y);  // -1 when x is the newer one

private:
    void ScMailList(const Velmark::SC_MAIL_LIST& message);
    void NtfNewMail(const Velmark::NTF_NEW_MAIL& message);
    void ScSendMail(const Velmark::SC_SEND_MAIL& message);
    void ScReadMail(const Velmark::SC_READ_MAIL& message);
    void ScMailGetItem(const Velmark::SC_MAIL_GET_ITEM& message);
    void ScDelMail(const Velmark::SC_DEL_MAIL& message);

    void SortAndAnnounce();

    int GetAll = 0;  // of the last claim
};
