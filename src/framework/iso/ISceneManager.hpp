// Takes care of all objects of one kind in an isometric world. The world tells it which there are, and
// updates it with every frame.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "tovraToolKit/display/IUpdatable.hpp"

namespace framework {

class Geometry;

class ISceneManager : public tovra::IUpdatable {
public:
    using ObjectList = std::vector<std::shared_ptr<Geometry>>;

    virtual bool IsActive() const = 0;
    // The item type of the objects that the manager is given.
    virtual std::int32_t ManageableItemType() const = 0;

    virtual void AddSceneObject(const std::shared_ptr<Geometry>& object) = 0;
    virtual void RemoveSceneObject(const std::shared_ptr<Geometry>& object) = 0;
    virtual void AddSceneObjectList(const ObjectList& objects) {
        for (const std::shared_ptr<Geometry>& object : objects) AddSceneObject(object);
    }
    virtual void RemoveSceneObjectList(const ObjectList& objects) {
        // A copy, as the caller may give the manager's own list.
        for (const std::shared_ptr<Geometry>& object : ObjectList(objects)) RemoveSceneObject(object);
    }
    // The area has gone, and its objects with it.
    virtual void ClearSceneObject() = 0;
};

}  // namespace framework
