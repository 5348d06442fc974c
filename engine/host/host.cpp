/*
 * Passes calls out to one installed host object and brings its messages in. Outgoing calls run at
 * once on the caller's thread and do nothing when no host is installed. Incoming messages are
 * posted first, and their node and method are looked up only when the posted work runs, so the
 * scene counts as it is at that moment.
 */
#include "engine/host/host.h"

#include <SDL.h>

#include "engine/base/log.h"
#include "engine/loop/app.h"
#include "engine/loop/calls.h"
#include "engine/scene/world.h"

namespace eng {
namespace {

std::shared_ptr<Host> s_Host;

bool IsWebAddress(std::string_view address) {
    std::string scheme(address.substr(0, address.find("://")));
    std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return std::tolower(c); });
    return scheme.size() < address.size() && (scheme == "http" || scheme == "https") &&
           std::none_of(address.begin(), address.end(), [](unsigned char c) { return c <= ' ' || c == 127; });
}

// The text stays out of the log: it may hold what signs the player in.
void Deliver(const std::string& name, const std::string& method, const std::string& text) {
    const Node* node = Node::FindAnywhere(name);
    if (!node) return LogWarning("message {} of the host dropped: there is no node {}", method, name);
    for (Component* component : node->Components()) {
        const Method* found = component->Class().FindMethod(method);
        // A method of that name that isn't meant for the host is passed over, and the search goes
        // on with the next component.
        if (!found || !found->forHost) continue;
        Guard(component, found->name, [&] { found->call(component, text); });
        return;
    }
    LogWarning("message {} of the host dropped: {} has no such method for the host", method, name);
}

}  // namespace

void Host::Use(std::shared_ptr<Host> host) {
    s_Host = std::move(host);
}

void Host::Call(const std::string& method, const std::vector<std::string>& texts) {
    if (s_Host) s_Host->OnCall(method, texts);
}

void Host::OpenAddress(const std::string& address) {
    if (!IsWebAddress(address)) return LogError("only web addresses can be opened");
    if (s_Host) s_Host->OnOpenAddress(address);
}

void Host::Receive(std::string node, std::string method, std::string text) {
    // The closure owns the texts, so the calling thread may go on or end before they are used.
    Post([node = std::move(node), method = std::move(method), text = std::move(text)] { Deliver(node, method, text); });
}

void Host::OnCall(const std::string&, const std::vector<std::string>&) {}

void Host::OnOpenAddress(const std::string& address) {
    if (App::Instance().Options().headless) return;
    if (SDL_OpenURL(address.c_str())) LogError("the browser can't be opened: {}", SDL_GetError());
}

}  // namespace eng
