#pragma once

#include "engine/base/event.h"
#include "ui/framework/names.h"

namespace CUI::UI {

// What a control does when it is used. Forms set it; others may add to it. Callbacks may leave out the control itself.
template <class T>
class ClickEvent : public Event<T*> {
public:
    ClickEvent& operator=(std::nullptr_t) {
        this->Clear();
        return *this;
    }
    ClickEvent& operator=(Callback<T*> call) {
        this->Clear();
        if (call) this->Add(std::move(call));
        return *this;
    }
    ClickEvent& operator=(const Callback<>& call) { return *this = WithControl(call); }

private:
    static Callback<T*> WithControl(const Callback<>& call) {
        return call ? Callback<T*>(call.GetOwner(), [call](T*) { call(); }) : Callback<T*>();
    }
};

}  // namespace CUI::UI
