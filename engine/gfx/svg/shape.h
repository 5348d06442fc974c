// What a picture of shapes consists of. Places are in the picture's own units, y downwards.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/gfx/texture.h"

namespace eng::svg {

// x' = a x + c y + e, y' = b x + d y + f
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1, e = 0, f = 0;

    Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + e, b * p.x + d * p.y + f}; }
    Matrix operator*(const Matrix& m) const {  // m first
        return {a * m.a + c * m.b, b * m.a + d * m.b,     a * m.c + c * m.d,
                b * m.c + d * m.d, a * m.e + c * m.f + e, b * m.e + d * m.f + f};
    }
    float Determinant() const { return a * d - b * c; }
    Matrix Inverse() const;  // of one that has one
};

// A straight line when both control points lie on its ends.
struct Curve {
    Vec2 first, second, end;
};

struct Contour {
    Vec2 start;
    std::vector<Curve> curves;
    bool closed = false;

    Vec2 End() const { return curves.empty() ? start : curves.back().end; }
    void LineTo(Vec2 end) { curves.push_back({End(), end, end}); }
};
using Outline = std::vector<Contour>;

struct Gradient {
    bool radial = false;
    Matrix toUnit;             // from the picture to the gradient: along x from 0 to 1, or away from the origin
    std::vector<Rgba> colors;  // 256
};

struct Paint {
    enum Kind { None, Plain, Shaded } kind = None;
    Rgba color;
    std::shared_ptr<const Gradient> gradient;
    float opacity = 1;
};

enum class Cap { Butt, Round, Square };
enum class Join { Miter, Round, Bevel };

struct Stroke {
    Paint paint;
    float width = 1;
    Cap cap = Cap::Butt;
    Join join = Join::Miter;
    float miterLimit = 4;
    std::vector<float> dashes;
};

struct Shape {
    Outline outline;
    Paint fill;
    bool evenOdd = false;
    Stroke stroke;
};

struct Drawing {
    Vec2 size;
    std::vector<Shape> shapes;
};

// Cuts off the number at the beginning; false when there is none.
bool ReadNumber(std::string_view& text, float& value);

// Raises an error when the text is no such picture.
Drawing Read(std::string_view text);
Vec2 Measure(std::string_view text);  // only its size; raises the same errors

// The data of a path; what follows a mistake is left out.
Outline ReadPath(std::string_view data);

}  // namespace eng::svg
