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
    std::string place;  // the file and line that ordered it
};
using Orders = std::map<std::string, Order, std::less<>>;  // by the pictures' names

class Studio {
public:
    Studio(std::filesystem::path sources, Store& store) : mSources(std::move(sources)), mStore(store) {}

    // One list, `portraits` for example. Throws when a line is wrong, and says where; so does Paint.
    Orders Read(const std::string& list) const;
    const std::filesystem::path& Sources() const { return mSources; }
    // The names of a folder's lists.
    std::vector<std::string> Lists(const std::string& folder) const;
    // All texts that decide how a picture looks.
    std::string Source(const Order& order) const;
    // The file of a picture.
    std::filesystem::path Paint(const Order& order, int side) const;

private:
    std::filesystem::path mSources;
    Store& mStore;
};

}  // namespace painter
