// All renderers that no canvas draws. For the engine's own use.
#pragma once

#include <vector>

#include "engine/gfx/draw_list.h"

namespace eng {

class Renderer;

class Stage final : public DrawSource {
public:
    static void Add(Renderer* renderer);
    static void Remove(Renderer* renderer);
    static const std::vector<Renderer*>& All();  // those on canvases included

    void Collect(const Camera& camera, DrawList& list) override;

private:
    void Update();

    std::vector<Renderer*> m_Free;  // active and below no canvas
    uint32_t m_TreeStamp = 0;
    uint32_t m_Changes = 0;
};

}  // namespace eng
