// What can be drawn from a source of random reals: `Source::Rnd` gives them, from 0 up to but not
// including 1.
#pragma once

#include <cstdint>

#include "platform/base/Numbers.hpp"

namespace tovra {

template <class Source>
class RandomDraws {
public:
    bool Bool(double threshold = 0.5) { return Rnd() < threshold; }
    std::int32_t Sign(double threshold = 0.5) { return Bool(threshold) ? 1 : -1; }
    std::int32_t Bit(double threshold = 0.5) { return Bool(threshold) ? 1 : 0; }

    // The upper end is never reached. With a single argument, the range starts at 0.
    double Float(double from, double to) { return Rnd() * (to - from) + from; }
    double Float(double to) { return Float(0, to); }
    // Cuts a real toward zero. So 0 comes twice as often as any other number, if the range goes from below to
    // above it.
    std::int32_t Integer(double from, double to) { return platform::ToInt32(Float(from, to)); }
    std::int32_t Integer(double to) { return Integer(0, to); }

    double FloatInclusive(double from, double to) { return from + Rnd() * (to - from + 1); }
    double FloatInclusive(double to) { return FloatInclusive(0, to); }
    // Both ends of the range are as likely as any other number.
    std::int32_t IntegerInclusive(double from, double to) {
        return platform::ToInt32(FloatInclusive(from, to));
    }
    std::int32_t IntegerInclusive(double to) { return IntegerInclusive(0, to); }

private:
    double Rnd() { return static_cast<Source&>(*this).Rnd(); }
};

}  // namespace tovra
