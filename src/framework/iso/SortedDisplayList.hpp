// Shows the objects of an isometric world so that each covers what is behind it.
//
// An object is in one list at most, and leaves it when it is disposed or changes its layer.
#pragma once

#include "framework/iso/scene/Geometry.hpp"

namespace framework {

class SortedDisplayList : public platform::DisplayContainer {
public:
    // Puts the object before the first one that must cover it. Added again, it moves to where it now belongs.
    void AddObject(const GeometryPointer& object);
    // Takes the object from wherever it is shown.
    void RemoveObject(const GeometryPointer& object) { object->RemoveFromParent(); }
    // Empties the list. The objects aren't disposed.
    void Clear() { RemoveChildren(); }
    void Dispose() override;

    // Paints what the objects show onto a canvas. Nothing outside of the clip changes.
    void PaintOnto(platform::Canvas& canvas, const platform::Rectangle& clip) const;
};

}  // namespace framework
