/*
 * Keeps one Live2D stage for the figures of stories and renders them into a texture. The stage is
 * built on first demand and reused, because opening it and looking for figures both go through
 * RTMgr, which calls InitRoot. A story opens the stage for its picture, loads figures into the
 * stage's cache, and closes it, which clears the figures and stops the camera.
 */
#include "game/story/plot_node_manager.h"

#include "core/log.h"
#include "engine/ui/draw_ahead.h"
#include "game/story/plot_l2d_role_ctrler.h"
#include "res/live2d/live2d_rt_mgr.h"
#include "ui/framework/ui_utils.h"

static eng::Ref<Live2dRTMgr> s_PlotStage;

// Stories show people down to their hips.
void PlotNodeManager::InitRoot() {
    constexpr float kCloseUp = 1.4f;
    if (s_PlotStage) return;
    s_PlotStage = Live2dRTMgr::LoadL2dNode("PlotLive2D", /*isMainUI*/ false);
    s_PlotStage->node->Persist();
    s_PlotStage->L2dRoot->SetLocalScale({kCloseUp, kCloseUp, 1});
    s_PlotStage->ShowRTCamera(false);
}

Live2dRTMgr* PlotNodeManager::RTMgr() {
    InitRoot();
    return s_PlotStage.Get();
}

// On a narrow screen, which shows more above and below, figures keep their distance from the dialogue box.
std::shared_ptr<eng::Texture> PlotNodeManager::OpenStage() {
    Live2dRTMgr& stage = *RTMgr();
    stage.InitRT();
    stage.ShowRTCamera(true);
    const float halfHeight = stage.L2dCamera->halfHeight;
    // At a scale of 1 nothing moves. With a half height of 5 and a scale of 0.8 the root rises by
    // 5 / 0.8 - 5 = 1.25.
    stage.L2dRoot->SetLocalPosition({0, halfHeight / UIUtils::GetRealScreenScale().y - halfHeight, 0});
    return stage.RT();
}

void PlotNodeManager::CloseStage() {
    // Asks the pointer and not RTMgr, which would build a stage merely to clear it.
    if (!s_PlotStage) return;
    s_PlotStage->Clear(/*isDestroy*/ true);
    if (s_PlotStage->L2dCamera) s_PlotStage->ShowRTCamera(false);
}

PlotL2dRoleCtrler* PlotNodeManager::FindRole(const std::string& resId) {
    for (const auto& role : RTMgr()->L2dRoleCache()) {
        if (role && role->ResId() == resId) return role.Get();
    }
    return nullptr;
}

PlotL2dRoleCtrler* PlotNodeManager::LoadRole(const std::string& resId) {
    if (PlotL2dRoleCtrler* loaded = FindRole(resId)) return loaded;
    try {
        RTMgr()->GetRoleFromPool(resId, [](PlotL2dRoleCtrler* role) {
            if (!role) return;
            role->ResetPos();
            eng::DrawAhead(role->node);
        });
    } catch (const eng::Error& failure) {
        Log::Error("{0}", failure.what());
    }
    // Looked up again after the attempt, so a failed load yields null.
    return FindRole(resId);
}
