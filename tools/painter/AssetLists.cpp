/*
 * Turns the lines of a list file into the XML lists that the game reads and the atlases that they
 * name. ReadAssetLists parses the lines. AtlasBuilder::Build writes the lists, reads the texture
 * orders from the source folder, and finds for each target path the orders that belong on it. It
 * then hands the targets to BuildAtlas, which asks the store for a picture and a description and
 * installs both. Painting waits until the store calls for one of them.
 */
#include "AssetLists.hpp"

#include <cctype>
#include <cstdio>
#include <fstream>
#include <map>
#include <optional>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

#include "Atlas.hpp"
#include "Parallel.hpp"
#include "Version.hpp"

namespace painter {

namespace fs = std::filesystem;

namespace {

// The game reads pictures by paths in lower case.
std::string Lower(std::string text) {
    // std::tolower is undefined for negative values, which a plain char may have, hence the cast
    // to unsigned char.
    for (char& c : text) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
    return text;
}

void SaveLists(const std::vector<AssetList>& lists, const fs::path& folder) {
    // Lists that name the same file share one document, so nothing is saved before all of them
    // have been added.
    std::map<std::string, pugi::xml_document> files;
    for (const AssetList& list : lists) {
        if (list.file == "-") continue;
        pugi::xml_document& document = files[list.file];
        if (!document.first_child()) document.append_child("data");
        pugi::xml_node node = document.first_child().append_child("AssetList");
        node.append_attribute("name") = list.name.c_str();
        for (const std::string& picture : list.pictures) {
            pugi::xml_node asset = node.append_child("Asset");
            // `asset/module/hud/hud_all` gets the name `hud_all` and the path
            // `asset/module/hud/hud_all.png`.
            asset.append_attribute("name") = fs::path(picture).filename().c_str();
            asset.append_attribute("path") = (picture + ".png").c_str();
            asset.append_attribute("isSpriteSheet") = "true";
        }
    }
    for (const auto& [name, document] : files) {
        // `module/hud` becomes `asset/list/module/hud_list.xml`; the name may contain folders, so
        // they are created first.
        const fs::path path = folder / "asset/list" / (name + "_list.xml");
        fs::create_directories(path.parent_path());
        if (!document.save_file(path.c_str(), " "))
            throw std::runtime_error(path.string() + " can't be written");
    }
}

}  // namespace

std::vector<AssetList> ReadAssetLists(const fs::path& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error(path.string() + " can't be read");
    std::vector<AssetList> lists;
    for (std::string line; std::getline(file, line);) {
        if (line.empty() || line.front() == '#') continue;
        std::istringstream words(line);
        AssetList list;
        // A line with fewer than four words leaves the later fields empty and so has no pictures,
        // which ends in the exception below. The same goes for a line of nothing but spaces.
        words >> list.file >> list.name >> list.package;
        for (std::string picture; words >> picture;) list.pictures.push_back(picture);
        if (list.pictures.empty())
            throw std::runtime_error(path.string() + ": \"" + line + "\" names no picture");
        lists.push_back(std::move(list));
    }
    return lists;
}

// A texture with a single frame keeps its plain name. Otherwise the index is appended with at
// least four digits: frame 12 of `walk` is `walk0012`. BuildAtlas counts frames from 0.
std::string FrameName(const TextureOrder& order, std::size_t frame) {
    if (order.frames.size() == 1) return order.name;
    char number[16];
    std::snprintf(number, sizeof(number), "%04zu", frame);
    return order.name + number;
}

// Needs at least one order, and the scale of the first one holds for the whole atlas. The key for
// the store contains the version, this scale and the source of each order, so a change to one of
// them leads to another key.
void AtlasBuilder::BuildAtlas(const std::vector<TextureOrder>& orders, const fs::path& target) const {
    std::string source = TEXTURE_VERSION + std::to_string(orders.front().scale);
    for (const TextureOrder& order : orders) source += '\n' + mPainter.Source(order);

    std::optional<Atlas> atlas;
    // The picture and the description must come from the same arrangement, so the atlas is kept
    // after the first call and used for both files.
    const auto paint = [&]() -> const Atlas& {
        if (atlas) return *atlas;
        std::vector<std::pair<const TextureOrder*, std::size_t>> frames;
        for (const TextureOrder& order : orders)
            for (std::size_t i = 0; i < order.frames.size(); ++i) frames.push_back({&order, i});
        std::vector<Sprite> sprites(frames.size());
        ForAll(frames, [&](const auto& frame) {
            const auto& [order, index] = frame;
            // The address of the element gives its index, so each call writes only its own slot
            // and the sprites keep the order of the frames. This relies on ForAll passing the
            // elements of `frames` themselves, not copies.
            sprites[&frame - frames.data()] = {FrameName(*order, index), order->width, order->height,
                                               ToSurface(mPainter.Paint(*order, order->frames[index]))};
        });
        return atlas.emplace(sprites, orders.front().scale);
    };
    Install(mStore.Get(source + "picture", [&](const fs::path& file) { paint().SavePicture(file); }),
            target.string() + ".png");
    Install(mStore.Get(source + "description", [&](const fs::path& file) { paint().SaveDescription(file); }),
            target.string() + ".xml");
}

void AtlasBuilder::Build(const std::vector<AssetList>& lists, const fs::path& application) const {
    SaveLists(lists, application);
    std::map<std::string, std::vector<TextureOrder>> textures;  // by the names of their lists
    // The file's name without its ending is the key: `hud_all.txt` is found as `hud_all`.
    for (const fs::directory_entry& file : fs::directory_iterator(mSources / "textures"))
        if (file.path().extension() == ".txt") textures[file.path().stem()] = ReadTextures(file);

    // The key is the target path without an ending. A target that is named twice is built once,
    // with the orders found last, so no two parallel jobs write the same files.
    std::map<fs::path, std::vector<TextureOrder>> atlases;
    for (const AssetList& list : lists)
        for (const fs::path picture : list.pictures) {
            // Nobody draws the textures of fonts: BitmapFonts.hpp makes them.
            if (list.package == "font") continue;
            const fs::path folder = list.package == "-" ? application : application / "installed";
            if (picture.filename() != "*") {
                // The lookup uses the name as the list spells it; only the target path is put into
                // lower case.
                const auto found = textures.find(picture.filename());
                if (found == textures.end())
                    throw std::runtime_error("there is no list for " + picture.string());
                atlases[folder / Lower(picture)] = found->second;
                continue;
            }
            const fs::path parent = picture.parent_path();
            for (const auto& [name, orders] : textures)
                for (const TextureOrder& order : orders)
                    if (order.name.starts_with(parent.filename().string() + '_'))
                        atlases[folder / Lower(parent) / Lower(order.name)] = {order};
        }
    // All atlases are built at once, as packing and compressing a single one keeps only one core busy.
    std::vector<std::pair<fs::path, std::vector<TextureOrder>>> all(atlases.begin(), atlases.end());
    ForAll(all, [&](const auto& atlas) { BuildAtlas(atlas.second, atlas.first); });
}

}  // namespace painter
