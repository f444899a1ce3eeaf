// Where tests and benchmarks find the project's sources and the built content.
//
// Told by functions, as paths on the command line would keep the compiler's cache from serving other clones.
#pragma once

#include <filesystem>

namespace test {

std::filesystem::path SourceFolder();
std::filesystem::path ApplicationFolder();
// The folder of the game's fonts, which are a package of Debian.
std::filesystem::path FontFolder();
// Makes a new folder. The caller must delete it.
std::filesystem::path MakeTemporaryFolder();

}  // namespace test
