/*
 * Describes the fields of both area records in one package, which `RegisterAreaData` registers
 * when a world is created.
 */
#include "framework/world/AreaData.hpp"

#include "platform/record/Describe.hpp"

namespace framework {

static platform::RecordPackage MAP("com.ziruvurizor.core.map");

DESCRIBE_RECORD(AreaData, platform::Record, MAP, itemList)
DESCRIBE_RECORD(AreaIso, AreaData, MAP, tileBoundX, tileBoundY, tileSizeX, tileSizeY, tileset)

void RegisterAreaData() { MAP.Register(); }

}  // namespace framework
