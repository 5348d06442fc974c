/*
 * Moves a figure round between idling and answering. PlayAnimExp is the way in: it picks a config
 * row, ends the reaction before it and hands the row to Answer, which starts motion, face, sound
 * and words. The end of the motion, a timer or the next frame then leads to OnAnimEnd, which asks
 * for the idle again. These callbacks are tied to m_Reaction, so ending it cuts off whatever the
 * former reaction still had pending. BindCtrler has to come before Start, which does nothing
 * without a figure.
 */
#include "game/mainscreen/touch_handler.h"

#include "config/config_service.h"
#include "core/timer_heap.h"
#include "engine/base/random.h"
#include "engine/loop/calls.h"
#include "res/sound/sound_manager.h"
#include "ui/framework/ui_nodes_manager.h"

using eng::Bind;
using Velmark::Core::Model::InteractiveCfg;
using Velmark::Core::XProto::ConfigService;

namespace {

constexpr int kAllWeights = 10000;
constexpr const char* kRestMotion = "i_01";

// The two flags share the Area column with real areas but are no touches: they neither raise
// OnClick nor block later touches.
bool ValidateIsHitArea(const std::string& hitarea) {
    return hitarea != TouchHandler::IDLE_FLAG && hitarea != TouchHandler::END_FLAG;
}

void PlaySound(int64_t audio) {
    if (audio) SoundManager::Instance().PlaySESound(static_cast<uint32_t>(audio));
}

}  // namespace

TouchHandler::TouchHandler(eng::LookTarget* GoLookAt, eng::Node* Center, TextBubbleUI* BubbleUI, eng::Vec3 ModelPos)
    : m_GoLookAt(GoLookAt), m_Center(Center), m_BubbleUI(BubbleUI), m_ModelPos(ModelPos) {}

const std::string& TouchHandler::RoleName() const {
    static const std::string none;
    return m_Ctrler ? m_Ctrler->ResId() : none;
}

void TouchHandler::SetModelPos(eng::Vec3 position) {
    m_ModelPos = position;
    if (m_Ctrler) m_Ctrler->node->SetPosition(position);
}

// The reaction ends first, so stopping the motion cannot lead to OnAnimEnd and a new idle.
// IsActive stays as it was, and OnPlayEnd is not called.
void TouchHandler::StopAnim() {
    m_Reaction.End();
    m_IsPlaying = false;
    if (!m_Ctrler) return;
    m_Ctrler->StopTalk();
    m_Ctrler->PlayAnim(kRestMotion);
}

void TouchHandler::ResetModel() {
    if (m_Ctrler) m_Ctrler->ResetPos();
}

void TouchHandler::BindCtrler(PlotL2dRoleCtrler* ctrler) {
    // These two act on the old figure, so they must run before m_Ctrler changes.
    StopAnim();
    ResetModel();
    m_Ctrler = ctrler;
    if (!ctrler) return;
    ctrler->node->SetPosition(m_ModelPos);
    ctrler->BindLookAt(m_Center ? m_Center.Get() : ctrler->node, m_GoLookAt.Get());
    ctrler->StopTalk();
    ctrler->StartBlink();
    if (!m_BubbleUI) return;
    m_BubbleUI->PrintEffect().OnKeywordCall = Bind<&PlotL2dRoleCtrler::PlayExpression>(ctrler);
    m_BubbleUI->OnContentBeginAct = Bind<&PlotL2dRoleCtrler::StartTalk>(ctrler);
    m_BubbleUI->OnContentEndAct = Bind<&PlotL2dRoleCtrler::StopTalk>(ctrler);
}

void TouchHandler::Start() {
    if (!m_Ctrler) return;
    // Has to be set before the call, as PlayAnimExp refuses everything while it is false.
    IsActive = true;
    PlayAnimExp(RoleName(), IDLE_FLAG, true);
}

const InteractiveCfg* TouchHandler::TryGetInteractCfg(const std::string& rolename, const std::string& hitarea) {
    const auto rows = ConfigService::Instance().InteractiveCfgList.FindAll(
        [&](const InteractiveCfg& row) { return row.Res == rolename && row.Area == hitarea; });
    // A single row is taken whatever its weight. Among several, the weights are subtracted from
    // the draw until it falls below zero: with weights 3000 and 7000, a draw of 3500 leaves 500,
    // then -6500, and picks the second. If the weights add up to less than kAllWeights, a high
    // draw finds no row.
    if (rows.size() == 1) return rows.front();
    int left = eng::Random::Shared().Range(0, kAllWeights);
    for (const InteractiveCfg* row : rows) {
        left -= row->Weight;
        if (left < 0) return row;
    }
    return nullptr;
}

void TouchHandler::PlayAnimExp(const std::string& rolename, const std::string& hitarea, bool enforce) {
    if (!IsActive || !m_Ctrler || (m_IsPlaying && !enforce)) return;
    const InteractiveCfg* row = TryGetInteractCfg(rolename, hitarea);
    // Leaves before anything is ended, so a touch without an answer doesn't disturb the present
    // reaction.
    if (!row) return;
    m_Reaction.End();
    if (ValidateIsHitArea(hitarea)) {
        m_CurPlay = hitarea;
        m_IsPlaying = true;
        OnClick();
    }
    Answer(*row);
}

void TouchHandler::Answer(const InteractiveCfg& row) {
    // The end of the motion and the timer may both be waiting for this. Whichever comes first runs
    // OnAnimEnd, which ends m_Reaction and so silences the other.
    const eng::Callback<> end{m_Reaction, [this] { OnAnimEnd(); }};
    const bool hasMotion = m_Ctrler->HasAnim(row.Motion);
    m_CurAnim = row.Motion;
    m_Ctrler->BindEndCall({m_Reaction, [end](float) { end(); }});
    if (hasMotion) m_Ctrler->PlayAnim(row.Motion);
    m_Ctrler->PlayExpression(row.Exp);
    // An idle with neither time nor motion gets no end of its own; otherwise it would start itself
    // anew each frame.
    if (row.Time > 0) {
        TimerHeap::AddTimer(static_cast<uint32_t>(row.Time), 0, end);
    } else if (!hasMotion && m_IsPlaying) {
        eng::AfterFrames(1, end);  // it has nothing to wait for
    }
    PlaySound(row.Audio);
    if (row.Content) Say(row.Content);
}

void TouchHandler::Say(int content) {
    const auto* line = ConfigService::Instance().IContentCfgList.GetOne(content);
    // Without a bubble the line's sound is left out as well.
    if (!line || !m_BubbleUI) return;
    PlaySound(line->Audio);
    m_BubbleUI->SetStyle(line->Style);
    m_BubbleUI->PlayContent(line->Content);
}

void TouchHandler::OnAnimEnd() {
    m_Reaction.End();
    // Must be cleared before the idle is asked for, since that call is not enforced. If a listener
    // of OnPlayEnd starts a new answer, the flag is set again and the idle gives way to it.
    m_IsPlaying = false;
    OnPlayEnd(m_CurAnim);
    PlayAnimExp(RoleName(), IDLE_FLAG, false);
}

void TouchHandler::SetDialogBoxPos(const eng::Camera& cam, eng::Vec3 targetPos, eng::Node& boxTran, eng::Vec2 offset) {
    // The way leads from the world to the screen and then into the box's local space, where the
    // offset is added. If no local point is found, the box stays where it is.
    const auto place = UINodesManager::UICamera()->ScreenToLocal(&boxTran, cam.WorldToScreen(targetPos).Xy());
    if (place) boxTran.SetAnchoredPosition(*place + offset);
}
