// Reads the chapters of the campaign from `content/world`.
#pragma once

#include <map>

#include "sources/Sources.hpp"

namespace sources {

// Reads the chapters by their numbers: `chapter_9.json` has the number 9. Some numbers have no chapter.
inline std::map<std::int32_t, Value> ReadChapters(const std::filesystem::path& world) {
    constexpr std::string_view START = "chapter_";
    std::map<std::int32_t, Value> chapters;
    for (const auto& file : std::filesystem::directory_iterator(world)) {
        const std::string name = file.path().filename();
        if (name.starts_with(START) && file.path().extension() == ".json")
            Within(name, [&] { chapters[std::stoi(name.substr(START.size()))] = ReadFile(file.path()); });
    }
    return chapters;
}

}  // namespace sources
