#include "tours/social/links.h"

#include "engine/base/error.h"
#include "engine/scene/node.h"
#include "engine/ui/canvas.h"
#include "ui/texts/link_image_text.h"

namespace tours {

Tour& TapLink(Tour& tour, const Target& text) {
    constexpr int kPixelsApart = 8;
    auto* links = tour.Expect(text).Wait(0.5).Find(text)->Get<LinkImageText>();
    const int width = eng::Screen::Width(), height = eng::Screen::Height();
    std::vector<eng::Vec2> hits;
    for (int y = height; y > 0; y -= kPixelsApart) {
        for (int x = 0; x < width; x += kPixelsApart) {
            const eng::Vec2 pixel{static_cast<float>(x), static_cast<float>(y)};
            if (links->Accepts(pixel, nullptr)) hits.push_back(pixel);
        }
    }
    if (hits.empty()) throw eng::Error("it has no link");
    const eng::Vec2 middle = (hits.front() + hits.back()) * 0.5f;
    return tour.TapAt({middle.x / static_cast<float>(width), middle.y / static_cast<float>(height)});
}

}  // namespace tours
