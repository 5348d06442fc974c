#include "client/account_host.h"

#include <ctime>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/text_file.h"
#include "engine/host/files.h"
#include "engine/host/store.h"
#include "ui/overlays/msg_center.h"

static constexpr const char* kFile = "Accounts.txt";
static constexpr const char* kLastAccount = "AccountHost_Last";
static constexpr size_t kIdNumberLength = 18;

static void Answer(const char* method, const std::string& text) {
    eng::Host::Receive("HostMessageBridge", method, text);
}

AccountHost::AccountHost() {
    const auto path = eng::Files::FindPackaged(kFile);
    for (const eng::TextLine& line : eng::ParseText(kFile, path ? eng::Files::Read(*path).value_or("") : "")) {
        Account account{line.word, 0, true};
        for (const eng::TextPart& part : line.parts) {
            if (part.key == "age") {
                account.age = static_cast<int>(part.value.AsInteger(0));
            } else if (part.Is("unverified")) {
                account.verified = false;
            } else {
                part.Fail("age= or unverified");
            }
        }
        m_Accounts.push_back(account);
    }
    if (m_Accounts.empty()) throw eng::Error(eng::Format("{} names no accounts", kFile));
    const std::string last = eng::Store::Get(kLastAccount, std::string());
    for (size_t i = 0; i < m_Accounts.size(); ++i) {
        if (m_Accounts[i].id == last) m_Present = i;
    }
}

void AccountHost::OnCall(const std::string& method, const std::vector<std::string>& texts) {
    if (method == "login") Login();
    if (method == "executeRealName") CheckRealName(texts.at(1));
    if (method == "showUserCenter") OfferNext();
    if (method == "showHelpshift") MsgCenter::ShowToast("本机账号没有在线客服");
}

void AccountHost::Login() {
    const Account& account = m_Accounts[m_Present];
    Answer("Message_LoginSuccess",
           eng::Format("{}|{}|local|{}|{}", account.id, std::time(nullptr), account.verified ? 1 : 0, account.age));
}

void AccountHost::CheckRealName(const std::string& idNumber) {
    Account& account = m_Accounts[m_Present];
    account.verified |= idNumber.size() == kIdNumberLength;
    const std::string json = R"({"age":")" + std::to_string(account.age) + R"(","time":"","vsign":"","sign":""})";
    Answer("Message_RealNameBack", account.verified ? "0|" + json : "1|");
}

void AccountHost::OfferNext() {
    const Account& next = m_Accounts[(m_Present + 1) % m_Accounts.size()];
    MsgCenter::ShowConfirm(eng::Format("是否退出当前账号，切换到账号{}？", next.id), {}, {},
                           {m_Lifetime, [this](const eng::Value&) { TakeNext(); }});
}

void AccountHost::TakeNext() {
    m_Present = (m_Present + 1) % m_Accounts.size();
    const Account& account = m_Accounts[m_Present];
    if (account.verified) {
        // Others aren't remembered: who doesn't pass the check would meet it at every start.
        eng::Store::Set(kLastAccount, account.id);
        Answer("Message_UserCenterChangeAccount",
               eng::Format("{}|{}|local|{}", account.id, std::time(nullptr), account.age));
    } else {
        Answer("Message_UserCenterLogout", "");  // only a new login leads to the real-name check
    }
    MsgCenter::ShowToast("已切换到账号" + account.id);
}
