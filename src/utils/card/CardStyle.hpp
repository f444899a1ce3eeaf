// How texts on cards look: pale and edged in ink on pictures and enamel, plain ink on paper.
#pragma once

#include "utils/text/GlintTextFormat.hpp"

namespace utils {

inline constexpr platform::Color INK = 0x24173A;
inline constexpr platform::Color PAPER = 0xF8ECD2;

inline std::shared_ptr<platform::TextField> MakeCardText(const GlintTextFormat& format, std::string text) {
    auto field = TextFieldFromFormat(format, std::move(text));
    if (format.color != INK) field->SetOutline(platform::TextOutline{INK, format.size / 14});
    return field;
}

}  // namespace utils
