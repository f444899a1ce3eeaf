// Which way an object looks: one of the eight ways to step from tile to tile, numbered from 1. On the screen,
// 1 looks down, 3 to the left, 5 up and 7 to the right.
#pragma once

#include <algorithm>
#include <array>

namespace framework {

struct Heading {
    int x;
    int y;
    bool operator==(const Heading&) const = default;
};
inline constexpr std::array<Heading, 8> HEADINGS = {
    {{1, 1}, {0, 1}, {-1, 1}, {-1, 0}, {-1, -1}, {0, -1}, {1, -1}, {1, 0}}};

// The way in which objects look when they are drawn and measured.
inline constexpr int DEFAULT_ORIENTATION = 8;
// The way an object looks while it doesn't move.
inline constexpr int RESTING_ORIENTATION = 2;

// The way an object looks that moves by so much along x and y.
constexpr int OrientationOf(double x, double y) {
    const auto sign = [](double value) { return (value > 0) - (value < 0); };
    const auto found = std::ranges::find(HEADINGS, Heading{sign(x), sign(y)});
    return found == HEADINGS.end() ? RESTING_ORIENTATION : static_cast<int>(found - HEADINGS.begin()) + 1;
}

}  // namespace framework
