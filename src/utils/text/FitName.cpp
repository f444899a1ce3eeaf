/*
 * Sets the name in a field of its own at the smallest size allowed, then drops characters from its
 * end until the text, dots included, is no wider than the format.
 */
#include "utils/text/FitName.hpp"

#include "platform/base/Text.hpp"

namespace utils {

std::string FitName(const std::string& name, const GlintTextFormat& format, double smallestSize) {
    constexpr std::size_t NAME_MAXIMUM_WIDTH = 160;  // in letters
    const auto measure = platform::Make<platform::TextField>(
        1e4, format.height, name,
        platform::TextFormat{.font = std::string(format.font), .size = smallestSize});
    const auto cutTo = [&](std::size_t length) {
        measure->SetText(platform::CutUnits(name, 0, length) + "...");
    };
    std::size_t length = platform::CountUnits(name);
    // A name of 200 units starts at 160, so it ends with dots even if it fits.
    if (length > NAME_MAXIMUM_WIDTH) cutTo(length = NAME_MAXIMUM_WIDTH);
    while (measure->TextBounds().width > format.width && length > 0) cutTo(--length);
    return measure->Text();
}

}  // namespace utils
