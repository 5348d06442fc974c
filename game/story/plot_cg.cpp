/*
 * Plays a scene from an asset bundle under a holder node, with the UI camera off. PlayCG loads the
 * bundle and starts the timeline; when that reports its stop, OnEnd runs the callback, which drops
 * the holder and then tells the caller. The static holder is also the state that IsPlaying reads.
 * PlotTLResume pauses a timeline when enabled and resumes it from its button.
 */
#include "game/story/plot_cg.h"

#include "core/game_set.h"
#include "core/log.h"
#include "engine/assets/template.h"
#include "engine/gfx/camera.h"
#include "engine/ui/draw_ahead.h"
#include "res/load/data_lite.h"
#include "res/path_manager.h"
#include "res/sound/sound_manager.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(PlotCG, eng::Component, METHOD(Stop))
ENG_CLASS(PlotTLResume, eng::Component, FIELD(Director))

static eng::Ref<eng::Node> s_CGHolder;  // exists from the request to the end

void PlotCG::PlayCG(int cgId, const eng::Callback<>& endCallback, bool isSkip) {
    // A CG that still plays or loads is removed first, and its callback never runs.
    Drop();
    s_CGHolder = eng::Node::Create("PlotCG");
    UINodesManager::UICamera()->SetEnabled(false);
    const auto end = [endCallback] {
        // Drop comes first, so the camera is on again and the holder is given up before the caller
        // starts what follows.
        Drop();
        endCallback();
    };
    // The lambda keeps the node of its own request. If Drop ran during the load, or a newer PlayCG
    // replaced it, that node is gone and the late result is ignored.
    const auto onLoaded = [=, holder = s_CGHolder](NS_Datalite::ResLoadInfo& info) {
        const auto scenes = info.content->GetPreloadObject<eng::Template>();
        info.Unload();
        if (!holder) return;
        auto* cg = scenes.empty() ? nullptr : scenes.front()->Make(holder.Get())->Get<PlotCG>();
        if (!cg) {
            Log::Error("CG {0} can't be loaded", cgId);
            return end();
        }
        eng::DrawAhead(cg->node);
        cg->ShowSkipBtn(isSkip || GameSet::JumpPlot);
        cg->Play({holder, end});
    };
    const std::string path =
        eng::Format("{0}{1}plotcg{2}.assetbundle", PathManager::ABFilePath(), PathManager::AB_PlotCG, cgId);
    NS_Datalite::DataLite::LoadOne(path, onLoaded, NS_Datalite::PreLoadABRes::Yes);
}

bool PlotCG::IsPlaying() {
    return static_cast<bool>(s_CGHolder);
}

void PlotCG::Drop() {
    if (!s_CGHolder) return;
    Destroy(s_CGHolder);
    if (eng::Camera* camera = UINodesManager::UICamera()) camera->SetEnabled(true);
}

void PlotCG::OnCreate() {
    Director = node->GetOrAdd<eng::Timeline>();
    Director->onStopped.Add(eng::Bind<&PlotCG::OnEnd>(this));
}

void PlotCG::Play(eng::Callback<> endCallback) {
    m_EndCallback = std::move(endCallback);
    Director->Play();
}

void PlotCG::ShowSkipBtn(bool show) {
    if (SkipBtn) SkipBtn->Show(show);
}

void PlotCG::Stop() {
    Director->Stop();
    SoundManager::Instance().StopPlotSound();
    SoundManager::Instance().StopPlotBGMSound();
}

void PlotTLResume::OnCreate() {
    if (Director) ResumeBtn->onClickCustom = eng::Bind<&eng::Timeline::Resume>(Director.Get());
}

void PlotTLResume::OnEnable() {
    if (Director) Director->Pause();
}
