// Many pictures on one page, each with its name, for those who judge them.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "picture/PictureFile.hpp"

namespace painter {

struct Exhibit {
    std::string name;
    Surface picture;
};
// Pictures that are larger than `side` are made smaller.
void SaveContactSheet(const std::vector<Exhibit>& exhibits, int side, const std::filesystem::path& path);

}  // namespace painter
