// White texts stand on pictures and enamel, and need an edge of ink.
#pragma once

#include "driftpeak/project/ui/ETextColor.hpp"
#include "platform/text/TextField.hpp"

namespace utils {

inline void AddEdge(platform::TextField& field) {
    constexpr platform::Color INK = 0x24173A;
    constexpr double THICKNESS = 1.0 / 14;  // of the size
    if (field.Format().color == driftpeak::project::ETextColor::WHITE)
        field.SetOutline(platform::TextOutline{INK, field.Format().size * THICKNESS});
}

}  // namespace utils
