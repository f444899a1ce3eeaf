/*
 * Remembers who is in the zone, by instance id and with the time of entering. The zone doesn't
 * watch anybody by itself: its user compares `Contains` with `IsObjectAlreadyIn`, and calls
 * `EnterZone` or `ExitZone` when they differ.
 */
#include "framework/world/actionzone/ActionZoneBO.hpp"

#include <algorithm>

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/core/scripting/ScriptingManager.hpp"
#include "platform/Runtime.hpp"

namespace framework {

using tovra::Point3D;

std::vector<ActionZoneBO::ObjectInActionZone>::const_iterator ActionZoneBO::Find(
    const Geometry& object) const {
    return std::ranges::find(mObjects, object.InstanceId(), &ObjectInActionZone::instanceId);
}

bool ActionZoneBO::IsObjectAlreadyIn(const Geometry& object) const { return Find(object) != mObjects.end(); }

double ActionZoneBO::GetTimeSpendInZone(const Geometry& object) const {
    const auto found = Find(object);
    return found == mObjects.end() ? 0 : platform::Runtime::Current().clock.Now() - found->timeWhenEntered;
}

// Doesn't look for an earlier entry, so it must be called once per stay. The object is noted
// before the script runs, which thus finds it inside.
void ActionZoneBO::EnterZone(const Geometry& object) {
    mObjects.push_back({object.InstanceId(), platform::Runtime::Current().clock.Now()});
    if (auto* const scripts = common::FindManager<driftpeak::core::ScriptingManager>())
        scripts->ExecuteScript(scriptingId);
}

void ActionZoneBO::ExitZone(const Geometry& object) {
    const auto found = Find(object);
    if (found != mObjects.end()) mObjects.erase(found);
}

// Edges belong to the zone. With its place at (10, 20) and a size of 4 by 6, it holds x from 10 to
// 14 and y from 14 to 20.
bool ActionZoneBO::Contains(const Point3D& place) const {
    const Point3D& corner = Position3D();
    const Point3D& size = GetMesh()->Size3D();
    return corner._x <= place._x && place._x <= corner._x + size._x && corner._y - size._y <= place._y &&
           place._y <= corner._y;
}

Point3D ActionZoneBO::Middle() const {
    const Point3D& size = GetMesh()->Size3D();
    return {Position3D()._x + size._x / 2, Position3D()._y - size._y / 2, Position3D()._z};
}

}  // namespace framework
