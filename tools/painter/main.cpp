// Paints what players see, from the readable sources under `content/art`:
//
//     painter CONTENT APPLICATION     puts all pictures into the application's folder
//     painter CONTENT --sheets DIR    prints contact sheets of them
//
// CONTENT is the folder of all sources. What was painted once is kept for all builds of this user, in
// `$XDG_CACHE_HOME/driftpeak/art` (`~/.cache` unless set).
#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <iostream>
#include <map>
#include <string>
#include <vector>

#include "CardList.hpp"
#include "ContactSheet.hpp"
#include "Parallel.hpp"
#include "Studio.hpp"

namespace {

namespace fs = std::filesystem;

using namespace painter;

constexpr int CARD_SIDE = 400;

fs::path FindStore() {
    const char *const cache = std::getenv("XDG_CACHE_HOME"), *const home = std::getenv("HOME");
    const fs::path folder = cache && *cache ? fs::path(cache)
                            : home          ? fs::path(home) / ".cache"
                                            : fs::temp_directory_path();
    return folder / "driftpeak" / "art";
}

void BuildCards(const Studio& studio, const fs::path& items, const fs::path& folder) {
    std::vector<CardPicture> pictures = OrderCards(ReadCards(items / "cards"), studio);
    ForAll(pictures, [&](const CardPicture& picture) {
        // The ending is that which the game looks for.
        Install(studio.Paint(picture.order, CARD_SIDE),
                folder / "asset/cards" / (std::to_string(picture.card.id) + "_1.png"));
    });
}

void PrintCards(const Studio& studio, const fs::path& items, const fs::path& folder) {
    std::vector<CardPicture> pictures = OrderCards(ReadCards(items / "cards"), studio);
    ForAll(pictures, [&](const CardPicture& picture) { studio.Paint(picture.order, CARD_SIDE); });
    std::map<std::string, std::vector<Exhibit>> families;
    for (const CardPicture& picture : pictures)
        families[picture.card.list].push_back(
            {(picture.isOwn ? "" : "? ") + picture.card.name, studio.Paint(picture.order, CARD_SIDE)});
    for (const auto& [family, exhibits] : families) {
        SaveContactSheet(exhibits, CARD_SIDE / 2, folder / (family + ".png"));
        SaveContactSheet(exhibits, 104, folder / (family + "_small.png"));
    }
    std::cout << std::ranges::count(pictures, false, &CardPicture::isOwn) << " of " << pictures.size()
              << " cards have no picture of their own\n";
}

}  // namespace

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    const bool isPrinting = words.size() == 3 && words[1] == "--sheets";
    if (words.size() != 2 && !isPrinting) {
        std::cerr << "Usage: painter CONTENT (APPLICATION | --sheets DIR)\n";
        return 2;
    }
    try {
        const auto start = std::chrono::steady_clock::now();
        Store store(FindStore());
        const fs::path content = words[0], items = content / "items";
        const Studio studio(content / "art", store);
        if (isPrinting)
            PrintCards(studio, items, words[2]);
        else
            BuildCards(studio, items, fs::path(words[1]) / "installed");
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
