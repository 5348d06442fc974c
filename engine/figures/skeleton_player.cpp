/*
 * Keeps the time of one animation, calls its events and draws the posed figure. Animate moves the
 * time on through Advance and RunEvents; AddTo later turns that time into bones and pictures.
 * Since `data` is a public field, the methods that depend on it call Prepare first to notice a
 * change. m_Starts counts starts and stops, by which a running pass learns that a handler has
 * replaced its animation.
 */
#include "engine/figures/skeleton_player.h"

#include "engine/base/log.h"
#include "engine/gfx/mesh.h"
#include "engine/loop/clock.h"

namespace eng {
namespace {

constexpr double kRounding = 1e-4;  // thirty frames of 1/30 s are a second

}  // namespace

void SkeletonPlayer::Prepare() {
    if (m_Prepared == data) return;
    // Must be set before Reset, which comes back here through its own calls and would otherwise
    // recurse without end.
    m_Prepared = data;
    m_Moves = data ? data->FindAnimation(m_Animation) : nullptr;
    ++m_Starts;
    Reset();
}

void SkeletonPlayer::Begin() {
    Prepare();
    // Enabling again keeps the present animation, but after Clear the first one starts anew.
    if (m_Animation.empty() && !firstAnimation.empty()) SetAnimation(firstAnimation, true);
    PoseChanged();
}

void SkeletonPlayer::SetAnimation(std::string_view name, bool loop) {
    Prepare();
    ++m_Starts;
    m_Animation = name;
    m_Moves = data ? data->FindAnimation(name) : nullptr;
    m_Loop = loop;
    m_Ended = false;
    m_Time = 0;
    // Below 0, so that an event at time 0 still counts as not yet called.
    m_Called = -2 * kRounding;
    m_StartFrame = Clock::Frame();
    if (!m_Moves) {
        const std::string text = Format("the figure {} has no animation {}", data ? data->name : "without data", name);
        LogOnce(LogLevel::Error, text, text);
    }
    PoseChanged();
}

void SkeletonPlayer::Clear() {
    ++m_Starts;
    m_Animation.clear();
    m_Moves = nullptr;
    m_Ended = true;
    PoseChanged();
}

void SkeletonPlayer::Reset() {
    Prepare();
    m_Attachments.clear();
    if (!data) return m_Shown.clear();
    for (const Slot& slot : data->slots)
        m_Attachments.push_back(slot.attachment);
    SetSkin(data->FindSkin(firstSkin));
    // An ended animation starts again too, as m_Moves outlives its end. The name is copied because
    // SetAnimation writes m_Animation.
    if (m_Moves) SetAnimation(std::string(m_Animation), m_Loop);
}

void SkeletonPlayer::SetSkin(std::shared_ptr<Skin> skin) {
    Prepare();
    m_Skin = std::move(skin);
    m_Shown.resize(m_Attachments.size());
    for (size_t i = 0; i < m_Shown.size(); ++i)
        m_Shown[i] = Find(static_cast<int>(i), m_Attachments[i]);
    PoseChanged();
}

FigurePictureRef SkeletonPlayer::Find(int slot, std::string_view attachment) const {
    const auto own = m_Skin ? m_Skin->Get(slot, attachment) : nullptr;
    return own ? own : data->skins[0]->Get(slot, attachment);
}

bool SkeletonPlayer::SetAttachment(std::string_view slotName, std::string_view attachment) {
    Prepare();
    const int slot = data ? data->FindSlot(slotName) : -1;
    auto picture = slot >= 0 ? Find(slot, attachment) : nullptr;
    if (!picture) return false;
    m_Attachments[static_cast<size_t>(slot)] = attachment;
    m_Shown[static_cast<size_t>(slot)] = std::move(picture);
    PoseChanged();
    return true;
}

void SkeletonPlayer::SetScaleX(float scale) {
    m_ScaleX = scale;
    PoseChanged();
}

void SkeletonPlayer::Animate(float seconds) {
    if (m_Ended) return;
    // The frame of the start doesn't count, so the animation shows its beginning first.
    if (m_StartFrame < Clock::Frame()) Advance(seconds);
}

// Handlers may set another animation, which ends this one's pass.
void SkeletonPlayer::Advance(float seconds) {
    if (m_Ended) return;
    PoseChanged();
    const uint32_t start = m_Starts;
    const double length = m_Moves ? m_Moves->length : 0;
    m_Time += seconds;
    while (true) {
        // With a looped length of 1.2 and a time of 1.25, this runs the events up to the end, the
        // time becomes 0.05, and the next round runs those of the new pass up to there.
        RunEvents(std::min(m_Time, length) + kRounding);
        if (m_Starts != start || m_Time < length - kRounding) return;
        m_Ended = !m_Loop || !m_Moves;
        if (!m_Ended) {
            m_Time = std::max(m_Time - length, 0.0);
            m_Called = -kRounding;
        }
        // Passes a copy, since a handler may change m_Animation while others still read the name.
        onCompleted(std::string(m_Animation));
        if (m_Starts != start || m_Ended) return;
    }
}

void SkeletonPlayer::RunEvents(double until) {
    if (!m_Moves) return;
    const uint32_t start = m_Starts;
    // m_Called moves on before any handler runs; written afterwards, it would spoil the value that
    // SetAnimation sets from within one.
    const double from = std::exchange(m_Called, until);
    for (const SkeletonAnimation::Event& event : m_Moves->events) {
        if (event.time <= from || event.time > until) continue;
        onEvent(event.name);
        if (m_Starts != start) return;
    }
}

void SkeletonPlayer::AddTo(Mesh& mesh, const Color& color, float unitsPerTexel) {
    Prepare();
    if (!data) return;
    PoseBones(*data, m_Moves, static_cast<float>(m_Time), m_ScaleX, m_Bones);
    for (size_t i = 0; i < m_Shown.size(); ++i) {
        const BoneState& bone = m_Bones[static_cast<size_t>(data->slots[i].bone)];
        if (m_Shown[i])
            m_Shown[i]->AddTo(mesh, bone.whole, Rgba::From(color), unitsPerTexel, std::abs(data->bones[0].scale.y));
    }
}

}  // namespace eng
