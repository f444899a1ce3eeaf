// Sounds of which nothing is heard, as the content of a WAV file.
#pragma once

#include <cstdint>
#include <string>

namespace test {

inline std::string MakeSilence(std::uint32_t milliseconds) {
    const std::uint32_t size = milliseconds * 8;
    const auto number = [](std::uint32_t value) {
        return std::string(reinterpret_cast<const char*>(&value), sizeof value);
    };
    return "RIFF" + number(36 + size) + "WAVEfmt " + number(16) + number(0x0001'0001) + number(8000) +
           number(8000) + number(0x0008'0001) + "data" + number(size) + std::string(size, '\x80');
}

}  // namespace test
