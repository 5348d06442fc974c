/*
 * Starts stories and keeps the backgrounds loaded for them. Both ways to start lead to Play, where
 * ResPreLoad gathers backgrounds and roles before the view opens. m_Preload holds one mark for
 * each kind of resource, and OnPreLoadEnd runs the stored callback once they are done. m_Session
 * ties pending work to the present session, so that Release can cut it off.
 */
#include "game/story/plot_manager.h"

#include "config/config_service.h"
#include "core/log.h"
#include "engine/gfx/texture.h"
#include "game/story/plot_cg.h"
#include "game/story/plot_node_manager.h"
#include "game/story/plot_view.h"
#include "game/story/transition_manager.h"
#include "res/load/data_lite.h"
#include "res/path_manager.h"
#include "res/sound/sound_manager.h"

using NS_Datalite::DataLite;
using NS_Datalite::ResLoadInfo;
using Velmark::Core::XProto::ConfigService;

constexpr const char* kLoadBgRes = "LOAD_BG_RES";
constexpr const char* kLoadRoleRes = "LOAD_ROLE_RES";

void PlotManager::Init() {
    PlotNodeManager::InitRoot();
}

void PlotManager::Release() {
    // The session ends first, so a background load that finishes later finds it gone and doesn't
    // store its result.
    m_Session.End();
    m_IsLoading = false;
    m_PreloadEnd = nullptr;
    PlotCG::Drop();
    if (PlotView::Instance) PlotView::Instance->Drop();
    UnloadResInfo();
}

bool PlotManager::IsStarting() const {
    // This covers only the preload and a CG. Once the view is open it is false again, so a running
    // story doesn't block the start of another.
    return m_IsLoading || PlotCG::IsPlaying();
}

void PlotManager::PlayPlotChapter(int plotID, const eng::Callback<>& endCb, bool isShowSkip) {
    if (IsStarting()) return;
    SoundManager::Instance().StopBGMSound(/*isEnterPlot*/ true);
    // Being bound to m_Session, this can't start the story after Release has ended the session.
    const eng::Callback<> play(m_Session, [=, this] { Play(plotID, endCb, isShowSkip, /*isShowSetting*/ true); });
    if (plotID != kOpeningForMen && plotID != kOpeningForWomen) return play();
    // Story 10001 plays CG 1 and 20001 plays CG 2; the story itself follows as the callback, even
    // when the CG can't be loaded.
    PlotCG::PlayCG(plotID == kOpeningForMen ? 1 : 2, play, isShowSkip);
}

void PlotManager::PlayGuidePlot(int plotID, const eng::Callback<>& endCb) {
    if (IsStarting()) return;
    SoundManager::Instance().StopBGMSound(/*isEnterPlot*/ true);
    Play(plotID, endCb, /*isShowSkip*/ false, /*isShowSetting*/ false);
}

void PlotManager::Play(int plotID, const eng::Callback<>& endCb, bool isShowSkip, bool isShowSetting) {
    ResPreLoad(plotID, [=] {
        PlotView* view = PlotView::OpenUI();
        view->ShowSkip(isShowSkip);
        view->ShowSettingPanel(isShowSetting);
        view->PlayNewPlot(plotID, endCb);
    });
}

void PlotManager::ResPreLoad(int plotId, eng::Callback<> callback) {
    // Play is public and doesn't ask IsStarting, so a second preload is stopped here. Its callback
    // is dropped without a call.
    if (m_IsLoading) return;
    m_IsLoading = true;
    UnloadResInfo();
    m_PreloadEnd = std::move(callback);
    m_Preload.Reset(eng::Bind<&PlotManager::OnPreLoadEnd>(this));
    // Both marks are set before any loading begins. An empty background list removes its mark at
    // once, and with no other mark left the preload would end before the roles were requested.
    m_Preload.AddMarkList({kLoadBgRes, kLoadRoleRes});
    const auto* row = ConfigService::Instance().PlotResPreloadCfgList.GetOne(plotId);
    // A story without a row has nothing to preload, so the end is called without waiting for the
    // marks.
    if (!row) return m_Preload.CallNow();
    PreLoadBgRes({row->BgRes.begin(), row->BgRes.end()});
    PreLoadRoleRes({row->RoleRes.begin(), row->RoleRes.end()});
}

void PlotManager::PreLoadBgRes(const std::vector<std::string>& names) {
    if (names.empty()) return m_Preload.RemoveMark(kLoadBgRes);
    std::vector<std::string> paths;
    for (const std::string& name : names)
        paths.push_back(BgPath(name));
    DataLite::LoadList(paths, [this, session = eng::Owner(m_Session)](ResLoadInfo& info) {
        // The manager no longer wants this result, so it is unloaded here instead of being stored.
        if (session.Gone()) return info.Unload();
        // Sharing the info keeps it, and the bundles in it, at hand for LoadBgRes after this
        // callback.
        m_ResLoadInfo = info.shared_from_this();
        m_Preload.RemoveMark(kLoadBgRes);
    });
}

void PlotManager::PreLoadRoleRes(const std::vector<std::string>& roles) {
    for (const std::string& role : roles)
        PlotNodeManager::LoadRole(role);
    m_Preload.RemoveMark(kLoadRoleRes);
}

void PlotManager::OnPreLoadEnd() {
    TransitionManager::Instance()->IsContinue = true;
    Log::RedInfo("预加载结束");
    // The flag is cleared and the callback moved out before it runs. If it starts another preload,
    // that one is neither refused nor has its own callback overwritten.
    m_IsLoading = false;
    std::exchange(m_PreloadEnd, {})();
}

std::string PlotManager::BgPath(const std::string& resid) {
    return PathManager::ABFilePath() + PathManager::AB_PlottexTurebg + resid + ".assetbundle";
}

bool PlotManager::HasBgRes(const std::string& resid) const {
    if (!m_ResLoadInfo) return false;
    const auto found = m_ResLoadInfo->nodeDict.find(BgPath(resid));
    // A bundle can be listed although its load failed, so being found isn't enough.
    return found != m_ResLoadInfo->nodeDict.end() && found->second->success;
}

std::shared_ptr<eng::Texture> PlotManager::LoadBgRes(const std::string& resid) const {
    const auto bundle = HasBgRes(resid) ? m_ResLoadInfo->nodeDict.at(BgPath(resid))->AssetBundle() : nullptr;
    auto picture = bundle ? bundle->Load<eng::Texture>(resid) : nullptr;
    if (!picture) Log::RedInfo("预处理加载失败:{0}", resid);
    return picture;
}

void PlotManager::UnloadResInfo() {
    // The member is emptied before the unload, so a second call does nothing and HasBgRes no
    // longer finds these bundles.
    if (const auto loaded = std::exchange(m_ResLoadInfo, {})) loaded->Unload();
}
