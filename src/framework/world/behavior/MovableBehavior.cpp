/*
 * Moves its target in one of two ways: along a `Path`, which keeps its own progress, or by a fixed
 * direction added at each update. `Move` and `MoveTo` ask the world for a path and hand it to
 * `FollowPath`, and `Update` then carries the target on. The direction takes precedence over the
 * path, so starting a path clears it.
 */
#include "framework/world/behavior/MovableBehavior.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "framework/world/WorldManager.hpp"
#include "platform/base/Text.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace framework {

using tovra::Log;
using tovra::Point3D;

namespace {

bool Refuse(const std::string& operation, const char* reason) {
    Log::Report("MovableBehavior::" + operation, reason, Log::ERROR);
    return false;
}

}  // namespace

// A path keeps its own speed, so the current one is told here and a later one in `FollowPath`.
void MovableBehavior::SetSpeed(double speed) {
    mSpeed = speed;
    if (mPath) mPath->SetSpeed(speed);
}

void MovableBehavior::SetProgression(double distance) {
    if (mPath) mPath->SetProgression(distance);
}

bool MovableBehavior::Move(const Point3D& from, const Point3D& to) {
    return StartWay(from, to, "MoveObject");
}

bool MovableBehavior::MoveTo(const Point3D& destination) {
    if (!Target()) return Refuse("MoveTo", "Target not defined");
    return StartWay(Target()->Position3D(), destination, "MoveTo");
}

// The old movement stays untouched until a way is found. The new path takes over the looping flag
// that is set at that time.
bool MovableBehavior::StartWay(const Point3D& from, const Point3D& to, const char* operation) {
    auto* const manager = common::ManagerA::GetManager<WorldManager>();
    auto path = manager ? manager->GetWorld().FindPath(from, to) : nullptr;
    if (!path) return Refuse(operation, "Invalid path");
    return FollowPath(std::move(path), mIsLoopingOnPath);
}

bool MovableBehavior::FollowPath(std::unique_ptr<Path> path, bool isLooping) {
    if (!path) return Refuse("FollowPath", "Invalid path");
    mPath = std::move(path);
    mPath->SetSpeed(mSpeed);
    if (!mPath->IsStarted()) mPath->Start();
    mIsLoopingOnPath = isLooping;
    mIsMoving = true;
    // `Update` looks at the direction first, and would never get to the new path if one were left.
    mDirection.reset();
    return true;
}

void MovableBehavior::MoveWithoutPath(const Point3D& destination) {
    if (!Target()) return;
    Point3D direction = destination;
    direction.Substract(Target()->Position3D());
    const double distance = direction.Norm();
    if (distance == 0) return;
    // The direction gets length 1, so that speed alone decides the step. From (0, 0, 0) to (3, 4,
    // 0) the distance is 5 and the direction (0.6, 0.8, 0); at speed 2 each update adds (1.2, 1.6,
    // 0). A distance of 0 has returned above, as it can't be divided by.
    direction.ForEach([distance](double part) { return part / distance; });
    mDirection = direction;
    mIsMoving = true;
}

// The path has to be paused itself, because `Update` checks `mIsMoving` just for movement without
// a path.
void MovableBehavior::Pause() {
    if (mPath) mPath->Pause();
    mIsMoving = false;
}

// After `Stop` there is neither path nor direction, so resuming doesn't claim that the object
// moves.
void MovableBehavior::Resume() {
    if (mPath) mPath->Resume();
    mIsMoving = mPath || mDirection;
}

void MovableBehavior::Stop() {
    mPath.reset();
    mDirection.reset();
    mIsMoving = false;
    mIsLoopingOnPath = false;
}

void MovableBehavior::Update(std::uint32_t frames) {
    if (!Target()) return;
    if (mDirection) {
        if (!mIsMoving) return;
        Point3D step = *mDirection;
        step.ForEach([this](double part) { return part * mSpeed; });
        step.Add(Target()->Position3D());
        return Target()->SetPosition3D(step);
    }
    if (!IsActive() || !mPath) return;
    if (!mPath->IsPathCompleted()) {
        mPath->Update(frames);
        Target()->SetPosition3D(mPath->CurrentPosition());
        Target()->SetOrientation(mPath->CurrentOrientation());
    } else if (mIsLoopingOnPath) {
        mPath->Start();
    } else {
        Stop();
    }
}

void MovableBehavior::Dispose() {
    Stop();
    mSpeed = 1;
    AbstractBehavior::Dispose();
}

std::string MovableBehavior::toString() const {
    return "[object MovableBehavior active=" + ActiveText() +
           " path=" + (mPath ? mPath->toString() : "null") + " speed=" + platform::NumberToText(mSpeed) +
           " isLooping=" + (mIsLoopingOnPath ? "true" : "false") + "]";
}

}  // namespace framework
