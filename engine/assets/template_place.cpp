/*
 * Reads the place parts of a template line and later puts a node there. Owns tells which parts
 * belong here, and Read can run several times on one place, so that a line changes what a style or
 * fragment has left. ApplyTo turns the result into anchors, pivot, size and position, or into a
 * plain local position for a node without a rect. Open sides use natural, which has to be set
 * before ApplyTo.
 */
#include "engine/assets/template_place.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "engine/ui/align.h"

namespace eng {
namespace {

constexpr std::string_view kPlaceWords[] = {"fill", "wide", "tall"};
constexpr std::string_view kKeys[] = {"at", "margin", "pivot", "turn", "scale"};

bool IsOneOf(std::span<const std::string_view> list, std::string_view text) {
    return std::find(list.begin(), list.end(), text) != list.end();
}

bool IsWord(const TextPart& part) {
    return part.key.empty() && part.value.form == TextValue::Form::Word && IsOneOf(kPlaceWords, part.value.text);
}

// The index in the list of names is cast straight to Align, so the names have to stand in the
// order of its values, counted from 0 without gaps.
Vec2 ReadCorner(const TextValue& value) {
    const auto& names = EnumNames<Align>::List();
    const auto found = std::find(names.begin(), names.end(), value.text);
    if (found == names.end()) value.Fail("tl, t, tr, l, c, r, bl, b or br, with an offset if wanted: t(0,-16)");
    return PlaceOf(static_cast<Align>(found - names.begin()));
}

}  // namespace

bool TemplatePlace::Owns(const TextPart& part) {
    return part.IsSize() || IsWord(part) || IsOneOf(kKeys, part.key);
}

void TemplatePlace::Read(std::span<const TextPart> parts) {
    const auto places = [](const TextPart& part) { return IsWord(part) || part.key == "at"; };
    // A margin or size does not count as a new place: a line with just margin=8 keeps the sides
    // that an earlier one stretched.
    if (std::any_of(parts.begin(), parts.end(), places)) {
        wide = tall = false;
        m_Anchor.reset();
        m_Offset = {};
        m_Left = m_Top = m_Right = m_Bottom = 0;
    }
    bool stretchedHere = false;
    // The words are read ahead of the rest, so that a size or margin may stand before them. `wide
    // tall` ends up the same as `fill`.
    for (const TextPart& part : parts) {
        if (!IsWord(part)) continue;
        stretchedHere = true;
        wide = wide || !part.Is("tall");
        tall = tall || !part.Is("wide");
    }
    for (const TextPart& part : parts) {
        if (part.IsSize()) {
            ReadSize(part, stretchedHere);
        } else if (part.key == "at") {
            ReadAnchor(part.value);
        } else if (part.key == "margin") {
            ReadMargin(part);
        } else if (part.key == "pivot") {
            m_Pivot = ReadCorner(part.value);
        } else if (part.key == "turn") {
            m_Turn = part.value.IsNumber() ? Vec3(0, 0, part.value.AsNumber()) : part.value.AsVec3();
        } else if (part.key == "scale") {
            const auto factors = part.value.AsNumbers(1, 3);
            const float all = factors[0];
            m_Scale =
                factors.size() == 1 ? Vec3(all, all, all) : Vec3(all, factors[1], factors.size() > 2 ? factors[2] : 1);
        }
    }
}

// A size takes the place of what a style or fragment stretches, but contradicts the words of its own line.
void TemplatePlace::ReadSize(const TextPart& part, bool stretchedHere) {
    const TextSize size = part.value.AsSize();
    if (stretchedHere && wide && size.width) part.Fail("_ for the width, which follows from the parent");
    if (stretchedHere && tall && size.height) part.Fail("_ for the height, which follows from the parent");
    // A side with a number is no longer stretched, one with "_" stays as it was: 400x_ over an
    // inherited fill is 400 wide and still as tall as the parent.
    wide = wide && !size.width;
    tall = tall && !size.height;
    width = size.width;
    height = size.height;
    sized = true;
}

void TemplatePlace::ReadMargin(const TextPart& part) {
    if (!wide && !tall) part.Fail("fill, wide or tall for a margin");
    const auto sides = part.value.AsNumbers(1, 4);
    if (sides.size() == 3)
        part.value.Fail("one number, two (sides, top and bottom) or four (left, top, right, bottom)");
    // Sides that are not given repeat the opposite one: 10 and 20 give left 10, top 20, right 10,
    // bottom 20.
    m_Left = sides[0];
    m_Top = sides.size() > 1 ? sides[1] : m_Left;
    m_Right = sides.size() > 2 ? sides[2] : m_Left;
    m_Bottom = sides.size() > 3 ? sides[3] : m_Top;
}

void TemplatePlace::ReadAnchor(const TextValue& value) {
    // A bare group such as (10,20) is an offset without a corner. m_Anchor stays empty, so this
    // alone does not make the place a rect.
    if (value.form == TextValue::Form::Group && value.text.empty()) {
        m_Offset = value.AsVec3();
    } else {
        m_Anchor = ReadCorner(value);
        m_Offset = Vec3(value.Offset());
    }
}

bool TemplatePlace::IsRect() const {
    return m_Anchor || wide || tall || sized || m_Pivot;
}

// Beyond that of the parent on stretched sides. A picture with one side given keeps its shape.
Vec2 TemplatePlace::Size() const {
    Vec2 open = natural;
    // A 64x32 picture with a width of 128 gets the height 32 * 128 / 64 = 64. Without a natural
    // size the open side stays 0 and nothing is divided by it.
    if (width && natural.x > 0) open.y *= *width / natural.x;
    if (height && natural.y > 0) open.x *= *height / natural.y;
    return {wide ? -m_Left - m_Right : width.value_or(open.x), tall ? -m_Top - m_Bottom : height.value_or(open.y)};
}

void TemplatePlace::ApplyTo(Node* node) const {
    if (m_Turn) node->SetLocalAngles(*m_Turn);
    if (m_Scale) node->SetLocalScale(*m_Scale);
    if (!node->HasRect() && !IsRect()) return node->SetLocalPosition(m_Offset);

    const Vec2 anchor = m_Anchor.value_or(Vec2{0.5f, 0.5f});
    // Unless told otherwise, a node hangs by the point it is anchored to, so t touches the top
    // edge from within. Stretched sides use their middle.
    const Vec2 pivot = m_Pivot.value_or(Vec2{wide ? 0.5f : anchor.x, tall ? 0.5f : anchor.y});
    const Vec2 size = Size();
    node->SetAnchors({wide ? 0 : anchor.x, tall ? 0 : anchor.y}, {wide ? 1 : anchor.x, tall ? 1 : anchor.y});
    node->SetPivot(pivot);
    node->SetSizeDelta(size);
    // The position is that of the pivot. With left 10 and right 30, size.x is -40 and the pivot
    // 0.5, which gives 10 - 20 = -10: the middle moves left by half the difference. Vertically the
    // bottom margin counts, as y starts at the lower edge.
    node->SetAnchoredPosition(m_Offset.Xy() +
                              Vec2{wide ? m_Left + size.x * pivot.x : 0, tall ? m_Bottom + size.y * pivot.y : 0});
    // Comes after the anchored position, because x and y are read back from the node here.
    if (m_Offset.z != 0) node->SetLocalPosition({node->LocalPosition().x, node->LocalPosition().y, m_Offset.z});
}

}  // namespace eng
