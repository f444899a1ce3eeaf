// A text's place and looks in one record:
//
//     AddChild(TextFieldFromFormat({.y = 20, .width = 400, .height = 40, .size = 30}, Localize("title")));
#pragma once

#include <memory>

#include "driftpeak/project/fonts/EFonts.hpp"
#include "driftpeak/project/ui/ETextColor.hpp"
#include "platform/text/TextField.hpp"

namespace utils {

struct GlintTextFormat {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;
    double size = 24;  // shrinks until the text fits
    platform::Color color = driftpeak::project::ETextColor::WHITE;
    std::string_view font = driftpeak::project::EFonts::HANZEL_BOLD;
    platform::HorizontalAlign horizontal = platform::HorizontalAlign::CENTER;
    platform::VerticalAlign vertical = platform::VerticalAlign::CENTER;
    bool isBold = false;

    platform::TextFormat ToTextFormat() const {
        return {.font = std::string(font),
                .size = size,
                .color = color,
                .isBold = isBold,
                .horizontal = horizontal,
                .vertical = vertical,
                .shrinksToFit = true};
    }
};

// In its place already. Lets touches through.
inline std::shared_ptr<platform::TextField> TextFieldFromFormat(const GlintTextFormat& format,
                                                                std::string text) {
    const auto field = platform::Make<platform::TextField>(format.width, format.height, std::move(text),
                                                           format.ToTextFormat());
    field->SetPosition(format.x, format.y);
    field->SetTouchable(false);
    return field;
}

}  // namespace utils
