// Where a template puts a node: `at=t(0,-16) 400x40`, `fill margin=8`, `wide _x40`, `turn=45`.
#pragma once

#include <optional>
#include <span>

#include "engine/base/math.h"
#include "engine/base/text_file.h"

namespace eng {

class Node;

class TemplatePlace {
public:
    // Takes the parts that belong to it from a line. A line with a new place replaces the old one as a whole; size,
    // pivot, turn and scale stay unless they are given anew.
    void Read(std::span<const TextPart> parts);

    // Whether the part says something about a place.
    static bool Owns(const TextPart& part);

    // Sides that the text leaves open, or says "_" for: they follow from the group around the node or from its content.
    bool OpenWidth() const { return !wide && !width; }
    bool OpenHeight() const { return !tall && !height; }

    bool IsRect() const;  // a place on a screen, not on a stage
    void ApplyTo(Node* node) const;

    std::optional<float> width, height;
    Vec2 natural;        // of the picture, for open sides
    bool sized = false;  // some size was given
    bool wide = false;   // as wide as the parent, apart from the margin
    bool tall = false;

private:
    Vec2 Size() const;
    void ReadSize(const TextPart& part, bool stretchedHere);
    void ReadAnchor(const TextValue& value);
    void ReadMargin(const TextPart& part);

    std::optional<Vec2> m_Anchor;  // 0 to 1 from the lower left corner
    Vec3 m_Offset;
    float m_Left = 0, m_Top = 0, m_Right = 0, m_Bottom = 0;
    std::optional<Vec2> m_Pivot;
    std::optional<Vec3> m_Turn, m_Scale;
};

}  // namespace eng
