/*
 * Shows what ReadLinkMarkup makes of the raw text, and finds the link under a touch. Markup parses
 * on demand and serves the shown text, the hit test and the click alike, so the byte ranges of the
 * links fit the text on display.
 */
#include "ui/texts/link_image_text.h"

#include "engine/assets/assets.h"
#include "engine/ui/canvas.h"

ENG_CLASS(LinkImageText, eng::Text, FIELD(OnHrefClick))

namespace {

constexpr float kLargestTagSize = 4;  // of emoticons and letters, times the size of the text
constexpr float kBelowLine = 4;       // units by which emoticons reach below the base line

}  // namespace

const eng::Atlas* LinkImageText::Pictures() const {
    if (!m_Emoticons) m_Emoticons = eng::Assets::Load<eng::Atlas>("Atlas/ui_chat_Atlas");
    return m_Emoticons.get();
}

const LinkMarkup& LinkImageText::Markup() const {
    // Both members start empty, so an empty text needs no parsing.
    if (m_Source != GetText()) {
        m_Source = GetText();
        m_Markup = ReadLinkMarkup(m_Source, Pictures(), size * kLargestTagSize);
    }
    return m_Markup;
}

void LinkImageText::BuildMesh(eng::Mesh& mesh) {
    Text::BuildMesh(mesh);
    for (size_t i = 0; i < mesh.parts.size(); ++i) {
        if (!mesh.parts[i].sprite) continue;
        // A part ends where the next one begins, the last one at the end of the mesh. With parts
        // at quads 5 and 6, the first owns the vertices 20 to 23.
        const size_t end = i + 1 < mesh.parts.size() ? mesh.parts[i + 1].firstQuad : mesh.QuadCount();
        for (size_t vertex = mesh.parts[i].firstQuad * 4; vertex < end * 4; ++vertex)
            mesh.vertices[vertex].at.y -= kBelowLine;
    }
}

const LinkMarkup::Link* LinkImageText::LinkAt(eng::Vec2 screen) const {
    const auto place = eng::Canvas::ScreenToLocal(node, screen);
    if (!place) return nullptr;
    for (const LinkMarkup::Link& link : Markup().links) {
        for (const eng::Rect& box : Boxes(link.from, link.to)) {
            if (box.Contains(*place)) return &link;
        }
    }
    return nullptr;
}

void LinkImageText::OnPointerClick(eng::PointerEvent& event) {
    // The handler gets a copy: it may set a new text, and the next parsing replaces the markup
    // that the link lies in.
    if (const LinkMarkup::Link* link = LinkAt(event.position)) OnHrefClick(std::string(link->value));
}
