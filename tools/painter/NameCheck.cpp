/*
 * Compares two sets of names: those ordered in the texture lists, and those quoted in the code.
 * The quoted ones are first reduced to what can be a texture, by the first words that occur in the
 * lists and by the keys of the texts. Then each set is checked against the other, with a name in
 * the code taken as a beginning.
 */
#include "NameCheck.hpp"

#include <algorithm>
#include <fstream>
#include <iostream>
#include <regex>
#include <set>
#include <sstream>
#include <string>

#include "TextureList.hpp"

namespace painter {

namespace fs = std::filesystem;

namespace {

using Names = std::set<std::string>;

// All files below a folder, in one text.
std::string ReadAll(const fs::path& folder) {
    std::ostringstream text;
    for (const fs::directory_entry& file : fs::recursive_directory_iterator(folder))
        if (file.is_regular_file()) text << std::ifstream(file.path()).rdbuf() << '\n';
    return text.str();
}

// Keeps the first group of each match, once and in order.
Names Find(const std::string& text, const std::regex& pattern) {
    Names names;
    for (std::sregex_iterator match(text.begin(), text.end(), pattern), end; match != end; ++match)
        names.insert((*match)[1]);
    return names;
}

// Without an underscore, `find` gives npos and the whole name remains.
std::string FirstWord(const std::string& name) { return name.substr(0, name.find('_')); }

}  // namespace

void CompareNames(const fs::path& content, const fs::path& code, std::ostream& output) {
    Names drawn, words;
    for (const fs::directory_entry& list : fs::directory_iterator(content / "art/textures"))
        if (list.path().extension() == ".txt")
            for (const TextureOrder& order : ReadTextures(list)) {
                drawn.insert(order.name);
                words.insert(FirstWord(order.name));
            }
    const Names texts = Find(ReadAll(content / "text/en"), std::regex("\n(\\w+) *="));
    // Nothing has to follow the underscore, so a beginning such as "map_" is found too.
    Names named = Find(ReadAll(code), std::regex("\"([A-Za-z]+_\\w*)\""));
    // If only `map_sky` is drawn, "map_" stays, while "menu_open" goes.
    std::erase_if(named, [&](const std::string& name) {
        return !words.contains(FirstWord(name)) || texts.contains(name);
    });

    const auto isDrawn = [&](const std::string& name) {
        // The set is sorted, so names with this beginning follow directly from here. If the first
        // one doesn't have it, none does.
        const auto found = drawn.lower_bound(name);
        return found != drawn.end() && found->starts_with(name);
    };
    const auto isNamed = [&](const std::string& name) {
        return std::ranges::any_of(named, [&](const std::string& start) { return name.starts_with(start); });
    };
    for (const std::string& name : named)
        if (!isDrawn(name)) output << "drawn nowhere: " << name << '\n';
    for (const std::string& name : drawn)
        if (!isNamed(name)) output << "named nowhere: " << name << '\n';
}

}  // namespace painter
