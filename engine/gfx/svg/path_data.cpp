// The small language in which paths are written: "M4 8h12a6 6 0 0 1 6 6z".
#include <charconv>
#include <cmath>

#include "engine/gfx/svg/shape.h"

namespace eng::svg {
namespace {

// Goes through the text once. m_Rest is what is still unread, m_At is where the pen stands, and
// the two last control points serve the commands S and T, which mirror them. Positions are kept as
// absolute ones, and each piece is stored as a cubic curve.
class PathReader {
public:
    explicit PathReader(std::string_view data) : m_Rest(data) {}

    // A command holds until the next letter, so "L1 2 3 4" draws two lines. At the first thing
    // that can't be read it stops and keeps what was drawn up to there.
    Outline Read() {
        char command = 0;
        while (SkipBlanks(), !m_Rest.empty()) {
            const char next = m_Rest.front();
            if (std::isalpha(static_cast<unsigned char>(next))) {
                command = next;
                m_Rest.remove_prefix(1);
            } else if (!command || command == 'Z' || command == 'z') {
                // Numbers need a command that takes them. After Z this also ends the loop, because
                // Z reads nothing and would run forever.
                break;
            }
            if (!Run(command)) break;
            // Further pairs behind a move are lines: "M0 0 5 5" draws one from (0, 0) to (5, 5).
            if (command == 'M') command = 'L';
            if (command == 'm') command = 'l';
        }
        // A move without a drawing command behind it leaves a contour without curves.
        std::erase_if(m_Outline, [](const Contour& contour) { return contour.curves.empty(); });
        return std::move(m_Outline);
    }

private:
    bool Run(char command) {
        const bool relative = std::islower(static_cast<unsigned char>(command));
        const Vec2 base = relative ? m_At : Vec2{};
        const char kind = static_cast<char>(std::toupper(static_cast<unsigned char>(command)));
        // After another kind of command there is nothing to mirror. With the last control point at
        // m_At, the mirrored one falls on m_At as well.
        if (kind != 'C' && kind != 'S') m_LastCubic = m_At;
        if (kind != 'Q' && kind != 'T') m_LastQuadratic = m_At;
        Vec2 first, second, end;
        float value = 0;
        switch (kind) {
            case 'M':
                if (!Point(base, end)) return false;
                m_Outline.push_back({end});
                m_At = end;
                return true;
            case 'Z':
                if (m_Outline.empty()) return false;
                m_Outline.back().closed = true;
                // The pen goes back to the start, and a relative command that follows counts from
                // there.
                m_At = m_Outline.back().start;
                return true;
            case 'L':
                return Point(base, end) && Line(end);
            case 'H':
                return Number(value) && Line({base.x + value, m_At.y});
            case 'V':
                return Number(value) && Line({m_At.x, base.y + value});
            case 'C':
                // The three relative points count from where the command began, not from one
                // another.
                return Point(base, first) && Point(base, second) && Point(base, end) && Cubic(first, second, end);
            case 'S':
                // Mirrors the last control point at the pen: with the pen at (10, 0) and the point
                // at (8, 3), this gives (12, -3).
                first = m_At * 2 - m_LastCubic;
                return Point(base, second) && Point(base, end) && Cubic(first, second, end);
            case 'Q':
                return Point(base, first) && Point(base, end) && Quadratic(first, end);
            case 'T':
                first = m_At * 2 - m_LastQuadratic;
                return Point(base, end) && Quadratic(first, end);
            case 'A':
                return Arc(base);
        }
        return false;
    }

    void SkipBlanks() {
        const size_t next = m_Rest.find_first_not_of(" ,\t\r\n");
        m_Rest.remove_prefix(std::min(next, m_Rest.size()));
    }
    bool Number(float& value) {
        SkipBlanks();
        return ReadNumber(m_Rest, value);
    }
    // In "0112" the two flags take 0 and 1, and the number behind them is 12. Number would have
    // taken all four digits.
    bool Flag(bool& value) {  // may stand without a blank behind it
        SkipBlanks();
        if (m_Rest.empty() || (m_Rest.front() != '0' && m_Rest.front() != '1')) return false;
        value = m_Rest.front() == '1';
        m_Rest.remove_prefix(1);
        return true;
    }
    bool Point(Vec2 base, Vec2& point) {
        if (!Number(point.x) || !Number(point.y)) return false;
        point += base;
        return true;
    }

    // None before the first move, so a path that starts with a line fails. After Z, drawing goes
    // on in a new contour from the pen.
    Contour* Open() {
        if (m_Outline.empty()) return nullptr;
        if (m_Outline.back().closed) m_Outline.push_back({m_At});
        return &m_Outline.back();
    }
    bool Line(Vec2 end) { return Add({m_At, end, end}); }
    bool Cubic(Vec2 first, Vec2 second, Vec2 end) {
        m_LastCubic = second;
        return Add({first, second, end});
    }
    bool Quadratic(Vec2 middle, Vec2 end) {
        m_LastQuadratic = middle;
        // The same curve as a cubic: its control points lie two thirds of the way to the middle
        // one. From (0, 0) by (3, 3) to (6, 0) they are (2, 2) and (4, 2).
        return Add({Lerp(m_At, middle, 2.f / 3), Lerp(end, middle, 2.f / 3), end});
    }
    bool Add(const Curve& curve) {
        Contour* contour = Open();
        if (!contour) return false;
        contour->curves.push_back(curve);
        m_At = curve.end;
        return true;
    }

