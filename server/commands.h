// The text commands that come with CS_GM. A feature adds its own in its own file; what it returns is the answer:
//
//     static std::string SetFans(Player& player, Words& words) {
//         ChangeFans(player, words.Number(0, 9'999'999));
//         return "粉丝数已修改";
//     }
//     static const Command s_SetFans("setfans [数量]", &SetFans);
//
// A word that is missing, left over or out of range is answered with the usage, a Refusal with its code. Neither
// changes anything.
#pragma once

#include <sstream>
#include <string>
#include <vector>

#include "server/player.h"

namespace server {

struct BadWords {};

// What follows the command's name. Each call takes the next word.
class Words {
public:
    explicit Words(const std::string& line) : m_Line(line) {}

    std::string Text();
    int Number(int least, int most);
    bool IsAtEnd();

private:
    std::istringstream m_Line;
};

class Command {
public:
    Command(const std::string& usage, std::string (*run)(Player&, Words&));  // the usage begins with the name

    static std::vector<std::string> Usages();
    static std::string Run(Player& player, const std::string& line);  // in GameServer::Whole, so outside of one
};

}  // namespace server
