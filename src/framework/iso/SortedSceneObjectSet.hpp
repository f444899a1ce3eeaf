// Every object of an area, seen or not.
#pragma once

#include <cstddef>
#include <cstdint>
#include <map>
#include <vector>

#include "framework/iso/scene/Geometry.hpp"

namespace framework {

class SortedSceneObjectSet {
public:
    // False if the object is there already.
    bool Insert(const GeometryPointer& object);
    // Null if there is none.
    GeometryPointer Get(std::int32_t instanceId) const;
    GeometryPointer Remove(std::int32_t instanceId);
    // The object that stands for an item. Of several, the first one that came counts, and it is forgotten
    // when any of them goes.
    GeometryPointer GetInventoryItem(std::int32_t databaseId) const;

    // In the order in which the objects were made.
    const std::vector<GeometryPointer>& GetCompleteArray() const { return mObjects; }
    std::size_t Length() const { return mObjects.size(); }
    void Clear();

private:
    std::vector<GeometryPointer>::const_iterator Find(std::int32_t instanceId) const;

    std::vector<GeometryPointer> mObjects;
    std::map<std::int32_t, GeometryPointer> mItems;
};

}  // namespace framework
