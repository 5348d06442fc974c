/*
 * Runs commands typed as text. Each Command registers its function under the first word of its
 * usage; Command::Run finds it by the first word of the line, and the function then takes its
 * arguments from the same Words in order. An argument that is missing or doesn't fit throws
 * BadWords, which Run answers with the usage.
 */
#include "server/commands.h"

#include <map>

#include "core/texts.h"
#include "engine/base/format.h"
#include "server/answers.h"
#include "server/game_server.h"

namespace server {
namespace {

struct KnownCommand {
    std::string usage;
    std::string (*run)(Player&, Words&);
};

auto& KnownCommands() {
    static std::map<std::string, KnownCommand> commands;
    return commands;
}

}  // namespace

std::string Words::Text() {
    std::string word;
    if (!(m_Line >> word)) throw BadWords{};
    return word;
}

int Words::Number(int least, int most) {
    const auto number = ParseNumber<int>(Text());
    if (!number || *number < least || *number > most) throw BadWords{};
    return *number;
}

bool Words::IsAtEnd() {
    return (m_Line >> std::ws).eof();
}

Command::Command(const std::string& usage, std::string (*run)(Player&, Words&)) {
    // A usage of "give item count" is filed under "give"; without a space the whole text is the
    // name. A second command of the same name replaces the first.
    KnownCommands()[usage.substr(0, usage.find(' '))] = {usage, run};
}

std::vector<std::string> Command::Usages() {
    std::vector<std::string> usages;
    for (const auto& [name, command] : KnownCommands())
        usages.push_back(command.usage);
    return usages;
}

std::string Command::Run(Player& player, const std::string& line) {
    Words words(line);
    // An empty line looks for the name "", so it gets the list of commands instead of BadWords,
    // which nothing would catch here.
    const auto command = KnownCommands().find(words.IsAtEnd() ? "" : words.Text());
    std::string answer;
    if (command == KnownCommands().end()) {
        answer = "没有这条指令。可用的指令:";
        for (const std::string& usage : Usages())
            answer += "\n" + usage;
        return answer;
    }
    bool isMisused = false;
    const auto refusal = player.server.Whole([&] {
        try {
            answer = command->second.run(player, words);
            // Words left over are misuse too, which shows only after the function has taken its
            // own.
            if (!words.IsAtEnd()) throw BadWords{};
        } catch (const BadWords&) {
            isMisused = true;
            // Whole reports a Refusal, so BadWords is turned into one, and the flag tells misuse
            // from a refusal by the command itself.
            throw Refusal{ErrorCode::EcParamError};
        }
        AfterChanges::Run(player);
    });
    if (isMisused) return "用法: " + command->second.usage;
    return refusal ? eng::Format("指令未执行，错误码 {}", static_cast<int>(*refusal)) : answer;
}

}  // namespace server
