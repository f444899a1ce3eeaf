/*
 * Gives the folders that are fixed by macros at compile time, and makes fresh temporary ones.
 */
#include "support/Folders.hpp"

#include <stdlib.h>

#include <stdexcept>
#include <string>

namespace test {

std::filesystem::path SourceFolder() { return DRIFTPEAK_SOURCE_DIR; }
std::filesystem::path ApplicationFolder() { return DRIFTPEAK_APPLICATION_DIR; }
std::filesystem::path FontFolder() { return DRIFTPEAK_FONTS; }

std::filesystem::path MakeTemporaryFolder() {
    std::string pattern = (std::filesystem::temp_directory_path() / "driftpeak-test-XXXXXX").string();
    // mkdtemp replaces the six X in the string itself, so `pattern` must be writable and holds the
    // real path afterwards.
    if (!mkdtemp(pattern.data())) throw std::runtime_error("No temporary folder can be made");
    return pattern;
}

}  // namespace test
