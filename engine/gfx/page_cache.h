// Drawn pictures side by side on shared textures, found again by what they show. For the engine's own use.
#pragma once

#include <algorithm>
#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/gfx/camera.h"
#include "engine/gfx/painter.h"

namespace eng {

// A picture on a texture, and how large that is.
struct PagePlace {
    SDL_Texture* texture = nullptr;
    int pageWidth = 1, pageHeight = 1;
    PixelRect area;
    uint64_t number = 0;  // never used twice
};

// Fresh memory is slow: what is fleeting gives up a page that a frame has left unused, before a new one is made.
enum class Kept { Long, Fleeting };

template <class Key, class Hash>
class PageCache {
public:
    PageCache(int screens, Kept kept) : m_Screens(screens), m_Kept(kept) {}
    ~PageCache() {
        for (const auto& page : m_Pages)
            Painter::Destroy(page->texture);
    }

    // What a frame uses stays until its end.
    void BeginFrame() { ++m_Frame; }

    bool Has(const Key& key) const { return m_Drawn.contains(key); }
    const PagePlace* Find(const Key& key) {
        const auto found = m_Drawn.find(key);
        if (found == m_Drawn.end()) return nullptr;
        found->second.page->lastUse = m_Frame;
        return &found->second.place;
    }

    // Room for a new one. The caller fills it, see Painter::UploadFramed.
    const PagePlace& Add(const Key& key, int width, int height) {
        Page& page = FindRoom(width, height);
        const PixelRect area{page.end + kFrame, page.top + kFrame, width, height};
        page.end += width + 2 * kFrame;
        page.rowHeight = std::max(page.rowHeight, height + 2 * kFrame);
        page.lastUse = m_Frame;
        page.keys.push_back(key);
        Entry& entry = m_Drawn[key] = {{page.texture, page.width, page.height, area, ++m_LastNumber}, &page};
        return entry.place;
    }

private:
    static constexpr int kSide = 1024;
    static constexpr int kFrame = 1;  // transparent pixels around each keep smooth edges apart

    struct Page {
        SDL_Texture* texture;
        int width, height;
        int top = 0, rowHeight = 0, end = 0;  // the row that is being filled
        int64_t lastUse = 0;
        std::vector<Key> keys;

        bool IsShared() const { return width == kSide && height == kSide; }
        bool HasRoom(int wanted, int wantedHeight) {
            if (end + wanted + 2 * kFrame > width) {
                top += rowHeight;
                rowHeight = end = 0;
            }
            return top + wantedHeight + 2 * kFrame <= height;
        }
    };
    struct Entry {
        PagePlace place;
        Page* page;
    };

    static constexpr int kLargest = 400;  // what is larger gets a texture of its own

    // In steps, so that what changes its size a little can take over a texture.
    static int OwnSide(int pixels) {
        constexpr int kStep = 32;
        return std::min((pixels + 2 * kFrame + kStep - 1) / kStep * kStep, Painter::Instance().MaxSide());
    }

    int64_t MostPixels() const {
        constexpr int64_t kSmallScreen = 1280 * 720;  // the pages of small pictures don't shrink with it
        return m_Screens * std::max(int64_t{Screen::Width()} * Screen::Height(), kSmallScreen);
    }

    Page& Emptied(Page& page) {
        for (const Key& key : page.keys)
            m_Drawn.erase(key);
        page.keys.clear();
        page.top = page.rowHeight = page.end = 0;
        return page;
    }

    Page& FindRoom(int width, int height) {
        const bool own = width > kLargest || height > kLargest;
        const int pageWidth = own ? OwnSide(width) : kSide;
        const int pageHeight = own ? OwnSide(height) : kSide;
        if (!own) {
            for (const auto& page : m_Pages) {
                if (page->IsShared() && page->HasRoom(width, height)) return *page;
            }
        }
        for (const auto& page : m_Pages) {
            const bool fits =
                own ? page->width >= pageWidth && page->height >= pageHeight && !page->IsShared() : page->IsShared();
            if (m_Kept == Kept::Fleeting && fits && page->lastUse < m_Frame - 1) return Emptied(*page);
        }
        while (m_Total + int64_t{pageWidth} * pageHeight > MostPixels()) {
            const auto oldest = std::min_element(m_Pages.begin(), m_Pages.end(),
                                                 [](const auto& a, const auto& b) { return a->lastUse < b->lastUse; });
            if (oldest == m_Pages.end() || (*oldest)->lastUse == m_Frame) break;
            Page& page = Emptied(**oldest);
            if (page.width == pageWidth && page.height == pageHeight) return page;
            m_Total -= int64_t{page.width} * page.height;
            Painter::Destroy(page.texture);
            m_Pages.erase(oldest);
        }
        m_Total += int64_t{pageWidth} * pageHeight;
        SDL_Texture* texture = Painter::Instance().Create(pageWidth, pageHeight);
        m_Pages.push_back(std::make_unique<Page>(Page{texture, pageWidth, pageHeight}));
        return *m_Pages.back();
    }

    std::unordered_map<Key, Entry, Hash> m_Drawn;
    std::vector<std::unique_ptr<Page>> m_Pages;
    int64_t m_Frame = 0;
    int64_t m_Total = 0;  // pixels on all pages
    int m_Screens;        // how much it holds
    Kept m_Kept;
    uint64_t m_LastNumber = 0;
};

}  // namespace eng
