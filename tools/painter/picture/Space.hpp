// Places and directions in the figures' space: x goes right, y up, z to the viewer.
#pragma once

#include <algorithm>
#include <cmath>

namespace painter {

struct V {
    float x = 0, y = 0, z = 0;
};
inline V operator+(V a, V b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
inline V operator-(V a, V b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
inline V operator*(V a, V b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
inline V operator*(V a, float f) { return {a.x * f, a.y * f, a.z * f}; }
inline float Dot(V a, V b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline float Length(V a) { return std::sqrt(Dot(a, a)); }
inline V Unit(V a) { return a * (1 / std::max(Length(a), 1e-9f)); }
inline V Cross(V a, V b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }

// Where a part of a figure stands, which way it faces, and how large it is.
struct Frame {
    V x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, at;
    float size = 1;

    V Out(V p) const { return at + (x * p.x + y * p.y + z * p.z) * size; }
    V Turned(V p) const { return x * p.x + y * p.y + z * p.z; }
    V In(V direction) const { return {Dot(x, direction), Dot(y, direction), Dot(z, direction)}; }
};
Frame Turn(V degrees);
Frame Join(const Frame& outer, const Frame& inner);

}  // namespace painter
