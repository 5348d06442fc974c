/*
 * Turns the parts of a text line into keys over time and works out the value at a given moment.
 * ReadCurve appends the keys, and At searches them from the front for the two around that moment.
 */
#include "engine/anim/curve.h"

#include <algorithm>

namespace eng {

AnimatedValue Curve::At(float time) const {
    const auto next = std::find_if(keys.begin(), keys.end(), [time](const Key& key) { return key.time > time; });
    if (next == keys.begin()) return next->value;
    const Key& last = *(next - 1);
    if (steps || next == keys.end()) return last.value;
    // With 0:0 0.4:1 at time 0.1 the share is 0.25, which the ease bends before the two values are
    // mixed.
    return Lerp(last.value, next->value, Apply(ease, (time - last.time) / (next->time - last.time)));
}

AnimatedValue ReadAnimatedValue(const TextValue& value) {
    if (value.IsColor()) return value.AsColor();
    if (value.Is("on") || value.Is("off")) return value.AsBool() ? 1.f : 0.f;
    const std::vector<float> numbers = value.AsNumbers(1, 4);
    AnimatedValue result;
    // A lone 5 gives 5 5 5 5, while 5 6 gives 5 6 0 0.
    for (size_t i = 0; i < result.size(); ++i)
        result[i] = numbers.size() == 1 ? numbers[0] : i < numbers.size() ? numbers[i] : 0;
    return result;
}

Curve ReadCurve(std::span<const TextPart> parts, std::vector<TextValue>* words) {
    Curve curve;
    for (const TextPart& part : parts) {
        if (part.time) {
            // At takes the first later key as the end of a stretch, which is right only while the
            // times rise.
            if (!curve.keys.empty() && *part.time <= curve.keys.back().time) part.Fail("a later time");
            const bool isWord = words && (part.value.form == TextValue::Form::Text ||
                                          (part.value.form == TextValue::Form::Word && !part.value.IsNumber() &&
                                           !part.value.IsColor() && !part.value.Is("on") && !part.value.Is("off")));
            if (isWord) {
                // The key holds the word's place in the list, 0 for the first. A mix of two places
                // would mean nothing, so the curve steps.
                curve.keys.push_back({*part.time, static_cast<float>(words->size())});
                words->push_back(part.value);
                curve.steps = true;
            } else {
                curve.keys.push_back({*part.time, ReadAnimatedValue(part.value)});
                if (part.value.Is("on") || part.value.Is("off")) curve.steps = true;  // a switch has no halfway
            }
        } else if (part.key == "ease") {
            const auto ease = EaseByName(part.value.AsText());
            if (!ease) part.value.Fail("an ease such as quadOut");
            curve.ease = *ease;
        } else if (part.Is("step")) {
            curve.steps = true;
        } else {
            part.Fail("a frame such as 0.4:1, ease= or step");
        }
    }
    return curve;
}

}  // namespace eng
