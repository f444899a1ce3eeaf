// What an object of an isometric world does. The object owns its behaviour, passes every update on to it, and
// disposes it with itself.
#pragma once

#include <string>

#include "platform/base/Object.hpp"
#include "tovraToolKit/display/IUpdatable.hpp"

namespace framework {

class Geometry;

class IBehavior : public tovra::IUpdatable, public platform::IDisposable {
public:
    // The object that the behaviour acts on; null without one. An object that is given a behaviour sets
    // itself as its target, and takes itself away again when it goes.
    virtual Geometry* Target() const = 0;
    virtual void SetTarget(Geometry* target) = 0;

    // Sets the target, and prepares whatever else the behaviour needs.
    virtual void Init(Geometry* target) = 0;

    virtual bool IsActive() const = 0;
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;

    // Does nothing for behaviours that don't move their object. A speed of 1 is a tile a second.
    virtual void SetSpeed(double) {}

    virtual std::string toString() const = 0;
};

}  // namespace framework
