// What tours meet in place of a quick line to the stand-in server. docs/tours.md tells the names.
#pragma once

#include <string>

#include "server/game_server.h"

namespace tours {

struct ServerWay {
    static ServerWay Read(const std::string& name);  // throws when it is none

    std::string name;
    server::Manners manners;
    bool endsLine = false;  // at each stop
    bool waits = false;     // until the client is back
    bool forgets = false;   // the server begins anew with her
    server::Loss loses = server::Loss::None;
    int losingTap = 3;         // of so many taps the last one loses the line
    bool isImpatient = false;  // the finger taps everything again after a second
};

}  // namespace tours
