#pragma once

#include <optional>

#include "game/bar/difference/difference_img_panel.h"
#include "game/bar/mini_games/mini_game_pop.h"
#include "ui/widgets/time_count_down.h"

namespace eng {
class WebRequest;
}

namespace CUI::View {

// Spot the difference, on a pair of pictures from the content server.
class DifferenceUI final : public MiniGamePop {
public:
    static constexpr int DIFFERENCE_TOTAL_TIME = 40;     // seconds
    static constexpr int DIFFERENCE_MAX_RANDOM_NUM = 5;  // sets, unless the server says how many it has

    void InitGame(int levelID) override;
    void StartMiniGame() override;  // asks for the pictures again as long as they aren't there
    void EndMiniGame(const std::vector<int>& endResults) override;

private:
    Widget<DifferenceImgPanel> m_DifferenceImgPanel{this, "DifferenceImgPanelTemplate"};
    Widget<Text> m_CountdownText{this, "countdownText"};
    Widget<Text> m_DifferenceNumText{this, "differenceNumText"};
    Widget<CustomButton> m_GiveUpButton{this, "giveUpButton"};

    void AddListeners() override;
    void Pause(bool pause) override;

    void PreStartMiniGame();
    void OnCountFile(WebRequest& request);
    void OnLoaded(int differences);
    void OnLoadFailed();
    void ShowTime();
    void OnDifferenceClickCorrect();
    void OnDifferenceEndGame();

    Lifetime m_Loading;
    std::optional<int> m_TotalDifferenceNum;  // once all files are in place
    int m_FoundDifferenceNum = 0;
    std::optional<TimeCountDown> m_TotalCountdown;
    std::optional<int> m_LeftTime;  // milliseconds, once it is over
};

}  // namespace CUI::View
