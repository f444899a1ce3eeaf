// Fonts, and the descriptions of those that are drawn beforehand.
#include <algorithm>
#include <fstream>
#include <iterator>

#include "fuzz/Target.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/text/BitmapFont.hpp"
#include "platform/text/VectorFont.hpp"
#include "support/Folders.hpp"

namespace {

// Asks a font for all that a line of text needs. Null means that the reader refused the data,
// which is a good outcome.
void Draw(platform::Font* font) {
    if (!font) return;
    font->LineHeight(20);
    font->Baseline(20);
    // The loop also covers the zero that ends the literal, so four letters are tried: A, g, the
    // space and the character 0.
    for (const char32_t letter : U"Ag ") {
        font->Advance(letter, U'A', 20, true);
        font->GetGlyph(letter, 20, false, 1);
    }
}

// The game's font with some bytes replaced. The changes say the places, and what stands there instead.
platform::ByteArray ChangeFont(std::span<const std::byte> changes) {
    // The file is read from disk once, and each call then changes a new copy of it, so that no
    // change lasts into the next run.
    static const std::string font = [] {
        std::ifstream file(test::FontFolder() / "YanoneKaffeesatz-Regular.otf", std::ios::binary);
        return std::string{std::istreambuf_iterator<char>(file), {}};
    }();
    platform::ByteArray changed = platform::ToBytes(font);
    platform::ByteReader reader(changes);
    // A change takes five bytes: four for the place and one for the new value. Twelve bytes thus
    // make two changes, and the last two bytes are ignored.
    while (reader.Remaining() > sizeof(std::uint32_t)) {
        const std::uint32_t place = reader.ReadUint32();
        // The remainder keeps any place within the font, so no change is lost, and the font keeps
        // its length.
        changed[place % changed.size()] = std::byte(reader.ReadByte());
    }
    return changed;
}

}  // namespace

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    // The first sample is for the bitmap font, the second for `ChangeFont`: ten bytes, which are
    // two changes. Its length is given because the text would otherwise end at its first zero.
    return {platform::ToBytes(
                "<font><info size='20'/><common lineHeight='24' base='19'/><chars><char id='65' x='0' "
                "y='0' width='9' height='12' xoffset='0' yoffset='1' xadvance='10'/></chars><kernings>"
                "<kerning first='65' second='65' amount='-1'/></kernings></font>"),
            platform::ToBytes(std::string("\0\0\0\x20\1\0\0\1\0\2", 10))};
}

// The bitmap font is read from the data itself. For the vector font the data only says what to
// change in a sound file, as random bytes would hardly get past the start of such a format.
void fuzz::Read(std::span<const std::byte> data) {
    static const auto page = platform::MakeTexture(platform::MakePixels(64, 64));
    Draw(platform::BitmapFont::Read({data.begin(), data.end()}, page).get());
    Draw(platform::VectorFont::Read(ChangeFont(data)).get());
}
