/*
 * Moves an object along a route by turning elapsed frames into a distance, and that distance into
 * a place, a height and an orientation. Decompress fills the route up to one node per tile and
 * calls Measure for the lengths; Update and SetProgression then change the distance, and Place
 * works out the position. A walk that begins beside a tile's middle has a second distance,
 * mApproach, which counts until the middle of the first step. The world is kept by reference and
 * asked at each placing, so it must outlive the path.
 */
#include "framework/iso/Path.hpp"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "driftpeak/core/avatar/AvatarMessages.hpp"
#include "framework/iso/Orientation.hpp"
#include "framework/iso/PathFinder.hpp"
#include "framework/iso/Tile.hpp"
#include "platform/base/Numbers.hpp"
#include "tovraToolKit/math/MathUtil.hpp"

namespace framework {

using tovra::Point3D;

namespace {

// A speed of 1 is 10 units in 30 frames, hence 3 frames for each unit.
constexpr double FRAMES_OF_A_UNIT = 3;  // at a speed of 1
constexpr double UNITS_OF_A_TILE = PathFinder::STRAIGHT_STEP;
constexpr std::uint32_t SENT_DECIMALS = 2;
// Who stands on top of a raised tile is still on its level.
constexpr double TOP_OF_LEVEL = 0.9999;

Point3D operator-(Point3D point, const Point3D& other) {
    point.Substract(other);
    return point;
}

// The height is taken over unchanged, as PlaceOn works it out from the ground.
Point3D Between(const Point3D& from, const Point3D& to, double part) {
    return {from._x + (to._x - from._x) * part, from._y + (to._y - from._y) * part, from._z};
}

// The middle of a node's tile.
Point3D TileOf(const Point3D& node) {
    return {platform::RoundHalfUp(node._x), platform::RoundHalfUp(node._y), std::floor(node._z)};
}

// Parallel by the cross product, and not opposite by the dot product. A step of no length has a
// dot product of 0 and so matches nothing.
bool IsSameDirection(const Point3D& a, const Point3D& b) {
    const bool isParallel =
        a._x * b._y == a._y * b._x && a._y * b._z == a._z * b._y && a._z * b._x == a._x * b._z;
    return isParallel && a._x * b._x + a._y * b._y + a._z * b._z > 0;
}

}  // namespace

Path::Path(util::SingleLinkedList route, const IWorldIso& world, const std::optional<Point3D>& startOffset)
    : mRoute(std::move(route)), mWorld(world), mStartOffset(startOffset) {
    if (mRoute.Length() == 0) throw std::invalid_argument("A path needs a route");
    Point3D& first = *mRoute.FirstObject();
    const Point3D tile = TileOf(first);
    // An offset found in the first node replaces the one that was passed in.
    if (first != tile) mStartOffset = first - tile;
    mStart = tile;
    if (mStartOffset) mStart.Add(*mStartOffset);
    // From here on the route holds whole tiles only; mStart alone remembers where the walk really
    // begins.
    first = tile;
    mIsBeside = mStartOffset.has_value();
    const Point3D way = Step(0);
    mOrientation = OrientationOf(way._x, way._y);
    PlaceOn(0, mStart);
}

void Path::Start() {
    mProgress = 0;
    mApproach = 0;
    mIsUpdated = false;
    // Must be reset before Decompress, whose Measure sets it again if there is nowhere to go.
    mIsEndReached = false;
    Decompress();
    // Asked after Decompress, as Measure clears mIsBeside for a route without steps. Nothing sets
    // mIsBeside again, so a restart after the approach begins at the first tile's middle.
    mIsStarted = mIsStarted || mIsBeside;
    // Place reads nodes, and the route may be empty by now.
    if (!mIsEndReached) Place();
}

void Path::Update(std::uint32_t frames) {
    if (mIsPaused) return;
    mIsUpdated = true;
    if (mIsCompressed) Decompress();
    if (mIsEndReached) return;
    double way = frames * mSpeed / FRAMES_OF_A_UNIT;
    if (mIsBeside) {
        mApproach += way;
        if (mApproach < mApproachLength) return Place();
        mIsBeside = false;
        // The approach ends at the middle of the first step, so the route goes on from half its
        // cost. With an approach of 7, of which 6 were done, a way of 2 leaves 1, and a straight
        // first step gives 5 + 1 = 6.
        mProgress = StepCost(0) / 2.0;
        way = mApproach - mApproachLength;
    }
    // Worked out before mProgress is clamped. Landing exactly on the end doesn't set the flag
    // until the next update; IsPathCompleted covers that case by comparing the lengths.
    mIsEndReached = mProgress >= mLength || mProgress + way > mLength;
    mProgress = std::min<double>(mProgress + way, mLength);
    Place();
}

void Path::SetProgression(double distance) {
    // Written this way round so that NaN is turned away along with negative numbers.
    if (!(distance >= 0)) return;
    if (mIsCompressed) Decompress();
    if (mLength == 0) return;
    if (mIsBeside && distance <= mApproachLength) {
        mApproach = std::min(mApproach, distance);
    } else {
        mIsBeside = false;
        // This may also clear the flag, so a finished walk can be put back on its way.
        mIsEndReached = distance > mLength;
        mProgress = std::min<double>(distance, mLength);
    }
    Place();
}

double Path::Length() {
    if (mIsCompressed) Decompress();
    // The approach replaces the first half step. Two straight steps with an approach of 7 make 7 +
    // 20 - 5 = 22.
    return mIsBeside ? mApproachLength + mLength - StepCost(0) / 2.0 : mLength;
}

double Path::GetProgressionPercentage() const {
    if (mIsEndReached) return 100;
    const double length = mIsBeside ? mApproachLength + mLength : mLength;
    return length > 0 ? Lerp() / length * 100 : 0;
}

// The end may be reached without any update, by SetProgression or by a route of one node; that
// doesn't count as completed.
bool Path::IsPathCompleted() const {
    return mIsUpdated && (mIsEndReached || (!mIsBeside && mProgress >= mLength));
}

void Path::Compress() {
    // After a deletion the next node has moved to index i, so i stays. The first and last nodes
    // are never deleted: (0,0), (1,0), (2,0), (2,1) becomes (0,0), (2,0), (2,1).
    for (std::int32_t i = 1; i <= LastStep();)
        if (IsSameDirection(Node(i) - Node(i - 1), Node(i + 1) - Node(i)))
            mRoute.DeleteElements(i);
        else
            ++i;
    mIsCompressed = true;
}

void Path::Decompress() {
    util::SingleLinkedList whole;
    for (std::int32_t i = 0; i < mRoute.Length(); ++i) {
        whole.Push(*mRoute.GetObjectAt(i));
        const Point3D step = Step(i);
        // Neighbouring tiles need no filling. The last node passes here too, as its step is zero.
        if (std::abs(step._x) <= 1 && std::abs(step._y) <= 1) continue;
        util::SingleLinkedList way = mWorld.FindPathNodeList(Node(i), Node(i + 1));
        // One gap without a way empties the whole route, and Measure then ends the walk.
        if (way.Length() == 0) {
            whole = {};
            break;
        }
        // The first and the last of these nodes are in the route already.
        way.DeleteElements(way.Length() - 1);
        way.DeleteElements(0);
        whole.AddListAt(way, whole.Length());
    }
    mRoute = std::move(whole);
    mIsCompressed = false;
    Measure();
}

std::vector<std::shared_ptr<driftpeak::core::NodePath>> Path::CreateNodeList() const {
    std::vector<std::shared_ptr<driftpeak::core::NodePath>> nodes;
    for (Point3D point : mRoute.ToArray()) {
        if (nodes.empty())
            point.ForEach([](double value) { return tovra::MathUtil::ToPrecision(value, SENT_DECIMALS); });
        const auto node = std::make_shared<driftpeak::core::NodePath>();
        node->x = point._x;
        node->y = point._y;
        node->z = point._z;
        nodes.push_back(node);
    }
    return nodes;
}

std::string Path::toString() const {
    std::string text;
    for (const util::SingleLinkedNode& node : mRoute.ToArray())
        text += (text.empty() ? "" : ",") + node.toString();
    return text;
}

// Must not be called on an empty route, for which the index would be -1.
const Point3D& Path::Node(std::int32_t index) const {
    return mRoute.ToArray()[static_cast<std::size_t>(std::min(index, mRoute.Length() - 1))];
}

Point3D Path::Step(std::int32_t index) const { return TileOf(Node(index + 1)) - TileOf(Node(index)); }

// A change of level costs nothing extra, and a step of no length still costs 10.
int Path::StepCost(std::int32_t index) const {
    const Point3D step = Step(index);
    return step._x == 0 || step._y == 0 ? PathFinder::STRAIGHT_STEP : PathFinder::DIAGONAL_STEP;
}

Point3D Path::PointOfStep(std::int32_t index, double part) const {
    return Between(TileOf(Node(index)), TileOf(Node(index + 1)), part);
}

// Needs a route with every tile in it, since a long straight step would cost only 10 here.
void Path::Measure() {
    mLength = 0;
    for (std::int32_t i = 0; i <= LastStep(); ++i) mLength += StepCost(i);
    if (mLength > 0) {
        // From x = 0.2 towards a first step to x = 1, the approach ends at 0.5 and is 0.3 tiles,
        // or 3 units, long.
        const Point3D way = PointOfStep(0, 0.5) - mStart;
        mApproachLength = std::hypot(way._x, way._y) * UNITS_OF_A_TILE;
        return;
    }
    // There is nowhere to go. Without any route, the object stays where it is.
    if (mRoute.Length() == 1) mPosition = mStart;
    mIsBeside = false;
    mIsEndReached = true;
}

void Path::Place() {
    if (mIsBeside) {
        const double part = mApproachLength > 0 ? mApproach / mApproachLength : 1;
        return PlaceOn(0, Between(mStart, PointOfStep(0, 0.5), part));
    }
    double left = mProgress;
    std::int32_t step = 0;
    // Stops at the last step, so that the full length gives a part of 1 there instead of a step
    // behind the end. On two straight steps, 17 is step 1 with a part of 0.7.
    for (; step < LastStep() && left >= StepCost(step); ++step) left -= StepCost(step);
    const double part = left / StepCost(step);
    // Past the middle of a step, the object stands on the next tile's ground.
    PlaceOn(part > 0.5 ? step + 1 : step, PointOfStep(step, part));
    const Point3D way = Step(step);
    mOrientation = OrientationOf(way._x, way._y);
}

// The z of the point is ignored; the height comes from the tile's level, its slope and its offset.
void Path::PlaceOn(std::int32_t node, const Point3D& point) {
    const Point3D tile = TileOf(Node(node));
    using platform::ToInt32;
    const std::uint32_t word = mWorld.GetTileData(ToInt32(tile._x), ToInt32(tile._y), ToInt32(tile._z));
    const double ground =
        Tile::Interpolate(point._x - tile._x + 0.5, point._y - tile._y + 0.5, Tile::TYPE.Get(word));
    const double offset = Tile::ZOFFSET.Get(word) / 15.0;
    // Ground and offset are capped separately. At level 2, a ground of 1 without an offset gives
    // 2.9999, which TileOf still floors to 2.
    mPosition = {point._x, point._y,
                 tile._z + std::min(ground, TOP_OF_LEVEL) + std::min(offset, TOP_OF_LEVEL)};
}

}  // namespace framework
