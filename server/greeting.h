// What a client gets before it begins to play.
//
//     static const Greeting s_ItemGreeting(40, &PushItems);  // a lower number comes earlier
//
// What it hears once it plays never changes, and is data: each file in pushes/ has a message a line, its type
// first.
#pragma once

#include "server/player.h"

namespace server {

class Greeting {
public:
    Greeting(int place, void (*send)(Player&));
    static void SendAll(Player& player);
    static void SendNews(Player& player);  // from pushes/
};

}  // namespace server
