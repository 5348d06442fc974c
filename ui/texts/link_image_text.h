#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer.h"
#include "engine/text/text.h"
#include "ui/texts/link_markup.h"

// A text with links and emoticons; see link_markup.h. Only its links take touches.
//
//     m_Content->OnHrefClick.Add([](const std::string& value) { AnalyticLinkHref::Analytic(value); });
class LinkImageText final : public eng::Text, public eng::PointerClickHandler, public eng::HitFilter {
public:
    eng::Event<std::string> OnHrefClick;  // with the value of the link

    bool Accepts(eng::Vec2 screen, const eng::Camera*) override { return LinkAt(screen) != nullptr; }
    void OnPointerClick(eng::PointerEvent& event) override;

protected:
    const std::string& ShownText() const override { return Markup().text; }
    const eng::Atlas* Pictures() const override;
    void BuildMesh(eng::Mesh& mesh) override;

private:
    const LinkMarkup& Markup() const;
    const LinkMarkup::Link* LinkAt(eng::Vec2 screen) const;

    mutable LinkMarkup m_Markup;
    mutable std::string m_Source;  // what the markup was read from
    mutable std::shared_ptr<eng::Atlas> m_Emoticons;
};
