// The ways in which a movement gathers and loses speed.
#pragma once

namespace platform {

// OUT is fast first and ends softly, IN the reverse, BOTH starts and ends softly. BACK goes a little beyond
// the end (or the start, for IN), ELASTIC swings around it.
enum class Ease {
    EXPO_IN,
    EXPO_OUT,
    EXPO_BOTH,
    QUAD_IN,
    QUAD_OUT,
    QUAD_BOTH,
    BACK_IN,
    BACK_OUT,
    BACK_BOTH,
    ELASTIC_IN,
    ELASTIC_OUT,
    ELASTIC_BOTH,
};

// Which part of the way is done when a part of the time has passed: exactly 0 at 0, and 1 at 1.
double Eased(Ease ease, double time);

}  // namespace platform
