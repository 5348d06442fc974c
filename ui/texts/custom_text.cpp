/*
 * Two texts: one passes changes of its rectangle on, the other shortens what code sets.
 */
#include "ui/texts/custom_text.h"

#include "engine/base/utf8.h"

ENG_CLASS(CustomText, eng::Text)
ENG_CLASS(OmitText, eng::Text, FIELD(LimitCount))

void CustomText::OnRect() {
    Text::OnRect();
    OnDimensionChanged(node);
}

void OmitText::SetText(std::string text) {
    // Without the lower bound, a negative limit would turn into a huge size_t and cut nothing.
    const auto most = static_cast<size_t>(std::max(LimitCount, 0));
    if (eng::Utf16Length(text) > most) text = eng::Utf16Cut(text, most) + "...";
    Text::SetText(std::move(text));
}
