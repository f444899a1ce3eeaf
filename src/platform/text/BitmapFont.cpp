/*
 * Reads a font's description and cuts its letters out of the page, then answers for every size by
 * scaling. All measures are kept in the description's own units and multiplied by the wanted size
 * over mSize, which is at least 1 and so can be divided by.
 */
#include "platform/text/BitmapFont.hpp"

#include <pugixml.hpp>

namespace platform {

std::shared_ptr<BitmapFont> BitmapFont::Read(const ByteArray& description, const TexturePointer& page) {
    pugi::xml_document document;
    if (!document.load_buffer(description.data(), description.size()) || !page) return nullptr;
    const pugi::xml_node root = document.document_element();
    const auto font = std::make_shared<BitmapFont>();
    const pugi::xml_node common = root.child("common");
    // The size is negative if it was measured with the room above the letters.
    font->mSize = std::max(std::abs(root.child("info").attribute("size").as_double()), 1.0);
    // Without this attribute, or the next, the font's size stands in.
    font->mLineHeight = common.attribute("lineHeight").as_double(font->mSize);
    font->mBaseline = common.attribute("base").as_double(font->mSize);
    const double scale = page->Scale();  // the description counts in pixels
    for (const pugi::xml_node letter : root.child("chars").children("char")) {
        const auto read = [&letter](const char* name) { return letter.attribute(name).as_double(); };
        const Rectangle region{read("x"), read("y"), read("width"), read("height")};
        // Only the cut is in the page's points: at scale 2, a letter at pixel 64 is cut at 32. The
        // area below stays in pixels, like mSize.
        const Rectangle part{region.x / scale, region.y / scale, region.width / scale, region.height / scale};
        // A letter without a picture, such as a space, has no texture but still moves the pen.
        font->mCharacters[letter.attribute("id").as_uint()] = {
            .texture = region.IsEmpty() ? nullptr : std::make_shared<const Texture>(page->Cut(part)),
            .area = {read("xoffset"), read("yoffset"), region.width, region.height},
            .advance = read("xadvance")};
    }
    for (const pugi::xml_node pair : root.child("kernings").children("kerning"))
        font->mKernings[{pair.attribute("first").as_uint(), pair.attribute("second").as_uint()}] =
            pair.attribute("amount").as_double();
    return font->mCharacters.empty() ? nullptr : font;
}

const BitmapFont::Character* BitmapFont::Find(char32_t letter) const {
    const auto found = mCharacters.find(letter);
    return found == mCharacters.end() ? nullptr : &found->second;
}

// With advance 20, kerning -2 and mSize 32, size 16 gives (20 - 2) * 16 / 32 = 9. An unknown
// letter doesn't move the pen.
double BitmapFont::Advance(char32_t letter, char32_t next, double size, bool) {
    const Character* const character = Find(letter);
    if (!character) return 0;
    const auto kerning = mKernings.find({letter, next});
    return (character->advance + (kerning == mKernings.end() ? 0 : kerning->second)) * size / mSize;
}

// Weight and pixel scale change nothing here, as there is one picture per letter.
Glyph BitmapFont::GetGlyph(char32_t letter, double size, bool, double) {
    const Character* const character = Find(letter);
    if (!character) return {};
    const double scale = size / mSize;
    const Rectangle& area = character->area;
    return {character->texture, {area.x * scale, area.y * scale, area.width * scale, area.height * scale}};
}

}  // namespace platform
