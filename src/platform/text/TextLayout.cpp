/*
 * Breaks a text into lines, gives each letter its place in a box, and converts between UTF-8 and
 * whole characters. Make sets the letters in one long row, cuts it into lines and, if the format
 * asks for it, repeats both in smaller sizes until the text fits. Then it moves each line to its
 * aligned place. Letters keep the number and order of the characters, so one index serves both.
 */
#include "platform/text/TextLayout.hpp"

#include <algorithm>

#include "platform/base/Text.hpp"

namespace platform {

// A surrogate pair becomes one character: D83D DE00 gives 0x10000 + 0xF400 + 0x200 = 0x1F600.
// FromCharacters splits it again.
std::u32string ToCharacters(std::string_view text) {
    const std::u16string units = ToUtf16(text);
    std::u32string characters;
    for (std::size_t i = 0; i < units.size(); ++i) {
        const bool isPair = (units[i] & 0xFC00) == 0xD800 && i + 1 < units.size();
        characters += isPair ? 0x10000 + ((units[i] & 0x3FFu) << 10) + (units[i + 1] & 0x3FFu) : units[i];
        if (isPair) ++i;
    }
    return characters;
}

std::string FromCharacters(std::u32string_view characters) {
    std::u16string units;
    for (const char32_t character : characters) {
        if (character < 0x10000) {
            units += static_cast<char16_t>(character);
        } else {
            units += static_cast<char16_t>(0xD800 + ((character - 0x10000) >> 10));
            units += static_cast<char16_t>(0xDC00 + ((character - 0x10000) & 0x3FF));
        }
    }
    return ToUtf8(units);
}

namespace {

using Letters = std::vector<TextLayout::Letter>;

struct Line {
    std::size_t begin;
    std::size_t end;  // with the spaces at the break
    double width;     // without those spaces
    bool cutsWord;    // the line ends within a word, as that is longer than a line
};

double WidthOf(const Letters& letters, std::size_t begin, std::size_t end) {
    while (end > begin && letters[end - 1].letter == U' ') --end;
    return end == begin ? 0 : letters[end - 1].x + letters[end - 1].width - letters[begin].x;
}

// Letters in one endless row, line feeds included.
Letters MakeRow(std::u32string_view text, const TextFormat& format, Font& font, double size) {
    Letters row;
    double x = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t next = i + 1 < text.size() ? text[i + 1] : 0;
        const bool isBreak = text[i] == U'\n' || text[i] == U'\r';
        double width = isBreak ? 0 : font.Advance(text[i], next, size, format.isBold);
        if (text[i] == U' ') width += format.wordGap;
        row.push_back({text[i], i, x, 0, width});
        x += width;
    }
    return row;
}

std::vector<Line> BreakRow(const Letters& row, double width, bool hasWordWrap) {
    std::vector<Line> lines;
    std::size_t begin = 0;
    std::size_t wordBegin = 0;
    const auto end = [&](std::size_t next, bool cutsWord = false) {
        lines.push_back({begin, next, WidthOf(row, begin, next), cutsWord});
        begin = wordBegin = next;
    };
    for (std::size_t i = 0; i < row.size(); ++i) {
        if (row[i].letter == U'\n') {
            end(i);
            begin = wordBegin = i + 1;
            continue;
        }
        if (row[i].letter == U' ') {
            wordBegin = i + 1;
            continue;
        }
        // A loop, because a word moved to a new line may still be too long and is then cut before
        // letter i. The check i > begin leaves a line at least one letter, however wide. With
        // width 50 and letters of 10, "aaa bbb" breaks at index 4.
        while (hasWordWrap && i > begin && row[i].x + row[i].width - row[begin].x > width)
            if (wordBegin > begin)
                end(wordBegin);
            else
                end(i, true);
    }
    // Runs for an empty text too, so there is always a line, which the search for the widest one
    // needs.
    end(row.size());
    return lines;
}

// Place 0 puts none of the room in front, 1 half of it and 2 all.
double Align(double room, int place) { return room * place / 2; }

}  // namespace

TextLayout TextLayout::Make(std::u32string_view text, const TextFormat& format, Font& font, double width,
                            double height) {
    constexpr double SMALLEST = 4;
    TextLayout layout;
    std::vector<Line> lines;
    double step = 0;  // the distance from line to line
    double widest = 0;
    double total = 0;
    // Smaller letters break at other places, so row and lines are made anew for each size. Steps
    // are whole: a start at 12.5 ends at 3.5 at the latest, the first size not above SMALLEST.
    for (layout.size = format.size;; layout.size -= 1) {
        layout.letters = MakeRow(text, format, font, layout.size);
        lines = BreakRow(layout.letters, width, format.hasWordWrap);
        step = font.LineHeight(layout.size) + format.leading;
        // Leading and line gap count between lines, but not below the last.
        total = static_cast<double>(lines.size()) * step - format.leading - font.LineGap(layout.size);
        widest = std::ranges::max(lines, {}, &Line::width).width;
        const bool fits = widest <= width && total <= height && std::ranges::none_of(lines, &Line::cutsWord);
        if (fits || !format.shrinksToFit || layout.size <= SMALLEST) break;
    }

    double top = Align(height - total, static_cast<int>(format.vertical));
    // Starts at the right edge with no width, so that the lines below pull it left and widen it.
    layout.bounds = {width, top, 0, total};
    for (const Line& line : lines) {
        const double left = Align(width - line.width, static_cast<int>(format.horizontal));
        // A line feed stands at the end of its line, where carets need a place.
        const bool hasFeed = line.end < text.size() && text[line.end] == U'\n';
        const std::size_t end = hasFeed ? line.end + 1 : line.end;
        // An empty last line begins behind the last letter, where there is no x to read.
        const double start = line.begin < end ? layout.letters[line.begin].x : 0;
        for (std::size_t i = line.begin; i < end; ++i) {
            layout.letters[i].x += left - start;
            layout.letters[i].y = top;
        }
        layout.bounds.x = std::min(layout.bounds.x, left);
        layout.bounds.width = std::max(layout.bounds.width, line.width);
        top += step;
    }
    return layout;
}

}  // namespace platform
