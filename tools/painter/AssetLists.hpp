// The game's asset lists and their atlases, as `content/art/lists.txt` names them.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Store.hpp"
#include "TexturePainter.hpp"

namespace painter {

struct AssetList {
    std::string file;     // `module/hud`, under asset/list; `-` for atlases that stand in no list
    std::string name;     // several may share a file
    std::string package;  // whose files come with the game as if downloaded; `-` for the application's
    // `asset/module/hud/hud_all`, whose textures stand in the list `hud_all`; or `asset/misc/mapcharacter/*`,
    // where each texture whose name begins with `mapcharacter_` is a picture of its own, whatever its list.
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

// The name of one of a texture's frames.
std::string FrameName(const TextureOrder& order, std::size_t frame);

}  // namespace painter
