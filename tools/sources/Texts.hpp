// Reads the texts for players from `content/text`, and whatever other programs write in the same way.
//
// Each language has a folder. The texts of a file belong to the section that has the file's name, but those
// below a line "[map]" belong to the section "map". All other lines have the form "KEY = text", in which "\n"
// breaks the line. If the key is a number, it is a resource id. Lines that begin with '#' are remarks.
#pragma once

#include <filesystem>
#include <fstream>
#include <map>
#include <stdexcept>
#include <string>

namespace sources {

using Section = std::map<std::string, std::string>;  // texts by key
using Sections = std::map<std::string, Section>;

inline std::string Trim(const std::string& text) {
    const std::size_t begin = text.find_first_not_of(" \t\r");
    return begin == std::string::npos ? "" : text.substr(begin, text.find_last_not_of(" \t\r") + 1 - begin);
}

inline std::string BreakLines(std::string text) {
    for (std::size_t at = 0; (at = text.find("\\n", at)) != std::string::npos; ++at)
        text.replace(at, 2, "\n");
    return text;
}

inline void ReadTexts(const std::filesystem::path& path, Sections& sections) {
    std::string section = path.stem();
    std::ifstream file(path);
    int number = 0;
    for (std::string line; std::getline(file, line);) {
        ++number;
        line = Trim(line);
        if (line.empty() || line.front() == '#') continue;
        if (line.front() == '[' && line.back() == ']') {
            section = line.substr(1, line.size() - 2);
            continue;
        }
        const std::size_t equals = line.find('=');
        const std::string key = Trim(line.substr(0, equals));
        if (equals == std::string::npos || key.empty() ||
            !sections[section].emplace(key, BreakLines(Trim(line.substr(equals + 1)))).second)
            throw std::runtime_error(path.string() + ":" + std::to_string(number) +
                                     ": no text, or a second one, for \"" + key + "\"");
    }
}

// Reads all files in the folder of a language.
inline void ReadLanguage(const std::filesystem::path& folder, Sections& sections) {
    for (const auto& file : std::filesystem::directory_iterator(folder)) ReadTexts(file, sections);
}

}  // namespace sources
