/*
 * Collects shapes as SVG text and draws them onto a canvas in one go. Fill, Line and the fades
 * return attributes, which the caller passes as `paint` to Box, Round, Path or Sign; these append
 * elements to the body, so later shapes lie above earlier ones. Fades are kept apart by content,
 * and PaintOn writes them out as definitions before the body. A fade's attribute only names its
 * definition, so it must be used with the drawing that made it.
 */
#include "Drawing.hpp"

#include <SDL_image.h>

#include <cstdio>
#include <stdexcept>

#include "platform/base/Handle.hpp"

namespace painter {

namespace {

template <class... Values>
std::string Format(const char* format, Values... values) {
    // Longer text is cut off at 399 characters. Paths and paints may be longer, so the callers
    // join them on outside of Format.
    char text[400];
    std::snprintf(text, sizeof(text), format, values...);
    return text;
}

// Parts beyond 0 to 1 are clamped, the others rounded: (1, 0.5, 0) gives `#FF8000`.
std::string Name(Colour colour) {
    const auto part = [](float value) { return static_cast<int>(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); };
    return Format("#%02X%02X%02X", part(colour.r), part(colour.g), part(colour.b));
}

}  // namespace

std::string Drawing::Fill(Colour colour, double opacity) {
    return Format(" fill=\"%s\" fill-opacity=\"%.3f\"", Name(colour).c_str(), opacity);
}

std::string Drawing::Line(Colour colour, double width, double opacity) {
    return Format(
        " fill=\"none\" stroke=\"%s\" stroke-width=\"%.2f\" stroke-opacity=\"%.3f\" stroke-linecap=\"round\""
        " stroke-linejoin=\"round\"",
        Name(colour).c_str(), width, opacity);
}

// This text never goes through Format, so its percent signs stand for themselves. The `%s` stays
// until PaintOn puts the fade's name there.
std::string Drawing::FillDown(const std::vector<Stop>& stops) {
    return Fade("linearGradient id=\"%s\" x1=\"0%\" y1=\"0%\" x2=\"0%\" y2=\"100%\"", stops);
}
std::string Drawing::FillAcross(const std::vector<Stop>& stops) {
    return Fade("linearGradient id=\"%s\" x1=\"0%\" y1=\"0%\" x2=\"100%\" y2=\"0%\"", stops);
}
std::string Drawing::FillRound(const std::vector<Stop>& stops) {
    return Fade("radialGradient id=\"%s\"", stops);
}

std::string Drawing::Fade(const std::string& kind, const std::vector<Stop>& stops) {
    std::string body;
    for (const Stop& stop : stops)
        body += Format("<stop offset=\"%.3f\" stop-color=\"%s\" stop-opacity=\"%.3f\"/>", stop.place,
                       Name(stop.colour).c_str(), stop.opacity);
    // emplace keeps an entry that exists already, so equal fades share one name. A new one is
    // numbered by the count before it: `f0`, `f1` and so on.
    const std::string name = mFades.emplace(kind + body, "f" + std::to_string(mFades.size())).first->second;
    return " fill=\"url(#" + name + ")\"";
}

void Drawing::Box(const Area& area, double corner, const std::string& paint) {
    // An area without width or height adds nothing to the drawing.
    if (area.width <= 0 || area.height <= 0) return;
    mBody += Format("<rect x=\"%.2f\" y=\"%.2f\" width=\"%.2f\" height=\"%.2f\" rx=\"%.2f\"", area.x, area.y,
                    area.width, area.height, std::clamp(corner, 0.0, area.Short() / 2)) +
             paint + "/>";
}

void Drawing::Round(Point middle, double radius, const std::string& paint) {
    mBody += Format("<circle cx=\"%.2f\" cy=\"%.2f\" r=\"%.2f\"", static_cast<double>(middle.x),
                    static_cast<double>(middle.y), radius) +
             paint + "/>";
}

void Drawing::Path(const std::string& path, const std::string& paint) {
    mBody += "<path d=\"" + path + "\"" + paint + "/>";
}

// The path is expected in a field of 24 x 24 units, whose middle is put on the middle of the area.
// With a scale of 2, an area at x = 10 that is 100 wide moves the field to 10 + 50 - 24 = 36. The
// widths of lines grow by the same scale.
void Drawing::Sign(const std::string& path, const Area& area, const std::string& paint) {
    const double scale = area.Short() / 24;
    mBody += Format("<g transform=\"translate(%.3f %.3f) scale(%.4f)\">",
                    area.x + area.width / 2 - 12 * scale, area.y + area.height / 2 - 12 * scale, scale);
    Path(path, paint);
    mBody += "</g>";
}

void Drawing::PaintOn(Canvas& canvas, double scale) const {
    // Shapes are given in units of `scale` pixels: a canvas of 300 pixels at a scale of 1.5 shows
    // 200 units.
    const double width = canvas.width / scale, height = canvas.height / scale;
    std::string text = Format(
        "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"%.3f\" height=\"%.3f\" viewBox=\"0 0 %.3f "
        "%.3f\"><defs>",
        width, height, width, height);
    for (const auto& [content, name] : mFades) {
        // Splits the key into the opening tag and the stops. There must be at least one stop, as
        // substr throws if `<stop` isn't found.
        const std::size_t end = content.find("<stop");
        const std::string kind = content.substr(0, end);
        text += '<' + kind;
        // The last `%s` is the one just appended. The closing tag needs only the first word of the
        // kind, such as `linearGradient`.
        text.replace(text.rfind("%s"), 2, name);
        text += '>' + content.substr(end) + "</" + kind.substr(0, kind.find(' ')) + '>';
    }
    text += "</defs>" + mBody + "</svg>";
    // The stream reads straight from `text`, which must stay unchanged until the picture is
    // loaded.
    const platform::Handle<SDL_Surface, SDL_FreeSurface> drawn(IMG_LoadSizedSVG_RW(
        SDL_RWFromConstMem(text.data(), static_cast<int>(text.size())), canvas.width, canvas.height));
    const platform::Handle<SDL_Surface, SDL_FreeSurface> surface(
        drawn ? SDL_ConvertSurfaceFormat(drawn.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr);
    if (!surface) throw std::runtime_error(std::string("a drawing fails: ") + IMG_GetError());
    // The drawn surface may differ in size from the canvas, so only the part that both have is
    // copied.
    for (int y = 0; y < std::min(canvas.height, surface->h); ++y)
        for (int x = 0; x < std::min(canvas.width, surface->w); ++x) {
            const auto* const pixel = static_cast<const Uint8*>(surface->pixels) + y * surface->pitch + 4 * x;
            Colour& below = canvas.pixels[y * canvas.width + x];
            // The pixel's opacity is passed on as the amount of blending, so the colour itself
            // counts as fully opaque.
            below = Blend(below,
                          {static_cast<float>(pixel[0]) / 255, static_cast<float>(pixel[1]) / 255,
                           static_cast<float>(pixel[2]) / 255, 1},
                          static_cast<float>(pixel[3]) / 255);
        }
}

}  // namespace painter
