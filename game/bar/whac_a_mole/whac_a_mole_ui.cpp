/*
 * Turns the events of the model into pictures and sounds. InitGame builds a fresh model, hands it
 * to the moles and runs the opening countdown, whose end calls StartMiniGame. From then on the
 * form reacts to waves, scores, combos and ticks as they are announced. Once m_EndFlag is set,
 * late waves, scores and combos are dropped, and the final scores are kept until EndMiniGame
 * reports them.
 */
#include "game/bar/whac_a_mole/whac_a_mole_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/bar/mini_game_model.h"

ENG_CLASS(WhacAMoleUI, MiniGamePop)

namespace CUI::View {

// Rows of SoundCfg.
constexpr int kMolesAppearSound = 25, kHammerMissSound = 26, kMoleGoSound = 31, kMoleReadySound = 32,
              kMoleHurrySound = 33;

void WhacAMoleUI::AddListeners() {
    // One that a screen has hidden must not take part in the game of its sister form.
    const auto listen = [this](std::string_view name, void (WhacAMoleUI::*hear)(const GEvent&)) {
        // A call through a pointer to a virtual method reaches the override, so the tower's own
        // WhacAMole and ComboUpdate are heard without being registered again.
        Listen(name, {this, [this, hear](const GEvent& event) {
                          if (IsVisible()) (this->*hear)(event);
                      }});
    };
    listen(EventConstants::WhacAMoleHit, &WhacAMoleUI::WhacAMole);
    listen(EventConstants::WhacAMoleSpawn, &WhacAMoleUI::SpawnMonster);
    listen(EventConstants::WhacAMoleScoreUpdate, &WhacAMoleUI::ScoreUpdate);
    listen(EventConstants::WhacAMoleComboUpdate, &WhacAMoleUI::ComboUpdate);
    listen(EventConstants::WhacAMoleCountdownTick, &WhacAMoleUI::CountdownTick);
    listen(EventConstants::WhacAMoleEndGame, &WhacAMoleUI::EndWhacAMole);
    listen(EventConstants::WhacAMoleExitGame, &WhacAMoleUI::ExitWhacAMole);
}

void WhacAMoleUI::InitGame(int levelID) {
    if (!PreStartMiniGame(levelID)) return GiveUp(Format("MoleScoreCfg or MoleGameCfg has no level {0}", levelID));
    InitHammerItemSound();
    StartCountdown();
}

bool WhacAMoleUI::PreStartMiniGame(int levelID) {
    m_EndFlag = false;
    // A new model for every start, so score, combo and countdowns begin afresh. The moles get its
    // address in the loop below.
    m_WhacAMoleModel.emplace();
    m_MoleItemList.clear();
    for (MoleItem* mole : m_Field->Below<MoleItem>(/*withInactive=*/true)) {
        mole->Init();
        // The size before the mole is added is its index, so hole numbers and places in
        // m_MoleItemList agree. SpawnMonster relies on that.
        mole->InitData(static_cast<int>(m_MoleItemList.size()), &*m_WhacAMoleModel);
        m_MoleItemList.emplace_back(mole);
    }
    // Has to follow the loop, since the number of moles found there is the size of the field.
    if (!m_WhacAMoleModel->Init(levelID, static_cast<int>(m_MoleItemList.size()))) return false;

    constexpr int kDifficultyWithoutStars = 2;
    // The row is known to exist here, as Init fails without it. A Difficulty of 4 lights two
    // stars, and one of 2 or less lights none.
    const int stars = ConfigService::Instance().MoleScoreCfgList.GetOne(levelID)->Difficulty - kDifficultyWithoutStars;
    for (size_t i = 0; i < m_DifficultyStarList.Size(); ++i)
        m_DifficultyStarList[i]->SetActive(static_cast<int>(i) < stars);
    return true;
}

void WhacAMoleUI::InitHammerItemSound() {
    m_HammerItem->SetSoundID(kHammerMissSound);
}

void WhacAMoleUI::StartCountdown() {
    constexpr int kMilliSeconds = 4200;
    m_StartCountdownTime = 0;
    m_StartCountdownTextPanel->SetActive(true);
    // The first picture shows at once; the countdown brings the later ones.
    StepStartCountdown();
    const Callback<> atEnd(this, [this] {
        StepStartCountdown();
        StartMiniGame();
    });
    m_StartCountdown.emplace(kMilliSeconds, TimeFormat::SECOND, Bind<&WhacAMoleUI::StepStartCountdown>(this), atEnd,
                             /*isMinus=*/true, /*delays=*/0, TimeCountDownType::MilliSeconds);
}

void WhacAMoleUI::StepStartCountdown() {
    // step is the value before the increment. With four pictures, steps 0 to 3 show one each, the
    // last with the go sound, and step 4 hides the panel.
    const size_t step = m_StartCountdownTime++, pictures = m_StartCountdownImgArr.Size();
    if (step >= pictures) return m_StartCountdownTextPanel->SetActive(false);
    for (size_t i = 0; i < pictures; ++i)
        m_StartCountdownImgArr[i]->SetActive(i == step);
    ToolKit::PlayUISound(step + 1 == pictures ? kMoleGoSound : kMoleReadySound);
}

void WhacAMoleUI::StartMiniGame() {
    Log::Info("GameStart");
    m_EndFlag = false;
    m_HammerItem->Init();
    m_WhacAMoleModel->StartGame();
    m_SettingButton->SetInteractable(true);
}

void WhacAMoleUI::Pause(bool pause) {
    // A pause can come during the opening countdown or before there is a model, so both are
    // checked.
    if (m_StartCountdown) m_StartCountdown->Pause(pause);
    if (m_WhacAMoleModel) m_WhacAMoleModel->Pause(pause);
    for (const auto& mole : m_MoleItemList)
        mole->Pause(pause);
    m_HammerItem->Pause(pause);
}

void WhacAMoleUI::SpawnMonster(const GEvent& event) {
    // The data stand in the order in which MonsterMgr sends them: holes by kind, then the ids by
    // the same index.
    const auto holes = event.GetData<std::shared_ptr<MonsterMgr::HolesByKind>>(0);
    const auto monsterIDs = event.GetData<std::shared_ptr<MonsterMgr::MonsterIDs>>(1);
    if (m_EndFlag || !holes || !monsterIDs) return;
    for (size_t kind = 0; kind < MonsterMgr::kKinds; ++kind) {
        for (const int hole : (*holes)[kind]) {
            const auto& mole = m_MoleItemList.at(static_cast<size_t>(hole));
            // The kind has to be read before Move, which goes by it.
            mole->ReadConf((*monsterIDs)[kind]);
            mole->Move();
        }
    }
    PlayMoleAppearSound();
}

void WhacAMoleUI::PlayMoleAppearSound() {
    ToolKit::PlayUISound(kMolesAppearSound);
}

void WhacAMoleUI::WhacAMole(const GEvent&) {
    m_HammerItem->SetHitMoleFlag(true);
}

void WhacAMoleUI::ScoreUpdate(const GEvent& event) {
    constexpr size_t kMostTexts = 10;
    if (m_EndFlag) return;
    ScoreTMPUpdate(std::to_string(event.GetData<int>(0)));

    // Texts are made until there are ten. After that the oldest is moved to the back, so in both
    // cases back() is the one to fill.
    if (m_HitScoreTextQueue.size() < kMostTexts) {
        Node* made = Instantiate(m_HitScoreTextItemTemplate.Get(), m_HitScoreTextItemParentTrans.Get());
        made->SetActive(true);
        m_HitScoreTextQueue.emplace_back(made->Get<HitScoreTextItem>());
    } else {
        std::ranges::rotate(m_HitScoreTextQueue, m_HitScoreTextQueue.begin() + 1);
    }
    Vec3 place = m_HammerItem->hammerFrame->Position();
    if (event.GetData<int>(2) == 2) place.y += 1;  // clear of the first hit's text
    // Data 1 holds the points of this hit, where data 0 was the total and data 2 says which hit on
    // the mole it was.
    m_HitScoreTextQueue.back()->SetData(event.GetData<int>(1));
    m_HitScoreTextQueue.back()->FloatFrom(place);
}

void WhacAMoleUI::ScoreTMPUpdate(const std::string& score) {
    m_ScoreTMP->SetText(MiniGameModel::NumToTMPStr(score, true));
}

void WhacAMoleUI::ComboUpdate(const GEvent& event) {
    if (m_EndFlag) return;
    const int combo = event.GetData<int>(0);
    // A lost combo only hides the panel; the old number stays in the text until the next combo.
    if (combo != 0) m_ComboTMP->SetText(MiniGameModel::NumToTMPStr(std::to_string(combo), true));
    m_ComboPanel->SetActive(combo != 0);
}

void WhacAMoleUI::CountdownTick(const GEvent& event) {
    constexpr int kUrgentSeconds = 3;
    const int seconds = event.GetData<int>(0);
    m_CountdownText->SetText(ToolKit::GetTimeMSString(seconds));
    // Sounds at 3, 2 and 1, but not at 0, when the game is over.
    if (seconds > 0 && seconds <= kUrgentSeconds) ToolKit::PlayUISound(kMoleHurrySound);
}

void WhacAMoleUI::EndWhacAMole(const GEvent& event) {
    // Set first, so that a wave or score arriving from here on changes nothing.
    m_EndFlag = true;
    m_MiniGameStartEndPanel->ShowEndPanel(this);
    m_HammerItem->EndGame();
    for (const auto& mole : m_MoleItemList)
        mole->EndGame();
    // Kept for EndMiniGame, which ignores its own argument and reports these two.
    m_FinalScore = event.GetData<int>(0);
    m_AllCorrectScore = event.GetData<int>(1);
}

void WhacAMoleUI::EndMiniGame(const std::vector<int>&) {
    OnClickCloseBtn(nullptr);
    DataAccess::miniGameModel->OnMiniGameEnd({m_FinalScore, m_AllCorrectScore});
}

void WhacAMoleUI::ExitWhacAMole(const GEvent& event) {
    // Leaving early takes its scores straight from the event, as m_FinalScore is set only by a
    // game that ran to its end.
    DataAccess::miniGameModel->OnMiniGameExit({event.GetData<int>(0), event.GetData<int>(1)});
}

}  // namespace CUI::View
