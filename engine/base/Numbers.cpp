/*
 * Does the geometry on points and boxes, mixes colours and finds the shortest decimal number for a
 * float. Boxes are stored as corner and size, so Overlap and Around compute with both corners and
 * turn the result back into a size. The functions depend on their arguments alone.
 */
#include "engine/base/Numbers.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>

namespace engine {

bool Box::Contains(Vec2 p) const {
    // A point on the border between neighbours belongs to one box only: with boxes from 0 to 10
    // and 10 to 20, x = 10 is in the second.
    return p.x >= min.x && p.y >= min.y && p.x < min.x + size.x && p.y < min.y + size.y;
}

bool Box::Touches(const Box& other) const {
    // The comparisons are strict, so boxes that only share an edge don't touch.
    return min.x < other.min.x + other.size.x && other.min.x < min.x + size.x && min.y < other.min.y + other.size.y &&
           other.min.y < min.y + size.y;
}

Box Overlap(const Box& a, const Box& b) {
    const Vec2 min{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)};
    const Vec2 max{std::min(a.Max().x, b.Max().x), std::min(a.Max().y, b.Max().y)};
    // Without the limit of 0, boxes that lie apart would get a negative size.
    return {min, {std::max(0.0f, max.x - min.x), std::max(0.0f, max.y - min.y)}};
}

Box Around(const Box& a, const Box& b) {
    const Vec2 min{std::min(a.min.x, b.min.x), std::min(a.min.y, b.min.y)};
    const Vec2 max{std::max(a.Max().x, b.Max().x), std::max(a.Max().y, b.Max().y)};
    return {min, max - min};
}

float Length(Vec2 v) { return std::sqrt(v.x * v.x + v.y * v.y); }

float Distance(Vec2 a, Vec2 b) { return Length(a - b); }

float Distance3(const Vec3& a, const Vec3& b) {
    // Distance also accepts two Vec3, as they convert to Vec2, but it ignores z.
    const Vec3 d = a - b;
    return std::sqrt(d.x * d.x + d.y * d.y + d.z * d.z);
}

Vec2 Direction(Vec2 v) {
    const float length = Length(v);
    return length > 0.00001f ? v / length : Vec2{};
}

Vec2 Turned(Vec2 v, float degrees) {
    // Positive degrees turn from the x axis towards the y axis: (1, 0) turned by 90 is about (0,
    // 1).
    const float angle = degrees * 3.14159265358979f / 180;
    const float c = std::cos(angle), s = std::sin(angle);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}

bool Same(const Vec3& a, const Vec3& b) {
    const Vec3 d = a - b;
    // Compares the squared distance, which saves the root: 1e-10 is 0.00001 squared.
    return d.x * d.x + d.y * d.y + d.z * d.z < 1e-10f;
}

Color Mix(const Color& a, const Color& b, float share) {
    return {Mix(a.r, b.r, share), Mix(a.g, b.g, share), Mix(a.b, b.b, share), Mix(a.a, b.a, share)};
}

double Shortest(float value) {
    // Whole numbers need no respelling as a double, and infinities and NaN have no digits to
    // shorten.
    if (!std::isfinite(value) || value == std::trunc(value))
        return value;
    char digits[32];
    // to_chars writes the fewest digits that read back as the same float. Widening 0.1f directly
    // would give 0.10000000149 and so on.
    const std::to_chars_result end = std::to_chars(digits, std::end(digits), value);
    double spelt = value;
    std::from_chars(digits, end.ptr, spelt);
    return spelt;
}

}  // namespace engine
