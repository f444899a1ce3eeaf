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

    // For the textures that come from now on.
    platform::Point GetTileBitmapSize() const { return mTileSize; }
    void SetTileBitmapSize(platform::Point size) { mTileSize = size; }
    // A tile's picture, from one whose page is a `Canvas`. Of a movie, the first frame; null for what is no
    // picture.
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

    // Forgets the pictures and what is known of them. The resources stay.
    void ResetRelativeId();
    void RemoveRessource(std::int32_t id);
    void DeleteResource(std::int32_t id) override;
    void Clear() override;
    void Dispose() override;

protected:
    void CompleteResourceCreation(ResourceInfo& resource, const ResourceContent& content = {}) override;

private:
    platform::Point mTileSize;
    std::map<std::int32_t, std::shared_ptr<const TileRessource>> mInfos;
    bool mHasNewTile = false;
};

}  // namespace framework
