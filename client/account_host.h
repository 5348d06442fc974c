// Stands in for the publisher's accounts on a machine that has none: the accounts of data/Accounts.txt log in without a
// password. The game's account button offers the next one, which then logs in after a restart too, if it is verified.
#pragma once

#include "engine/base/owner.h"
#include "engine/host/host.h"

class AccountHost final : public eng::Host {
public:
    AccountHost();

private:
    struct Account {
        std::string id;
        int age;
        bool verified;  // has passed the real-name check
    };

    void OnCall(const std::string& method, const std::vector<std::string>& texts) override;
    void Login();
    void CheckRealName(const std::string& idNumber);
    void OfferNext();
    void TakeNext();

    std::vector<Account> m_Accounts;
    size_t m_Present = 0;
    eng::Lifetime m_Lifetime;
};
