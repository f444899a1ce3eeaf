/*
 * Keeps a painted copy of the ground in a buffer and shows part of it through images whose texture
 * window slides. Load sets up the buffer and RenderFullMap fills it; after that, Update runs each
 * frame and turns the move that was asked for into a shift of the window, of the buffer's pixels,
 * or into a full repaint. The tile in the buffer's corner and the window's offset from it are
 * shared by painting, picking and the conversion of points, so they must change together. Strips
 * hold pixels for one certain corner tile, so they are reset after each step and each repaint.
 */
#include "framework/iso/ScrollingMap.hpp"

#include <algorithm>
#include <cmath>
#include <ranges>
#include <utility>

#include "framework/iso/CoordinateTransform.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/display/Console.hpp"

namespace framework {

using platform::Canvas;
using platform::Make;
using platform::Point;
using platform::Rectangle;
using platform::RoundHalfUp;
using tovra::Point3D;

namespace {

constexpr Canvas::Pixel BLACK = 0xFF000000;
constexpr Canvas::Pixel OPAQUE_WHITE = 0xFFFFFFFF;

// What a frame may spend on tiles that aren't seen yet, in milliseconds.
constexpr double TIME_AT_REST = 1;
constexpr double TIME_ON_THE_WAY = 2;

// Further than this, the whole map is painted sooner than so many strips.
constexpr int MOST_STEPS = 8;

Rectangle Moved(const Rectangle& area, Point by) {
    return {area.x + by.x, area.y + by.y, area.width, area.height};
}

// The part of the buffer that an object in the ground covers when it stands at this point.
Rectangle PaintedArea(const Geometry& object, Point place) {
    return Moved(object.GetMesh()->ScreenBounds(), place);
}

}  // namespace

// The layers are added here, before ShowWindow adds its images, so that the images lie above them.
void ScrollingMap::OnCreated() {
    DisplayContainer::OnCreated();
    AddChild(mSkyBoxLayer);
    AddChild(mUndergroundLayer);
}

// Does nothing while a world is loaded; UnLoad must come first. Toggles that were set earlier
// stay, except `brushTexture`, which goes back to its default.
void ScrollingMap::Load(const IWorldIso& world, const Point3D& start, Point viewSize) {
    if (mWorld) return;
    tovra::Console::Trace("Loading ScrollingMap");
    mWorld = &world;
    mTileSize = world.TileSize();
    mTileBound = world.TileBound();
    mViewportTile = {std::floor(start._x), std::floor(start._y)};
    mViewportOffset = {};
    mMove = {};
    MapToggles toggles = Toggles();
    toggles.brushTexture = MapToggles().brushTexture;
    mPainter.SetToggles(toggles);
    CreateBuffer(viewSize);
}

void ScrollingMap::UnLoad() {
    if (!mWorld) return;
    mWorld = nullptr;
    mSkyBoxLayer->RemoveChildren();
    mUndergroundLayer->RemoveChildren();
    RemoveImages();
    mUnderground.reset();
    mTiles.reset();
    mStrips.clear();
    MapToggles toggles = Toggles();
    toggles.fillRect = true;
    mPainter.SetToggles(toggles);
}

// The buffer of the underground exists only with a sky box, and the background depends on it too,
// so a loaded map is built and painted anew.
void ScrollingMap::SetIsSkyBoxEnable(bool isEnabled) {
    if (isEnabled == mIsSkyBoxEnable) return;
    mIsSkyBoxEnable = isEnabled;
    if (mWorld) SetViewSize(mView.width, mView.height);
}

void ScrollingMap::SetToggles(const MapToggles& toggles) {
    if (toggles == Toggles()) return;
    mPainter.SetToggles(toggles);
    RenderFullMap();
}

void ScrollingMap::SetViewSize(double width, double height) {
    CreateBuffer({width, height});
    RenderFullMap();
}

void ScrollingMap::CreateBuffer(Point viewSize) {
    const auto wholeTiles = [](double size, double tile) {
        return std::floor(std::min(size, LARGEST_VIEW) / tile) * tile;
    };
    // Sizes are cut down to whole tiles. With tiles 64 wide, a view of 1000 becomes 15 * 64 = 960,
    // and the buffer is 960 + 2 * 64 = 1088 wide.
    mView = {0, 0, wholeTiles(viewSize.x, mTileSize.x), wholeTiles(viewSize.y, mTileSize.y)};
    const double width = mView.width + 2 * mTileSize.x;
    const double height = mView.height + 2 * mTileSize.y;
    const auto makeCanvas = [](double canvasWidth, double canvasHeight) {
        return std::make_shared<Canvas>(static_cast<int>(canvasWidth), static_cast<int>(canvasHeight));
    };
    mTiles = makeCanvas(width, height);
    mUnderground = mIsSkyBoxEnable ? makeCanvas(width, height) : nullptr;

    mStrips.clear();
    const auto addStrip = [&](Point direction, const Rectangle& place) {
        // The step on the screen is turned into world tiles by the projection in force, so one
        // step may change both x and y.
        const Point3D step =
            CoordinateTransform::ScreenToWorld({direction.x * mTileSize.x, direction.y * mTileSize.y});
        mStrips.push_back(
            {direction, {step._x, step._y}, place, TilesAt(place), makeCanvas(place.width, place.height)});
    };
    // The order must be that of `Direction`, as MoveByTile uses it as an index. Each strip spans a
    // full side of the buffer, corners included, so a slanting move can be made of straight steps
    // without leaving a gap.
    addStrip({0, -1}, {0, 0, width, mTileSize.y});
    addStrip({1, 0}, {width - mTileSize.x, 0, mTileSize.x, height});
    addStrip({0, 1}, {0, height - mTileSize.y, width, mTileSize.y});
    addStrip({-1, 0}, {0, 0, mTileSize.x, height});
    ResetStrips();
    RemoveImages();
    ShowWindow();
}

void ScrollingMap::RemoveImages() {
    for (auto* const image : {&mUndergroundImage, &mTileImage})
        if (const auto removed = std::exchange(*image, nullptr)) removed->Discard();
}

void ScrollingMap::ShowWindow() {
    // An offset of 0 puts the window one tile into the buffer. With tiles 64 wide and an offset of
    // -10, it begins at 54. The offset stays below a tile in Update, so the window doesn't leave
    // the buffer.
    const Rectangle window = Moved(
        mView, {mTileSize.x + RoundHalfUp(mViewportOffset.x), mTileSize.y + RoundHalfUp(mViewportOffset.y)});
    const auto show = [&](std::shared_ptr<platform::Image>& image, const std::shared_ptr<Canvas>& canvas) {
        if (!canvas) return;
        auto texture = std::make_shared<const platform::Texture>(canvas, window, mView);
        if (image)
            image->SetTexture(std::move(texture));
        else
            image = AddChild(Make<platform::Image>(std::move(texture)));
    };
    // The underground comes first, so that the tiles are added above it.
    show(mUndergroundImage, mUnderground);
    show(mTileImage, mTiles);
}

std::vector<TileCell> ScrollingMap::TilesAt(const Rectangle& area) const {
    return TilesIn(area, mTileBound, static_cast<int>(mWorld->Size()._z));
}

Point3D ScrollingMap::PlaceOf(const TileCell& tile) const {
    return {mViewportTile.x + tile.x, mViewportTile.y + tile.y, static_cast<double>(tile.z)};
}

std::uint32_t ScrollingMap::WordOf(const TileCell& tile) const {
    const Point3D place = PlaceOf(tile);
    return mWorld->GetTileData(static_cast<std::int32_t>(place._x), static_cast<std::int32_t>(place._y),
                               tile.z);
}

// With a sky box, the gaps between tiles must stay clear, or the layers below couldn't be seen.
Canvas::Pixel ScrollingMap::Background() const { return mIsSkyBoxEnable ? Canvas::CLEAR : BLACK; }

void ScrollingMap::RenderFullMap() {
    if (!mWorld) return;
    RedrawZone(mTiles->Area());
}

void ScrollingMap::RedrawZone(const Rectangle& zone, bool isFramed, bool isRestKept) {
    // If the rest isn't kept, the whole buffer is cleared, but only tiles and objects of the zone
    // are painted again.
    const Rectangle clip = isRestKept ? zone : mTiles->Area();
    // The frame is what remains of a fill one pixel larger on each side, once the next fill has
    // covered its inside: a clip at 10, 10 of 64 by 32 is filled from 9, 9 with 66 by 34.
    if (isFramed)
        mTiles->Fill({clip.x - 1, clip.y - 1, clip.width + 2, clip.height + 2},
                     mIsSkyBoxEnable ? Canvas::CLEAR : OPAQUE_WHITE);
    if (Toggles().fillRect) mTiles->Fill(clip, Background());
    PaintTiles(zone, clip);
    // Objects of the ground are painted onto the same canvas as the tiles, so they must come after
    // them.
    BurnVisibleObject(zone);
    ResetStrips();
    Changed();
}

void ScrollingMap::PaintTiles(const Rectangle& area, const Rectangle& clip) {
    for (const TileCell& tile : TilesAt(area))
        if (const std::uint32_t word = WordOf(tile))
            mPainter.Paint(word, tile.z, *mTiles, PictureCorner(tile, mTileBound), clip);
}

void ScrollingMap::BurnVisibleObject(const Rectangle& area) {
    if (mUnderground) {
        mUnderground->Fill(area, Canvas::CLEAR);
        BurnObjects(mWorld->StaticUndergroundList(), *mUnderground, area);
    }
    BurnObjects(mWorld->StaticBackgroundList(), *mTiles, area);
}

void ScrollingMap::BurnObjects(const IWorldIso::ObjectList& objects, Canvas& canvas, const Rectangle& area) {
    if (!Toggles().bgObject) return;
    const auto sorted = Make<SortedDisplayList>();
    for (const GeometryPointer& object : objects) {
        // PaintOnto reads the position from the object, so it is set to the place in the buffer,
        // without the window's offset.
        const Point place = WorldToScreen(object->Position3D(), false);
        object->SetPosition(place.x, place.y);
        if (!PaintedArea(*object, place).Intersect(area).IsEmpty()) sorted->AddObject(object);
    }
    sorted->PaintOnto(canvas, area);
    sorted->Clear();
}

void ScrollingMap::BurnObjectInBackground(const Geometry& object) {
    const Rectangle area = PaintedArea(object, WorldToScreen(object.Position3D(), false));
    const Rectangle visible = area.Intersect(mTiles->Area());
    if (!visible.IsEmpty()) RedrawZone(visible);
}

void ScrollingMap::RedrawZoneInFront(const Rectangle& zone, const Point3D& place, Canvas& target) const {
    // The zone counts from the window, the tiles from the buffer. This corner leads from one to
    // the other, and the target begins at the zone's corner.
    const Point corner{zone.x + mTileSize.x + RoundHalfUp(mViewportOffset.x),
                       zone.y + mTileSize.y + RoundHalfUp(mViewportOffset.y)};
    const Rectangle area{0, 0, zone.width, zone.height};
    const double x = RoundHalfUp(place._x);
    const double y = RoundHalfUp(place._y);
    target.Fill(area, Canvas::CLEAR);
    Rectangle higherTiles;
    for (const TileCell& tile : TilesAt(Moved(area, corner))) {
        const Point3D tilePlace = PlaceOf(tile);
        const std::uint32_t word = WordOf(tile);
        // A tile is in front if neither coordinate is smaller and one is greater. For a place at
        // 4.6, 7.2, rounded to 5, 7, the tile 5, 8 is in front, but 5, 7 and 6, 6 are not.
        const bool isInFront =
            tilePlace._x >= x && tilePlace._y >= y && (tilePlace._x > x || tilePlace._y > y);
        if (!isInFront || word == Tile::EMPTY_TILE) continue;
        const Point buffered = PictureCorner(tile, mTileBound);
        const Point picture{buffered.x - corner.x, buffered.y - corner.y};
        // The offset counts in sixteenths of a level: a tile on level 1 with an offset of 8 is at
        // 1.5, and so higher than a place at 1.25. Any type but 0 counts as higher.
        const bool isHigher = Tile::TYPE.Get(word) != 0 || tile.z + Tile::ZOFFSET.Get(word) / 16.0 > place._z;
        if (isHigher)
            higherTiles =
                higherTiles.Unite({picture.x, picture.y - mPainter.Lift(word), mTileBound.x, mTileBound.y});
        // A tile that isn't higher than the place can't hide the object, but it covers the feet of higher
        // tiles.
        mPainter.Paint(word, tile.z, target, picture, area.Intersect(higherTiles));
    }
}

void ScrollingMap::ResetStrips() {
    for (Strip& strip : mStrips) {
        strip.paintedTiles = 0;
        if (Toggles().fillRect) strip.canvas->Fill(strip.canvas->Area(), Background());
    }
}

// The strip must not be ready yet, as the index isn't checked. Empty tiles are counted too, or the
// strip would never become ready.
void ScrollingMap::PaintNextTile(Strip& strip) {
    const TileCell& tile = strip.tiles[strip.paintedTiles++];
    // The strip is painted for the time after the step, while the corner is still the old one.
    // With the corner at 10, 10 and a step of 1, 1, the cell 2, 3 takes the tile at 13, 14.
    const std::uint32_t word =
        WordOf({tile.x + static_cast<int>(strip.step.x), tile.y + static_cast<int>(strip.step.y), tile.z});
    if (word == Tile::EMPTY_TILE) return;
    const Point corner = PictureCorner(tile, mTileBound);
    mPainter.Paint(word, tile.z, *strip.canvas, {corner.x - strip.place.x, corner.y - strip.place.y},
                   strip.canvas->Area());
}

// Paints by turns, one tile for each strip, until the time is up. The clock is read before each
// tile, so the last one may run over.
void ScrollingMap::PaintAhead() {
    const bool isAtRest = mMove == Point{};
    std::vector<Strip*> strips;
    for (Strip& strip : mStrips) {
        const bool isAhead = strip.direction.x * mMove.x > 0 || strip.direction.y * mMove.y > 0;
        if (isAtRest || (isAhead && !strip.IsReady())) strips.push_back(&strip);
    }
    if (strips.empty()) return;
    const platform::Clock& clock = platform::Runtime::Current().clock;
    const double end = clock.Now() + (isAtRest ? TIME_AT_REST : TIME_ON_THE_WAY);
    // Ends as soon as a strip is ready. While the view rests, the others are left for when it moves in their
    // direction.
    for (std::size_t turn = 0; clock.Now() < end; ++turn) {
        Strip& strip = *strips[turn % strips.size()];
        if (strip.IsReady()) return;
        PaintNextTile(strip);
    }
}

// Replaces a move that hasn't been applied yet; moves don't add up.
void ScrollingMap::Move(double x, double y) { mMove = {x, y}; }

void ScrollingMap::Update() {
    if (!mWorld) return;
    // Must come before the move is cleared, as it tells which strips are needed.
    PaintAhead();
    const Point before = mViewportOffset;
    const Point moved{before.x + mMove.x, before.y + mMove.y};
    // Whole tiles go to the buffer and the rest to the offset. With tiles 64 wide, an offset of 50
    // and a move of 20 give 70: one tile, and an offset of 6.
    const int right = platform::ToInt32(moved.x / mTileSize.x);
    const int down = platform::ToInt32(moved.y / mTileSize.y);
    const Point tiles{right * mTileSize.x, down * mTileSize.y};
    mViewportOffset = {moved.x - tiles.x, moved.y - tiles.y};
    // Rounded like the window in ShowWindow, so that what follows this value keeps in step with
    // the pixels. In the example above it is 50 - 6 - 64 = -20.
    mMoveComputed = {RoundHalfUp(before.x) - RoundHalfUp(mViewportOffset.x) - tiles.x,
                     RoundHalfUp(before.y) - RoundHalfUp(mViewportOffset.y) - tiles.y};
    mIsViewMoved = mMove != Point{};
    mMove = {};
    MoveByTiles(right, down);
    if (mIsViewMoved) ShowWindow();
    if (mIsBackgroundDirty) RenderFullMap();
    mIsBackgroundDirty = false;
}

void ScrollingMap::MoveByTiles(int right, int down) {
    // 4 right and 4 down are still made of strips; 5 and 4 are 9 steps and lead to a full repaint.
    if (std::abs(right) + std::abs(down) > MOST_STEPS) {
        const Point3D way = CoordinateTransform::ScreenToWorld({right * mTileSize.x, down * mTileSize.y});
        mViewportTile = {mViewportTile.x + way._x, mViewportTile.y + way._y};
        return RenderFullMap();
    }
    for (; down > 0; --down) MoveByTile(DOWN);
    for (; down < 0; ++down) MoveByTile(UP);
    for (; right > 0; --right) MoveByTile(RIGHT);
    for (; right < 0; ++right) MoveByTile(LEFT);
}

void ScrollingMap::MoveByTile(Direction direction) {
    // Whatever PaintAhead didn't manage is painted now, however long it takes. It must be done
    // before the corner moves, as PaintNextTile adds the step to the corner.
    Strip& strip = mStrips[direction];
    while (!strip.IsReady()) PaintNextTile(strip);
    mViewportTile = {mViewportTile.x + strip.step.x, mViewportTile.y + strip.step.y};
    for (const auto& canvas : {mTiles, mUnderground})
        if (canvas)
            canvas->Shift(static_cast<int>(-strip.direction.x * mTileSize.x),
                          static_cast<int>(-strip.direction.y * mTileSize.y));
    mTiles->Copy(*strip.canvas, strip.canvas->Area(), {strip.place.x, strip.place.y});
    // Only the new strip needs its objects, as those elsewhere were shifted with the pixels. The
    // corner must have moved by now, for it decides where they are painted.
    BurnVisibleObject(strip.place);
    ResetStrips();
}

// Puts the place in the middle of the window, which is also the middle of the buffer; its height
// is ignored. The corner is rounded to a tile and the rest becomes the offset: 12.5 gives tile 13
// and -0.5. Only the window is shown anew, so RenderFullMap must follow to paint the buffer for
// the new corner.
void ScrollingMap::SetViewPosition3D(const Point3D& place) {
    const Point3D middle =
        CoordinateTransform::ScreenToWorld({mTiles->Width() / 2.0, mTiles->Height() / 2.0});
    const Point3D corner(place._x - middle._x, place._y - middle._y);
    mViewportTile = {RoundHalfUp(corner._x), RoundHalfUp(corner._y)};
    mViewportOffset =
        CoordinateTransform::WorldToScreen({corner._x - mViewportTile.x, corner._y - mViewportTile.y});
    ShowWindow();
}

Point ScrollingMap::WorldToScreen(const Point3D& place, bool withMargin) const {
    const Point point = CoordinateTransform::WorldToScreen(
        {place._x - mViewportTile.x, place._y - mViewportTile.y, place._z});
    if (!withMargin) return point;
    // A point of the buffer is a point of the window plus the size of a tile and the offset; this
    // takes both away.
    return {point.x - mViewportOffset.x - mTileSize.x, point.y - mViewportOffset.y - mTileSize.y};
}

Point3D ScrollingMap::ScreenToWorld(Point point) const {
    const Point3D ground =
        CoordinateTransform::ScreenToWorld({point.x + mViewportOffset.x, point.y + mViewportOffset.y});
    return {ground._x + mViewportTile.x, ground._y + mViewportTile.y};
}

Point3D ScrollingMap::GetViewPosition3D() const {
    return ScreenToWorld({mView.width / 2 + mTileSize.x, mView.height / 2 + mTileSize.y});
}

std::optional<Point3D> ScrollingMap::GetTileAtScreenPos(Point point) const {
    return FindTile(point, std::nullopt);
}

std::optional<Point3D> ScrollingMap::GetTileAtScreenPosOnLayer(Point point, int level) const {
    return FindTile(point, level);
}

// Takes a point of the buffer. Each tile's picture is asked whether it covers the pixel, so a tile
// whose bounds merely contain it lets the search go on to those below.
std::optional<Point3D> ScrollingMap::FindTile(Point point, std::optional<int> level) const {
    const Point pixel{std::floor(point.x), std::floor(point.y)};
    const std::vector<TileCell> tiles = TilesAt({pixel.x, pixel.y, 1, 1});
    // What was painted last is on top.
    for (const TileCell& tile : tiles | std::views::reverse) {
        if (level && tile.z != *level) continue;
        const Point corner = PictureCorner(tile, mTileBound);
        if (mPainter.Covers(WordOf(tile), {pixel.x - corner.x, pixel.y - corner.y})) return PlaceOf(tile);
    }
    return std::nullopt;
}

std::vector<Point3D> ScrollingMap::ScreenToMapRay(Point point) const {
    const Point3D ground = CoordinateTransform::ScreenToWorld(point);
    const bool isIso = CoordinateTransform::CurrentProjection() == CoordinateTransform::ISO_PROJECTION;
    std::vector<Point3D> ray;
    // In the isometric projection, level 1 lies 1 further in x and y than the ground at that
    // point; in others, only 0.5 further in y.
    for (int z = 0; z < mWorld->Size()._z; ++z)
        ray.emplace_back(ground._x + (isIso ? (z + 1) / 2.0 : 0), ground._y + (isIso ? z + 1 : z) / 2.0, z);
    return ray;
}

}  // namespace framework
