// Moves an object: along a path through the world, once or again and again, or straight ahead.
//
// A path ends with the update after the one that brings the object to its end.
#pragma once

#include "framework/iso/Path.hpp"
#include "framework/world/behavior/AbstractBehavior.hpp"

namespace framework {

class MovableBehavior : public AbstractBehavior {
public:
    // Tiles a second along a path; tiles an update straight ahead.
    double Speed() const { return mSpeed; }
    void SetSpeed(double speed) override;
    bool IsMoving() const { return mIsMoving; }
    bool IsLoopingOnPath() const { return mIsLoopingOnPath; }
    void SetIsLoopingOnPath(bool isLooping) { mIsLoopingOnPath = isLooping; }
    // Null without one. It belongs to the behaviour.
    Path* CurrentPath() const { return mPath.get(); }

    // How far along the path the object is: in tenths of a tile, or in per cent.
    void SetProgression(double distance);
    double ProgressionPercentage() const { return mPath ? mPath->GetProgressionPercentage() : 0; }

    // These three are false if there is no way. Then everything stays as it is. The first two ask the world
    // that is shown.
    bool Move(const tovra::Point3D& from, const tovra::Point3D& to);
    bool MoveTo(const tovra::Point3D& destination);
    // The path takes the behaviour's speed. One that has started goes on from where it is.
    bool FollowPath(std::unique_ptr<Path> path, bool isLooping = false);
    // Towards the destination, and beyond it, whatever is in the way.
    void MoveWithoutPath(const tovra::Point3D& destination);
    void Pause();
    void Resume();
    void Stop();

    void Update(std::uint32_t frames) override;
    void Dispose() override;
    std::string toString() const override;

private:
    bool StartWay(const tovra::Point3D& from, const tovra::Point3D& to, const char* operation);

    std::unique_ptr<Path> mPath;
    double mSpeed = 1;
    bool mIsMoving = false;
    bool mIsLoopingOnPath = false;
    std::optional<tovra::Point3D> mDirection;  // of who moves without a path
};

}  // namespace framework
