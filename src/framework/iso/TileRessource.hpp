// What is known of a tile's texture, beside its picture.
#pragma once

#include <cstdint>
#include <cstdlib>
#include <optional>
#include <string>

#include "framework/iso/Tile.hpp"
#include "platform/display/Geometry.hpp"
#include "tovraToolKit/display/ColorRGBA.hpp"

namespace framework {

struct TileRessource {
    std::int32_t tableId = 0;
    std::string name;
    std::string path;
    platform::Point bounds;  // the size of a tile's picture
    std::optional<tovra::ColorRGBA> baseColor = std::nullopt;
    std::int32_t slope = 0;
    Tile defaultProperties = Tile();  // what a tile begins with when it gets this texture

    // Reads a colour that is written as a whole number. Nothing for a text such as "grey".
    static std::optional<tovra::ColorRGBA> ReadColor(const std::string& text) {
        const std::size_t digits = text.find_first_not_of(" \t\r\n+-");
        const bool isHexadecimal =
            digits != text.npos && (text.compare(digits, 2, "0x") == 0 || text.compare(digits, 2, "0X") == 0);
        char* end = nullptr;
        const long long number = std::strtoll(text.c_str(), &end, isHexadecimal ? 16 : 10);
        if (end == text.c_str()) return std::nullopt;
        tovra::ColorRGBA color;
        color.SetValue(static_cast<std::uint32_t>(number));
        return color;
    }
};

}  // namespace framework
