/*
 * Drives stories step by step through callbacks that are bound to the lifetime m_Step. Ending that
 * lifetime silences whatever the old step still has running, which is why PlayPart, JumpTo, End
 * and ClearData all begin or go on with it. Within a step, m_ParalCall waits for the parts that
 * run side by side, then WaitFor chains the later stages one after another. Datas keeps the
 * stories, ended ones too, so that End can return to an earlier one.
 */
#include "game/story/plot_play_controller.h"

#include "config/rows/story.h"
#include "core/log.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_view.h"
#include "game/story/transition_manager.h"
#include "res/sound/sound_manager.h"

constexpr const char* MARK_ROLE = "Role";
constexpr const char* MARK_EFFECT = "Effect";
constexpr const char* MARK_DIALOG = "Dialog";

// The new callback replaces the former one, so the caller who pushed a story last hears of the
// chain's end. The story that played until now keeps its state: PlotPause has to mark it first if
// kResumePaused is to find it later.
void PlotPlayController::PlayNew(std::unique_ptr<PlotData> data, eng::Callback<> cb) {
    m_endCallBack = std::move(cb);
    Data = Datas.emplace_back(std::move(data)).get();
    plotView.CurPlotId = Data->PlotId;
    PlayPart();
}

void PlotPlayController::PlotPause() {
    if (Data) Data->State = PlotPlayState::PUSE;
}

void PlotPlayController::PlayPart(int gotoId) {
    m_Step.End();
    // 0 stands for the next step, so it can't be the target of a jump.
    m_stepConfData = gotoId ? Data->GotoStepDataList(gotoId) : Data->NextStepDataList();
    if (!m_stepConfData) return End();
    plotView.sceneEffectManager->HideByAuto();
    isPartEnd = false;
    IsClickPlay = true;
    Data->State = PlotPlayState::PLAYING;
    PlayStep();
}

void PlotPlayController::PlayStep() {
    isStepEnd = false;
    m_IsSceneDue = true;
    if (const auto music = static_cast<uint32_t>(m_stepConfData->SoundID))
        SoundManager::Instance().PlayPlotBGMSound(music);
    m_ParalCall.Reset(eng::Bind<&PlotPlayController::StepEnd>(this));
    // All marks are set before anything starts. Otherwise a part that reports at once would
    // complete the step while the others have yet to begin.
    m_ParalCall.AddMarkList({MARK_ROLE, MARK_EFFECT, MARK_DIALOG});

    const auto type = static_cast<PlotTransitionType>(m_stepConfData->TransitionsType);
    TransitionManager& transitions = *TransitionManager::Instance();
    if (type != PlotTransitionType::NONE && transitions.IsPlaying) {
        // The cover of an earlier step is still up. It is told to go on, and OnTransition plays
        // this step's scene at its end.
        transitions.IsContinue = true;
    } else if (type == PlotTransitionType::NONE || type == PlotTransitionType::OUT) {
        PlayScene();
    } else {
        IsClickPlay = false;
        plotView.bgView->Prepare(m_stepConfData->BgResourceID);
        transitions.Play(type, {&plotView, [this](bool isend) { OnTransition(isend); }});
    }
}

// The step that asked for the transition plays behind the cover, the one that let it go on when it has lifted.
void PlotPlayController::OnTransition(bool isend) {
    Log::RedInfo(isend ? "转场结束..." : "转场中...");
    if (!isend) plotView.dialogView->Show(false);
    // When the scene has already played behind the cover, nothing is due any more and the report
    // of the end must not play it twice.
    if (!Data || !m_IsSceneDue) return;
    if (isend) IsClickPlay = true;
    PlayScene();
}

void PlotPlayController::PlayScene() {
    const PlotData::Step& step = *m_stepConfData;
    const auto report = [this](const char* mark) {
        return eng::Callback<>(m_Step, [this, mark] { m_ParalCall.RemoveMark(mark); });
    };
    m_IsSceneDue = false;
    if (!step.BgResourceID.empty()) {
        Data->CurBg = step.BgResourceID;
        plotView.bgView->SetBg(step.BgResourceID);
        plotView.bgView->Prepare(Data->NextBg());
    }
    plotView.rolesView->Play(step, report(MARK_ROLE));
    plotView.sceneEffectManager->Play(step.PlotSceneEffect, report(MARK_EFFECT));
    if (step.SceneShock) plotView.ShakeScene(step.SceneShock);
    if (!step.PoltSceneAnim.empty()) plotView.PlaySceneAnim(step.PoltSceneAnim);
    // Stays last. Its mark stands until this call, so reports from the lines above can't end the
    // step while they still read its row.
    plotView.dialogView->PlayDialog(step.PlotDialog, report(MARK_DIALOG));
}

// A step that stays needs the player, who can do nothing behind a cover.
void PlotPlayController::StepEnd() {
    if (std::exchange(isStepEnd, true)) return;
    const eng::Owner step = m_Step;
    if (IsDialog()) TransitionManager::Instance()->IsContinue = true;
    PlayExtend();
    // PlayExtend may have run straight through to the next step, which can have a cover of its
    // own. That one must not be told to lift on behalf of this step.
    if (!step.Gone()) TransitionManager::Instance()->IsContinue = true;
}

// Taps do nothing until it is called, which counts once.
eng::Callback<> PlotPlayController::WaitFor(Stage next) {
    // Runs while the arguments of a stage's Play are evaluated, thus before Play itself. A stage
    // that answers at once therefore opens the taps again instead of leaving them shut.
    IsClickPlay = false;
    return {m_Step, [this, next, isCalled = false]() mutable {
                if (std::exchange(isCalled, true)) return;
                IsClickPlay = true;
                (this->*next)();
            }};
}

