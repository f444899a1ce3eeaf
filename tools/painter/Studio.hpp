// Paints the pictures that the lists under `content/art` order, each in the size in which it is asked for.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "Store.hpp"
#include "picture/Picture.hpp"

namespace painter {

struct Order {
    Recipe recipe;
    std::string place;  // the file and line that order the picture
};
using Orders = std::map<std::string, Order, std::less<>>;  // by the names of the pictures

class Studio {
public:
    Studio(std::filesystem::path sources, Store& store) : mSources(std::move(sources)), mStore(store) {}

    // Reads a list such as `portraits`. If a line is wrong, this and `Paint` throw with the line's place.
    Orders Read(const std::string& list) const;
    const std::filesystem::path& Sources() const { return mSources; }
    // The names of all lists in a folder.
    std::vector<std::string> Lists(const std::string& folder) const;
    // All texts that decide how a picture looks. If they haven't changed, the picture needn't be painted
    // again.
    std::string Source(const Order& order) const;
    // Paints a picture, unless there is one already, and gives its file.
    std::filesystem::path Paint(const Order& order, int side) const;

private:
    std::filesystem::path mSources;
    Store& mStore;
};

}  // namespace painter
