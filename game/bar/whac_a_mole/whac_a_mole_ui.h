// Whac-a-mole as lessons play it. The rules are those of WhacAMoleModel; this form shows what that announces.
#pragma once

#include <deque>

#include "game/bar/mini_games/mini_game_pop.h"
#include "game/bar/whac_a_mole/hammer_item.h"
#include "game/bar/whac_a_mole/hit_score_text_item.h"
#include "game/bar/whac_a_mole/mole_item.h"
#include "game/bar/whac_a_mole/whac_a_mole_model.h"

namespace CUI::View {

// Shows a game that WhacAMoleModel runs. The form owns the model and the list of moles, and the
// moles point back into the model. Orders go down by direct calls such as StartGame and Pause,
// while results come back as events, which the private handlers take in. The virtual methods are
// the points at which the tower form differs.
class WhacAMoleUI : public MiniGamePop {
public:
    void InitGame(int levelID) override;
    void StartMiniGame() override;
    void EndMiniGame(const std::vector<int>& endResults) override;

protected:
    Widget<HammerItem> m_HammerItem{this, "hammerItem"};

    bool CountsRestarts() const override { return true; }
    virtual void InitHammerItemSound();
    virtual void PlayMoleAppearSound();
    virtual void WhacAMole(const GEvent& event);
    virtual void ComboUpdate(const GEvent& event);
    // Takes the plain digits. A form without scoreTMP has to override this, because the base
    // writes to that widget unchecked.
    virtual void ScoreTMPUpdate(const std::string& score);

private:
    Widget<Node> m_Field{this, "Field"};
    Widget<RichText> m_ScoreTMP{this, "scoreTMP", kOptional};  // these three not in the tower
    Widget<Node> m_ComboPanel{this, "comboPanel", kOptional};
    Widget<RichText> m_ComboTMP{this, "comboTMP", kOptional};
    Widget<Text> m_CountdownText{this, "countdownText"};
    Widget<Node> m_StartCountdownTextPanel{this, "startCountdownTextPanel"};
    WidgetList<Node> m_StartCountdownImgArr{this, "Count"};
    WidgetList<Node> m_DifficultyStarList{this, "Star"};
    Widget<Node> m_HitScoreTextItemParentTrans{this, "hitScoreTextItemParentTrans"};
    Widget<Node> m_HitScoreTextItemTemplate{this, "hitScoreTextItemTemplate"};

    void AddListeners() override;
    void Pause(bool pause) override;
    // The scores come back by the exit event, and ExitWhacAMole passes them on.
    void ReportExit() override { m_WhacAMoleModel->ExitGame(); }

    // False when the level has no rows; InitGame then gives up before any countdown starts.
    bool PreStartMiniGame(int levelID);
    void StartCountdown();
    void StepStartCountdown();
    void SpawnMonster(const GEvent& event);
    void ScoreUpdate(const GEvent& event);
    void CountdownTick(const GEvent& event);
    void EndWhacAMole(const GEvent& event);
    void ExitWhacAMole(const GEvent& event);

    std::vector<Ref<MoleItem>> m_MoleItemList;              // by hole
    std::deque<Ref<HitScoreTextItem>> m_HitScoreTextQueue;  // the oldest first
    // Empty until PreStartMiniGame. The moles hold its address, so it has to stay in place while
    // they are in use.
    std::optional<WhacAMoleModel> m_WhacAMoleModel;
    bool m_EndFlag = false;
    std::optional<TimeCountDown> m_StartCountdown;
    // The step to show next, which runs one past the last picture to hide the panel.
    size_t m_StartCountdownTime = 0;
    int m_FinalScore = 0;
    int m_AllCorrectScore = 0;
};

}  // namespace CUI::View
