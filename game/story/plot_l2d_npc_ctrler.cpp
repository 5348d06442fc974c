/*
 * Drives a puppet through the engine components on its node. OnCreate collects them and must run
 * first, since the other methods use them unchecked. PlayAnim stores the name and starts the clip;
 * at its end OnAnimEnd tells the story through m_endCall, unless the clip is an idle one. Blinking
 * and talking are switched by the time scale of their inputs, where 0 is off.
 */
#include "game/story/plot_l2d_npc_ctrler.h"

#include "core/log.h"
#include "engine/assets/assets.h"
#include "engine/base/format.h"

using eng::Assets;

namespace {

constexpr eng::Vec3 kHidden{0, 0, 1000};
constexpr float kBlinkSpeed = 10, kTalkSpeed = 7.5f;

bool IsIdle(const std::string& animName) {
    return animName.starts_with("idle");
}

}  // namespace

void PlotL2dNpcCtrler::OnCreate() {
    m_motionCtrler = node->Get<eng::PuppetMotion>();
    m_expressCtrler = node->Get<eng::PuppetExpression>();
    m_renderCtrler = node->Get<eng::PuppetRenderer>();
    m_eyeBlinkInput = node->Get<eng::AutoBlink>();
    m_mouthInput = node->Get<eng::AutoMouth>();
    m_mouthCtrler = node->Get<eng::MouthController>();
    // With an empty callback, OnAnimEnd becomes the handler, so the role gets its own ends from
    // the start.
    BindEndCall({});
    // The path comes from the node's name, so the node must carry the puppet's name by now: "abc"
    // gives Live2D/abc/abc.expressionList.
    m_expressCtrler->expressions =
        Assets::Load<eng::PuppetExpressionList>(eng::Format("Live2D/{0}/{0}.expressionList", node->name));
    if (!m_expressCtrler->expressions) Log::RedInfo("未找到ExpressionList:{0}", node->name);
}

void PlotL2dNpcCtrler::OnStart() {
    m_renderCtrler->order = node->Index() + 1;
}

void PlotL2dNpcCtrler::ResetPos() {
    node->SetLocalPosition(kHidden);
}

void PlotL2dNpcCtrler::BindEndCall(eng::Callback<float> callback) {
    m_motionCtrler->onEnd = callback ? std::move(callback) : eng::Bind<&PlotL2dNpcCtrler::OnAnimEnd>(this);
}

void PlotL2dNpcCtrler::OnAnimEnd(float) {
    // Idle motions are only filling, so their end is not reported as the end of a step's motion.
    if (!IsIdle(m_CurAnimName)) m_endCall(this);
}

std::shared_ptr<eng::Clip> PlotL2dNpcCtrler::FindAnim(const std::string& animName) const {
    return animName.empty() ? nullptr
                            : Assets::Load<eng::Clip>(eng::Format("Live2D/{0}/motions/{1}", node->name, animName));
}

void PlotL2dNpcCtrler::PlayAnim(const std::string& animName) {
    if (animName.empty()) return;
    // The name is stored before playing, because OnAnimEnd judges by it whether to report the end.
    m_CurAnimName = animName;
    if (const auto clip = FindAnim(animName)) return m_motionCtrler->Play(clip, IsIdle(animName));
    Log::RedInfo("未找到指定动作:{0}", animName);
    // Nothing will play, so the end is reported here, or a story waiting for it would hang. This
    // goes straight to OnAnimEnd; a handler set with BindEndCall isn't told.
    OnAnimEnd(0);
}

void PlotL2dNpcCtrler::PlayExpression(const std::string& exp) {
    if (exp.empty() || !m_expressCtrler->expressions) return;
    const auto& known = m_expressCtrler->expressions->expressions;
    // The list holds names with their ending: "smile" is looked up as "smile.exp3". An unknown
    // name leaves the present expression as it is.
    const auto found = std::find(known.begin(), known.end(), exp + ".exp3");
    if (found == known.end()) return;
    m_expressCtrler->current = static_cast<int>(found - known.begin());
    m_CurExp = exp;
}

void PlotL2dNpcCtrler::StopExpression() {
    // Index 0 is the first expression of the list.
    m_expressCtrler->current = 0;
}

void PlotL2dNpcCtrler::StartBlink() {
    m_eyeBlinkInput->timeScale = kBlinkSpeed;
}

void PlotL2dNpcCtrler::StopBlink() {
    m_eyeBlinkInput->timeScale = 0;
    m_eyeBlinkInput->Reset();
}

void PlotL2dNpcCtrler::StartTalk() {
    m_mouthInput->timeScale = kTalkSpeed;
}

void PlotL2dNpcCtrler::StopTalk() {
    m_mouthInput->timeScale = 0;
    m_mouthInput->Reset();
    // An expression such as "smile_open" leaves the mouth open after the talk; with others it
    // closes.
    m_mouthCtrler->opening = m_CurExp.ends_with("open") ? 1 : 0;
}

// From behind, the layers are drawn the other way round.
void PlotL2dNpcCtrler::BodyTo(bool isRefresh, int flag) {
    if (isRefresh && flag == 0) return;
    const bool turned = flag == 1;
    node->SetAngles({0, turned ? 180.f : 0, 0});
    m_renderCtrler->layerOrder = turned ? eng::PuppetOrder::FrontToBack : eng::PuppetOrder::BackToFront;
}

void PlotL2dNpcCtrler::Release(bool isDestroy) {
    // The node may already be destroyed when this is called, and then nothing is left to release.
    if (Destroyed()) return;
    PlotRole::Release(isDestroy);
    if (isDestroy) {
        Destroy(node);
    } else {
        // A puppet that is kept is moved out of view and stays active.
        ResetPos();
    }
}
