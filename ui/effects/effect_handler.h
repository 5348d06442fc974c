// Ends an effect after a time. Stands in its template: `EffectHandler EndTimer=2 IsEndDestroy=on`.
#pragma once

#include "engine/scene/component.h"

class EffectHandler : public eng::Component {
public:
    bool IsEndDestroy = false;
    float EndTimer = 0;  // whole seconds count; never when 0
    eng::Callback<> OnEndCallback;

    void OnEffectEnd();
    virtual void Release();  // destroys the effect

    void OnCreate() override;
};
