/*
 * Opens the listening TCP socket on the loopback address and gives back the port it really got.
 */
#include "server/listener.h"

#include <netinet/in.h>
#include <sys/socket.h>

#include "engine/base/error.h"
#include "engine/base/format.h"

namespace server {

SocketHandle Listen(uint16_t& port) {
    SocketHandle listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0));
    const int on = 1;
    // Lets a restarted server bind its port while old connections linger in TIME_WAIT.
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(port), .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    auto* any = reinterpret_cast<sockaddr*>(&address);
    // getsockname overwrites address, so a port of 0 is replaced by the one the system chose.
    if (bind(listener, any, size) || listen(listener, SOMAXCONN) || getsockname(listener, any, &size))
        throw eng::Error(eng::Format("port {} isn't free", port));
    port = ntohs(address.sin_port);
    return listener;
}

}  // namespace server
