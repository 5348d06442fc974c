/*
 * Finds a pixel where a finger hits the link inside a text and taps it. TapLink waits for the text
 * to show, lets PixelOfLink probe its area, and throws if there is no such pixel.
 */
#include "tours/social/links.h"

#include "engine/base/error.h"
#include "engine/scene/node.h"
#include "engine/ui/canvas.h"
#include "engine/ui/hit_test.h"
#include "tours/sight.h"
#include "ui/texts/link_image_text.h"

namespace tours {

std::optional<eng::Vec2> PixelOfLink(LinkImageText& text) {
    constexpr float kPixelsApart = 8;
    const eng::Rect area = sight::AreaOf(text.node);
    std::vector<eng::Vec2> hits;
    for (float y = area.y + area.height; y > area.y; y -= kPixelsApart) {
        for (float x = area.x; x < area.x + area.width; x += kPixelsApart) {
            if (text.Accepts({x, y}, nullptr)) hits.emplace_back(x, y);
        }
    }
    if (hits.empty()) return {};
    // Rows run from the top down and columns from the left, so hits at (40, 96) first and (120,
    // 80) last give (80, 88). This needs a single link in one block.
    const eng::Vec2 middle = (hits.front() + hits.back()) * 0.5f;
    // Another graphic lying over the middle also counts as no link in reach.
    return eng::HitTest(middle).graphic == &text ? std::optional(middle) : std::nullopt;
}

Tour& TapLink(Tour& tour, const Target& text) {
    const auto pixel = PixelOfLink(*tour.Expect(text).Wait(0.5).Find(text)->Get<LinkImageText>());
    if (!pixel) throw eng::Error("it has no link in reach");
    // TapAt takes shares of the screen: x 540 on a width of 1080 becomes 0.5.
    return tour.TapAt(
        {pixel->x / static_cast<float>(eng::Screen::Width()), pixel->y / static_cast<float>(eng::Screen::Height())});
}

}  // namespace tours
