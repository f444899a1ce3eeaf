// Colours, mixed in a space where equal steps look equal, so that blends stay clear and shadows turn cool.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace painter {

// A colour with parts from 0 to 1, which are already multiplied by the opacity. Light that is added to what
// lies below has colour, but no opacity.
struct Colour {
    float r = 0, g = 0, b = 0, opacity = 0;
};
inline Colour operator+(Colour a, Colour b) {
    return {a.r + b.r, a.g + b.g, a.b + b.b, a.opacity + b.opacity};
}
inline Colour operator*(Colour a, float f) { return {a.r * f, a.g * f, a.b * f, a.opacity * f}; }

constexpr Colour Hex(std::uint32_t rgb) {
    return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
            static_cast<float>(rgb & 255) / 255, 1};
}

constexpr Colour INK = Hex(0x24173A), WHITE = Hex(0xFFFFFF);

// Blends two colours in the plain and fast way, as is done for every pixel.
inline Colour Blend(Colour a, Colour b, float part) { return a * (1 - part) + b * part; }

struct Lab {
    float l, a, b;
};

inline Lab ToLab(Colour c) {
    const auto linear = [](float v) {
        return v <= 0.04045f ? v / 12.92f : std::pow((v + 0.055f) / 1.055f, 2.4f);
    };
    const float r = linear(c.r), g = linear(c.g), b = linear(c.b);
    const float l = std::cbrt(0.41222147f * r + 0.53633254f * g + 0.05144599f * b);
    const float m = std::cbrt(0.2119035f * r + 0.6806995f * g + 0.10739696f * b);
    const float s = std::cbrt(0.08830246f * r + 0.28171884f * g + 0.6299787f * b);
    return {0.21045426f * l + 0.79361779f * m - 0.00407205f * s,
            1.9779985f * l - 2.42859221f * m + 0.45059371f * s,
            0.02590404f * l + 0.78277177f * m - 0.80867577f * s};
}

inline Colour FromLab(Lab c) {
    const auto cube = [](float v) { return v * v * v; };
    const float l = cube(c.l + 0.39633778f * c.a + 0.21580376f * c.b),
                m = cube(c.l - 0.10556135f * c.a - 0.06385417f * c.b),
                s = cube(c.l - 0.08948418f * c.a - 1.29148555f * c.b);
    const auto screen = [](float v) {
        v = std::clamp(v, 0.f, 1.f);
        return v <= 0.0031308f ? 12.92f * v : 1.055f * std::pow(v, 1 / 2.4f) - 0.055f;
    };
    return {screen(4.07674166f * l - 3.30771159f * m + 0.23096993f * s),
            screen(-1.26843800f * l + 2.60975740f * m - 0.34131940f * s),
            screen(-0.00419609f * l - 0.70341861f * m + 1.7076147f * s), 1};
}

// Mixes two colours so that equal steps look equal. Opposite colours don't turn grey on the way.
inline Colour Mix(Colour from, Colour to, float part) {
    const Lab a = ToLab(from), b = ToLab(to);
    Lab mix{std::lerp(a.l, b.l, part), std::lerp(a.a, b.a, part), std::lerp(a.b, b.b, part)};
    const float vivid = std::lerp(std::hypot(a.a, a.b), std::hypot(b.a, b.b), part);
    const float more = std::clamp(vivid / std::max(1e-4f, std::hypot(mix.a, mix.b)), 1.f, 1.7f);
    mix.a *= more;
    mix.b *= more;
    return FromLab(mix);
}

// The colour of the same surface in shadow (below 0) or in light (above 0). Shadows turn to violet, and
// lights to gold.
inline Colour Shade(Colour colour, float amount) {
    Lab c = ToLab(colour);
    c.l = std::clamp(c.l + amount, 0.f, 1.f);
    c.a += amount < 0 ? -0.06f * amount : 0;
    c.b += amount < 0 ? 0.16f * amount : 0.05f * amount;
    return FromLab(c);
}

}  // namespace painter
