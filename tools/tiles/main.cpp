// Paints what all isometric worlds share: the pictures of tiles that have no texture of their own, one for
// each type of tile, and the shapes by which tiles are touched.
//
//     tiles APPLICATION
#include <iostream>
#include <string>

#include "Atlas.hpp"
#include "IsoTile.hpp"

int main(int count, char** arguments) {
    using namespace painter;
    if (count != 2) {
        std::cerr << "Usage: tiles APPLICATION\n";
        return 2;
    }
    try {
        const std::filesystem::path folder = std::filesystem::path(arguments[1]) / "areaeditorassets/tiles";
        std::filesystem::create_directories(folder);
        const TileGround ground{.top = Hex(0xD8D4C8), .side = Hex(0x9A94A0), .hasEdges = true};
        for (int type = 0; type < TILE_TYPES; ++type) {
            const std::string number = (type < 10 ? "0" : "") + std::to_string(type);
            std::vector<Sprite> sprites;
            sprites.push_back({"template", TILE_SIDE, TILE_SIDE, ToSurface(PaintTile(type, ground))});
            const Atlas movie(sprites, 1);
            movie.SavePicture(folder / ("template" + number + ".png"));
            movie.SaveDescription(folder / ("template" + number + ".xml"));
            SavePicture(PaintTileSurface(type), folder / ("surface" + number + ".png"));
        }
    } catch (const std::exception& error) {
        std::cerr << "tiles: " << error.what() << '\n';
        return 1;
    }
}
