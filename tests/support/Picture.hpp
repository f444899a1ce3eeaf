// Small pictures for tests: rows of colours, every pixel enlarged.
#pragma once

#include <vector>

#include "platform/display/Renderer.hpp"

namespace test {

inline platform::Pixels Paint(const std::vector<std::vector<platform::Color>>& rows, int enlarge = 1) {
    platform::Pixels pixels = platform::MakePixels(static_cast<int>(rows[0].size()) * enlarge,
                                                   static_cast<int>(rows.size()) * enlarge);
    for (std::size_t y = 0; y < rows.size(); ++y)
        for (std::size_t x = 0; x < rows[y].size(); ++x) {
            const SDL_Rect cell{static_cast<int>(x) * enlarge, static_cast<int>(y) * enlarge, enlarge,
                                enlarge};
            const platform::Color color = rows[y][x];
            SDL_FillRect(pixels.get(), &cell,
                         SDL_MapRGB(pixels->format, static_cast<Uint8>(color >> 16),
                                    static_cast<Uint8>(color >> 8), static_cast<Uint8>(color)));
        }
    return pixels;
}

}  // namespace test
