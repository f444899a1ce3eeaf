// Breaks a text into lines and finds the place of every letter.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/display/Renderer.hpp"
#include "platform/text/Font.hpp"

namespace platform {

enum class HorizontalAlign { LEFT, CENTER, RIGHT };
enum class VerticalAlign { TOP, CENTER, BOTTOM };

struct TextFormat {
    std::string font;
    double size = 12;
    Color color = 0;
    bool isBold = false;
    HorizontalAlign horizontal = HorizontalAlign::CENTER;
    VerticalAlign vertical = VerticalAlign::CENTER;
    bool hasWordWrap = true;
    // Takes a smaller size when the text does not fit.
    bool shrinksToFit = false;
    double leading = 0;  // between lines
    double wordGap = 0;  // more than the font leaves between words
};

struct TextLayout {
    struct Letter {
        char32_t letter;
        std::size_t index;  // in the text, counted in characters
        double x;
        double y;  // the place of the line's top
        double width;
    };

    std::vector<Letter> letters;  // spaces included
    double size = 0;              // the size in which the text fits
    Rectangle bounds;             // the bounds of the lines, from the field's corner

    static TextLayout Make(std::u32string_view text, const TextFormat& format, Font& font, double width,
                           double height);
};

// The characters of a UTF-8 text.
std::u32string ToCharacters(std::string_view text);
std::string FromCharacters(std::u32string_view characters);

}  // namespace platform
