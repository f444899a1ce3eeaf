/*
 * Fills the texture slots from which tiles are painted. `LoadTextureByRelativeId` starts a load,
 * and the loaded event then reaches `OnTextureLoaded`, which draws the visual onto a canvas of the
 * tile's size and raises the flag that `HasNewTileLoaded` takes down. The tile size must therefore
 * be set before textures arrive.
 */
#include "framework/iso/TileRessourceManager.hpp"

#include "platform/display/Image.hpp"

namespace framework {

void TileRessourceManager::OnCreated() {
    ResourceManager::OnCreated();
    // As this is the first listener, the tile is there before anybody else is told.
    AddEventListener(ResourceEvent::LOADED, {this, &TileRessourceManager::OnTextureLoaded});
}

std::shared_ptr<const TileRessource> TileRessourceManager::GetResourceInfo(std::int32_t id) const {
    const auto found = mInfos.find(id);
    return found == mInfos.end() ? nullptr : found->second;
}

bool TileRessourceManager::LoadTextureByRelativeId(std::size_t id) {
    const auto resource = static_cast<std::int32_t>(id);
    // A failed download counts as no texture, so the painter falls back to the default picture.
    // While a load is pending the answer is true, and a painter that asks again starts no second
    // one.
    if (!HasResource(resource) || IsResourceDownloadFailed(resource)) return false;
    if (!IsResourceLoaded(resource) && !IsResourcePending(resource)) LoadResource(resource);
    return true;
}

TilePictures::Picture TileRessourceManager::MakeTile(const platform::Texture& texture) const {
    const auto tile =
        std::make_shared<platform::Canvas>(static_cast<int>(mTileSize.x), static_cast<int>(mTileSize.y));
    // The texture goes to the top left corner without scaling to `mTileSize`; the clip cuts off
    // what reaches beyond the tile.
    tile->Draw(texture, {0, 0}, tile->Area());
    return tile;
}

TilePictures::Picture TileRessourceManager::MakeTile(const platform::DisplayPointer& visual) const {
    const auto image = std::dynamic_pointer_cast<platform::Image>(visual);
    return image ? MakeTile(*image->GetTexture()) : nullptr;
}

// A texture is also told to be loaded when it is asked for again: after `ResetRelativeId`, its tile is made
// anew.
void TileRessourceManager::OnTextureLoaded(ResourceEvent& event) {
    if (event.resourceId < 0 || event.resourceId >= static_cast<std::int32_t>(TEXTURE_COUNT)) return;
    Picture& tile = textures[static_cast<std::size_t>(event.resourceId)];
    // A tile that is there already is kept, so a new tile size doesn't reach it until its slot is
    // emptied.
    if (!tile) tile = MakeTile(GetDefinition(event.resourceId).visual);
    mHasNewTile = true;
}

void TileRessourceManager::ResetRelativeId() {
    textures.fill(nullptr);
    mInfos.clear();
}

void TileRessourceManager::RemoveRessource(std::int32_t id) {
    // Only the array needs the range check; the map may hold information for any id.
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
    // `Clear` leaves these shared pictures in place.
    defaults.fill(nullptr);
    surfaces.fill(nullptr);
    collision = nullptr;
    ResourceManager::Dispose();
}

}  // namespace framework
