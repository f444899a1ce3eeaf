// What stands on the island, and who walks there.
#pragma once

#include "IslePictures.hpp"
#include "tovraToolKit/math/Point3D.hpp"

namespace isle {

struct Thing {
    std::vector<std::string> figures;
    tovra::Point3D size;  // along x and y in tiles, and the height in levels
    std::vector<platform::Point> places;
    std::vector<std::string> choices;
};
const std::vector<Thing>& Things();
// Things so flat that they are painted into the ground.
const std::vector<Thing>& GroundThings();

// Paints a thing that is turned to the left by so many degrees.
ThingPicture Paint(const Thing& thing, double turn = 0);
// Paints somebody who walks: a picture for each way to look.
std::vector<ThingPicture> PaintWalker(const std::vector<std::string>& colours = {});

}  // namespace isle
