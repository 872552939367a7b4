#pragma once

#include <boost/describe/class.hpp>

#include <algorithm>
#include <cmath>

// World units are pixels of the 1366 x 768 design: y points up, the origin is the middle of the screen.

constexpr float Pi = 3.14159265358979f;

struct Vec2 {
    float x = 0, y = 0;

    friend constexpr bool operator==(Vec2, Vec2) = default;
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vec2 operator*(float k) const { return {x * k, y * k}; }
    constexpr Vec2 operator/(float k) const { return {x / k, y / k}; }
    constexpr Vec2 operator/(Vec2 o) const { return {x / o.x, y / o.y}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    float Length() const { return std::hypot(x, y); }
};
BOOST_DESCRIBE_STRUCT(Vec2, (), (x, y))

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    constexpr operator Vec2() const { return {x, y}; }

    friend constexpr bool operator==(const Vec3&, const Vec3&) = default;
    constexpr Vec3 operator-() const { return {-x, -y, -z}; }
    constexpr Vec3 operator+(const Vec3& o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vec3 operator-(const Vec3& o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vec3 operator*(float k) const { return {x * k, y * k, z * k}; }
    constexpr Vec3& operator+=(const Vec3& o) { return *this = *this + o; }
    constexpr Vec3& operator-=(const Vec3& o) { return *this = *this - o; }
    float Length() const { return std::hypot(x, y, z); }
};
BOOST_DESCRIBE_STRUCT(Vec3, (), (x, y, z))

struct Vec4 {
    float x = 0, y = 0, z = 0, w = 0;
    friend constexpr bool operator==(const Vec4&, const Vec4&) = default;
};
BOOST_DESCRIBE_STRUCT(Vec4, (), (x, y, z, w))

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    friend constexpr bool operator==(const Color&, const Color&) = default;
    constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};
BOOST_DESCRIBE_STRUCT(Color, (), (r, g, b, a))

constexpr float Lerp(float from, float to, float t) { return from + (to - from) * t; }
constexpr Vec2 Lerp(Vec2 from, Vec2 to, float t) { return {Lerp(from.x, to.x, t), Lerp(from.y, to.y, t)}; }
constexpr Vec3 Lerp(const Vec3& from, const Vec3& to, float t) {
    return {Lerp(from.x, to.x, t), Lerp(from.y, to.y, t), Lerp(from.z, to.z, t)};
}
constexpr Color Lerp(const Color& from, const Color& to, float t) {
    return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

// An axis-aligned rectangle by its lower left and upper right corners. Touching edges count as inside.
struct Box {
    Vec2 min, max;

    static constexpr Box Around(Vec2 middle, Vec2 size) { return {middle - size / 2, middle + size / 2}; }

    friend constexpr bool operator==(const Box&, const Box&) = default;
    constexpr Vec2 Size() const { return max - min; }
    constexpr Vec2 Middle() const { return (min + max) / 2; }
    constexpr bool Contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    constexpr bool Overlaps(const Box& o) const {
        return min.x <= o.max.x && max.x >= o.min.x && min.y <= o.max.y && max.y >= o.min.y;
    }
    constexpr Box Including(Vec2 p) const {
        return {{std::min(min.x, p.x), std::min(min.y, p.y)}, {std::max(max.x, p.x), std::max(max.y, p.y)}};
    }
};
BOOST_DESCRIBE_STRUCT(Box, (), (min, max))

// A place in the plane: turning, scaling and moving, as the columns of a 2 x 3 matrix.
struct Affine {
    Vec2 right{1, 0}, up{0, 1}, origin;

    friend constexpr bool operator==(const Affine&, const Affine&) = default;

    static Affine FromPlace(Vec2 position, float degrees, Vec2 scale) {
        const float radians = degrees * Pi / 180;
        const float c = std::cos(radians), s = std::sin(radians);
        return {{c * scale.x, s * scale.x}, {-s * scale.y, c * scale.y}, position};
    }

    constexpr Vec2 Direction(Vec2 v) const { return right * v.x + up * v.y; }
    constexpr Vec2 Point(Vec2 p) const { return Direction(p) + origin; }
    constexpr Affine operator*(const Affine& inner) const {
        return {Direction(inner.right), Direction(inner.up), Point(inner.origin)};
    }
    constexpr Box BoundsOf(const Box& box) const {
        const Vec2 a = Point(box.min), b = Point(box.max);
        return Box{a, a}.Including(b).Including(Point({box.min.x, box.max.y})).Including(Point({box.max.x, box.min.y}));
    }
    constexpr bool IsFlat() const { return right.x * up.y == right.y * up.x; }
    // A flattened place has no way back: its points come out at the origin instead of at infinity.
    constexpr Vec2 InversePoint(Vec2 p) const {
        const float area = right.x * up.y - right.y * up.x;
        if (area == 0) return {};
        const Vec2 d = p - origin;
        return {(d.x * up.y - d.y * up.x) / area, (right.x * d.y - right.y * d.x) / area};
    }
};
