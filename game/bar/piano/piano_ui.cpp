/*
 * Runs the piano screen between the player's fingers and PianoModel, which reports back through
 * events. InitGame gathers the keys, builds the model and starts it only when the tables hold all
 * the level needs. Round, example and follow events then switch the tip panels, play keys and lift
 * or lower the click mask. Each PianoCheckNextKey event sets the chord asked for; presses gather
 * until a key comes up, and the verdict goes to the model, which asks for the next chord or ends
 * the melody.
 */
#include "game/bar/piano/piano_ui.h"

#include <algorithm>
#include <cmath>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/bar/mini_game_model.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(PianoUI, MiniGamePop)

namespace CUI::View {

constexpr int kPianoRoundSound = 22, kPianoTipSound = 23, kPianoWrongSound = 24;

// Copies the chord out, so the caller may keep it after the event is gone. The sender must put a
// shared_ptr to a Chord in the first slot.
static PianoModel::Chord ChordOf(const GEvent& event) {
    return *event.GetData<std::shared_ptr<PianoModel::Chord>>(0);
}

void PianoUI::AddListeners() {
    Listen(EventConstants::PianoRoundUpdate, Bind<&PianoUI::OnRoundUpdate>(this));
    Listen(EventConstants::PianoExampleStart, Bind<&PianoUI::OnExampleStart>(this));
    Listen(EventConstants::PianoExampleTicks, Bind<&PianoUI::OnExampleTicks>(this));
    Listen(EventConstants::PianoFollowStart, Bind<&PianoUI::OnFollowStart>(this));
    Listen(EventConstants::PianoFollowCountdownUpdate, Bind<&PianoUI::OnFollowCountdownUpdate>(this));
    Listen(EventConstants::PianoFollowEnd, Bind<&PianoUI::OnFollowEnd>(this));
    Listen(EventConstants::PianoMelodyNumUpdate, Bind<&PianoUI::OnMelodyNumUpdate>(this));
    Listen(EventConstants::PianoCheckNextKey, Bind<&PianoUI::OnCheckNextKey>(this));
    Listen(EventConstants::PianoFollowCorrectnessUpdate, Bind<&PianoUI::OnFollowCorrectnessUpdate>(this));
    Listen(EventConstants::PianoEndGame, Bind<&PianoUI::OnEndGame>(this));
    Listen(EventConstants::PianoExitGame, Bind<&PianoUI::OnExitGame>(this));
}

void PianoUI::InitGame(int levelID) {
    PreStartMiniGame(levelID);
    // This has to follow PreStartMiniGame, which creates the model. Any text in the answer ends
    // the attempt before StartGame is reached.
    if (const std::string missing = m_PianoModel->WhatIsMissing(); !missing.empty()) return GiveUp(missing);
    StartMiniGame();
}

void PianoUI::PreStartMiniGame(int levelID) {
    SoundManager::Instance().StopAll();
    DifficultyNotesInit(levelID);
    // The order must match the Tip enum, because ShowTipPanel uses a Tip as the index into both
    // arrays.
    m_TipPanelArr = {m_ExampleTipPanel.Get(), m_FollowTipPanel.Get(), m_RoundTipPanel.Get()};
    for (size_t i = 0; i < m_TipPanelArr.size(); ++i)
        m_TipPanelOriginLocalPosArr[i] = m_TipPanelArr[i]->LocalPosition();
    m_AllKeyList.clear();
    // White keys go first, as the chords count them. With 7 white and 5 black keys, the white ones
    // get ids 0 to 6 and the black ones 7 to 11.
    for (const auto* keys : {&m_WhiteKeyList, &m_BlackKeyList}) {
        for (size_t i = 0; i < keys->Size(); ++i)
            AddKey((*keys)[i]);
    }
    // emplace destroys the model of an earlier game, so no score or countdown of that one is
    // carried over.
    m_PianoModel.emplace(this);
    m_PianoModel->Init(levelID, static_cast<int>(m_WhiteKeyList.Size()), static_cast<int>(m_BlackKeyList.Size()));
}

void PianoUI::DifficultyNotesInit(int levelID) {
    const auto* level = ConfigService::Instance().PianoScoreCfgList.GetOne(levelID);
    // A Difficulty of 3 lights notes 0, 1 and 2. An unknown level lights none.
    for (size_t i = 0; i < m_DifficultyNoteList.Size(); ++i)
        m_DifficultyNoteList[i]->SetActive(level && static_cast<int>(i) < level->Difficulty);
}

void PianoUI::AddKey(PianoKey* key) {
    // The id is the list's size before the key is added, so it equals the key's index.
    // OnExampleTicks relies on that to find keys by id.
    key->Init(static_cast<int>(m_AllKeyList.size()));
    key->onPianoKeyDown = Bind<&PianoUI::OnPianoKeyPressDown>(this);
    key->onPianoKeyUp = Bind<&PianoUI::OnPianoKeyPressUp>(this);
    key->onSimulationPianoKeyDown = Bind<&PianoUI::OnSimulationPianoKeyDown>(this);
    key->IsNormalSound = false;
    m_AllKeyList.emplace_back(key);
}

void PianoUI::StartMiniGame() {
    m_PianoModel->StartGame();
    m_SettingButton->SetInteractable(true);
}

void PianoUI::Pause(bool pause) {
    // A pause may arrive before PreStartMiniGame has made the model, and is then ignored.
    if (m_PianoModel) m_PianoModel->Pause(pause);
}

void PianoUI::ShowTipPanel(Tip id) {
    constexpr Vec3 kRise{0, 50, 0};
    for (const auto& tip : m_TipPanelArr)
        tip->SetActive(false);
    m_TipPanelArr[id]->SetActive(true);
    ToolKit::ShowToastOfEverything(m_TipPanelArr[id].Get(), m_TipPanelOriginLocalPosArr[id], kRise, 1);
}

void PianoUI::OnRoundUpdate(const GEvent& event) {
    SpriteTool::SetSprite("ui_piano_Atlas", Format("Piano_rou{0}", event.GetData<int>(0)), m_RoundTipNumTextImg.Get());
    ToolKit::PlayUISound(kPianoRoundSound);
    ShowTipPanel(kRoundTip);
}

void PianoUI::OnExampleStart() {
    ToolKit::PlayUISound(kPianoTipSound);
    ShowTipPanel(kExampleTip);
}

void PianoUI::OnExampleTicks(const GEvent& event) {
    for (const int id : ChordOf(event)) {
        // A bad id ends the whole chord, though keys listed before it have already been played.
        if (id < 0 || id >= std::ssize(m_AllKeyList)) return Log::Error("the piano has no key {0}", id);
        m_AllKeyList[id]->SimulateKeyClick();
    }
}

void PianoUI::OnFollowStart() {
    ToolKit::PlayUISound(kPianoTipSound);
    ShowTipPanel(kFollowTip);
    m_ClickMask->SetActive(false);
}

void PianoUI::OnFollowCountdownUpdate(const GEvent& event) {
    m_CountdownText->SetText(ToolKit::GetTimeMSString(event.GetData<int>(0)));
}

// A key that is still down when the time is up must not be judged against the next melody.
void PianoUI::OnFollowEnd() {
    m_ClickMask->SetActive(true);
    m_PressKeyFlag = false;
}

void PianoUI::OnMelodyNumUpdate(const GEvent& event) {
    m_MelodyNumText->SetText(Format("{0}/{1}", event.GetData<int>(0), event.GetData<int>(1)));
}

void PianoUI::OnCheckNextKey(const GEvent& event) {
    // The new chord also decides the button state of each key. Clearing the pressed keys
    // afterwards keeps those of the last chord out of the next comparison.
    m_CorrectKeyIDList = ChordOf(event);
    for (const auto& key : m_AllKeyList)
        key->ModiButtonState(std::ranges::count(m_CorrectKeyIDList, key->keyID) > 0);
    m_CurKeyIDList.clear();
}

void PianoUI::OnFollowCorrectnessUpdate(const GEvent& event) {
    // The event carries a fraction: 2 right out of 3 is 0.667, shown as 67%.
    m_CorrectnessText->SetText(Format("{0}%", std::lround(event.GetData<float>(0) * 100)));
}

// Sounds the key both for the example and for the player's own presses. A key without a row stays
// silent.
void PianoUI::OnSimulationPianoKeyDown(PianoKey* key) {
    if (const auto* row = ConfigService::Instance().PianoKeyCfgList.GetAt(key->keyID))
        ToolKit::PlayUISound(row->KeySoundID);
}

void PianoUI::OnPianoKeyPressDown(PianoKey* key) {
    OnSimulationPianoKeyDown(key);
    // A key is noted once, since CompareIntList also compares counts: {4, 4} would not match {4}.
    if (!std::ranges::count(m_CurKeyIDList, key->keyID)) m_CurKeyIDList.push_back(key->keyID);
    m_PressKeyFlag = true;
}

// A chord is judged when the first of its keys comes up.
void PianoUI::OnPianoKeyPressUp(PianoKey*) {
    // Taking the flag down judges a chord once. If keys 2 and 4 are held, lifting 2 judges both,
    // and lifting 4 finds nothing waiting.
    if (!std::exchange(m_PressKeyFlag, false)) return;
    const bool isRight = CompareIntList(m_CurKeyIDList, m_CorrectKeyIDList);
    // The hit is counted before CheckNextKey or EndFollow, as either can end the melody.
    m_PianoModel->UpdateCorrectness(isRight);
    if (isRight) return m_PianoModel->CheckNextKey();
    Log::Info("hit wrong key");
    ToolKit::PlayUISound(kPianoWrongSound);
    m_PianoModel->EndFollow(false);
}

bool PianoUI::CompareIntList(const std::vector<int>& aList, const std::vector<int>& bList) {
    // {0, 4} matches {4, 0}, but neither {0} nor {0, 4, 5}, so a missing or extra key makes the
    // chord wrong.
    return std::ranges::is_permutation(aList, bList);
}

void PianoUI::OnEndGame(const GEvent& event) {
    // Both scores are kept because EndMiniGame reports them later and ignores the results it is
    // given.
    m_FinalScore = event.GetData<int>(0);
    m_AllCorrectScore = event.GetData<int>(1);
    m_MiniGameStartEndPanel->ShowEndPanel(this);
}

void PianoUI::EndMiniGame(const std::vector<int>&) {
    ExitMiniGame();
    DataAccess::miniGameModel->OnMiniGameEnd({m_FinalScore, m_AllCorrectScore});
}

void PianoUI::OnExitGame(const GEvent& event) {
    DataAccess::miniGameModel->OnMiniGameExit({event.GetData<int>(0), event.GetData<int>(1)});
}

void PianoUI::ExitMiniGame() {
    // PreStartMiniGame stopped all sound, so the music has to be brought back on the way out.
    SoundManager::Instance().ResumeBGM();
    MiniGamePop::ExitMiniGame();
}

}  // namespace CUI::View
