/*
 * Searches for a cheap way between two tiles across levels, in the manner of A*. FindPath takes
 * the best open node, asks Neighbour for the tile in each direction, and lets Reach record or
 * improve it; RouteTo follows the parents back once the goal is taken. mNodes holds the nodes
 * found, mOpen the indices of those still to be looked at, and mMarks the state of each cell. All
 * of them are filled anew by each search, so one finder can't run two searches at once.
 */
#include "framework/iso/PathFinder.hpp"

#include <algorithm>
#include <cmath>
#include <ranges>

#include "framework/iso/Tile.hpp"
#include "platform/base/Numbers.hpp"

namespace framework {

struct PathFinder::Direction {
    // A point of the ground where two tiles meet: which corner it is of the one tile, and which of the other.
    struct Corner {
        std::uint32_t own = 0;
        std::uint32_t neighbours = 0;
    };

    int x;
    int y;
    int cost;
    // Diagonal steps name one corner only. The other stays 0 on both sides, which Fits accepts for
    // any two types.
    Corner corners[2];
    // Whether tiles that were ruled out are looked at again when they are reached from another level.
    bool reopens;

    // Whether the two tiles are equally high where they meet, if they are on the same level.
    bool Fits(std::uint32_t type, std::uint32_t neighbour) const {
        return std::ranges::all_of(corners, [=](const Corner& corner) {
            return ((type & corner.own) != 0) == ((neighbour & corner.neighbours) != 0);
        });
    }
};

namespace {

constexpr std::uint32_t LOW = 0;    // the type of a tile without raised corners
constexpr std::uint32_t HIGH = 15;  // the type of a tile with all four corners raised

}  // namespace

util::SingleLinkedList PathFinder::FindPath(const IWorldIso& world, const tovra::Point3D& from,
                                            const tovra::Point3D& to) {
    using enum Tile::Corner;
    static constexpr Direction DIRECTIONS[] = {
        {0, -1, STRAIGHT_STEP, {{NORTH_WEST, SOUTH_WEST}, {NORTH_EAST, SOUTH_EAST}}, true},
        {0, 1, STRAIGHT_STEP, {{SOUTH_WEST, NORTH_WEST}, {SOUTH_EAST, NORTH_EAST}}, false},
        {1, 0, STRAIGHT_STEP, {{NORTH_EAST, NORTH_WEST}, {SOUTH_EAST, SOUTH_WEST}}, false},
        {-1, 0, STRAIGHT_STEP, {{NORTH_WEST, NORTH_EAST}, {SOUTH_WEST, SOUTH_EAST}}, true},
        {1, -1, DIAGONAL_STEP, {{NORTH_EAST, SOUTH_WEST}}, true},
        {-1, -1, DIAGONAL_STEP, {{NORTH_WEST, SOUTH_EAST}}, true},
        {1, 1, DIAGONAL_STEP, {{SOUTH_EAST, NORTH_WEST}}, true},
        {-1, 1, DIAGONAL_STEP, {{SOUTH_WEST, NORTH_EAST}}, true},
    };

    mWorld = &world;
    mSize = CellAt(world.Size());
    Cell start = CellAt(from);
    const Cell goal = CellAt(to);
    if (start == goal) return {};
    // A start above the ground sinks to the nearest walkable tile below. The goal isn't moved and
    // must be walkable on its own level.
    start.z = std::min(start.z, mSize.z - 1);
    while (start.z >= 0 && !IsWalkable(start)) --start.z;
    // A place outside the world has the word 0 and isn't walkable, so this also keeps such cells
    // from being used as an index into mMarks.
    if (start.z < 0 || !IsWalkable(goal)) return {};

    mMarks.assign(static_cast<std::size_t>(mSize.x * mSize.y * mSize.z), UNVISITED);
    mNodes.assign(1, {start, 0, 0, 0});
    mOpen.assign(1, 0);
    MarkOf(start) = OPEN;
    while (!mOpen.empty()) {
        const std::size_t node = TakeBest();
        // A copy, as Reach may add to mNodes and so move its elements.
        const Cell cell = mNodes[node].cell;
        // Tested when the node is taken, not when it is first reached, since a cheaper way to it
        // may turn up while it is open.
        if (cell == goal) return RouteTo(node);
        MarkOf(cell) = CLOSED;
        const std::uint32_t type = TypeAt(cell);
        for (const Direction& direction : DIRECTIONS) {
            const Cell next = Neighbour(cell, type, direction);
            // Neighbour gives back the cell itself if there is no way in that direction.
            if (next == cell) continue;
            Reach(next, node, direction, goal);
            // The count includes nodes that are done with. It also bounds the search when tiles
            // are opened again and again.
            if (static_cast<int>(mNodes.size()) >= mMaxNode - 1) return {};
        }
    }
    return {};
}

PathFinder::Cell PathFinder::CellAt(const tovra::Point3D& place) {
    return {platform::ToInt32(platform::RoundHalfUp(place._x)),
            platform::ToInt32(platform::RoundHalfUp(place._y)), platform::ToInt32(std::floor(place._z))};
}

// The cost on open ground: diagonal steps for the shorter distance, straight ones for the rest.
// For 5 and 2 tiles that is 2 * 14 + 3 * 10 = 58. Levels are left out, as changing them costs
// nothing.
int PathFinder::Estimate(const Cell& from, const Cell& to) {
    const auto [shorter, longer] = std::minmax({std::abs(from.x - to.x), std::abs(from.y - to.y)});
    return DIAGONAL_STEP * shorter + STRAIGHT_STEP * (longer - shorter);
}

std::uint32_t PathFinder::TypeAt(const Cell& cell) const {
    return Tile::TYPE.Get(mWorld->GetTileData(cell.x, cell.y, cell.z));
}

bool PathFinder::IsWalkable(const Cell& cell) const {
    const std::uint32_t word = mWorld->GetTileData(cell.x, cell.y, cell.z);
    return Tile::TEXTURE_ID.Get(word) != 0 && Tile::COLLISION.Get(word) == 0;
}

PathFinder::Mark& PathFinder::MarkOf(const Cell& cell) {
    // Row by row, then level by level: with 10 x 8 tiles, the cell (3, 2, 1) has the index (1 * 8
    // + 2) * 10 + 3 = 103. Nothing is checked here, so the cell must lie inside the world.
    return mMarks[static_cast<std::size_t>((cell.z * mSize.y + cell.y) * mSize.x + cell.x)];
}

std::size_t PathFinder::TakeBest() {
    // Of several equally good nodes, it takes the newest.
    const auto best = std::ranges::min_element(mOpen | std::views::reverse, {},
                                               [this](std::size_t node) { return mNodes[node].cost; });
    const std::size_t node = *best;
    // A reverse iterator's base lies one behind its element; stepping on first makes it point to
    // the element itself.
    mOpen.erase(std::next(best).base());
    return node;
}

PathFinder::Cell PathFinder::Neighbour(const Cell& from, std::uint32_t type, const Direction& direction) {
    const Cell same{from.x + direction.x, from.y + direction.y, from.z};
    if (same.x < 0 || same.y < 0 || same.x >= mSize.x || same.y >= mSize.y) return from;
    // A closed tile on the same level rules out the ones below and above it as well.
    if (MarkOf(same) == CLOSED) return from;
    if (IsWalkable(same) && direction.Fits(type, TypeAt(same))) return same;
    const Cell below{same.x, same.y, same.z - 1};
    // Going down needs low corners on this side and raised ones on the tile below, so that both
    // edges meet at the same height.
    if (below.z >= 0 && direction.Fits(type, LOW) && IsWalkable(below) && direction.Fits(HIGH, TypeAt(below)))
        return below;
    const Cell above{same.x, same.y, same.z + 1};
    // The reverse of going down. Whoever walks up a tile whose east corners are raised can go on
    // east to a tile one level higher whose west corners are low.
    if (above.z < mSize.z && direction.Fits(type, HIGH) && IsWalkable(above) &&
        direction.Fits(LOW, TypeAt(above)))
        return above;
    return from;
}

void PathFinder::Reach(const Cell& cell, std::size_t from, const Direction& direction, const Cell& goal) {
    const int start = mNodes[from].start + direction.cost;
    const PathNode reached{cell, start, start + Estimate(cell, goal), from};
    Mark& mark = MarkOf(cell);
    if (mark == OPEN) {
        const auto known =
            std::ranges::find(mOpen, cell, [this](std::size_t node) { return mNodes[node].cell; });
        PathNode& node = mNodes[*known];
        // Replaced in place, so the index in mOpen stays valid. An open node is nobody's parent
        // yet, so no other route changes with it.
        if (node.cost > reached.cost) node = reached;
    } else if (mark == UNVISITED || direction.reopens) {
        mark = OPEN;
        // The index is taken before the node is added, so it is the new node's own.
        mOpen.push_back(mNodes.size());
        mNodes.push_back(reached);
    }
}

// Node 0 is the start and its own parent, so the walk back must stop there. The cells come out
// goal first and are reversed for the route.
util::SingleLinkedList PathFinder::RouteTo(std::size_t node) const {
    std::vector<Cell> cells;
    for (;; node = mNodes[node].parent) {
        cells.push_back(mNodes[node].cell);
        if (node == 0) break;
    }
    util::SingleLinkedList route;
    for (const Cell& cell : cells | std::views::reverse)
        route.Push(util::SingleLinkedNode(cell.x, cell.y, cell.z));
    return route;
}

}  // namespace framework
