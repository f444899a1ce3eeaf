/*
 * Paints fonts letter by letter and stores them as one shared atlas and a `.fnt` description for
 * each font. BuildFonts reads the orders, makes a key for the store out of all of them, and passes
 * functions that paint on demand. Paint lays out one font on a picture of its own, and Atlas then
 * packs these pictures together. The painted fonts are kept in a local vector, so the atlas and
 * the descriptions come from the same result.
 */
#include "BitmapFonts.hpp"

#include <SDL_ttf.h>

#include <algorithm>
#include <fstream>
#include <optional>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>
#include <vector>

#include "Atlas.hpp"
#include "Type.hpp"
#include "Version.hpp"

namespace painter {

namespace fs = std::filesystem;

namespace {

constexpr double SCALE = 1.5;  // pixels to a point, as for all textures

// `description` serves both as the face in the font's description and as the name of its `.fnt`
// file. `size` is in points.
struct FontOrder {
    std::string texture, description, weight;
    int size = 0;
};

std::vector<FontOrder> ReadOrders(const fs::path& path) {
    std::ifstream file(path);
    std::vector<FontOrder> orders;
    for (std::string line; std::getline(file, line);) {
        if (line.empty() || line.front() == '#') continue;
        FontOrder order;
        // The words stand in the order texture, description, size, weight. A missing word or a
        // size that is no number is an error.
        if (!(std::istringstream(line) >> order.texture >> order.description >> order.size >> order.weight))
            throw std::runtime_error(path.string() + ": \"" + line + "\" is no font");
        orders.push_back(order);
    }
    // A file that can't be opened gives no lines and so ends here, too. BuildFonts relies on the
    // list not being empty.
    if (orders.empty()) throw std::runtime_error(path.string() + " orders no font");
    return orders;
}

// All letters that the game's languages need.
std::vector<Uint32> Letters() {
    std::vector<Uint32> letters;
    // The printable signs of ASCII, then those of Latin-1 from the no-break space on, then single
    // ones such as the ligature Œ, dashes, curly quotes, the ellipsis and the euro sign.
    for (Uint32 letter = 0x20; letter < 0x7F; ++letter) letters.push_back(letter);
    for (Uint32 letter = 0xA0; letter <= 0xFF; ++letter) letters.push_back(letter);
    for (const Uint32 letter : {0x152, 0x153, 0x178, 0x2013, 0x2014, 0x2018, 0x2019, 0x201C, 0x201D, 0x2022,
                                0x2026, 0x20AC, 0x2212})
        letters.push_back(letter);
    return letters;
}

struct PaintedFont {
    Sprite sprite;
    std::string description;
};

// Paints the letters in rows, and describes their places. The description counts pixels, so it names a larger
// size than the order.
PaintedFont Paint(const FontOrder& order) {
    // Rounds to the nearest pixel: 15 points are 22.5 pixels and become 23, while 14 points are
    // exactly 21.
    const int size = static_cast<int>(order.size * SCALE + 0.5);
    const Font font = OpenFont(order.weight == "bold", size);
    // A row is one pixel taller than the font, which keeps the rows apart. The width of 16 sizes
    // is fixed, so only the height grows with the number of letters.
    const int tall = TTF_FontHeight(font.get()) + 1, width = size * 16;
    pugi::xml_document document;
    pugi::xml_node root = document.append_child("font"), info = root.append_child("info"),
                   common = root.append_child("common"), chars = root.append_child("chars");
    info.append_attribute("face") = order.description.c_str();
    info.append_attribute("size") = size;
    common.append_attribute("lineHeight") = TTF_FontLineSkip(font.get());
    common.append_attribute("base") = TTF_FontAscent(font.get());

    struct Letter {
        Surface picture;
        int x, y;
    };
    std::vector<Letter> letters;
    int x = 0, y = 0;
    for (const Uint32 code : Letters()) {
        int left = 0, advance = 0;
        // Letters that the font lacks, or whose measures can't be read, get no entry at all.
        if (!TTF_GlyphIsProvided32(font.get(), code) ||
            TTF_GlyphMetrics32(font.get(), code, &left, nullptr, nullptr, nullptr, &advance))
            continue;
        const Surface drawn(TTF_RenderGlyph32_Blended(font.get(), code, {255, 255, 255, 255}));
        Surface picture(drawn ? SDL_ConvertSurfaceFormat(drawn.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr);
        // Starts a new row if the letter and the pixel of space after it don't fit. A letter
        // without a picture takes no room, but still gets an entry with its advance.
        if (picture && x + picture->w + 1 > width) x = 0, y += tall;
        pugi::xml_node letter = chars.append_child("char");
        letter.append_attribute("id") = code;
        // The places count from the corner of this font's own picture. Where that picture lies on
        // the shared one is told by the atlas's description.
        letter.append_attribute("x") = x;
        letter.append_attribute("y") = y;
        letter.append_attribute("width") = picture ? picture->w : 0;
        letter.append_attribute("height") = picture ? picture->h : 0;
        // Only a letter that begins left of the pen is shifted: a left edge of -2 gives -2, one of
        // 3 gives 0.
        letter.append_attribute("xoffset") = std::min(left, 0);
        letter.append_attribute("yoffset") = 0;
        letter.append_attribute("xadvance") = advance;
        if (!picture) continue;
        // Read before the move, which leaves `picture` empty.
        const int wide = picture->w;
        letters.push_back({std::move(picture), x, y});
        x += wide + 1;
    }

    // The height is known only now that all rows are filled. Atlas expects points and multiplies
    // them by the scale again, so the pixels are divided by it here.
    PaintedFont painted{{order.texture, width / SCALE, (y + tall) / SCALE, MakeSurface(width, y + tall)}, ""};
    for (const Letter& letter : letters) {
        SDL_Rect place{letter.x, letter.y, 0, 0};
        // Without blending, the letter's pixels are copied together with their opacity instead of
        // being mixed with the ground.
        SDL_SetSurfaceBlendMode(letter.picture.get(), SDL_BLENDMODE_NONE);
        SDL_BlitSurface(letter.picture.get(), nullptr, painted.sprite.picture.get(), &place);
    }
    MultiplyByOpacity(*painted.sprite.picture);
    std::ostringstream text;
    document.save(text, " ");
    painted.description = text.str();
    return painted;
}

}  // namespace

void BuildFonts(const fs::path& list, Store& store, const fs::path& folder) {
    const std::vector<FontOrder> orders = ReadOrders(list);
    // All fonts share one picture, so the key contains every order: changing one font gives all
    // files new keys.
    std::string source = TEXTURE_VERSION;
    for (const FontOrder& order : orders)
        source +=
            order.texture + ' ' + order.description + ' ' + order.weight + std::to_string(order.size) + '\n';

    std::vector<PaintedFont> fonts;
    const auto paint = [&]() -> const std::vector<PaintedFont>& {
        // An empty vector means that nothing is painted yet. The result has the order of `orders`,
        // so index i means the same font in both.
        if (fonts.empty()) std::ranges::transform(orders, std::back_inserter(fonts), Paint);
        return fonts;
    };
    const auto paintAtlas = [&] {
        std::vector<Sprite> sprites;
        paint();
        // The sprites get copies of the pictures, as the fonts must stay whole for further calls.
        // The picture and the description may each pack an atlas of their own; the same fonts in
        // the same order give the same places.
        for (PaintedFont& font : fonts)
            sprites.push_back({font.sprite.name, font.sprite.width, font.sprite.height,
                               Surface(SDL_DuplicateSurface(font.sprite.picture.get()))});
        return Atlas(sprites, SCALE);
    };
    const auto install = [&](const std::string& name, const std::function<void(const fs::path&)>& make) {
        Install(store.Get(source + name, make), folder / name);
    };
    install("font_all_1.png", [&](const fs::path& file) { paintAtlas().SavePicture(file); });
    install("font_all_1.xml", [&](const fs::path& file) { paintAtlas().SaveDescription(file); });
    for (std::size_t i = 0; i < orders.size(); ++i)
        install(orders[i].description + ".fnt",
                [&](const fs::path& file) { std::ofstream(file) << paint()[i].description; });
}

}  // namespace painter
