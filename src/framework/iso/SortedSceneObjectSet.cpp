/*
 * Keeps the objects in a vector sorted by instance id, which is searched by halves, beside a map
 * from item id to object. Lookups by instance id, insertions and removals all go through `Find`,
 * so the vector must stay sorted.
 */
#include "framework/iso/SortedSceneObjectSet.hpp"

#include <algorithm>

namespace framework {

std::vector<GeometryPointer>::const_iterator SortedSceneObjectSet::Find(std::int32_t instanceId) const {
    return std::ranges::lower_bound(mObjects, instanceId, {}, &Geometry::InstanceId);
}

bool SortedSceneObjectSet::Insert(const GeometryPointer& object) {
    if (Get(object->InstanceId())) return false;
    // With ids 3 and 7 held, 5 goes before 7.
    mObjects.insert(Find(object->InstanceId()), object);
    mItems.try_emplace(object->DtbId(), object);
    return true;
}

GeometryPointer SortedSceneObjectSet::Get(std::int32_t instanceId) const {
    const auto found = Find(instanceId);
    // A miss can also land on the next higher id.
    return found != mObjects.end() && (*found)->InstanceId() == instanceId ? *found : nullptr;
}

GeometryPointer SortedSceneObjectSet::Remove(std::int32_t instanceId) {
    GeometryPointer object = Get(instanceId);
    if (!object) return nullptr;
    mObjects.erase(Find(instanceId));
    mItems.erase(object->DtbId());
    return object;
}

GeometryPointer SortedSceneObjectSet::GetInventoryItem(std::int32_t databaseId) const {
    const auto found = mItems.find(databaseId);
    return found == mItems.end() ? nullptr : found->second;
}

void SortedSceneObjectSet::Clear() {
    mObjects.clear();
    mItems.clear();
}

}  // namespace framework
