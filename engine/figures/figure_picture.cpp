#include "engine/figures/figure_picture.h"

#include "engine/assets/field_text.h"
#include "engine/base/log.h"
#include "engine/gfx/svg.h"

namespace eng {
namespace {

std::shared_ptr<Sprite> FindSprite(const TextValue& name) {
    std::shared_ptr<Sprite> sprite;
    std::vector<std::string> missing;
    ReadField(FieldTypeOf<std::shared_ptr<Sprite>>(), &sprite, name, missing);
    if (!missing.empty()) {
        const std::string text = Format("{}: there is no sprite {}", name.where.ToString(), missing[0]);
        LogOnce(LogLevel::Error, text, text);
    }
    return sprite;
}

}  // namespace

std::shared_ptr<Sprite> ReadFigurePicture(std::span<const TextPart> parts, size_t& used) {
    used = 1;
    if (!parts[0].value.IsSize()) return FindSprite(parts[0].value);
    const TextSize size = parts[0].value.AsSize();
    if (!size.width || !size.height) parts[0].Fail("a size such as 60x90");
    std::string color = "#FFFFFF";
    float round = 0;
    for (; used < parts.size(); ++used) {
        const TextPart& part = parts[used];
        if (part.IsColor()) {
            color = part.value.text;
        } else if (part.key == "round") {
            round = part.value.AsNumber();
        } else {
            break;
        }
    }
    return Sprite::Whole(
        ReadSvg(Format(R"(<svg width="{0}" height="{1}"><rect width="{0}" height="{1}" rx="{2}" fill="{3}"/></svg>)",
                       *size.width, *size.height, round, color)));
}

}  // namespace eng
