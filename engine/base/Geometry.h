/*
 * Small values for places, sizes, colours and transforms, meant to be copied. They start at zero,
 * Mat4 at the identity. Comparisons are exact, also for floats, so results of different
 * calculations may differ by rounding.
 */
#pragma once
#include <cstdint>

namespace engine {

struct Size;

inline constexpr float kRadians = 3.14159265358979f / 180;  // in a degree

struct Point {
  float x = 0, y = 0;
  Point operator+(Point o) const { return {x + o.x, y + o.y}; }
  Point operator-(Point o) const { return {x - o.x, y - o.y}; }
  Point operator*(float f) const { return {x * f, y * f}; }
  bool operator==(Point o) const { return x == o.x && y == o.y; }
  bool operator!=(Point o) const { return !(*this == o); }
};

struct Size {
  float width = 0, height = 0;
  Point centre() const { return {width / 2, height / 2}; }
  Size operator+(Size o) const { return {width + o.width, height + o.height}; }
  Size operator-(Size o) const { return {width - o.width, height - o.height}; }
  Size operator*(float f) const { return {width * f, height * f}; }
  bool operator==(Size o) const { return width == o.width && height == o.height; }
  bool operator!=(Size o) const { return !(*this == o); }
};

// The origin is the lower left corner, as y grows upward. Sizes must not be negative, or
// contains() finds no point.
struct Rect {
  Point origin;
  Size size;
  float right() const { return origin.x + size.width; }
  float top() const { return origin.y + size.height; }
  bool contains(Point p) const {         // edges included
    return p.x >= origin.x && p.x <= right() && p.y >= origin.y && p.y <= top();
  }
  // Touching edges count: spans of 0 to 10 and 10 to 20 intersect.
  bool intersects(const Rect& o) const {
    return origin.x <= o.right() && o.origin.x <= right() && origin.y <= o.top() && o.origin.y <= top();
  }
  bool operator==(const Rect& o) const { return origin == o.origin && size == o.size; }
  bool operator!=(const Rect& o) const { return !(*this == o); }
};

struct Color {
  uint8_t r = 0, g = 0, b = 0;
  bool operator==(Color o) const { return r == o.r && g == o.g && b == o.b; }
  bool operator!=(Color o) const { return !(*this == o); }
};

struct Color4 {
  uint8_t r = 0, g = 0, b = 0, a = 0;
  // {255, 128, 0, 128} becomes {128, 64, 0, 128}; alpha itself stays.
  Color4 premultiplied() const { return {mix(r, a), mix(g, a), mix(b, a), a}; }
  // Tints channel by channel; white with full alpha changes nothing.
  Color4 operator*(Color4 o) const { return {mix(r, o.r), mix(g, o.g), mix(b, o.b), mix(a, o.a)}; }
  bool operator==(Color4 o) const { return r == o.r && g == o.g && b == o.b && a == o.a; }
  bool operator!=(Color4 o) const { return !(*this == o); }

private:
  // Takes 255 as one and rounds to the nearest: 128 by 128 is 16384, plus 127 and divided by 255
  // gives 64. The int parameters hold the product, which a byte could not.
  static uint8_t mix(int x, int y) { return uint8_t((x * y + 127) / 255); }
};

struct Vec3 { float x = 0, y = 0, z = 0; };

// Column by column, as OpenGL takes it; angles in degrees.
struct Mat4 {
  // Elements 12 to 14 are the last column, the translation.
  float m[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};
  static Mat4 identity() { return {}; }
  static Mat4 rotation(float yaw, float pitch, float roll);
  static Mat4 translation(Vec3);
  static Mat4 lookAt(Vec3 eye, Vec3 centre, Vec3 up);
  Mat4 operator*(const Mat4&) const;
  // Leaves out the row for w, so it agrees with project() at z = 0 if flat() holds.
  Point apply(Point p) const { return {m[0] * p.x + m[4] * p.y + m[12], m[1] * p.x + m[5] * p.y + m[13]}; }  // plane z = 0, no perspective
  Vec3 project(Vec3) const;              // with the perspective division
  Mat4 inverse() const;                  // identity when there is none
  // True when the plane z = 0 stays in itself without perspective. Elements 8 to 11 don't matter,
  // as they are multiplied by z.
  bool flat() const { return m[2] == 0 && m[6] == 0 && m[14] == 0 && m[3] == 0 && m[7] == 0 && m[15] == 1; }
};

}
