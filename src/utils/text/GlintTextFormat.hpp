// A text's place and looks in one record. All texts on screens are made from one:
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

// As bright as a colour looks, from 0 to 255.
constexpr std::uint32_t Brightness(platform::Color color) {
    return (3 * (color >> 16 & 0xFF) + 6 * (color >> 8 & 0xFF) + (color & 0xFF)) / 10;
}

// Pale letters stand on pictures and enamel, and get an edge of ink. Dark ones stand on paper.
inline void ApplyFormat(platform::TextField& field, const GlintTextFormat& format) {
    constexpr std::uint32_t PALE = 140;
    constexpr platform::Color INK = 0x24173A;
    constexpr double EDGE = 1.0 / 14;  // part of the letters' size
    field.SetFormat(format.ToTextFormat());
    if (Brightness(format.color) >= PALE) field.SetOutline(platform::TextOutline{INK, format.size * EDGE});
}

// Makes a text field at its place. It lets touches through.
inline std::shared_ptr<platform::TextField> TextFieldFromFormat(const GlintTextFormat& format,
                                                                std::string text) {
    const auto field = platform::Make<platform::TextField>(format.width, format.height, std::move(text));
    ApplyFormat(*field, format);
    field->SetPosition(format.x, format.y);
    field->SetTouchable(false);
    return field;
}

}  // namespace utils
