/*
 * Opens a mini-game's form from its MiniGameCfg row and holds what that form reads back: the
 * level, the restarts left and the two callbacks for the result.
 */
#include "game/bar/mini_game_model.h"

#include "config/config_service.h"
#include "core/log.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/widgets/time_count_down.h"

void MiniGameModel::Clear() {
    TimeCountDown::Clear();
}

BaseForms* MiniGameModel::StartAMiniGame(int miniGameID, int levelID, MiniGameEndAction endAction,
                                         MiniGameExitAction exitAction, int entrance) {
    // Stored before OpenUI, because MiniGamePop::OnDisplay reads the level and the restarts from
    // here. A start that then opens nothing has still replaced the earlier callbacks.
    this->miniGameID = miniGameID;
    this->levelID = levelID;
    replayTime = kRestarts;
    m_MiniGameEndAction = std::move(endAction);
    m_MiniGameExitAction = std::move(exitAction);

    const auto* game = ConfigService::Instance().MiniGameCfgList.GetOne(miniGameID);
    if (!game) {
        Log::Error("MiniGameCfg has no row {0}", miniGameID);
        return nullptr;
    }
    UIManager& forms = UIManager::Instance();
    if (entrance == kTowerBoard && !forms.IsUIShow(UIConst::PlayClimbUI)) return nullptr;
    // One that a screen has hidden is still in the middle of its game.
    if (BaseForms* old = forms.GetUIIfExist(game->UIName)) old->ReleaseSelf();
    return forms.OpenUI(game->UIName);
}

std::string MiniGameModel::NumToTMPStr(const std::string& numStr, bool posiOrNega) {
    constexpr int kFirstNegativeDigit = 10;
    std::string tags;
    // "-12" with posiOrNega false skips the sign and gives sprites 11 and 12; "12" with true gives
    // 1 and 2.
    for (size_t i = posiOrNega ? 0 : 1; i < numStr.size(); ++i)
        tags += eng::Format("<sprite={0}>", numStr[i] - '0' + (posiOrNega ? 0 : kFirstNegativeDigit));
    return tags;
}
