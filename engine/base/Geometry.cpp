/*
 * Builds, multiplies and inverts matrices whose element in row r and column c is m[c * 4 + r].
 * Points stand to the right of a matrix, so in a product the right factor works first. The
 * builders start from the identity of a new Mat4 and set just the elements that differ.
 */
#include "Geometry.h"
#include <cmath>
#include <utility>

namespace engine {

Mat4 Mat4::translation(Vec3 v) {
  Mat4 r;
  r.m[12] = v.x, r.m[13] = v.y, r.m[14] = v.z;
  return r;
}

Mat4 Mat4::rotation(float yaw, float pitch, float roll) {
  const float cy = std::cos(yaw * kRadians), sy = std::sin(yaw * kRadians);
  const float cp = std::cos(pitch * kRadians), sp = std::sin(pitch * kRadians);
  const float cr = std::cos(roll * kRadians), sr = std::sin(roll * kRadians);
  Mat4 y, p, r;
  y.m[0] = cy, y.m[2] = -sy, y.m[8] = sy, y.m[10] = cy;
  p.m[5] = cp, p.m[6] = sp, p.m[9] = -sp, p.m[10] = cp;
  r.m[0] = cr, r.m[1] = sr, r.m[4] = -sr, r.m[5] = cr;
  // Rolls about z first, then pitches about x, then yaws about y. A yaw of 90 takes (0, 0, 1) to
  // (1, 0, 0).
  return y * p * r;
}

static Vec3 minus(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
static Vec3 cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
static float dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
static Vec3 unit(Vec3 a) {
  const float length = std::sqrt(dot(a, a));
  // A vector of length zero comes back as it is, instead of being divided by zero.
  return length > 0 ? Vec3{a.x / length, a.y / length, a.z / length} : a;
}

// Moves the eye to the origin, looking down negative z: from (0, 0, 5) a centre at the origin
// lands at (0, 0, -5). up must not be parallel to the view, or s becomes zero.
Mat4 Mat4::lookAt(Vec3 eye, Vec3 centre, Vec3 up) {
  const Vec3 f = unit(minus(centre, eye)), s = unit(cross(f, up)), u = cross(s, f);
  Mat4 r;
  r.m[0] = s.x, r.m[4] = s.y, r.m[8] = s.z;
  r.m[1] = u.x, r.m[5] = u.y, r.m[9] = u.z;
  r.m[2] = -f.x, r.m[6] = -f.y, r.m[10] = -f.z;
  r.m[12] = -dot(s, eye), r.m[13] = -dot(u, eye), r.m[14] = dot(f, eye);
  return r;
}

Mat4 Mat4::operator*(const Mat4& o) const {
  Mat4 r;
  for (int c = 0; c < 4; ++c)
    for (int i = 0; i < 4; ++i)
      r.m[c * 4 + i] = m[i] * o.m[c * 4] + m[4 + i] * o.m[c * 4 + 1] + m[8 + i] * o.m[c * 4 + 2] + m[12 + i] * o.m[c * 4 + 3];
  return r;
}

Vec3 Mat4::project(Vec3 p) const {
  const float w = m[3] * p.x + m[7] * p.y + m[11] * p.z + m[15];
  // Where w is zero there is no image, and the result is the origin.
  const float k = w != 0 ? 1 / w : 0;
  return {(m[0] * p.x + m[4] * p.y + m[8] * p.z + m[12]) * k, (m[1] * p.x + m[5] * p.y + m[9] * p.z + m[13]) * k,
          (m[2] * p.x + m[6] * p.y + m[10] * p.z + m[14]) * k};
}

Mat4 Mat4::inverse() const {             // Gauss-Jordan
  // Left half the matrix by rows, right half the identity; what turns the left into the identity
  // turns the right into the inverse.
  float a[4][8];
  for (int r = 0; r < 4; ++r)
    for (int c = 0; c < 4; ++c) a[r][c] = m[c * 4 + r], a[r][4 + c] = r == c;
  for (int i = 0; i < 4; ++i) {
    // The largest element of the column is divided by, which keeps rounding errors small.
    int pivot = i;
    for (int r = i + 1; r < 4; ++r)
      if (std::fabs(a[r][i]) > std::fabs(a[pivot][i])) pivot = r;
    if (a[pivot][i] == 0) return {};
    for (int c = 0; c < 8; ++c) std::swap(a[i][c], a[pivot][c]);
    const float k = 1 / a[i][i];
    for (float& value : a[i]) value *= k;
    for (int r = 0; r < 4; ++r) {
      if (r == i) continue;
      // Copied first, because the loop below changes a[r][i] itself.
      const float f = a[r][i];
      for (int c = 0; c < 8; ++c) a[r][c] -= f * a[i][c];
    }
  }
  Mat4 result;
  for (int r = 0; r < 4; ++r)
    for (int c = 0; c < 4; ++c) result.m[c * 4 + r] = a[r][4 + c];
  return result;
}

}
