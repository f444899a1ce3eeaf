// A zip archive held in memory, read entry by entry.
#pragma once

#include <zip.h>

#include <optional>
#include <string>

#include "platform/base/Handle.hpp"
#include "platform/data/Zlib.hpp"
#include "platform/record/Value.hpp"

namespace platform {

class ZipArchive {
public:
    // Nothing when the data is no zip archive.
    static std::optional<ZipArchive> Open(ByteArray data);

    // Entries stand in the archive's order; the names of folders end with '/'.
    std::size_t Count() const;
    std::string Name(std::size_t index) const;
    // Nothing when the entry is damaged, or holds more than the limit.
    std::optional<ByteArray> Read(std::size_t index, std::size_t limit = MAX_INFLATED_SIZE) const;

private:
    using Archive = Handle<zip_t, zip_discard>;

    ZipArchive(ByteArray data, Archive archive) : mData(std::move(data)), mArchive(std::move(archive)) {}

    ByteArray mData;
    Archive mArchive;
};

}  // namespace platform
