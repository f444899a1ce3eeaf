/*
 * Computes an effect's operator in floating point and turns the result into whole 32-bit points
 * only at the end, through ToClampedInt32.
 */
#include "driftpeak/duel/OperatorUtil.hpp"

#include <algorithm>
#include <cmath>
#include <limits>

namespace driftpeak::duel {

using project::Operators;

std::int32_t ToClampedInt32(double value) {
    using Limits = std::numeric_limits<std::int32_t>;
    // Stands ahead of the clamp, since std::clamp would turn infinity into a limit and let NaN
    // through to the cast.
    if (!std::isfinite(value)) return 0;
    // Clamps first, as casting a double beyond the 32-bit range is undefined: 3e9 gives
    // 2147483647, and -2.7 gives -2.
    return static_cast<std::int32_t>(std::clamp<double>(value, Limits::min(), Limits::max()));
}

std::int32_t OperatorUtil::ApplyOperator(Operators operatorId, double value, double modifier) {
    switch (operatorId) {
        case Operators::PLUS:
            return ToClampedInt32(value + modifier);
        case Operators::MINUS:
            return ToClampedInt32(value - modifier);
        case Operators::TIMES:
            return ToClampedInt32(value * modifier);
        case Operators::DIVIDE:
            return modifier == 0 ? 0 : ToClampedInt32(value / modifier);
        default:
            return ToClampedInt32(value);
    }
}

std::string_view OperatorUtil::PowerUpStringRepresentation(Operators operatorId) {
    switch (operatorId) {
        case Operators::DIVIDE:
            return "%";
        case Operators::TIMES:
            return "x";
        case Operators::MINUS:
            return "-";
        default:
            return "";
    }
}

}  // namespace driftpeak::duel
