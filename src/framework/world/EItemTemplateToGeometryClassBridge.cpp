/*
 * Keeps a table that pairs classes of item templates with functions that make an object for a
 * mesh. Both public functions search it by the address of the record type, so a template matches
 * just its own class, never a base class. The table lasts as long as the program and is shared by
 * all callers.
 */
#include "framework/world/EItemTemplateToGeometryClassBridge.hpp"

#include <algorithm>
#include <vector>

#include "driftpeak/core/inventory/WorldItems.hpp"
#include "framework/world/actionzone/ActionZoneBO.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace framework {

using namespace driftpeak::core;
using tovra::Log;

namespace {

struct ClassBridge {
    const platform::RecordType* templateClass;
    EItemTemplateToGeometryClassBridge::Create create;
};

template <class Object>
GeometryPointer Create(std::shared_ptr<Mesh> mesh) {
    return platform::Make<Object>(std::move(mesh));
}

// Built on first use, so that a bridge added early, even while other statics are being set up,
// finds the standard entries in place.
std::vector<ClassBridge>& Bridges() {
    static std::vector<ClassBridge> bridges = {
        {&ItemTemplate::StaticRecordType(), Create<Geometry>},
        {&CurrencyTemplate::StaticRecordType(), Create<Geometry>},
        {&ConsumableTemplate::StaticRecordType(), Create<Geometry>},
        {&InteractiveObjectTemplate::StaticRecordType(), Create<Geometry>},
        {&WearableTemplate::StaticRecordType(), Create<Geometry>},
        {&AreaTemplate::StaticRecordType(), Create<Geometry>},
        {&TileTemplate::StaticRecordType(), Create<Geometry>},
        {&ActionZoneTemplate::StaticRecordType(), Create<ActionZoneBO>},
        {&HarvestableTemplate::StaticRecordType(), Create<Geometry>},
    };
    return bridges;
}

}  // namespace

const EItemTemplateToGeometryClassBridge::Create* EItemTemplateToGeometryClassBridge::GetClassBridgeByAMFType(
    const ItemTemplate& itemTemplate) {
    const auto found =
        std::ranges::find(Bridges(), &itemTemplate.GetRecordType(), &ClassBridge::templateClass);
    // The pointer leads into the table. Adding a bridge for a new class can move the entries, so
    // use it at once rather than keep it.
    if (found != Bridges().end()) return &found->create;
    Log::Report("EItemTemplateToGeometryClassBridge::GetClassBridgeByAMFType",
                "aAMF: " + std::string(itemTemplate.GetRecordType().Alias()) + " not found.", Log::WARNING);
    return nullptr;
}

void EItemTemplateToGeometryClassBridge::AddClassBridge(const platform::RecordType& templateClass,
                                                        Create create) {
    const auto found = std::ranges::find(Bridges(), &templateClass, &ClassBridge::templateClass);
    // Must return here: `found` is the end of the table and may not be written through.
    if (found == Bridges().end()) return Bridges().push_back({&templateClass, std::move(create)});
    Log::Report("EClassBridge :: AddClassBridge",
                "class bridge with amf: " + std::string(templateClass.Alias()) +
                    " already exists, it has been replaced",
                Log::WARNING);
    // Replaced in place, so the class keeps a single entry and pointers handed out before now lead
    // to the new function.
    found->create = std::move(create);
}

}  // namespace framework
