// Reads lists with commas between their entries, as the maps and the command line use them.
#pragma once

#include <cstdint>
#include <sstream>
#include <string>
#include <vector>

namespace sources {

inline std::vector<std::string> Split(const std::string& list) {
    std::vector<std::string> entries;
    std::istringstream stream(list);
    for (std::string entry; std::getline(stream, entry, ',');) entries.push_back(entry);
    return entries;
}

// Throws if an entry is no number.
inline std::vector<std::int32_t> SplitNumbers(const std::string& list) {
    std::vector<std::int32_t> numbers;
    for (const std::string& entry : Split(list)) numbers.push_back(std::stoi(entry));
    return numbers;
}

}  // namespace sources
