// Paints what players see, from the readable sources under `content/art`:
//
//     painter CONTENT APPLICATION     puts all pictures into the application's folder
//     painter CONTENT --sheets DIR [NAME…]    puts pages with many pictures into the folder DIR: those named,
//     such as `cards`, `signs` or `popup_all_1`, or all. Wide views have a page of their own
//     painter CONTENT --names CODE    tells which textures the code names and nobody has drawn, and which
//     ones the code doesn't name
//
// CONTENT is the folder of all sources. Painted pictures are kept for all builds of this user, in
// `$XDG_CACHE_HOME/driftpeak/art` or `~/.cache/driftpeak/art`. If that folder can't be written, they are
// kept in the folder for temporary files.
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <iostream>
#include <map>
#include <string>
#include <vector>

#include "AssetLists.hpp"
#include "BitmapFonts.hpp"
#include "CardList.hpp"
#include "ContactSheet.hpp"
#include "NameCheck.hpp"
#include "Parallel.hpp"
#include "Studio.hpp"
#include "TexturePainter.hpp"

namespace {

namespace fs = std::filesystem;

using namespace painter;

constexpr int CARD_SIDE = 400;

// The folder for painted pictures. Users without a home that they can write, such as those of build servers,
// get one among the temporary files.
fs::path FindStore() {
    const char *const cache = std::getenv("XDG_CACHE_HOME"), *const home = std::getenv("HOME");
    const fs::path folder = cache && *cache ? fs::path(cache)
                            : home          ? fs::path(home) / ".cache"
                                            : fs::temp_directory_path();
    const fs::path store = folder / "driftpeak" / "art";
    std::error_code ignored;
    fs::create_directories(store, ignored);
    return access(store.c_str(), W_OK) == 0 ? store : fs::temp_directory_path() / "driftpeak" / "art";
}

void BuildCards(const Studio& studio, const fs::path& items, const fs::path& folder) {
    std::vector<CardPicture> pictures = OrderCards(ReadCards(items / "cards"), studio);
    ForAll(pictures, [&](const CardPicture& picture) {
        // The file may hold a JPEG, but the game looks for a name that ends like this.
        Install(studio.Paint(picture.order, CARD_SIDE),
                folder / "asset/cards" / (std::to_string(picture.card.id) + "_1.png"));
    });
}

void PrintCards(const Studio& studio, const fs::path& items, const fs::path& folder) {
    std::vector<CardPicture> pictures = OrderCards(ReadCards(items / "cards"), studio);
    ForAll(pictures, [&](const CardPicture& picture) { studio.Paint(picture.order, CARD_SIDE); });
    std::map<std::string, std::vector<Exhibit>> families;
    for (const CardPicture& picture : pictures)
        families[picture.card.list].push_back({(picture.isOwn ? "" : "? ") + picture.card.name,
                                               LoadSurface(studio.Paint(picture.order, CARD_SIDE))});
    for (const auto& [family, exhibits] : families) {
        SaveContactSheet(exhibits, CARD_SIDE / 2, folder / (family + ".png"));
        SaveContactSheet(exhibits, 104, folder / (family + "_small.png"));
    }
    std::cout << std::ranges::count(pictures, false, &CardPicture::isOwn) << " of " << pictures.size()
              << " cards have no picture of their own\n";
}

void PrintOrders(const Studio& studio, const std::string& list, const fs::path& folder) {
    std::vector<Exhibit> exhibits;
    for (const auto& [name, order] : studio.Read(list))
        exhibits.push_back({name, LoadSurface(studio.Paint(order, 128))});
    SaveContactSheet(exhibits, 128, folder / (list + ".png"));
}

void PrintAtlas(const TexturePainter& painter, const fs::path& list, const fs::path& folder) {
    std::vector<Exhibit> exhibits;
    std::vector<Exhibit> views;  // wide views, which go on a sheet of their own, as they must be seen large
    for (const TextureOrder& order : ReadTextures(list))
        for (std::size_t i = 0; i < order.frames.size(); ++i) {
            Exhibit exhibit{FrameName(order, i), ToSurface(painter.Paint(order, order.frames[i]))};
            (exhibit.picture->w > 1000 ? views : exhibits).push_back(std::move(exhibit));
        }
    if (!exhibits.empty()) SaveContactSheet(exhibits, 150, folder / (list.stem().string() + ".png"));
    if (!views.empty()) SaveContactSheet(views, 1880, folder / (list.stem().string() + "_views.png"));
}

}  // namespace

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    const bool isPrinting = words.size() >= 3 && words[1] == "--sheets";
    if (words.size() != 2 && !isPrinting && !(words.size() == 3 && words[1] == "--names")) {
        std::cerr << "Usage: painter CONTENT (APPLICATION | --sheets DIR [NAME...] | --names CODE)\n";
        return 2;
    }
    try {
        if (words[1] == "--names") {
            CompareNames(words[0], words[2], std::cout);
            return 0;
        }
        const auto start = std::chrono::steady_clock::now();
        Store store(FindStore());
        const fs::path content = words[0], items = content / "items";
        const Studio studio(content / "art", store);
        const TexturePainter textures(studio);
        if (isPrinting) {
            const fs::path folder = words[2];
            fs::create_directories(folder);
            const auto isWanted = [&](const std::string& name) {
                return words.size() == 3 || std::find(words.begin() + 3, words.end(), name) != words.end();
            };
            for (const char* const list : {"signs", "portraits"})
                if (isWanted(list)) PrintOrders(studio, list, folder);
            for (const std::string& list : studio.Lists("textures"))
                if (isWanted(list)) PrintAtlas(textures, content / "art/textures" / (list + ".txt"), folder);
            if (isWanted("cards")) PrintCards(studio, items, folder);
        } else {
            const fs::path application = words[1];
            AtlasBuilder(content / "art", textures, store)
                .Build(ReadAssetLists(content / "art/lists.txt"), application);
            BuildFonts(content / "art/fonts.txt", store, application / "installed/asset/font");
            BuildCards(studio, items, application / "installed");
        }
        store.Tidy();
        if (store.MadeCount() > 0)
            std::cout
                << store.MadeCount() << " pictures painted in "
                << std::chrono::round<std::chrono::seconds>(std::chrono::steady_clock::now() - start).count()
                << " s\n";
    } catch (const std::exception& error) {
        std::cerr << "painter: " << error.what() << '\n';
        return 1;
    }
}
