// What a client gets before it begins to play.
//
//     static const Greeting s_Greeting(40, &PushItems);  // a lower number comes earlier
//
// What never changes is data: the file pushes.txt has a message a line, its type first.
#pragma once

#include "server/player.h"

namespace server {

class Greeting {
public:
    Greeting(int place, void (*send)(Player&));
    static void SendAll(Player& player);
};

}  // namespace server
