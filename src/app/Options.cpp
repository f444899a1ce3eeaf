/*
 * Turns the program's arguments into Options, or into nullopt when one is unknown, incomplete or
 * out of place; a single argument containing "://" is taken as a return address.
 */
#include "app/Options.hpp"

#include <cstdio>
#include <string_view>

namespace app {

namespace {

std::optional<platform::Point> ReadSize(const char* text) {
    constexpr int LARGEST = 8192;
    int width = 0;
    int height = 0;
    int end = 0;
    // Reads "1280x720" as 1280 and 720 with end at 8, where the text must stop, so "1280x720px" is
    // refused. Five characters per number can't overflow an int.
    if (std::sscanf(text, "%5dx%5d%n", &width, &height, &end) != 2 || text[end] != '\0') return std::nullopt;
    const bool isUsable = width > 0 && width <= LARGEST && height > 0 && height <= LARGEST;
    return isUsable ? std::optional(platform::Point{static_cast<double>(width), static_cast<double>(height)})
                    : std::nullopt;
}

}  // namespace

std::optional<Options> Options::Read(std::span<const char* const> arguments) {
    Options options;
    if (arguments.size() == 1 && std::string_view(arguments[0]).find("://") != std::string_view::npos) {
        options.returnAddress = arguments[0];
        return options;
    }
    bool hasSize = false;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view name = arguments[i];
        // A last argument gets an empty value, which both options below refuse.
        const char* const value = i + 1 < arguments.size() ? arguments[i + 1] : "";
        if (name == "--help") {
            options.wantsHelp = true;
            continue;
        }
        if (name == "--headless" && *value) {
            options.headlessFolder = value;
        } else if (const auto size = ReadSize(value); name == "--size" && size) {
            options.headlessSize = *size;
            hasSize = true;
        } else {
            return std::nullopt;
        }
        ++i;
    }
    // A size has a meaning only together with --headless, in either order.
    if (hasSize && !options.headlessFolder) return std::nullopt;
    return options;
}

}  // namespace app
