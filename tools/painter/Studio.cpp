/*
 * Turns the lines of a list into orders, sorted by picture name, and orders into files kept in the
 * store. Each order keeps the place it was read from, so an error that shows up only while
 * painting still names its line. Painting runs only when the store has no file for the picture's
 * key.
 */
#include "Studio.hpp"

#include <fstream>
#include <stdexcept>

#include "Version.hpp"
#include "picture/PictureFile.hpp"

namespace painter {

namespace fs = std::filesystem;

namespace {

// Does some work. If it throws, the place is added to the error.
template <class Work>
auto At(const std::string& place, const Work& work) {
    try {
        return work();
    } catch (const std::exception& error) {
        throw std::runtime_error(place + ": " + error.what());
    }
}

}  // namespace

Orders Studio::Read(const std::string& list) const {
    const fs::path path = mSources / (list + ".txt");
    std::ifstream file(path);
    if (!file) throw std::runtime_error(path.string() + " can't be read");
    Orders orders;
    int number = 0;
    for (std::string line; std::getline(file, line);) {
        ++number;
        if (line.empty() || line.front() == '#') continue;
        const std::string place = path.string() + ':' + std::to_string(number);
        At(place, [&] {
            Recipe recipe = ReadRecipe(line);
            // The name is copied first, because the call that uses it as the key also moves the
            // recipe away.
            const std::string name = recipe.name;
            if (!orders.emplace(name, Order{std::move(recipe), place}).second)
                throw std::runtime_error("a second " + name);
        });
    }
    return orders;
}

// Gives bare names: `a/b.txt` comes back as `b`, so a caller must put the folder back before
// `Read`.
std::vector<std::string> Studio::Lists(const std::string& folder) const {
    std::vector<std::string> lists;
    for (const fs::directory_entry& file : fs::directory_iterator(mSources / folder))
        if (file.path().extension() == ".txt") lists.push_back(file.path().stem());
    return lists;
}

std::string Studio::Source(const Order& order) const {
    return At(order.place,
              [&] { return PICTURE_VERSION + Picture(order.recipe, mSources / "figures").Source(); });
}

fs::path Studio::Paint(const Order& order, int side) const {
    return At(order.place, [&] {
        const Picture picture(order.recipe, mSources / "figures");
        // Sides 64 and 128 make two files, and the line break keeps the side's digits apart from
        // the source.
        return mStore.Get(std::string(PICTURE_VERSION) + std::to_string(side) + '\n' + picture.Source(),
                          [&](const fs::path& file) { SavePicture(picture.Paint(side), file); });
    });
}

}  // namespace painter
