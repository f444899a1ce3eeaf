#include "support/Folders.hpp"

namespace test {

std::filesystem::path SourceFolder() { return DRIFTPEAK_SOURCE_DIR; }
std::filesystem::path ApplicationFolder() { return DRIFTPEAK_APPLICATION_DIR; }
std::filesystem::path FontFolder() { return DRIFTPEAK_FONTS; }

}  // namespace test
