// Loads the textures of tiles. Their resource ids are those by which tiles name them: from 0 to 2047.
//
//     tiles.SetTileBitmapSize(area.TileBound());
//     tiles.AddResource(7, "asset/world/grass.png");
//     tiles.LoadResource(7);    // and from then on, `textures[7]` is painted
#pragma once

#include <cstddef>
#include <cstdint>
#include <map>
#include <memory>
#include <string_view>
#include <utility>

#include "framework/iso/TilePictures.hpp"
#include "framework/iso/TileRessource.hpp"
#include "framework/resource/ResourceManager.hpp"

namespace framework {

class TileRessourceManager : public ResourceManager, public TilePictures {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.core.iso::TileRessourceManager";

    TileRessourceManager() : ResourceManager("TileRessourceManager") {}

    // The size that the pictures of tiles have. A change counts for textures that are loaded after it.
    platform::Point GetTileBitmapSize() const { return mTileSize; }
    void SetTileBitmapSize(platform::Point size) { mTileSize = size; }
    // Makes the picture of a tile. Takes a texture whose page is a `Canvas`, or what shows one: of a movie,
    // the first frame counts. Null for anything else.
    Picture MakeTile(const platform::Texture& texture) const;
    Picture MakeTile(const platform::DisplayPointer& visual) const;

    // Null if there is none.
    std::shared_ptr<const TileRessource> GetResourceInfo(std::int32_t id) const;
    void AddResourceInfo(std::int32_t id, std::shared_ptr<const TileRessource> info) {
        mInfos[id] = std::move(info);
    }

    bool LoadTextureByRelativeId(std::size_t id) override;
    // Whether a texture has come since the last call.
    bool HasNewTileLoaded() { return std::exchange(mHasNewTile, false); }

    // Forgets all pictures of tiles, and what is known of them. Their resources stay, and can be loaded
    // again.
    void ResetRelativeId();
    void RemoveRessource(std::int32_t id);
    void DeleteResource(std::int32_t id) override;
    void Clear() override;
    void Dispose() override;

protected:
    void OnCreated() override;

private:
    void OnTextureLoaded(ResourceEvent& event);

    platform::Point mTileSize;
    std::map<std::int32_t, std::shared_ptr<const TileRessource>> mInfos;
    bool mHasNewTile = false;
};

}  // namespace framework
