#include "engine/gfx/draw_list.h"

#include <algorithm>

namespace eng {
namespace {

std::vector<DrawSource*>& Sources() {
    static std::vector<DrawSource*> sources;
    return sources;
}

}  // namespace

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
