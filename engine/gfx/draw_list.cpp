/*
 * Keeps the list of draw sources, which enter and leave it as they are built and destroyed, and
 * puts draw items in order.
 */
#include "engine/gfx/draw_list.h"

#include <algorithm>
#include <tuple>

namespace eng {
namespace {

std::vector<DrawSource*>& Sources() {
    static std::vector<DrawSource*> sources;
    return sources;
}

// The sequence settles ties, so std::sort, which isn't stable, still leaves equal items as added.
bool Before(const DrawItem& a, const DrawItem& b) {
    return std::tuple(a.order, a.queue, -a.distance, a.sequence) <
           std::tuple(b.order, b.queue, -b.distance, b.sequence);
}

}  // namespace

void DrawList::Sort() {
    if (!std::is_sorted(items.begin(), items.end(), Before)) std::sort(items.begin(), items.end(), Before);
}

DrawSource::DrawSource() {
    Sources().push_back(this);
}
DrawSource::~DrawSource() {
    std::erase(Sources(), this);
}
const std::vector<DrawSource*>& DrawSources() {
    return Sources();
}

}  // namespace eng
