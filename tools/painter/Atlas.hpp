// Textures on one picture, with the description that the game cuts them out by.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "picture/PictureFile.hpp"

namespace painter {

struct Sprite {
    std::string name;
    double width, height;  // the size on the stage, in points
    Surface picture;
};

class Atlas {
public:
    // `scale` is the number of pixels to a point.
    Atlas(const std::vector<Sprite>& sprites, double scale);

    void SavePicture(const std::filesystem::path& path) const;
    void SaveDescription(const std::filesystem::path& path) const;

private:
    double mScale;
    Surface mPicture;
    std::string mDescription;
};

}  // namespace painter
