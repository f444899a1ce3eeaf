// The game's type, for tests and measurements of texts.
#pragma once

#include <fstream>
#include <iterator>
#include <memory>

#include "platform/base/Bytes.hpp"
#include "platform/text/VectorFont.hpp"
#include "support/Folders.hpp"

namespace test {

// Reads both weights from disk on each call, so keep the result if it is needed often. Binary mode
// leaves the bytes as they are. A file that can't be opened gives an empty array to
// VectorFont::Read.
inline std::shared_ptr<platform::Font> ReadGameFont() {
    const auto read = [](const char* name) {
        std::ifstream file(FontFolder() / name, std::ios::binary);
        return platform::ToBytes(std::string(std::istreambuf_iterator<char>(file), {}));
    };
    return platform::VectorFont::Read(read("YanoneKaffeesatz-Regular.otf"),
                                      read("YanoneKaffeesatz-Bold.otf"));
}

}  // namespace test