void PlotPlayController::PlayExtend() {
    m_Extend = plotView.LoadExtendWidget(m_stepConfData->Extend);
    if (!m_Extend) return NoteBook();
    const auto done = [widget = m_Extend, goOn = WaitFor(&PlotPlayController::NoteBook)] {
        if (widget) widget->PlotRelease();
        goOn();
    };
    m_Extend->Play(Data->PlotId, m_stepConfData->StepID, done);
}

void PlotPlayController::NoteBook() {
    plotView.notebookView->Play(Data->PlotId, m_stepConfData->StepID, WaitFor(&PlotPlayController::PlayEvent));
}

void PlotPlayController::PlayEvent() {
    if (!eventHandler) return PlayInteraction();
    eventHandler->Play(Data->PlotId, m_stepConfData->StepID, WaitFor(&PlotPlayController::PlayInteraction));
}

void PlotPlayController::PlayInteraction() {
    if (!m_stepConfData->PlotInteractive) return PartEnd();
    plotView.interactManager->Play(m_stepConfData->PlotInteractive, WaitFor(&PlotPlayController::PartEnd));
}

void PlotPlayController::PartEnd() {
    isPartEnd = true;
    if (!Data->IsEnd()) return End();
    // A step with a line stops here with isPartEnd set, which lets the next tap in ClickPlay go
    // on. Others, and all steps under AutoPlay, go on by themselves.
    if (!IsDialog() || PlotManager::Instance().AutoPlay) PlayPart();
}

bool PlotPlayController::IsDialog() const {
    return m_stepConfData->PlotDialog != DialogView::kKeep && m_stepConfData->PlotDialog != DialogView::kHide;
}

void PlotPlayController::ClickPlay(bool isSkip) {
    if (!IsClickPlay || !Data) return;
    if (isPartEnd) return PlayPart();
    if (isSkip) Skip();
}

void PlotPlayController::Skip() {
    if (PlotManager::Instance().AutoPlay || !Data) return;
    // Completing the views can bring in the last mark and with it the next step. Calling StepEnd
    // after that would complete a step that has only just begun.
    const eng::Owner step = m_Step;
    plotView.ResetScene();
    plotView.dialogView->Skip();
    plotView.sceneEffectManager->Skip();
    if (!step.Gone()) StepEnd();
}

// The jump belongs to the story in which it was asked for, and completing the step may have ended that.
void PlotPlayController::JumpTo(int gotoId) {
    const PlotData* story = Data;
    Skip();
    if (!Data || Data != story) return;
    // Needed even after Skip, which does nothing under AutoPlay and otherwise may leave the step
    // waiting for its widget, notebook, handler or interaction.
    m_Step.End();
    Clear();
    PlayPart(gotoId);
}

void PlotPlayController::Clear() {
    plotView.ResetScene();
    TransitionManager::ClearIfMade();
    plotView.dialogView->Clear();
    plotView.rolesView->Clear();
    plotView.notebookView->ResetData();
    plotView.sceneEffectManager->Release();
    plotView.interactManager->Release();
    if (m_Extend) eng::Destroy(dynamic_cast<eng::Component&>(*m_Extend).node);
}

void PlotPlayController::ClearData() {
    // Comes before the stories go, because the callbacks of the step read Data.
    m_Step.End();
    Data = nullptr;
    Datas.clear();
}

// A chain whose tables lead nowhere ends, so that the player gets out.
void PlotPlayController::End() {
    m_Step.End();
    // Data is null while the story is taken down, so that taps and transitions arriving meanwhile
    // are ignored. The object itself stays in Datas.
    PlotData& ended = *std::exchange(Data, nullptr);
    ended.State = PlotPlayState::END;
    ended.Release();
    Log::Info("释放控制器: {0}", ended.PlotId);
    PlotData* next = ended.GoBackPlotID == PlotData::kEndChain ? nullptr : StoryAfter(ended);
    // Nothing follows the callback, which may release the form and this controller with it.
    next ? PlotResume(*next) : m_endCallBack();
}

// If story 5 was paused and 7 ends with kResumePaused, 5 is found. If 3 is paused as well, the
// choice is ambiguous and null ends the chain. A story named by its id may already be over, since
// ended ones stay in Datas, and that gives null too.
PlotData* PlotPlayController::StoryAfter(const PlotData& ended) const {
    const bool wantsPaused = ended.GoBackPlotID == PlotData::kResumePaused;
    std::vector<PlotData*> found;
    for (const auto& story : Datas) {
        if (wantsPaused ? story->State == PlotPlayState::PUSE : story->PlotId == ended.GoBackPlotID)
            found.push_back(story.get());
    }
    if (found.empty()) {
        Log::Error("找不到回调的剧情,gobackPlotID:{0},current plotID:{1}", ended.GoBackPlotID, ended.PlotId);
    } else if (wantsPaused && found.size() > 1) {
        Log::Error("拥有多个跳转剧情,但是没有指定跳转ID,会造成内存泄漏,请指定跳转ID");
    } else if (found.front()->State == PlotPlayState::END) {
        Log::Error("串线警告!");
    } else {
        return found.front();
    }
    return nullptr;
}

void PlotPlayController::PlotResume(PlotData& data) {
    Data = &data;
    // The story in between may have set another background, so the last one that this story set is
    // put back before its next step.
    plotView.bgView->SetBg(data.CurBg);
    plotView.CurPlotId = data.PlotId;
    PlayPart();
}
