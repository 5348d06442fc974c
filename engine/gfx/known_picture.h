// A picture that is recognised by what it was made of, so that what was drawn of it outlives the unloading of its file.
// For the engine's own use.
#pragma once

#include <optional>
#include <string_view>

#include "engine/gfx/texture.h"

namespace eng {

class KnownPicture : public Picture {
public:
    // 0 for one that nobody would recognise.
    static uint64_t KeyOf(const Picture* picture) {
        const auto* known = dynamic_cast<const KnownPicture*>(picture);
        return known ? known->m_Key : 0;
    }

    // Drawn in that size, it is transparent around this part. None when only the pixels can tell.
    virtual std::optional<PixelRect> Bounds(int /*width*/, int /*height*/) const { return {}; }

protected:
    explicit KnownPicture(std::string_view text) : m_Key(Digest(text) | kKnown) {}
    KnownPicture(const Picture* ground, std::string_view change)
        : m_Key(KeyOf(ground) ? (KeyOf(ground) * 0x9E3779B97F4A7C15u ^ Digest(change)) | kKnown : 0) {}

private:
    static constexpr uint64_t kKnown = uint64_t{1} << 63;

    static uint64_t Digest(std::string_view text) { return std::hash<std::string_view>()(text); }

    uint64_t m_Key;
};

}  // namespace eng
