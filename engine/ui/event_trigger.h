/*
 * Turns handler calls into a lookup by kind: each override names its kind and passes on to Run,
 * which calls the matching entries. Wants reads the same entries, so adding one is all it takes to
 * receive a kind.
 */
#pragma once

#include <vector>

#include "engine/base/callback.h"
#include "engine/input/pointer.h"
#include "engine/scene/component.h"

namespace eng {

// Hands events to callbacks instead of a class of its own. Kinds that nobody asked for go on to the ancestors.
class EventTrigger final : public Component,
                           public HandlerChoice,
                           public PointerEnterHandler,
                           public PointerExitHandler,
                           public PointerDownHandler,
                           public PointerUpHandler,
                           public PointerClickHandler,
                           public DragBeginHandler,
                           public DragHandler,
                           public DragEndHandler,
                           public SelectHandler,
                           public DeselectHandler,
                           public SubmitHandler {
public:
    struct Entry {
        HandlerKind kind;
        Callback<PointerEvent&> call;  // gets an empty record when selecting, deselecting or submitting
    };
    // Filled directly by whoever wants events, as the dropdown does for clicks. Several entries of
    // one kind all run, so adding the same one twice calls it twice.
    std::vector<Entry> entries;

    // The class has the handlers of all these kinds by type, so the type alone can't tell which
    // ones are in use; this answers from the entries of the moment.
    bool Wants(HandlerKind kind) const override;

    void OnPointerEnter(PointerEvent& event) override { Run(HandlerKind::Enter, event); }
    void OnPointerExit(PointerEvent& event) override { Run(HandlerKind::Exit, event); }
    void OnPointerDown(PointerEvent& event) override { Run(HandlerKind::Down, event); }
    void OnPointerUp(PointerEvent& event) override { Run(HandlerKind::Up, event); }
    void OnPointerClick(PointerEvent& event) override { Run(HandlerKind::Click, event); }
    void OnDragBegin(PointerEvent& event) override { Run(HandlerKind::DragBegin, event); }
    void OnDrag(PointerEvent& event) override { Run(HandlerKind::Drag, event); }
    void OnDragEnd(PointerEvent& event) override { Run(HandlerKind::DragEnd, event); }
    void OnSelect() override { Run(HandlerKind::Select); }
    void OnDeselect() override { Run(HandlerKind::Deselect); }
    void OnSubmit() override { Run(HandlerKind::Submit); }

private:
    void Run(HandlerKind kind, PointerEvent& event);
    // For kinds that come without a pointer; makes the empty record and calls the other one.
    void Run(HandlerKind kind);
};

}  // namespace eng
