// The application's link to the system around it, such as the activity that runs it on a phone: calls go out by name,
// messages come in by name. The base is the host of a plain computer, which answers no calls.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace eng {

class Host {
public:
    virtual ~Host() = default;

    static void Use(std::shared_ptr<Host> host);  // until the application ends

    static void Call(const std::string& method, const std::vector<std::string>& texts = {});
    static void OpenAddress(const std::string& address);  // in the system's browser; http and https only

    // A message from the host, from any thread. On the main thread, in order of arrival, it runs the method of the
    // node's first component that registered it with HOST_METHOD; without one the message is dropped with a log line.
    static void Receive(std::string node, std::string method, std::string text);

protected:
    virtual void OnCall(const std::string& method, const std::vector<std::string>& texts);
    virtual void OnOpenAddress(const std::string& address);
};

}  // namespace eng