    bool Arc(Vec2 base) {
        Vec2 radius, end;
        float turn = 0;
        bool large = false, clockwise = false;
        if (!Number(radius.x) || !Number(radius.y) || !Number(turn) || !Flag(large) || !Flag(clockwise) ||
            !Point(base, end))
            return false;
        radius = {std::abs(radius.x), std::abs(radius.y)};
        // Without a radius the matrix below has no inverse, and without a distance the height
        // would be divided by 0.
        if (radius.x == 0 || radius.y == 0 || end == m_At) return Line(end);

        // In a space where the ellipse is a circle of radius 1.
        const float cosine = std::cos(Radians(turn)), sine = std::sin(Radians(turn));
        const Matrix fromUnit{radius.x * cosine, radius.x * sine, -radius.y * sine, radius.y * cosine};
        const Matrix toUnit = fromUnit.Inverse();
        const Vec2 from = toUnit * m_At, to = toUnit * end, half = (to - from) / 2;
        const float length = half.Length();
        const float grow = std::max(length, 1.f);  // radii that are too small grow until they reach
        // The centre lies beside the middle of the chord. "up" is half the chord turned by 90
        // degrees and has the same length, so the height is divided by that length. If the radii
        // had to grow, the height is 0 and the centre is the middle itself.
        const float height = std::sqrt(std::max(grow * grow - length * length, 0.f)) / length;
        // Two circles pass through both points; the flags choose between them. For "a6 6 0 0 1 6
        // 6" from (16, 8) the height is 1 and the centre, back in the path's space, is (16, 14).
        const Vec2 up = Vec2{-half.y, half.x} * (large == clockwise ? -height : height);
        const Vec2 center = (from + to) / 2 + up;
        const float start = std::atan2(from.y - center.y, from.x - center.x);
        float sweep = std::atan2(to.y - center.y, to.x - center.x) - start;
        // atan2 may answer the way round the other side, so a full turn brings the sweep into the
        // asked direction. As y points down, growing angles run clockwise.
        if (clockwise && sweep < 0) sweep += 2 * kPi;
        if (!clockwise && sweep > 0) sweep -= 2 * kPi;

        // At most a quarter turn for each curve. The small allowance keeps a quarter that rounding
        // made slightly larger from becoming two pieces.
        const int pieces = std::max(static_cast<int>(std::ceil(std::abs(sweep) / (kPi / 2) - 0.001f)), 1);
        // How far the control points lie along the tangent; for a quarter turn 4/3 * tan(22.5°) =
        // 0.552. It is negative for a negative sweep, which turns the tangents round.
        const float step = sweep / static_cast<float>(pieces), reach = 4.f / 3 * std::tan(step / 4) * grow;
        for (int i = 1; i <= pieces; ++i) {
            const float a = start + step * static_cast<float>(i - 1), b = start + step * static_cast<float>(i);
            const Vec2 atA{std::cos(a), std::sin(a)}, atB{std::cos(b), std::sin(b)};
            const Vec2 first = center + atA * grow + Vec2{-atA.y, atA.x} * reach;
            const Vec2 second = center + atB * grow - Vec2{-atB.y, atB.x} * reach;
            // The last piece takes the end as it was written, so rounding leaves no gap before the
            // next command.
            if (!Add({fromUnit * first, fromUnit * second, i == pieces ? end : fromUnit * (center + atB * grow)}))
                return false;
        }
        return true;
    }

    std::string_view m_Rest;
    Outline m_Outline;
    Vec2 m_At, m_LastCubic, m_LastQuadratic;
};

}  // namespace

// The determinant must not be 0. Arc rules that out by its test of the radii, Place by testing the
// determinant.
Matrix Matrix::Inverse() const {
    const float size = Determinant();
    return {d / size, -b / size, -c / size, a / size, (c * f - d * e) / size, (b * e - a * f) / size};
}

bool ReadNumber(std::string_view& text, float& value) {
    // from_chars doesn't accept a leading plus. It stops at the first character that no longer
    // fits, so "4-3" is read as 4 and then -3.
    if (text.starts_with('+')) text.remove_prefix(1);
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // from_chars also reads words such as "inf" and "nan", which would spoil the later sums.
    if (error != std::errc() || !std::isfinite(value)) return false;
    text.remove_prefix(static_cast<size_t>(end - text.data()));
    return true;
}

Outline ReadPath(std::string_view data) {
    return PathReader(data).Read();
}

}  // namespace eng::svg
