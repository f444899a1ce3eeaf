// What the device is like that the game runs on. What can't be found out is left empty.
#pragma once

#include <optional>
#include <string>

#include "platform/display/Geometry.hpp"

namespace platform {

struct DeviceFacts {
    std::string system;        // with its version, such as "Linux 6.1"
    std::string architecture;  // of the processor, such as "x86_64"
    std::string language;      // the one that the player prefers, such as "en"
    std::optional<Point> screenSize;
    double screenDpi = 0;
    bool hasTouchScreen = false;

    static DeviceFacts Read();
};

}  // namespace platform
