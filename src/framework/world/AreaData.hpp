// An area as it lies in a file: what always stands in it, and its tiles. The server adds what changes.
#pragma once

#include <optional>

#include "driftpeak/core/inventory/Items.hpp"

namespace framework {

struct AreaData : platform::Record {
    RECORD(AreaData)
    std::vector<std::shared_ptr<driftpeak::core::Item>> itemList;
};

struct AreaIso : AreaData {
    RECORD(AreaIso)
    // In pixels: the size of a tile's picture, and how far apart tiles lie.
    std::int32_t tileBoundX = 0;
    std::int32_t tileBoundY = 0;
    std::int32_t tileSizeX = 0;
    std::int32_t tileSizeY = 0;
    std::optional<platform::ByteArray> tileset;  // see `AreaTileset`
};

void RegisterAreaData();

}  // namespace framework
