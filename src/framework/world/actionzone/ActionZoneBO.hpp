// A rectangle on the ground that nobody sees. Whoever enters it starts its script.
//
// It reaches from its place along x, and against y. How high somebody is makes no difference.
#pragma once

#include <vector>

#include "framework/iso/scene/Geometry.hpp"

namespace framework {

class ActionZoneBO : public Geometry {
public:
    using Geometry::Geometry;

    bool IsObjectAlreadyIn(const Geometry& object) const;
    // How many milliseconds the object has been in the zone; 0 if it isn't there.
    double GetTimeSpendInZone(const Geometry& object) const;
    void EnterZone(const Geometry& object);
    void ExitZone(const Geometry& object);

    bool Contains(const tovra::Point3D& place) const;
    tovra::Point3D Middle() const;

    // The kind of zone that events tell.
    virtual std::string ZoneType() const { return "ACTIONZONE_TYPE_ABSTRACT"; }

    std::int32_t typeId = 0;
    std::int32_t scriptingId = 0;

private:
    struct ObjectInActionZone {
        std::int32_t instanceId;
        double timeWhenEntered;
    };
    std::vector<ObjectInActionZone>::const_iterator Find(const Geometry& object) const;

    std::vector<ObjectInActionZone> mObjects;
};

}  // namespace framework
