/*
 * Draws pictures in a grid on one sheet, each with its name below, and saves the sheet as a PNG.
 * SaveContactSheet works out the grid from the number of exhibits, shrinks each picture to its
 * cell, and lets Lay mix it with the ground.
 */
#include "ContactSheet.hpp"

#include <SDL_image.h>
#include <SDL_ttf.h>

#include <algorithm>
#include <stdexcept>

#include "Type.hpp"

#include "platform/base/Handle.hpp"

namespace painter {

namespace {

// LETTERS is the size of the names and the height kept for them, GAP the space between cells, and
// ROW_WIDTH the limit for the number of columns, all in pixels.
constexpr int LETTERS = 18, GAP = 8, ROW_WIDTH = 1900;

// Lays a picture on the sheet as the game does it: colour without opacity is added to what lies below.
void Lay(const SDL_Surface& picture, SDL_Surface& sheet, const SDL_Rect& place) {
    for (int y = 0; y < picture.h; ++y)
        for (int x = 0; x < picture.w; ++x) {
            const auto at = [](const SDL_Surface& surface, int column, int row) {
                return static_cast<Uint8*>(surface.pixels) + row * surface.pitch + 4 * column;
            };
            const Uint8* const from = at(picture, x, y);
            // Each colour becomes from + to * (255 - opacity) / 255, at most 255: 100 with opacity
            // 128 on 200 gives 100 + 99 = 199. The sheet's own opacity stays as it is. Nothing
            // checks the bounds, so the picture must fit at its place.
            Uint8* const to = at(sheet, place.x + x, place.y + y);
            for (int i = 0; i < 3; ++i)
                to[i] = static_cast<Uint8>(std::min(from[i] + to[i] * (255 - from[3]) / 255, 255));
        }
}

}  // namespace

void SaveContactSheet(const std::vector<Exhibit>& exhibits, int side, const std::filesystem::path& path) {
    const Font font = OpenFont(false, LETTERS);
    // With a side of 200, a cell is 208 wide and 9 columns fit; 20 exhibits then need (20 + 8) / 9
    // = 3 rows of 226 pixels. A very large side still gets one column.
    const int cell = side + GAP, columns = std::max(ROW_WIDTH / cell, 1),
              count = static_cast<int>(exhibits.size()), rows = (count + columns - 1) / columns,
              tall = side + LETTERS + GAP;
    const Surface sheet(SDL_CreateRGBSurfaceWithFormat(0, std::min(columns, count) * cell + GAP,
                                                       rows * tall + GAP, 32, SDL_PIXELFORMAT_RGBA32));
    if (!sheet) throw std::runtime_error(SDL_GetError());
    SDL_FillRect(sheet.get(), nullptr, SDL_MapRGB(sheet->format, 0x2B, 0x44, 0x78));
    for (int i = 0; i < count; ++i) {
        const int x = GAP + i % columns * cell, y = GAP + i / columns * tall;
        SDL_Surface* const picture = exhibits[i].picture.get();
        // The longer side decides, and nothing is enlarged: 400 x 100 with a side of 200 becomes
        // 200 x 50.
        const double fit = std::min(1.0, static_cast<double>(side) / std::max(picture->w, picture->h));
        SDL_Rect area{x, y, static_cast<int>(picture->w * fit), static_cast<int>(picture->h * fit)};
        // A very flat picture may shrink to a height of 0, so the surface has at least one pixel
        // each way.
        const Surface fitting = MakeSurface(std::max(area.w, 1), std::max(area.h, 1));
        SDL_SoftStretchLinear(picture, nullptr, fitting.get(), nullptr);
        Lay(*fitting, *sheet, area);
        const Surface name(
            TTF_RenderUTF8_Blended(font.get(), exhibits[i].name.c_str(), {0xF8, 0xEC, 0xD2, 0xFF}));
        // Cuts a long name off at the width of the picture, so that it doesn't run into the next
        // cell.
        SDL_Rect part{0, 0, side, LETTERS + GAP}, place{x, y + side, 0, 0};
        if (name) SDL_BlitSurface(name.get(), &part, sheet.get(), &place);
    }
    if (IMG_SavePNG(sheet.get(), path.c_str())) throw std::runtime_error(IMG_GetError());
}

}  // namespace painter
