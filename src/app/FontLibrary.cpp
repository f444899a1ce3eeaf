/*
 * Reads the regular and the bold font file from the application's folder and registers the two
 * fonts under the names that texts use. Both files are read and parsed before the first name is
 * registered, so a failure leaves no partial set behind. Several names may share one font object.
 */
#include "app/FontLibrary.hpp"

#include <stdexcept>
#include <string>

#include "driftpeak/project/fonts/EFonts.hpp"
#include "platform/Runtime.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/text/Fonts.hpp"
#include "platform/text/VectorFont.hpp"

namespace app {

namespace {

using driftpeak::project::EFonts;

constexpr std::string_view BOLD_NAMES[] = {EFonts::HANZEL_BOLD, EFonts::FUJI_WIDE_BOLD};
// The name "" stands for all names that have no font.
constexpr std::string_view REGULAR_NAMES[] = {"", EFonts::FUJI_WIDE_REGULAR};

// A missing file yields an empty result, which becomes an exception that names the path. The
// content is moved out, so the bytes aren't copied.
platform::ByteArray ReadFont(const std::string& path) {
    auto content = platform::Runtime::Current().files.Read(platform::Folder::APPLICATION, path);
    if (!content) throw std::runtime_error("There is no font " + path);
    return std::move(*content);
}

}  // namespace

void RegisterFonts() {
    const platform::ByteArray regularFile = ReadFont("font/regular.otf");
    const platform::ByteArray boldFile = ReadFont("font/bold.otf");
    // The second argument is the bold file in both calls, so the regular font is given both files.
    const auto regular = platform::VectorFont::Read(regularFile, boldFile);
    const auto bold = platform::VectorFont::Read(boldFile, boldFile);
    if (!regular || !bold) throw std::runtime_error("The game's fonts can't be read");
    platform::Fonts& fonts = platform::Runtime::Current().fonts;
    for (const std::string_view name : REGULAR_NAMES) fonts.Register(std::string(name), regular);
    for (const std::string_view name : BOLD_NAMES) fonts.Register(std::string(name), bold);
}

}  // namespace app
