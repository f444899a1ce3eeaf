/*
 * Takes the marks out of a text while noting where the underlined words end up, then hands both to
 * a text field.
 */
#include "utils/text/FontWrapper.hpp"

#include <regex>

#include "platform/text/TextLayout.hpp"

namespace utils {

MarkedText MarkedText::Read(const std::string& marked) {
    static const std::regex MARK("U\\{([a-z -_]*)\\}");
    MarkedText result;
    // Counts what has been written so far, in characters rather than bytes. "Never feed U{the
    // gryphon}." gives the range 11 to 22.
    const auto length = [&] { return platform::ToCharacters(result.text).size(); };
    auto rest = marked.begin();
    for (std::sregex_iterator mark(marked.begin(), marked.end(), MARK), end; mark != end; ++mark) {
        result.text.append(rest, (*mark)[0].first);
        const std::size_t begin = length();
        result.text += (*mark)[1];
        result.underlined.emplace_back(begin, length());
        rest = (*mark)[0].second;
    }
    result.text.append(rest, marked.end());
    return result;
}

void SetMarkedText(platform::TextField& field, const std::string& marked) {
    const MarkedText content = MarkedText::Read(marked);
    // The text goes first, as the ranges count in it.
    field.SetText(content.text);
    for (const auto& [begin, end] : content.underlined) field.SetRangeUnderlined(begin, end);
}

}  // namespace utils
