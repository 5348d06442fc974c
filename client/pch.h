// Precompiled for all sources of the game: the standard library's common parts, the tables that every feature reads,
// and the messages, which take 5 s to read from their header and half a second from here.
#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
