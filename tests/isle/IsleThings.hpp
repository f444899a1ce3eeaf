// What stands on the island, and who walks there.
#pragma once

#include "IslePictures.hpp"
#include "tovraToolKit/math/Point3D.hpp"

namespace isle {

struct Thing {
    std::vector<std::string> figures;
    tovra::Point3D size;  // in tiles, and in levels
    std::vector<platform::Point> places;
    std::vector<std::string> choices;
};
const std::vector<Thing>& Things();
// What lies so flat that it belongs to the ground.
const std::vector<Thing>& GroundThings();

// Turned to the left by degrees.
ThingPicture Paint(const Thing& thing, double turn = 0);
// Somebody, by the ways to look.
std::vector<ThingPicture> PaintWalker(const std::vector<std::string>& colours = {});

}  // namespace isle
