// Plays one clip on a node and what lies below it: the common part of animators, clip players, timelines and puppets.
// For the engine's own use.
#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "engine/anim/clip.h"
#include "engine/anim/field_link.h"

namespace eng {

class ClipRun {
public:
    // Shows the clip as it is after that many seconds, and moves on from the next frame on. With a fade, the fields
    // glide there from their present values.
    void Start(Node* root, std::shared_ptr<const Clip> clip, double time = 0, float fade = 0);
    void Stop();  // the fields stay as they are

    bool loop = false;  // as the clip says, from its start on
    bool paused = false;

    void Advance(float seconds);

    const Clip* Playing() const { return m_Clip.get(); }
    double Passes() const { return m_Clip ? m_Time / m_Clip->length : 0; }  // goes on beyond 1
    bool AtEnd() const;                                                     // never for one that loops

private:
    struct Binding {
        const ClipTrack* track;
        FieldLink link;
        std::vector<std::shared_ptr<void>> words;
        AnimatedValue from;
        float word = -1;  // the one that the field holds
    };

    void Bind();
    void Show();
    void TellChanged();
    void CollectEvents();
    void CallMethod(const ClipCall& call);

    Ref<Node> m_Root;
    std::shared_ptr<const Clip> m_Clip;
    std::vector<Binding> m_Bindings;
    std::vector<Component*> m_Changed;
    std::vector<Node*> m_Told;
    std::deque<ClipEvent> m_Due;
    double m_Time = 0;
    double m_Collected = 0;  // until when the events were taken
    double m_FadeStart = 0;
    float m_Fade = 0;
    int64_t m_StartFrame = 0;
    uint32_t m_Starts = 0;
};

}  // namespace eng
