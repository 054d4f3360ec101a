#pragma once

namespace engine {

struct Vec2 {
    float x = 0, y = 0;

    Vec2& operator+=(Vec2 b) { return x += b.x, y += b.y, *this; }
    Vec2& operator-=(Vec2 b) { return x -= b.x, y -= b.y, *this; }
    Vec2& operator*=(float k) { return x *= k, y *= k, *this; }
    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
    friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend Vec2 operator*(Vec2 a, float k) { return {a.x * k, a.y * k}; }
    friend Vec2 operator*(float k, Vec2 a) { return a * k; }
    friend Vec2 operator/(Vec2 a, float k) { return {a.x / k, a.y / k}; }
    friend bool operator==(Vec2 a, Vec2 b) = default;
};

// z is depth: smaller is nearer.
struct Vec3 {
    float x = 0, y = 0, z = 0;

    Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    constexpr operator Vec2() const { return {x, y}; }

    Vec3& operator+=(const Vec3& b) { return x += b.x, y += b.y, z += b.z, *this; }
    Vec3& operator-=(const Vec3& b) { return x -= b.x, y -= b.y, z -= b.z, *this; }
    friend Vec3 operator+(const Vec3& a, const Vec3& b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vec3 operator-(const Vec3& a, const Vec3& b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vec3 operator-(const Vec3& a) { return {-a.x, -a.y, -a.z}; }
    friend Vec3 operator*(const Vec3& a, float k) { return {a.x * k, a.y * k, a.z * k}; }
    friend Vec3 operator*(float k, const Vec3& a) { return a * k; }
    friend Vec3 operator/(const Vec3& a, float k) { return {a.x / k, a.y / k, a.z / k}; }
    friend bool operator==(const Vec3& a, const Vec3& b) { return a.x == b.x && a.y == b.y && a.z == b.z; }
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;  // may exceed 1; clamped only when drawn

    friend Color operator*(const Color& c, const Color& d) { return {c.r * d.r, c.g * d.g, c.b * d.b, c.a * d.a}; }
    friend bool operator==(const Color& c, const Color& d) = default;
};

struct Box {
    Vec2 min, size;

    Vec2 Max() const { return min + size; }
    Vec2 Center() const { return min + size * 0.5f; }
    bool Contains(Vec2 p) const;  // points on the lower and left edges are inside, those on the others aren't
    bool Touches(const Box& other) const;
    friend bool operator==(const Box& a, const Box& b) = default;
};
Box Overlap(const Box& a, const Box& b);  // the width or the height is 0 if the boxes don't overlap
Box Around(const Box& a, const Box& b);

float Length(Vec2 v);
float Distance(Vec2 a, Vec2 b);
float Distance3(const Vec3& a, const Vec3& b);
Vec2 Direction(Vec2 v);  // with length 1; zero if `v` is shorter than 0.00001
Vec2 Turned(Vec2 v, float degrees);
bool Same(const Vec3& a, const Vec3& b);  // true: less than 0.00001 apart
double Shortest(float value);             // the double with the fewest digits that give this float: 0.1 for 0.1f
inline float Mix(float a, float b, float share) { return a + (b - a) * share; }
inline Vec2 Mix(Vec2 a, Vec2 b, float share) { return a + (b - a) * share; }
inline Vec3 Mix(const Vec3& a, const Vec3& b, float share) { return a + (b - a) * share; }
Color Mix(const Color& a, const Color& b, float share);

}  // namespace engine
