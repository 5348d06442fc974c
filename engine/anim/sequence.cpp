/*
 * Runs tweens and callbacks along one time line, as a tween that holds other tweens. The Sequence
 * handle adds items to its body, which keeps them sorted by start. Show then hands each tween the
 * time that has passed for it and runs each callback once per pass. Since the body is itself a
 * tween, sequences can be nested, repeated and delayed.
 */
#include "engine/anim/tween_body.h"

namespace eng {
namespace {

class SequenceBody final : public TweenBody {
public:
    void Add(std::shared_ptr<TweenBody> tween, float at);
    void Add(Callback<> call) { Insert({m_Length, nullptr, std::move(call)}); }
    void Wait(float seconds) { m_Length += std::max(seconds, 0.f); }

    float Length() const override { return m_Length; }
    float LastStart() const { return m_LastStart; }
    void Show(float time) override;
    bool Gone() const override;
    bool IsOn(ObjectId node) const override;
    void KillOn(ObjectId node) override;

private:
    struct Item {
        float at;
        std::shared_ptr<TweenBody> tween;
        Callback<> call;
        bool done = false;
    };

    void Insert(Item item);
    void RewindParts() override;
    void ReleaseParts() override;
    template <class F>
    bool AllTweens(const F& test) const;

    std::vector<Item> m_Items;  // by their start
    float m_Length = 0;
    float m_LastStart = 0;
    float m_Shown = 0;  // until when this pass has run
};

// The length is read once, here, so a delay or repeat set on the tween afterwards does not move
// what follows. A joined tween can only extend the sequence: 0.3 seconds joined by 0.5 make the
// next one start at 0.5.
void SequenceBody::Add(std::shared_ptr<TweenBody> tween, float at) {
    tween->inSequence = true;
    if (tween->passes == kForever) tween->passes = 1;  // else nothing after it would ever begin
    m_LastStart = at;
    m_Length = std::max(m_Length, at + tween->WholeLength());
    Insert({at, std::move(tween), {}});
}

// An item goes behind those with the same start, so callbacks at one moment run in the order they
// were added.
void SequenceBody::Insert(Item item) {
    const auto after = std::find_if(m_Items.begin(), m_Items.end(), [&](const Item& i) { return i.at > item.at; });
    m_Items.insert(after, std::move(item));
}

// Callbacks may complete or kill the sequence, so the items are marked before they run.
void SequenceBody::Show(float time) {
    const float before = std::exchange(m_Shown, time);
    // Asks Ended before each item, since the one before may have ended the sequence. The rounding
    // lets an item at 0.3 begin at 0.29999.
    for (size_t i = 0; i < m_Items.size() && m_Items[i].at <= time + kTweenRounding && !Ended(); ++i) {
        Item& item = m_Items[i];
        if (item.done) continue;
        if (!item.tween) {
            item.done = true;
            // A copy, because the call may clear or extend the list that holds the item.
            const Callback<> call = item.call;
            call.CallSafely();
        } else if (item.tween->Ended() || item.tween->Gone()) {
            item.done = true;
        } else {
            const std::shared_ptr<TweenBody> tween = item.tween;
            // A tween gets only the time since its own start: when the sequence goes from 0.4 to
            // 0.6, one that starts at 0.5 steps by 0.1.
            tween->Step(std::max(time - std::max(before, item.at), 0.f));
        }
    }
}

void SequenceBody::RewindParts() {
    m_Shown = 0;
    for (Item& item : m_Items) {
        item.done = false;
        if (item.tween) item.tween->Rewind();
    }
}

void SequenceBody::ReleaseParts() {
    for (const Item& item : m_Items) {
        if (item.tween) item.tween->Release();
    }
    m_Items.clear();
}

// False when there are no tweens at all, so a sequence of mere callbacks and waits counts neither
// as gone nor as being on a node.
template <class F>
bool SequenceBody::AllTweens(const F& test) const {
    bool any = false;
    for (const Item& item : m_Items) {
        if (item.tween && !test(*item.tween)) return false;
        any = any || item.tween;
    }
    return any;
}

bool SequenceBody::Gone() const {
    // With an owner, the owner alone decides, even if all the tweens have lost their targets.
    if (owner.Id()) return owner.Gone();
    return AllTweens([](const TweenBody& tween) { return tween.Gone(); });
}

bool SequenceBody::IsOn(ObjectId node) const {
    return AllTweens([node](const TweenBody& tween) { return tween.IsOn(node); });
}

void SequenceBody::KillOn(ObjectId node) {
    // If other nodes are moved too, only the tweens on this node end, and the sequence goes on
    // with its timing unchanged.
    if (IsOn(node)) return Kill();
    for (const Item& item : m_Items) {
        if (item.tween) item.tween->KillOn(node);
    }
}

}  // namespace

Sequence::Sequence() : Tween(StartTween(std::make_shared<SequenceBody>())) {}

Sequence& Sequence::Append(const Tween& tween) {
    auto& body = static_cast<SequenceBody&>(*m_Body);
    if (tween.m_Body) body.Add(tween.m_Body, body.Length());
    return *this;
}

Sequence& Sequence::Join(const Tween& tween) {
    auto& body = static_cast<SequenceBody&>(*m_Body);
    // Starts with the last tween added, even if a Wait came in between.
    if (tween.m_Body) body.Add(tween.m_Body, body.LastStart());
    return *this;
}

Sequence& Sequence::Wait(float seconds) {
    static_cast<SequenceBody&>(*m_Body).Wait(seconds);
    return *this;
}

Sequence& Sequence::Call(Callback<> call) {
    static_cast<SequenceBody&>(*m_Body).Add(std::move(call));
    return *this;
}

}  // namespace eng
