#include "ContactSheet.hpp"

#include <SDL_image.h>
#include <SDL_ttf.h>

#include <algorithm>
#include <stdexcept>

#include "platform/base/Handle.hpp"

namespace painter {

namespace {

using Surface = platform::Handle<SDL_Surface, SDL_FreeSurface>;
using Font = platform::Handle<TTF_Font, TTF_CloseFont>;

constexpr char FONT[] = "/usr/share/fonts/opentype/yanone-kaffeesatz/YanoneKaffeesatz-Regular.otf";
constexpr int LETTERS = 18, GAP = 8, ROW_WIDTH = 1900;

}  // namespace

void SaveContactSheet(const std::vector<Exhibit>& exhibits, int side, const std::filesystem::path& path) {
    if (TTF_Init()) throw std::runtime_error(TTF_GetError());
    const Font font(TTF_OpenFont(FONT, LETTERS));
    if (!font) throw std::runtime_error(TTF_GetError());
    const int cell = side + GAP, columns = std::max(ROW_WIDTH / cell, 1),
              count = static_cast<int>(exhibits.size()), rows = (count + columns - 1) / columns,
              tall = side + LETTERS + GAP;
    const Surface sheet(SDL_CreateRGBSurfaceWithFormat(0, std::min(columns, count) * cell + GAP,
                                                       rows * tall + GAP, 32, SDL_PIXELFORMAT_RGBA32));
    if (!sheet) throw std::runtime_error(SDL_GetError());
    SDL_FillRect(sheet.get(), nullptr, SDL_MapRGB(sheet->format, 0x2B, 0x44, 0x78));
    for (int i = 0; i < count; ++i) {
        const int x = GAP + i % columns * cell, y = GAP + i / columns * tall;
        const Surface loaded(IMG_Load(exhibits[i].file.c_str()));
        const Surface picture(loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0)
                                     : nullptr);
        if (!picture) throw std::runtime_error(exhibits[i].file.string() + ": " + IMG_GetError());
        const double fit = std::min(1.0, static_cast<double>(side) / std::max(picture->w, picture->h));
        SDL_Rect area{x, y, static_cast<int>(picture->w * fit), static_cast<int>(picture->h * fit)};
        SDL_SoftStretchLinear(picture.get(), nullptr, sheet.get(), &area);
        const Surface name(
            TTF_RenderUTF8_Blended(font.get(), exhibits[i].name.c_str(), {0xF8, 0xEC, 0xD2, 0xFF}));
        SDL_Rect part{0, 0, side, LETTERS + GAP}, place{x, y + side, 0, 0};
        if (name) SDL_BlitSurface(name.get(), &part, sheet.get(), &place);
    }
    if (IMG_SavePNG(sheet.get(), path.c_str())) throw std::runtime_error(IMG_GetError());
}

}  // namespace painter
