// Reads the texts for players from `content/text`, and whatever other programs write in the same way.
//
// Each language has a folder. The texts of a file belong to the section that has the file's name, but those
// below a line "[map]" belong to the section "map". All other lines have the form "KEY = text", in which "\n"
// breaks the line. If the key is a number, it is a resource id. Lines that begin with '#' are remarks.
#pragma once

#include <boost/algorithm/string/replace.hpp>
#include <boost/algorithm/string/trim.hpp>
#include <filesystem>
#include <fstream>
#include <map>
#include <stdexcept>
#include <string>

namespace sources {

using Section = std::map<std::string, std::string>;  // texts by key
using Sections = std::map<std::string, Section>;

inline void ReadTexts(const std::filesystem::path& path, Sections& sections) {
    std::string section = path.stem();
    std::ifstream file(path);
    int number = 0;
    for (std::string line; std::getline(file, line);) {
        ++number;
        boost::trim(line);
        if (line.empty() || line.front() == '#') continue;
        if (line.front() == '[' && line.back() == ']') {
            section = line.substr(1, line.size() - 2);
            continue;
        }
        const std::size_t equals = line.find('=');
        const std::string key = boost::trim_copy(line.substr(0, equals));
        const std::string text = boost::trim_copy(line.substr(equals + 1));
        if (equals == std::string::npos || key.empty() ||
            !sections[section].emplace(key, boost::replace_all_copy(text, "\\n", "\n")).second)
            throw std::runtime_error(path.string() + ":" + std::to_string(number) +
                                     ": no text, or a second one, for \"" + key + "\"");
    }
}

// Reads all files in the folder of a language.
inline void ReadLanguage(const std::filesystem::path& folder, Sections& sections) {
    for (const auto& file : std::filesystem::directory_iterator(folder)) ReadTexts(file, sections);
}

}  // namespace sources
