/*
 * Turns the time of a tween into a value and shows it. ValueTween::Show eases the time into
 * progress, asks the virtual At for the value there and writes it through the channel. The first
 * Show settles the start value and calls Begin, on which the path relies to measure its line.
 * FloatTween shares only the easing and hands its number to a callback.
 */
#include "engine/anim/value_tween.h"

#include "engine/scene/node.h"

namespace eng {
namespace {

float Progress(float time, float seconds, Ease ease) {
    // From the end on the progress is 1, so a tween of zero seconds is complete at once and
    // nothing is divided by zero.
    return Apply(ease, time < seconds ? time / seconds : 1);
}

}  // namespace

ValueTween::ValueTween(const TweenChannel& channel, Object* target, ObjectId node, AnimatedValue to, float seconds)
    : m_To(to), m_Channel(channel), m_Target(target), m_Node(node), m_Seconds(std::max(seconds, 0.f)) {
    m_From = channel.read(target);
}

void ValueTween::Show(float time) {
    Object* target = m_Target.Get();
    if (!target) return;
    if (!m_Begun) {
        m_Begun = true;
        // Earlier tweens of the sequence may have moved the target since this one was made.
        if (inSequence) m_From = m_Channel.read(target);
        if (isOffset) {
            for (size_t i = 0; i < m_To.size(); ++i)
                m_To[i] += m_From[i];
        }
        Begin();
    }
    const float progress = Progress(time, m_Seconds, ease);
    // The eased progress is mirrored, so the value runs from the end value to the start value.
    AnimatedValue value = At(m_Backwards ? 1 - progress : progress);
    if (wholeUnits) {
        for (float& part : value)
            part = std::round(part);
    }
    // Bit i stands for number i: with kW, which is 8, only number 3 is new. This comes after the
    // rounding, so numbers left out keep their fractions.
    if (axes != kAllAxes) {
        const AnimatedValue present = m_Channel.read(target);
        for (size_t i = 0; i < value.size(); ++i) {
            if (!(axes >> i & 1)) value[i] = present[i];
        }
    }
    m_Channel.write(target, value);
}

// Jumps to the end value at once, because progress 0 is mirrored to 1.
void ValueTween::StartBackwards() {
    m_Backwards = true;
    Show(0);
}

AnimatedValue ValueTween::At(float progress) const {
    if (m_Channel.isRotation) return Slerp(m_From, m_To, progress);
    return Lerp(m_From, m_To, progress);
}

PathTween::PathTween(const TweenChannel& channel, Node* node, std::vector<Vec3> points, float seconds)
    : ValueTween(channel, node, node->Id(), {}, seconds), m_Points(std::move(points)) {}

// Cuts the curve into short straight pieces and measures them.
void PathTween::Begin() {
    constexpr int kPieces = 16;  // between two points
    m_Points.insert(m_Points.begin(), Vec3(m_From));
    const auto point = [this](size_t i) { return m_Points[std::min(i, m_Points.size() - 1)]; };
    m_Line.push_back({m_Points[0], 0});
    for (size_t i = 0; i + 1 < m_Points.size(); ++i) {
        // At both ends the missing neighbour is replaced by the end point itself. For points 0, 4
        // and 10 the first stretch leaves with 2 and arrives with 5.
        const Vec3 before = point(i ? i - 1 : 0), a = point(i), b = point(i + 1), after = point(i + 2);
        const Vec3 leaving = (b - before) * 0.5f, arriving = (after - a) * 0.5f;
        for (int piece = 1; piece <= kPieces; ++piece) {
            // A cubic Hermite curve: at t = 0.5 the weights are 0.5 for a and b, 0.125 for leaving
            // and -0.125 for arriving. The last piece takes b itself, so rounding can't miss the
            // point.
            const float t = static_cast<float>(piece) / kPieces, t2 = t * t, t3 = t2 * t;
            const Vec3 place = piece == kPieces ? b
                                                : a * (2 * t3 - 3 * t2 + 1) + leaving * (t3 - 2 * t2 + t) +
                                                      b * (3 * t2 - 2 * t3) + arriving * (t3 - t2);
            m_Line.push_back({place, m_Line.back().way + (place - m_Line.back().place).Length()});
        }
    }
}

AnimatedValue PathTween::At(float progress) const {
    // Progress counts length, not points, which keeps the speed even. With marks at 0, 4 and 10,
    // progress 0.5 is way 5, a sixth of the way between the last two.
    const float way = progress * m_Line.back().way;
    const auto next =
        std::find_if(m_Line.begin(), m_Line.end() - 1, [way](const Mark& mark) { return mark.way >= way; });
    Vec3 place = next->place;
    // Past either end the place is that end, so an ease that overshoots doesn't leave the line. In
    // between, last.way is below way, so the divisor isn't zero.
    if (next != m_Line.begin() && progress < 1) {
        const Mark& last = *(next - 1);
        place = Lerp(last.place, place, (way - last.way) / (next->way - last.way));
    }
    return place;
}

SwingTween::SwingTween(const TweenChannel& channel, Node* node, std::vector<Vec3> turns, float seconds)
    : ValueTween(channel, node, node->Id(), {}, seconds), m_Turns(std::move(turns)) {
    // Each swing is eased by itself in At.
    ease = Ease::Linear;
}

AnimatedValue SwingTween::At(float progress) const {
    // Three turns make four stretches, as rest comes before the first and after the last. Progress
    // 0.5 gives place 2, exactly the second turn; progress 1 is rest again.
    const float place = progress * static_cast<float>(m_Turns.size() + 1);
    const auto before = static_cast<size_t>(place);
    const auto turn = [this](size_t i) { return i > 0 && i <= m_Turns.size() ? m_Turns[i - 1] : Vec3(); };
    const Vec3 offset =
        Lerp(turn(before), turn(before + 1), Apply(Ease::SineInOut, place - static_cast<float>(before)));
    return Vec3(m_From) + offset;
}

FloatTween::FloatTween(float from, float to, float seconds, Callback<float> update)
    : m_From(from), m_To(to), m_Seconds(std::max(seconds, 0.f)), m_Update(std::move(update)) {
    owner = m_Update.GetOwner();
}

void FloatTween::Show(float time) {
    const float value = Lerp(m_From, m_To, Progress(time, m_Seconds, ease));
    m_Update.CallSafely(wholeUnits ? std::round(value) : value);
}

void FloatTween::StartBackwards() {
    std::swap(m_From, m_To);
    Show(0);
}

// It moves nothing by itself, so it belongs where its owner is.
bool FloatTween::IsOn(ObjectId node) const {
    // The owner may be a component, which counts as being on its node, or else its own id is
    // compared.
    const auto* component = dynamic_cast<const Component*>(FindObject(owner.Id()));
    return (component ? component->node->Id() : owner.Id()) == node;
}

}  // namespace eng
