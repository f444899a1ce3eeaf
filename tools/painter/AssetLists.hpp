// The game's asset lists and their atlases, as `content/art/lists.txt` names them.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Store.hpp"
#include "TexturePainter.hpp"

namespace painter {

struct AssetList {
    // The list's path below asset/list, such as `module/hud`; `-` for atlases without a list.
    std::string file;
    std::string name;  // the list's name; a file may hold several lists
    // The package to which the files belong, as if they had been downloaded; `-` for files of the application
    // itself.
    std::string package;
    // An atlas such as `asset/module/hud/hud_all` has the textures that `content/art/textures/hud_all.txt`
    // orders. With a star at the end, as in `asset/misc/mapcharacter/*`, each texture whose name begins with
    // `mapcharacter_` becomes a picture of its own.
    std::vector<std::string> pictures;
};
std::vector<AssetList> ReadAssetLists(const std::filesystem::path& file);

class AtlasBuilder {
public:
    AtlasBuilder(std::filesystem::path sources, const TexturePainter& painter, Store& store)
        : mSources(std::move(sources)), mPainter(painter), mStore(store) {}

    // Puts all lists and atlases into the application's folder.
    void Build(const std::vector<AssetList>& lists, const std::filesystem::path& application) const;

private:
    std::filesystem::path mSources;
    const TexturePainter& mPainter;
    Store& mStore;

    void BuildAtlas(const std::vector<TextureOrder>& orders, const std::filesystem::path& target) const;
};

// The name under which the game finds a frame of a texture.
std::string FrameName(const TextureOrder& order, std::size_t frame);

}  // namespace painter
