// Small pictures for tests, and the colours that they are made of.
#pragma once

#include <SDL_surface.h>

#include <vector>

#include "platform/display/Renderer.hpp"

namespace test {

// Turns grids of colours written as 0xRRGGBB into surfaces, one square block of pixels for each
// entry.
inline constexpr platform::Color RED = 0xFF0000;
inline constexpr platform::Color GREEN = 0x00FF00;
inline constexpr platform::Color BLUE = 0x0000FF;

// Rows of colours, every pixel enlarged.
inline platform::Pixels Paint(const std::vector<std::vector<platform::Color>>& rows, int enlarge = 1) {
    // The first row sets the width, so there must be at least one row; a longer row further down
    // is cut off at the picture's edge. One row of two colours with `enlarge` 10 gives 20 by 10
    // pixels, and the second block starts at x = 10.
    platform::Pixels pixels = platform::MakePixels(static_cast<int>(rows[0].size()) * enlarge,
                                                   static_cast<int>(rows.size()) * enlarge);
    for (std::size_t y = 0; y < rows.size(); ++y)
        for (std::size_t x = 0; x < rows[y].size(); ++x) {
            const SDL_Rect cell{static_cast<int>(x) * enlarge, static_cast<int>(y) * enlarge, enlarge,
                                enlarge};
            const platform::Color color = rows[y][x];
            // The casts keep the lowest eight bits of each shift, so 0x00FF00 gives 0, 255 and 0.
            SDL_FillRect(pixels.get(), &cell,
                         SDL_MapRGB(pixels->format, static_cast<Uint8>(color >> 16),
                                    static_cast<Uint8>(color >> 8), static_cast<Uint8>(color)));
        }
    return pixels;
}

}  // namespace test
