// The ground of an isometric world, as it is seen through a window that moves over it.
//
// The map is painted into a buffer that is a tile larger than the window on each side. To move by less than a
// tile, only another part of the buffer is shown. To move further, the buffer's pixels are shifted, and a
// strip takes the room that becomes free: strips are painted ahead, a few tiles with each frame.
//
// Points of the window are seen from its upper left corner, points of the buffer from the buffer's.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "framework/iso/ICameraManageable.hpp"
#include "framework/iso/IWorldIso.hpp"
#include "framework/iso/SortedDisplayList.hpp"
#include "framework/iso/TileCover.hpp"
#include "framework/iso/TilePainter.hpp"
#include "platform/display/Image.hpp"

namespace framework {

class ScrollingMap : public platform::DisplayContainer, public ICameraManageable {
public:
    static constexpr platform::Point DEFAULT_VIEW{960, 576};
    static constexpr double LARGEST_VIEW = 2880;  // the greatest width and height

    // The pictures must live as long as the map.
    explicit ScrollingMap(TilePictures& pictures) : mPainter(pictures) {}

    // Begins to show a world, whose projection must be in force. Nothing is painted before the first
    // `RenderFullMap`. The start is the tile that lies in the buffer's upper left corner.
    void Load(const IWorldIso& world, const tovra::Point3D& start, platform::Point viewSize = DEFAULT_VIEW);
    void UnLoad();
    bool IsInitialized() const { return mWorld != nullptr; }

    // What shines through where there are no tiles. It is only shown if the sky box is enabled.
    platform::DisplayContainer& SkyBoxLayer() const { return *mSkyBoxLayer; }
    platform::DisplayContainer& UndergroundLayer() const { return *mUndergroundLayer; }
    bool IsSkyBoxEnable() const { return mIsSkyBoxEnable; }
    void SetIsSkyBoxEnable(bool isEnabled);

    // Which parts of the map are painted. A change to them is seen at once.
    const MapToggles& Toggles() const { return mPainter.Toggles(); }
    void SetToggles(const MapToggles& toggles);

    // Paints everything anew.
    void RenderFullMap();
    // Paints an area of the buffer anew, in a white frame if it is to be noticed. If the rest isn't kept, it
    // is cleared.
    void RedrawZone(const platform::Rectangle& zone, bool isFramed = false, bool isRestKept = true);
    // Has the objects painted anew that belong to the ground, with the next update. Call this when their
    // pictures have come.
    void RedrawBackgroundObjects() { mIsBackgroundDirty = true; }
    // Paints anew what lies at the place of one object of the ground, and does it at once.
    void BurnObjectInBackground(const Geometry& object);
    // Paints, for an area of the window, only what stands in front of a place, or higher: that is what covers
    // an object there.
    void RedrawZoneInFront(const platform::Rectangle& zone, const tovra::Point3D& place,
                           platform::Canvas& target) const;

    // Applies the move that was asked for, and paints ahead.
    void Update();
    // Whether the last update has moved the view, and by how much the world moved on the screen: to the left
    // where the view went right.
    bool ViewRectUpdated() const { return mIsViewMoved; }
    platform::Point MoveComputed() const { return mMoveComputed; }

    platform::Point GetViewSize() const override { return {mView.width, mView.height}; }
    // The size is cut to whole tiles.
    void SetViewSize(double width, double height) override;
    void Move(double x, double y) override;
    void SetViewPosition3D(const tovra::Point3D& place) override;
    // The tile in the buffer's upper left corner.
    platform::Point ViewportPosition() const { return mViewportTile; }
    // The world must be drawn anew after this.
    void SetViewportPosition(platform::Point tile) { mViewportTile = tile; }
    // The window as a rectangle that begins at 0.
    const platform::Rectangle& ViewRect() const { return mView; }

    // Where a place of the world lies in the window or, with `withMargin` off, in the buffer.
    platform::Point WorldToScreen(const tovra::Point3D& place, bool withMargin = true) const;
    // The place on the ground that is seen at a point of the window. The caller must add the size of a tile
    // to the point.
    tovra::Point3D ScreenToWorld(platform::Point point) const;
    // The place on the ground that is seen in the middle of the window.
    tovra::Point3D GetViewPosition3D() const;

    // The tile that is seen at a point of the buffer: on any level, or on a certain one. Nothing if no tile
    // is there.
    std::optional<tovra::Point3D> GetTileAtScreenPos(platform::Point point) const;
    std::optional<tovra::Point3D> GetTileAtScreenPosOnLayer(platform::Point point, int level) const;
    // The places, one for each level, that lie at the same point of the screen. The point counts from tile 0.
    std::vector<tovra::Point3D> ScreenToMapRay(platform::Point point) const;

protected:
    void OnCreated() override;

private:
    // What comes into the buffer when the view moves by a tile in one direction.
    struct Strip {
        platform::Point direction;  // where the view goes, on the screen
        platform::Point step;       // by how many tiles the buffer's corner moves
        platform::Rectangle place;  // where the strip lies in the buffer
        std::vector<TileCell> tiles;
        std::shared_ptr<platform::Canvas> canvas;
        std::size_t paintedTiles = 0;

        bool IsReady() const { return paintedTiles == tiles.size(); }
    };
    enum Direction : std::size_t { UP, RIGHT, DOWN, LEFT };

    std::vector<TileCell> TilesAt(const platform::Rectangle& area) const;
    // The place of a tile in the world. The map's own tiles count from the buffer's corner.
    tovra::Point3D PlaceOf(const TileCell& tile) const;
    std::uint32_t WordOf(const TileCell& tile) const;
    std::optional<tovra::Point3D> FindTile(platform::Point point, std::optional<int> level) const;

    void CreateBuffer(platform::Point viewSize);
    void RemoveImages();
    void ShowWindow();
    platform::Canvas::Pixel Background() const;
    void PaintTiles(const platform::Rectangle& area, const platform::Rectangle& clip);
    void BurnVisibleObject(const platform::Rectangle& area);
    void BurnObjects(const IWorldIso::ObjectList& objects, platform::Canvas& canvas,
                     const platform::Rectangle& area);

    void ResetStrips();
    void PaintNextTile(Strip& strip);
    void PaintAhead();
    void MoveByTile(Direction direction);
    void MoveByTiles(int right, int down);

    TilePainter mPainter;
    const IWorldIso* mWorld = nullptr;
    platform::Point mTileSize;
    platform::Point mTileBound;

    std::shared_ptr<platform::DisplayContainer> mSkyBoxLayer = platform::Make<platform::DisplayContainer>();
    std::shared_ptr<platform::DisplayContainer> mUndergroundLayer =
        platform::Make<platform::DisplayContainer>();
    std::shared_ptr<platform::Image> mUndergroundImage;
    std::shared_ptr<platform::Image> mTileImage;
    std::shared_ptr<platform::Canvas> mTiles;
    std::shared_ptr<platform::Canvas> mUnderground;  // null without a sky box, as nothing would be seen of it
    std::vector<Strip> mStrips;                      // by `Direction`

    platform::Rectangle mView;
    platform::Point mViewportTile;
    // How far the window is from the buffer's corner, less the size of a tile.
    platform::Point mViewportOffset;
    platform::Point mMove;
    platform::Point mMoveComputed;
    bool mIsViewMoved = true;
    bool mIsSkyBoxEnable = false;
    bool mIsBackgroundDirty = false;
};

}  // namespace framework
