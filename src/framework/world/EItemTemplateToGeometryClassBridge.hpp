// Which class of object shows which kind of item in an isometric world. Games may add their own.
#pragma once

#include <functional>

#include "driftpeak/core/inventory/Items.hpp"
#include "framework/iso/scene/Geometry.hpp"

namespace framework {

class EItemTemplateToGeometryClassBridge {
public:
    using Create = std::function<GeometryPointer(std::shared_ptr<Mesh> mesh)>;

    // Null, with a warning, if there is none for exactly this class of templates.
    static const Create* GetClassBridgeByAMFType(const driftpeak::core::ItemTemplate& itemTemplate);
    // Adds a class of objects for a class of templates. If there is one already, it is replaced, with a
    // warning.
    static void AddClassBridge(const platform::RecordType& templateClass, Create create);
};

}  // namespace framework
