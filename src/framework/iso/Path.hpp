// An object's walk along a route of tiles: where it is at each moment, how high, and which way it looks.
//
// Ways are measured in tenths of a tile: a step to a tile beside costs 10, one across a corner 14. Who starts
// beside a tile's middle first walks straight to the middle of the first step.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/iso/IWorldIso.hpp"

namespace driftpeak::core {
struct NodePath;
}

namespace framework {

class Path {
public:
    // The route has a node for each tile, or only those where it turns; the world knows the tiles between
    // them. The first node may lie beside its tile's middle; or the offset says how far beside it the walk
    // begins. Throws for a route without nodes.
    Path(util::SingleLinkedList route, const IWorldIso& world,
         const std::optional<tovra::Point3D>& startOffset = std::nullopt);

    // Begins the walk, or begins it anew from the first tile.
    void Start();
    void Update(std::uint32_t frames);
    void Pause() { mIsPaused = true; }
    void Resume() { mIsPaused = false; }
    // Puts the object at a distance from the first tile's middle. Numbers that are no distance are ignored.
    void SetProgression(double distance);

    // Tiles a second, at 30 frames a second.
    double Speed() const { return mSpeed; }
    void SetSpeed(double speed) { mSpeed = speed; }

    // The length of the whole walk. This asks the world for the tiles between the nodes, if it must.
    double Length();
    // How far the object has come: from the first tile's middle, or on its way to the first step.
    double Lerp() const { return mIsBeside ? mApproach : mProgress; }
    // How much of the walk is done, from 0 to 100.
    double GetProgressionPercentage() const;

    const tovra::Point3D& CurrentPosition() const { return mPosition; }
    int CurrentOrientation() const { return mOrientation; }

    // True only for a walk that has begun beside a tile's middle. Any other walk is started again by the
    // object that takes it.
    bool IsStarted() const { return mIsStarted; }
    bool IsPaused() const { return mIsPaused; }
    bool ReachedEndOfPath() const { return mIsEndReached; }
    // True when the last update has brought the object to the end of the walk.
    bool IsPathCompleted() const;

    // The route; empty once the world knows no way between two of its nodes.
    util::SingleLinkedList& GetPath() { return mRoute; }
    // How far beside its tile's middle the walk begins, if it does.
    const std::optional<tovra::Point3D>& AvatarStartingOffset() const { return mStartOffset; }

    // `Compress` leaves only the nodes where the route turns, as the server gets it; `Decompress` puts the
    // others back. The walk itself isn't changed.
    void Compress();
    void Decompress();

    // The route as it is sent to a server. The first place is rounded, as the walk may begin beside a tile's
    // middle.
    std::vector<std::shared_ptr<driftpeak::core::NodePath>> CreateNodeList() const;

    std::string toString() const;

private:
    // The index of the last step; -1 for a single node.
    std::int32_t LastStep() const { return mRoute.Length() - 2; }
    // The place of a node. An index behind the last node gives the last one.
    const tovra::Point3D& Node(std::int32_t index) const;
    // The difference between a node's tile and the next one's.
    tovra::Point3D Step(std::int32_t index) const;
    int StepCost(std::int32_t index) const;
    tovra::Point3D PointOfStep(std::int32_t index, double part) const;
    void Measure();
    void Place();
    // Puts the object on the ground of a node's tile.
    void PlaceOn(std::int32_t node, const tovra::Point3D& point);

    util::SingleLinkedList mRoute;
    const IWorldIso& mWorld;
    int mLength = 0;  // the length of the route
    double mSpeed = 1;
    double mProgress = 0;  // along the route
    tovra::Point3D mPosition;
    int mOrientation;

    // The way from beside a tile's middle to the first step.
    std::optional<tovra::Point3D> mStartOffset;
    tovra::Point3D mStart;
    double mApproachLength = 0;
    double mApproach = 0;
    bool mIsBeside = false;  // the object still walks from beside the tile's middle to the first step

    bool mIsStarted = false;
    bool mIsPaused = false;
    bool mIsUpdated = false;
    bool mIsEndReached = false;
    bool mIsCompressed = true;  // the world must be asked for the tiles between the nodes
};

}  // namespace framework
