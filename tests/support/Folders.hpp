// Where tests and benchmarks find the project's sources and the built content.
//
// Told by functions, as paths on the command line would keep the compiler's cache from serving other clones.
#pragma once

#include <filesystem>

namespace test {

std::filesystem::path SourceFolder();
std::filesystem::path ApplicationFolder();
// The game's type, as Debian has it.
std::filesystem::path FontFolder();
// A new one, which the caller removes.
std::filesystem::path MakeTemporaryFolder();

}  // namespace test
