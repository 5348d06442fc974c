#pragma once

#include "engine/anim/tween.h"
#include "engine/scene/node.h"

// Lets the text of its node run through a frame again and again, from right to left, if it doesn't fit in there. The
// text hangs on the frame's left edge:
//
//     node Frame 300x32 + RectMask
//       Body Motto at=l wrap=off + AutoScrollText ParentRect=@Frame
class AutoScrollText final : public eng::Component {
public:
    eng::Ref<eng::Node> ParentRect;
    float Speed = 100;  // units per second
    float OffSet = 10;

    void Play();
    void Stop();  // back to the beginning

private:
    void Run();

    float m_Width = 0;
    eng::Tween m_Tweener;
};
