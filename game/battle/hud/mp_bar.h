// The stars of the player's side, which pay for ultimates.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/framework/base_event_listener.h"

// One of them, on the node of its picture.
class MpView final : public eng::Component {
public:
    void LightTo(bool isLight);
};

class MpBar final : public BaseEventListener {
    eng::Widget<eng::Text> m_MpCountText{this, "mpCountText"};

    void AddListeners() override;

    void OnUpdateStar(const GEvent& event) { ShowStars(event.GetData<int>(0)); }
    void ShowStars(int count);
};
