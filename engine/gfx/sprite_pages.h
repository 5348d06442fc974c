// Sprites as they were drawn for the pixels that they take on the screen. For the engine's own use.
#pragma once

#include <cstdint>
#include <deque>
#include <optional>
#include <vector>

#include "engine/gfx/crew.h"
#include "engine/gfx/page_cache.h"
#include "engine/gfx/sprite.h"

namespace eng {

// A part of a texture that is drawn at its final size, sliced when it has borders.
struct Cut {
    const Texture& texture;
    Rect area;  // in texels
    Vec2 size;  // natural size in units; matters only with borders
    Border border;
    float pixelsPerUnit = 1;
};

struct PixelSize {
    int width = 0, height = 0;
    bool operator==(const PixelSize&) const = default;
};

class SpritePages {
public:
    ~SpritePages();

    // Takes in some of what was ordered and is ready.
    void BeginFrame();

    // Draws it when it isn't there yet in that size.
    PagePlace Find(const Cut& cut, PixelSize size);

    // Other threads draw it. What is needed later waits for its turn, so that little memory is taken at once.
    enum class Needed { Now, Later };
    void Order(const Cut& cut, PixelSize size, Needed needed);
    bool HasOrders() const { return !m_Orders.empty(); }

    // The best size in which it is there or ordered, from `least` times the wanted one up to twice that one.
    std::optional<PixelSize> SizeNear(const Cut& cut, PixelSize wanted, float least);

private:
    struct Look {
        uint64_t picture;
        Rect area;
        Border border;
        Vec2 natural;  // in pixels; matters only with borders
        PixelSize size;
        bool operator==(const Look&) const = default;
    };
    struct Hash {
        size_t operator()(const Look& look) const;
    };
    struct Ordered {
        std::unique_ptr<const Texture> texture;  // a copy that nobody writes to
        std::optional<Cut> cut;                  // of that copy
        std::vector<Rgba> pixels;
        std::shared_ptr<Crew::Work> work;  // none while it waits
    };

    static Look LookOf(const Cut& cut, PixelSize size);
    bool Has(const Look& look) const { return m_Pages.Has(look) || m_Orders.contains(look); }
    void Remember(const Look& look);
    std::vector<Rgba> TakeBuffer(PixelSize size);
    void Begin(Ordered& order, PixelSize size);
    void BeginWaiting();
    PagePlace TakeIn(Look look);
    PagePlace Store(const Look& look, std::vector<Rgba> pixels);

    PageCache<Look, Hash> m_Pages{12, Kept::Long};
    std::unordered_map<Look, Ordered, Hash> m_Orders;
    std::deque<Look> m_Waiting;                                      // orders for later; some may have been taken in
    size_t m_Begun = 0;                                              // pixels of the orders that are begun
    std::unordered_map<Look, std::vector<PixelSize>, Hash> m_Sizes;  // by a look without a size; some may be gone
    std::vector<std::vector<Rgba>> m_Buffers;                        // large ones, whose memory is slow to get
};

// Fills width x height pixels with it.
void DrawCut(const Cut& cut, int width, int height, std::vector<Rgba>& pixels);

}  // namespace eng
