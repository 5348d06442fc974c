#include "engine/gfx/sprite_pages.h"

namespace eng {

size_t SpritePages::Hash::operator()(const Look& look) const {
    const uint64_t size = static_cast<uint64_t>(look.width) << 32 | static_cast<uint32_t>(look.height);
    const auto place = static_cast<uint64_t>(look.area.x * 4099 + look.area.y);
    return ((look.texture * 0x9E3779B97F4A7C15u ^ size) * 0x9E3779B97F4A7C15u ^ place) * 0x9E3779B97F4A7C15u >> 16;
}

PagePlace SpritePages::Find(const Cut& cut, int width, int height) {
    const bool sliced = cut.border.Any();
    const Look look{
        cut.texture.Number(), cut.texture.Stamp(), cut.area, cut.border, sliced ? cut.pixelsPerUnit : 0, width, height};
    if (const PagePlace* place = m_Pages.Find(look)) return *place;
    DrawCut(cut, width, height, m_Pixels);
    const PagePlace& place = m_Pages.Add(look, width, height);
    Painter::Instance().UploadFramed(place.texture, place.area, m_Pixels.data());
    return place;
}

}  // namespace eng
