// Finds who handles an event, and hands it over. For the engine's own use.
#pragma once

#include <vector>

#include "engine/input/pointer.h"
#include "engine/scene/node.h"
#include "engine/scene/world.h"

namespace eng {

template <class Handler>
struct HandlerInfo;

#define ENG_HANDLER(Handler, Kind, Method)                     \
    template <>                                                \
    struct HandlerInfo<Handler> {                              \
        static constexpr HandlerKind kind = HandlerKind::Kind; \
        static constexpr const char* name = #Method;           \
        static constexpr auto method = &Handler::Method;       \
    };
ENG_HANDLER(PointerEnterHandler, Enter, OnPointerEnter)
ENG_HANDLER(PointerExitHandler, Exit, OnPointerExit)
ENG_HANDLER(PointerDownHandler, Down, OnPointerDown)
ENG_HANDLER(PointerUpHandler, Up, OnPointerUp)
ENG_HANDLER(PointerClickHandler, Click, OnPointerClick)
ENG_HANDLER(DragReadyHandler, DragReady, OnDragReady)
ENG_HANDLER(DragBeginHandler, DragBegin, OnDragBegin)
ENG_HANDLER(DragHandler, Drag, OnDrag)
ENG_HANDLER(DragEndHandler, DragEnd, OnDragEnd)
ENG_HANDLER(SelectHandler, Select, OnSelect)
ENG_HANDLER(DeselectHandler, Deselect, OnDeselect)
ENG_HANDLER(SubmitHandler, Submit, OnSubmit)
#undef ENG_HANDLER

// The handler as this component offers it now; none when it is off or doesn't want the event.
template <class Handler>
Handler* HandlerIn(Component* component) {
    if (!component->Enabled() || component->Destroyed()) return nullptr;
    auto* handler = As<Handler>(component);
    if (!handler) return nullptr;
    const auto* choice = As<HandlerChoice>(component);
    return !choice || choice->Wants(HandlerInfo<Handler>::kind) ? handler : nullptr;
}

template <class... Handlers>
bool Handles(const Node* node) {
    for (Component* component : node->Components()) {
        if ((HandlerIn<Handlers>(component) || ...)) return true;
    }
    return false;
}

// The nearest ancestor-or-self with one of these handlers; none also when the node was hidden or destroyed.
template <class... Handlers>
Node* FindHandler(const Ref<Node>& from) {
    Node* at = from && from->ActiveInTree() ? from.Get() : nullptr;
    while (at && !Handles<Handlers...>(at))
        at = at->Parent();
    return at;
}

// Every component of the node that has the handler gets the event, until one hides or destroys the node.
template <class Handler, class... A>
void Send(const Ref<Node>& to, A&... arguments) {
    if (!to) return;
    const std::vector<Component*> components(to->Components().begin(), to->Components().end());
    for (Component* component : components) {
        if (!to || !to->ActiveInTree()) return;
        if (Handler* handler = HandlerIn<Handler>(component)) {
            Guard(component, HandlerInfo<Handler>::name,
                  [&] { (handler->*HandlerInfo<Handler>::method)(arguments...); });
        }
    }
}

}  // namespace eng
