// Many pictures on one page, each with its name, for those who judge them.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "picture/Canvas.hpp"

namespace painter {

struct Exhibit {
    std::string name;
    std::filesystem::path file;
};
void SaveContactSheet(const std::vector<Exhibit>& exhibits, int side, const std::filesystem::path& path);

}  // namespace painter
