// Moves an object: along a path through the world, once or again and again, or straight ahead.
//
// A path ends with the update after the one that brings the object to its end.
#pragma once

#include "framework/iso/Path.hpp"
#include "framework/world/behavior/AbstractBehavior.hpp"

namespace framework {

class MovableBehavior : public AbstractBehavior {
public:
    // How fast the object moves: in tiles a second along a path, but in tiles an update if it moves without
    // one.
    double Speed() const { return mSpeed; }
    void SetSpeed(double speed) override;
    bool IsMoving() const { return mIsMoving; }
    bool IsLoopingOnPath() const { return mIsLoopingOnPath; }
    void SetIsLoopingOnPath(bool isLooping) { mIsLoopingOnPath = isLooping; }
    // The path that the object follows. Null if there is none. It belongs to the behaviour.
    Path* CurrentPath() const { return mPath.get(); }

    // How far along the path the object is. It is set in tenths of a tile, and read in per cent.
    void SetProgression(double distance);
    double ProgressionPercentage() const { return mPath ? mPath->GetProgressionPercentage() : 0; }

    // These three let the object walk. They are false if there is no way; then nothing changes. The first two
    // look for a way in the world that is shown.
    bool Move(const tovra::Point3D& from, const tovra::Point3D& to);
    bool MoveTo(const tovra::Point3D& destination);
    // Follows a path, at the behaviour's speed. If the path has been started already, the object goes on from
    // where it is.
    bool FollowPath(std::unique_ptr<Path> path, bool isLooping = false);
    // Moves straight towards the destination, and on beyond it, whatever is in the way.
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
    std::optional<tovra::Point3D> mDirection;  // set while the object moves without a path
};

}  // namespace framework
