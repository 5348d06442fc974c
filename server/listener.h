#pragma once

#include <cstdint>

#include "net/socket_handle.h"

namespace server {

// Listens on this machine only. Port 0 takes any free one; afterwards it is the one that was taken.
SocketHandle Listen(uint16_t& port);

}  // namespace server
