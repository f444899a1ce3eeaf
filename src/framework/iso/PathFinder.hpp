// Finds the ways from one tile to another.
//
// People step from a tile to each of the eight around it, if the ground is equally high where the two meet: a
// corner that is raised in one tile must be raised in the other, or be the level above. They walk on any tile
// that has a picture, and no collision.
#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "framework/iso/IWorldIso.hpp"

namespace framework {

class IPathFinder {
public:
    virtual ~IPathFinder() = default;

    // The tiles from one place to another, both included. Empty if there is no way, or if both places are on
    // the same tile.
    virtual util::SingleLinkedList FindPath(const IWorldIso& world, const tovra::Point3D& from,
                                            const tovra::Point3D& to) = 0;
};

// Finds the shortest way.
class PathFinder : public IPathFinder {
public:
    static constexpr int STRAIGHT_STEP = 10;
    static constexpr int DIAGONAL_STEP = 14;

    // The search gives up when it has seen about as many tiles as this. 200 reach some 65 tiles straight
    // ahead on open ground, fewer across and around walls.
    explicit PathFinder(int maxNode = 200) : mMaxNode(maxNode) {}

    // The start falls to the ground below it; the goal doesn't.
    util::SingleLinkedList FindPath(const IWorldIso& world, const tovra::Point3D& from,
                                    const tovra::Point3D& to) override;

private:
    struct Cell {
        int x;
        int y;
        int z;
        bool operator==(const Cell&) const = default;
    };
    struct PathNode {
        Cell cell;
        int start;           // the cost of the way from the start to this node
        int cost;            // `start`, and at least as much more as the way to the goal costs
        std::size_t parent;  // the node before this one; itself for the first
    };
    enum Mark : std::uint8_t { UNVISITED, OPEN, CLOSED };
    struct Direction;

    static Cell CellAt(const tovra::Point3D& place);
    static int Estimate(const Cell& from, const Cell& to);

    std::uint32_t TypeAt(const Cell& cell) const;
    bool IsWalkable(const Cell& cell) const;
    Mark& MarkOf(const Cell& cell);
    // Takes the most promising node out of those that are open.
    std::size_t TakeBest();
    // The tile that is reached from another in a direction, or that tile itself if there is none.
    Cell Neighbour(const Cell& from, std::uint32_t type, const Direction& direction);
    void Reach(const Cell& cell, std::size_t from, const Direction& direction, const Cell& goal);
    util::SingleLinkedList RouteTo(std::size_t node) const;

    int mMaxNode;
    // These belong to a single search. They are kept only so that the next one needs no new memory.
    const IWorldIso* mWorld = nullptr;
    Cell mSize{};
    std::vector<PathNode> mNodes;
    std::vector<std::size_t> mOpen;  // the open nodes, the newest one last
    std::vector<Mark> mMarks;        // for each tile of the world
};

}  // namespace framework
