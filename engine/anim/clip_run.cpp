/*
 * Plays one clip on a node and all below it. Start binds the tracks to fields and shows the first
 * values; each Advance moves the time, writes the fields, tells the components, and then calls the
 * methods of each frame and the events that came due. Anything called on the way may start another
 * clip or stop this one. So m_Starts grows with every Start and Stop, and loops compare it with
 * the value they began with.
 */
#include "engine/anim/clip_run.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/field_text.h"
#include "engine/base/log.h"
#include "engine/loop/clock.h"
#include "engine/scene/world.h"

namespace eng {
namespace {

constexpr double kRounding = 1e-4;  // thirty frames of 1/30 s are a second

Node* FindBelow(Node* root, const std::string& path) {
    return path.empty() ? root : root->Find(path);
}

// The contents that a track puts into its field, one after another.
std::vector<std::shared_ptr<void>> ReadWords(const ClipTrack& track, const FieldLink& link) {
    std::vector<std::shared_ptr<void>> contents;
    for (const TextValue& word : track.words) {
        // Words need a field of a component; the node's own fields, such as alpha, take only
        // numbers.
        if (!link.ComponentField()) word.Fail("a number");
        const FieldType& type = *link.ComponentField()->type;
        std::vector<std::string> missing;
        contents.push_back(type.make());
        ReadField(type, contents.back().get(), word, missing);
        if (!missing.empty()) throw TextError(word.where, Format("there is no {}", missing[0]));
    }
    return contents;
}

}  // namespace

void ClipRun::Start(Node* root, std::shared_ptr<const Clip> clip, double time, float fade) {
    ++m_Starts;
    m_Root = root;
    m_Clip = std::move(clip);
    m_Time = m_FadeStart = time;
    m_Fade = fade;
    // Set a little before the start, so that an event at the starting time still counts as to
    // come: from 0 this is -0.0002.
    m_Collected = time - 2 * kRounding;
    m_StartFrame = Clock::Frame();
    m_Due.clear();
    loop = m_Clip->loop;
    paused = false;
    // Bind reads the present values that a fade starts from, so it must come before Show
    // overwrites them.
    Bind();
    Show();
}

void ClipRun::Stop() {
    ++m_Starts;
    m_Clip = nullptr;
    m_Due.clear();
}

bool ClipRun::AtEnd() const {
    return m_Clip && !loop && m_Time >= m_Clip->length - kRounding;
}

void ClipRun::Bind() {
    m_Bindings.clear();
    for (const ClipTrack& track : m_Clip->tracks) {
        // A track that can't be bound is logged and left out, while the others play.
        try {
            Node* node = FindBelow(m_Root.Get(), track.node);
            if (!node) throw TextError(track.where, Format("{} has no node {}", m_Root->Path(), track.node));
            const FieldLink link(node, track.field);
            if (!link) throw TextError(track.where, Format("{} has no field {}", node->Path(), track.field));
            m_Bindings.push_back({&track, link, ReadWords(track, link), link.Read()});
        } catch (const TextError& error) {
            LogOnce(LogLevel::Error, error.what(), error.what());
        }
    }
}

// What is written may start another clip, or stop this one.
void ClipRun::Show() {
    const double length = m_Clip->length;
    // At 1.3 s a loop of 0.5 s shows 0.3, while a single pass of 1.1 s stays at 1.1. m_Time itself
    // grows on.
    const auto time = static_cast<float>(loop ? std::fmod(m_Time, length) : std::min(m_Time, length));
    // The share of the new clip: 0.05 s into a fade of 0.2 s it is 0.25, and the rest comes from
    // the old value.
    const float share = m_Fade > 0 ? Clamp01(static_cast<float>(m_Time - m_FadeStart) / m_Fade) : 1;
    const uint32_t start = m_Starts;
    m_Changed.clear();
    for (size_t i = 0; i < m_Bindings.size() && m_Starts == start; ++i) {
        Binding& binding = m_Bindings[i];
        // Copied, because a write that starts another clip clears m_Bindings, and the link is
        // still needed below.
        const FieldLink link = binding.link;
        const AnimatedValue value = binding.track->curve.At(time);
        // Numbers are written in each frame and may be blended. Words can't be: the curve gives an
        // index, and the content is set only when that index changes.
        const bool changed = binding.words.empty()
                                 ? link.Write(share < 1 ? Lerp(binding.from, value, share) : value)
                                 : std::exchange(binding.word, value[0]) != value[0] &&
                                       link.SetContent(binding.words[static_cast<size_t>(value[0])].get());
        if (changed) m_Changed.push_back(link.GetComponent());
    }
    TellChanged();
}

// Every component with a changed field and all above hear of it once.
void ClipRun::TellChanged() {
    m_Told.clear();
    for (size_t i = 0; i < m_Changed.size(); ++i) {
        for (Node* at = m_Changed[i]->node; at; at = at->Parent()) {
            // Whoever is in the list has had all its parents told as well, so the way up can end
            // here.
            if (std::find(m_Told.begin(), m_Told.end(), at) != m_Told.end()) break;
            m_Told.push_back(at);
            for (size_t k = 0; k < at->Components().size(); ++k) {
                Component* component = at->Components()[k];
                if (!(component->Class().hooks & kHookAnimated) || !component->Created()) continue;
                Guard(component, "OnAnimated", [component] { component->OnAnimated(); });
            }
        }
    }
}

void ClipRun::Advance(float seconds) {
    if (!m_Clip || !m_Root || paused) return;
    // In the frame of its start a clip keeps its first values, however long that frame was.
    if (m_StartFrame < Clock::Frame()) m_Time += seconds;
    const uint32_t start = m_Starts;
    Show();
    // A copy of the call, as the method may stop the run and let go of the clip that holds it.
    for (size_t i = 0; m_Starts == start && i < m_Clip->eachFrame.size(); ++i)
        CallMethod(ClipCall(m_Clip->eachFrame[i]));
    if (m_Starts != start) return;
    CollectEvents();
    // Start and Stop empty the queue, so later events of a replaced clip are dropped. After a
    // pause the remaining ones stay queued and come first when the run goes on.
    while (!m_Due.empty() && !paused && m_Root) {
        const ClipEvent event = std::move(m_Due.front());
        m_Due.pop_front();
        CallMethod(event);
    }
}

void ClipRun::CollectEvents() {
    const double until = m_Time + kRounding, length = m_Clip->length;
    double pass = loop ? std::max(std::floor(m_Collected / length), 0.0) : 0;
    do {
        for (const ClipEvent& event : m_Clip->Events()) {
            const double at = pass * length + event.time;
            if (at > m_Collected && at <= until) m_Due.push_back(event);
        }
    } while (loop && ++pass * length <= until);
    m_Collected = until;
}

void ClipRun::CallMethod(const ClipCall& call) {
    Node* node = FindBelow(m_Root.Get(), call.node);
    if ((node && Call(node, call.method, call.argument)) || call.optional) return;
    const std::string text = Format("clip {}: nothing at {} has the method {}", m_Clip ? m_Clip->name : "",
                                    call.node.empty() ? m_Root->Path() : call.node, call.method);
    LogOnce(LogLevel::Error, text, text);
}

}  // namespace eng
