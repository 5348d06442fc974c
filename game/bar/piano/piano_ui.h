/*
 * Declares the piano screen, which owns the widgets, the key list and one PianoModel per game.
 * Model events arrive at the On... handlers, while the key callbacks send the player's chords back
 * to the model. The handlers share the chord asked for, the keys pressed since and a flag that
 * lets each chord be judged once.
 */
#pragma once

#include <array>

#include "engine/ui/image.h"
#include "game/bar/mini_games/mini_game_pop.h"
#include "game/bar/piano/piano_key.h"
#include "game/bar/piano/piano_model.h"

namespace CUI::View {

// The teacher plays a melody, and the player repeats it.
class PianoUI final : public MiniGamePop {
public:
    void InitGame(int levelID) override;
    void StartMiniGame() override;
    void EndMiniGame(const std::vector<int>& endResults) override;
    void ExitMiniGame() override;

    static bool CompareIntList(const std::vector<int>& aList, const std::vector<int>& bList);  // in any order

private:
    // The values index m_TipPanelArr and m_TipPanelOriginLocalPosArr, so a new tip needs a place
    // in both, in the same order.
    enum Tip { kExampleTip, kFollowTip, kRoundTip };

    Widget<Text> m_CountdownText{this, "countdownText"};
    Widget<Text> m_CorrectnessText{this, "correctnessText"};
    Widget<Text> m_MelodyNumText{this, "melodyNumText"};
    WidgetList<Node> m_DifficultyNoteList{this, "Note"};
    Widget<Node> m_ExampleTipPanel{this, "exampleTipPanel"};
    Widget<Node> m_FollowTipPanel{this, "followTipPanel"};
    Widget<Node> m_RoundTipPanel{this, "roundTipPanel"};
    Widget<Image> m_RoundTipNumTextImg{this, "roundTipNumTextImg"};
    Widget<Node> m_ClickMask{this, "clickMask"};
    // The order of widgets within these two lists fixes the key ids, white before black.
    WidgetList<PianoKey> m_WhiteKeyList{this, "White"};
    WidgetList<PianoKey> m_BlackKeyList{this, "Black"};

    void AddListeners() override;
    void Pause(bool pause) override;
    bool CountsRestarts() const override { return true; }
    // Needs the model, so it may be called only after PreStartMiniGame.
    void ReportExit() override { m_PianoModel->ExitGame(); }

    void PreStartMiniGame(int levelID);
    void DifficultyNotesInit(int levelID);
    void AddKey(PianoKey* key);
    void ShowTipPanel(Tip id);

    void OnRoundUpdate(const GEvent& event);
    void OnExampleStart();
    void OnExampleTicks(const GEvent& event);
    void OnFollowStart();
    void OnFollowCountdownUpdate(const GEvent& event);
    void OnFollowEnd();
    void OnMelodyNumUpdate(const GEvent& event);
    void OnCheckNextKey(const GEvent& event);
    void OnFollowCorrectnessUpdate(const GEvent& event);
    void OnEndGame(const GEvent& event);
    void OnExitGame(const GEvent& event);

    void OnSimulationPianoKeyDown(PianoKey* key);
    void OnPianoKeyPressDown(PianoKey* key);
    void OnPianoKeyPressUp(PianoKey* key);

    // Empty until PreStartMiniGame, which builds a new one for each game.
    std::optional<PianoModel> m_PianoModel;
    std::array<Ref<Node>, 3> m_TipPanelArr;
    std::array<Vec3, 3> m_TipPanelOriginLocalPosArr;
    // The index of a key is its keyID.
    std::vector<Ref<PianoKey>> m_AllKeyList;
    PianoModel::Chord m_CorrectKeyIDList;  // asked for
    PianoModel::Chord m_CurKeyIDList;      // pressed since then
    bool m_PressKeyFlag = false;           // a press waits to be judged
    // Set by OnEndGame and read by EndMiniGame.
    int m_FinalScore = 0, m_AllCorrectScore = 0;
};

}  // namespace CUI::View
