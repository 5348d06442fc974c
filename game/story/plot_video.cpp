/*
 * Shows one clip on a node made for it, which goes when the clip does. PlayVideo hands over both
 * callbacks before it starts the preparation, because they are used as soon as the player reports.
 * Once prepared, the mask clears, onPlay runs and a delayed call is set for the clip's length.
 * That call, the button and a failed load all lead to OnClickSkip.
 */
#include "game/story/plot_video.h"

#include "core/tool_kit.h"
#include "engine/media/sound.h"
#include "res/path_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"
#include "ui/framework/ui_utils.h"

ENG_CLASS(PlotVideo, eng::Component)

void PlotVideo::PlayVideo(const std::string& clipName, const eng::Callback<>& onEnd, const eng::Callback<>& onPlay) {
    eng::Node* made = UiTool::InstantiateObject("PlotVideo");
    UiTool::SetParent(UINodesManager::T3UIRoot(), made, true);
    auto* video = made->Get<PlotVideo>();
    video->m_OnEndCallback = onEnd;
    video->m_OnPlayCallback = onPlay;
    video->Play(clipName);
}

void PlotVideo::OnCreate() {
    m_SkipBtn->onClickCustom = eng::Bind<&PlotVideo::OnClickSkip>(this);
    UIUtils::CreateRenderTexture(m_rt, "VideoRT");
    m_RTexture->SetTexture(m_rt);
    m_VideoPlayer = node->GetOrAdd<eng::VideoPlayer>();
    m_VideoPlayer->target = m_rt;
    m_VideoPlayer->onPrepared.Add(eng::Bind<&PlotVideo::PrepareCompleted>(this));
    m_VideoPlayer->onFailed.Add(eng::Bind<&PlotVideo::OnClickSkip>(this));
}

void PlotVideo::Play(const std::string& clipName) {
    node->GetOrAdd<eng::SoundSource>();
    m_VideoPlayer->source = PathManager::StreamingAssets() + "Video/" + clipName;
    m_VideoPlayer->Prepare();
}

void PlotVideo::PrepareCompleted() {
    m_Mask->SetColor({0, 0, 0, 0});
    m_OnPlayCallback();
    m_VideoPlayer->Play();
    m_DelayCallID =
        ToolKit::DelayCall(static_cast<float>(m_VideoPlayer->Seconds()), eng::Bind<&PlotVideo::OnClickSkip>(this));
}

// The video is gone for everybody before the callback runs, which may play the next one.
void PlotVideo::OnClickSkip() {
    // Copied to the stack, since the member belongs to the component that goes with the node.
    const eng::Callback<> onEnd = m_OnEndCallback;
    Destroy(node);
    onEnd();
}

void PlotVideo::OnDestroy() {
    // After a tap on the button the delayed call is still pending and would reach a component that
    // is gone. The id is empty if the clip never got as far as playing.
    if (!m_DelayCallID.empty()) ToolKit::StopDelayCall(m_DelayCallID);
    UIUtils::SafeDestroyRenderTexture(m_rt);
}
