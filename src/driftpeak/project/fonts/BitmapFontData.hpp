// The fonts that come as pictures: quicker to draw than the others, for texts that change often.
#pragma once

#include <cstdint>
#include <string_view>

namespace driftpeak::project {

// One row ties a font family and a size to the names under which that font's parts are found. The
// views don't own their text, so a row must be filled with text that lives as long as the row, as
// the literals below do.
struct BitmapFontData {
    // Ends in a slash, while the rows give bare file names, so the two can be joined as they
    // stand.
    static constexpr std::string_view FONT_XML_PATH = "asset/font/";

    std::string_view fontName;   // the font's family
    std::string_view fontAlias;  // the name by which texts call it
    std::string_view textureName;
    std::string_view fontXmlName;
    std::int32_t size;
};
// The order of the rows doesn't matter to the search below. If a family had the same size twice,
// the earlier row would win.
inline constexpr BitmapFontData BITMAP_FONTS[] = {
    {"Quill VEXHanzel", "BitmapHanzelBold12", "VEX_HANZEB__quill_0_12_0", "vex_hanzeb__quill_0_12.fnt", 12},
    {"Quill VEXHanzel", "BitmapHanzelBold14", "VEX_HANZEB__quill_0_14_0", "vex_hanzeb__quill_0_14.fnt", 14},
    {"Quill VEXHanzel", "BitmapHanzelBold16", "VEX_HANZEB__quill_0_16_0", "vex_hanzeb__quill_0_16.fnt", 16},
    {"Quill VEXHanzel", "BitmapHanzelBold18", "VEX_HANZEB__quill_0_18_0", "vex_hanzeb__quill_0_18.fnt", 18},
    {"Quill VEXHanzel", "BitmapHanzelBold20", "VEX_HANZEB__quill_0_20_0", "vex_hanzeb__quill_0_20.fnt", 20},
    {"Quill VEXHanzel", "BitmapHanzelBold22", "VEX_HANZEB__quill_0_22_0", "vex_hanzeb__quill_0_22.fnt", 22},
    {"Quill VEXHanzel", "BitmapHanzelBold24", "VEX_HANZEB__quill_0_24_0", "vex_hanzeb__quill_0_24.fnt", 24},
    {"Quill VEXHanzel", "BitmapHanzelBold26", "VEX_HANZEB__quill_0_26_0", "vex_hanzeb__quill_0_26.fnt", 26},
    {"Quill VEXHanzel", "BitmapHanzelBold28", "VEX_HANZEB__quill_0_28_0", "vex_hanzeb__quill_0_28.fnt", 28},
    {"Quill VEXHanzel", "BitmapHanzelBold30", "VEX_HANZEB__quill_0_30_0", "vex_hanzeb__quill_0_30.fnt", 30},
    {"Quill VEXHanzel", "BitmapHanzelBold36", "VEX_HANZEB__quill_0_36_0", "vex_hanzeb__quill_0_36.fnt", 36},
    {"Fuji Wide", "BitmapFujiWideRegular12", "FUJIWIDR_12_0", "fujiwidr_12.fnt", 12},
    {"Fuji Wide", "BitmapFujiWideRegular14", "FUJIWIDR_14_0", "fujiwidr_14.fnt", 14},
    {"Fuji Wide", "BitmapFujiWideRegular16", "FUJIWIDR_16_0", "fujiwidr_16.fnt", 16},
    {"Fuji Wide", "BitmapFujiWideRegular22", "FUJIWIDR_22_0", "fujiwidr_22.fnt", 22},
    {"Fuji Wide", "BitmapFujiWideRegular28", "FUJIWIDR_28_0", "fujiwidr_28.fnt", 28},
    {"Fuji Wide", "BitmapFujiWideRegular30", "FUJIWIDR_30_0", "fujiwidr_30.fnt", 30},
    {"Fuji Wide", "BitmapFujiWideRegular32", "FUJIWIDR_32_0", "fujiwidr_32.fnt", 32},
    {"Fuji Wide", "BitmapFujiWideRegular48", "FUJIWIDR_48_0", "fujiwidr_48.fnt", 48},
};

// Finds the smallest font of the family that is large enough. If there is none, it gives a large font of the
// other family.
constexpr std::string_view GetFontAliasByFontNameAndSize(std::string_view fontName, std::int32_t size) {
    // Stays the answer if no row fits, be it for an unknown family or for too large a size. "Quill
    // VEXHanzel" at 40 thus gets 36, which is smaller than asked.
    std::string_view alias = "BitmapHanzelBold36";
    // Higher than the sizes in the table, so the first row that fits is taken.
    std::int32_t best = INT32_MAX;
    for (const BitmapFontData& font : BITMAP_FONTS)
        if (font.fontName == fontName && font.size >= size && font.size < best) {
            // Alias and size change together, as the size is what later rows must beat.
            alias = font.fontAlias;
            best = font.size;
        }
    return alias;
}
// 12, 14 and 16 are too small, 22 is taken, and 28 and above no longer beat it.
static_assert(GetFontAliasByFontNameAndSize("Fuji Wide", 17) == "BitmapFujiWideRegular22");
static_assert(GetFontAliasByFontNameAndSize("Fuji Wide", 49) == "BitmapHanzelBold36");

}  // namespace driftpeak::project
