/*
 * Plays one prepared tween on a field chosen by name, through a FieldLink and TweenFloat. Both
 * checks come before the old tween is touched, so a failed Play leaves it running.
 */
#include "engine/anim/tween_clip.h"

#include "engine/anim/field_link.h"
#include "engine/base/error.h"
#include "engine/base/format.h"

ENG_ENUM(eng::Ease, "linear", "sineIn", "sineOut", "sineInOut", "quadIn", "quadOut", "quadInOut", "cubicIn", "cubicOut",
         "cubicInOut", "quintIn", "quintOut", "quintInOut", "expoIn", "expoOut", "expoInOut", "circIn", "circOut",
         "circInOut", "backIn", "backOut", "backInOut", "bounceIn", "bounceOut", "bounceInOut")
ENG_CLASS(eng::TweenClip, eng::Component, FIELD(field), FIELD(target), FIELD(to), FIELD(from), FIELD(seconds),
          FIELD(delay), FIELD(ease))

namespace eng {

void TweenClip::Play(Callback<> done) {
    if (!Exists()) throw Error(Format("{} has no tween", Describe()));
    Node* moved = target ? target.Get() : node;
    const FieldLink link(moved, field);
    if (!link) throw Error(Format("{}: {} has no field {}", Describe(), moved->Path(), field));
    const auto show = [link](float value) {
        // False also for the node's own values, which have no component to tell.
        if (!link.Write({value, value, value, value})) return;
        if (link.GetComponent()->Created()) link.GetComponent()->OnAnimated();
    };
    // Read before Kill, while Active still tells. Replayed halfway from 1 to 2, the tween starts
    // at 1 again, not at 1.5.
    if (!m_Tween.Active()) m_Rest = link.Read();
    m_Tween.Kill();
    m_Tween = TweenFloat(m_Rest, to, seconds, Callback<float>(moved, show));
    m_Tween.SetEase(ease).SetDelay(delay).OnDone(std::move(done));
    if (from) m_Tween.From();
}

}  // namespace eng
