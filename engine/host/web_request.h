// Requests to web servers. Packaged files come in the same way: "file:X" and "jar:file://…!/assets/X" are the file X of
// the data folder, which answers with status 200.
//
//     auto request = std::make_shared<WebRequest>(address);
//     request->Send(Bind<&ServerList::OnArrived>(this));
//     co_await request;  // in a routine, in place of the callback or besides it
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/callback.h"
#include "engine/loop/routine.h"

namespace eng {

class Texture;

struct WebAnswer {
    std::string error;            // empty when all went well
    bool networkFailure = false;  // no complete answer was received
    bool httpError = false;       // the server answered with a status of 400 or above
    int64_t status = 0;
    std::string bytes;  // the body, also as text; empty when it went to a file
};

class WebRequest final : public Operation, public WebAnswer, public std::enable_shared_from_this<WebRequest> {
public:
    explicit WebRequest(std::string address) : address(std::move(address)) {}

    // What is sent; not to be changed any more after Send.
    std::string address;
    std::string method = "GET";
    std::string body;
    float timeLimit = 0;  // seconds; none when 0
    std::string file;     // where the answer's body goes in place of memory; written only when all went well

    void SetHeader(const std::string& name, const std::string& value);  // replaces an earlier one of the same name
    const std::vector<std::pair<std::string, std::string>>& Headers() const { return m_Headers; }

    // The callback comes once, in a later frame, also after a failure. Requests answer in the order of completion.
    void Send(Callback<WebRequest&> done = {});
    bool Done() const override { return m_Done; }

    std::shared_ptr<Texture> Picture() const;  // the body as a picture; none when it isn't one

private:
    friend class WebSystem;

    std::vector<std::pair<std::string, std::string>> m_Headers;
    bool m_Sent = false;
    bool m_Done = false;
};

}  // namespace eng
