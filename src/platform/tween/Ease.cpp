#include "platform/tween/Ease.hpp"

#include <cmath>
#include <cstddef>
#include <numbers>

namespace platform {

namespace {

// Each curve is written as it eases in; the other sides are its mirror images.

double Expo(double time) { return std::exp2(10 * (time - 1)); }

double Quad(double time) { return time * time; }

double Back(double time) {
    constexpr double OVERSHOOT = 1.7;  // the movement first goes back by a tenth of its way
    return time * time * ((OVERSHOOT + 1) * time - OVERSHOOT);
}

double Elastic(double time) {
    constexpr double PERIOD = 0.3;
    return Expo(time) * std::cos((time - 1) * 2 * std::numbers::pi / PERIOD);
}

enum class Side { IN, OUT, BOTH };

struct Row {
    double (*curve)(double time);
    Side side;
};

// In the order of `Ease`.
constexpr Row ROWS[] = {
    {Expo, Side::IN},    {Expo, Side::OUT},    {Expo, Side::BOTH},     //
    {Quad, Side::IN},    {Quad, Side::OUT},    {Quad, Side::BOTH},     //
    {Back, Side::IN},    {Back, Side::OUT},    {Back, Side::BOTH},     //
    {Elastic, Side::IN}, {Elastic, Side::OUT}, {Elastic, Side::BOTH},  //
};

}  // namespace

double Eased(Ease ease, double time) {
    if (time <= 0) return 0;
    if (time >= 1) return 1;
    const auto [curve, side] = ROWS[static_cast<std::size_t>(ease)];
    switch (side) {
        case Side::IN:
            return curve(time);
        case Side::OUT:
            return 1 - curve(1 - time);
        case Side::BOTH:
            break;
    }
    return time < 0.5 ? curve(2 * time) / 2 : 1 - curve(2 - 2 * time) / 2;
}

}  // namespace platform
