/*
 * Keeps the events of a clip within its length and sorted by time, because ClipRun queues them in
 * list order.
 */
#include "engine/anim/clip.h"

#include <algorithm>

namespace eng {

Clip::Clip(std::string clipName, float seconds) : length(seconds) {
    name = std::move(clipName);
}

void Clip::SetEvents(std::vector<ClipEvent> events) {
    m_Events = std::move(events);
    for (ClipEvent& event : m_Events)
        event.time = std::clamp(event.time, 0.f, length);
    // Stable, so events at one time keep the order they were given in. In a clip of 1.1 s, one at
    // 1.5 is first cut to 1.1.
    std::stable_sort(m_Events.begin(), m_Events.end(),
                     [](const ClipEvent& a, const ClipEvent& b) { return a.time < b.time; });
}

void Clip::AddEvent(ClipEvent event) {
    auto events = m_Events;
    events.push_back(std::move(event));
    SetEvents(std::move(events));
}

std::shared_ptr<Clip> ClipSet::Find(std::string_view clip) const {
    const auto found = std::find_if(clips.begin(), clips.end(), [clip](const auto& one) { return one->name == clip; });
    return found == clips.end() ? nullptr : *found;
}

}  // namespace eng
