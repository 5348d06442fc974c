#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer.h"
#include "engine/scene/component.h"

// Goes on acting for as long as it is held, after a moment.
class LongPressButton : public eng::Component,
                        public eng::PointerDownHandler,
                        public eng::PointerUpHandler,
                        public eng::PointerExitHandler {
public:
    bool invokeOnce = false;
    float interval = 0.5f;  // seconds before it begins
    eng::Event<> onPress;   // every frame, unless it is to act once
    eng::Event<> onRelease;

    void OnPointerDown(eng::PointerEvent&) override;
    void OnPointerUp(eng::PointerEvent&) override { Release(); }
    void OnPointerExit(eng::PointerEvent&) override { Release(); }
    void OnFrame() override;

private:
    void Release();

    bool m_IsPointerDown = false;
    bool m_HadInvoke = false;
    double m_RecordTime = 0;
};
