/*
 * Asks the system and SDL for one fact after another; a question that fails leaves its member at
 * the default and doesn't hinder the next.
 */
#include "platform/DeviceFacts.hpp"

#include <SDL.h>
#include <sys/utsname.h>

#include <memory>

namespace platform {

DeviceFacts DeviceFacts::Read() {
    DeviceFacts facts;
    utsname system{};
    if (uname(&system) == 0) {
        facts.system = std::string(system.sysname) + ' ' + system.release;
        facts.architecture = system.machine;
    }
    // SDL leaves it to the caller to free the list. An entry without a language ends it, hence the
    // second check.
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> languages(SDL_GetPreferredLocales(), SDL_free);
    if (languages && languages->language) facts.language = languages->language;
    SDL_DisplayMode screen{};
    if (SDL_GetDesktopDisplayMode(0, &screen) == 0)
        facts.screenSize = {static_cast<double>(screen.w), static_cast<double>(screen.h)};
    float dpi = 0;
    if (SDL_GetDisplayDPI(0, &dpi, nullptr, nullptr) == 0) facts.screenDpi = dpi;
    facts.hasTouchScreen = SDL_GetNumTouchDevices() > 0;
    return facts;
}

}  // namespace platform
