/*
 * Interprets typed debug commands on the client and sends others to the server. LocalGM splits a
 * line at its first blank: a lone word goes to RunSingleWord, a word with a number to the table of
 * functions. SendGM wraps its text in a message, and Tyrant uses it to send a series of commands
 * drawn from the configuration tables.
 */
#include "debug/local_gm_tool.h"

#include <algorithm>
#include <cctype>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/game_set.h"
#include "core/log.h"
#include "core/texts.h"
#include "game/bar/mini_game_model.h"
#include "game/cards/role_display_pop.h"
#include "game/story/plot_cg.h"
#include "game/story/plot_manager.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"

namespace {

struct GameWord {
    std::string_view word, logLine;
    int game, level;
};

// Words must be in lower case, as the input is lowered before the search. Several words may start
// the same game with different levels.
constexpr GameWord kGameWords[] = {
    {"piano", "test piano", MiniGameModel::kPiano, 133001},
    {"mole0", "test whacamole", MiniGameModel::kWhacAMole, 131003},
    {"mole1", "test whacamole", MiniGameModel::kTowerWhacAMole, 231001},
    {"card", "test cardmatch", MiniGameModel::kCardMatch, 0},
    {"diff0", "test difference", MiniGameModel::kDifference, -1},
    {"diff1", "test difference", MiniGameModel::kDifference, 0},
    {"lot", "test drawlot", MiniGameModel::kDrawLot, -1},
};

struct NumberWord {
    std::string_view word;
    void (*run)(int);
};

void LogCGEnd() {
    Log::Info("------><color=red>CG End</color>");
}

// Each entry receives the parsed number. Lambdas without captures convert to the plain function
// pointer this table holds.
constexpr NumberWord kNumberWords[] = {
    {"plot", [](int id) { PlotManager::Instance().PlayPlotChapter(id, {}, /*isShowSkip=*/true); }},
    {"plotcg", [](int id) { PlotCG::PlayCG(id, &LogCGEnd, /*isSkip=*/false); }},
    {"showcard", [](int id) { RoleDisplayPop::OpenUI(id); }},
};

// The two words handled first are not in the table, so after them the search fails and the
// function returns. An unknown word ends the same way, without a message.
void RunSingleWord(std::string_view word) {
    if (word == "stopxt") {
        Log::HarmlessError("停止心跳包");
        GameSet::StopBeatHeart = true;
    } else if (word == "testm") {
        Log::Info("testm");
        UIManager::Instance().OpenUI("TestMiniGameUI");
    }
    const auto* known = std::ranges::find(kGameWords, word, &GameWord::word);
    if (known == std::end(kGameWords)) return;
    Log::Info(known->logLine);
    // LocalGM has checked the model before calling, so it is not tested again.
    DataAccess::miniGameModel->StartAMiniGame(known->game, known->level, {}, {}, MiniGameModel::kAnywhere);
}

}  // namespace

void LocalGMTool::LocalGM(const std::string& text, const eng::Callback<bool>& callback) {
    if (!DataAccess::miniGameModel) return;  // the game is still starting
    const size_t blank = text.find(' ');
    // Without a blank the length is npos, which takes the whole line.
    std::string word = text.substr(0, blank);
    // Goes through unsigned char because std::tolower is undefined for negative values, which
    // bytes of non-ASCII text can be.
    std::ranges::transform(word, word.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
    if (blank == std::string::npos) return RunSingleWord(word);

    const auto* known = std::ranges::find(kNumberWords, word, &NumberWord::word);
    if (known != std::end(kNumberWords)) {
        // For "plot 10001 x" the blank is at 4, the rest is "10001 x", and the part before its
        // next blank gives 10001. If that part is no number, the function returns without calling
        // back.
        const std::string_view rest = std::string_view(text).substr(blank + 1);
        const auto number = ParseNumber<int>(rest.substr(0, rest.find(' ')));
        if (!number) return;
        known->run(*number);
    }
    callback(true);
}

void LocalGMTool::SendGM(const std::string& command) {
    Velmark::CS_GM message;
    message.set_command(command);
    // Before there is a connection object the command is dropped, not queued.
    if (NetManager::Instance) NetManager::Instance->SendMessage(message);
}

// Sends one message per matching row, so the configuration must be loaded by then. A currency with
// id 7, for example, leads to "addprop 7 1000000"; cards count from id 5001 upwards.
void LocalGMTool::Tyrant() {
    constexpr int kCurrency = 6, kFirstTopCard = 5001;
    const ConfigService& tables = ConfigService::Instance();
    SendGM("setlevel 60");
    for (const auto& item : tables.ItemsCfgList) {
        if (item.Type == kCurrency) SendGM(eng::Format("addprop {0} 1000000", item.Id));
    }
    for (const auto& card : tables.CardCfgList) {
        if (card.Id >= kFirstTopCard) SendGM(eng::Format("addrole {0}", card.Id));
    }
}
