#include "framework/iso/TileRessourceManager.hpp"

#include "platform/display/Image.hpp"

namespace framework {

std::shared_ptr<const TileRessource> TileRessourceManager::GetResourceInfo(std::int32_t id) const {
    const auto found = mInfos.find(id);
    return found == mInfos.end() ? nullptr : found->second;
}

bool TileRessourceManager::LoadTextureByRelativeId(std::size_t id) {
    const auto resource = static_cast<std::int32_t>(id);
    if (!HasResource(resource) || IsResourceDownloadFailed(resource)) return false;
    if (!IsResourceLoaded(resource) && !IsResourcePending(resource)) LoadResource(resource);
    return true;
}

TilePictures::Picture TileRessourceManager::MakeTile(const platform::Texture& texture) const {
    const auto tile =
        std::make_shared<platform::Canvas>(static_cast<int>(mTileSize.x), static_cast<int>(mTileSize.y));
    tile->Draw(texture, {0, 0}, tile->Area());
    return tile;
}

TilePictures::Picture TileRessourceManager::MakeTile(const platform::DisplayPointer& visual) const {
    const auto image = std::dynamic_pointer_cast<platform::Image>(visual);
    return image ? MakeTile(*image->GetTexture()) : nullptr;
}

void TileRessourceManager::CompleteResourceCreation(ResourceInfo& resource, const ResourceContent& content) {
    // The tile is there before anybody is told.
    if (resource.id >= 0 && resource.id < static_cast<std::int32_t>(TEXTURE_COUNT)) {
        textures[static_cast<std::size_t>(resource.id)] = MakeTile(content.visual);
        mHasNewTile = true;
    }
    ResourceManager::CompleteResourceCreation(resource, content);
}

void TileRessourceManager::ResetRelativeId() {
    textures.fill(nullptr);
    mInfos.clear();
}

void TileRessourceManager::RemoveRessource(std::int32_t id) {
    if (id >= 0 && id < static_cast<std::int32_t>(TEXTURE_COUNT))
        textures[static_cast<std::size_t>(id)] = nullptr;
    mInfos.erase(id);
}

void TileRessourceManager::DeleteResource(std::int32_t id) {
    RemoveRessource(id);
    ResourceManager::DeleteResource(id);
}

void TileRessourceManager::Clear() {
    ResetRelativeId();
    ResourceManager::Clear();
}

void TileRessourceManager::Dispose() {
    ResetRelativeId();
    defaults.fill(nullptr);
    surfaces.fill(nullptr);
    collision = nullptr;
    ResourceManager::Dispose();
}

}  // namespace framework
