/*
 * Lists what stands on the island and turns each entry into an order for PaintThing. A thing's
 * size serves twice: its x and y shape the shadow here, and the caller blocks the same area in the
 * world. Places are in tiles, with whole numbers at the middle of a tile.
 */
#include "IsleThings.hpp"

#include <cmath>
#include <numbers>

#include "framework/iso/Orientation.hpp"

namespace isle {

using platform::Point;

namespace {

// Stones in three rows, along x.
Thing LongWall(double length, Point place) {
    Thing wall{{}, {length, 0.7, 2.4}, {place}};
    const auto add = [&](double x, double height, double size) {
        wall.figures.push_back("boulder@" + std::to_string(x) + "," + std::to_string(height) + ",0," +
                               std::to_string(size));
    };
    // The middle row starts 0.2 further along, so that its stones lie over the gaps. A length of
    // 5.6 gives 13 stones a row, 39 in all; the sine varies their size between 0.37 and 0.43.
    for (int row = 0; row < 3; ++row)
        for (double x = -length / 2 + 0.25 + row % 2 * 0.2; x < length / 2 - 0.1; x += 0.42)
            add(x, row * 0.3, 0.4 + 0.03 * std::sin(x * 9 + row));
    return wall;
}

const std::vector<Thing> THINGS = {
    {{"house@0,0,0,2"}, {2, 2, 5}, {{1.6, 1.4}}},
    {{"house@0,0,0,1.7"}, {1.7, 1.7, 4}, {{5.4, 1}, {11.6, 7}}, {"roof=slate"}},
    {{"tower@0,0,0,1.9"}, {1.2, 1.2, 7}, {{0.8, 8}}},
    {{"tree@0,0,0,1.1"},
     {0.7, 0.7, 4},
     {{5.7, 7}, {1, 12.4}, {12.6, 9.8}, {7.6, 1.4}, {15, 2}, {11, 14.9}, {5, 15}, {15.4, 9}}},
    {{"spruce@0,0,0,1.2"},
     {0.7, 0.7, 4},
     {{0.2, 4.6}, {1.4, 5}, {3.7, 0.2}, {13, 0.2}, {12, 0}, {15.6, 12.2}, {14.8, 13}, {8, 15.2}, {0.6, 15}}},
    {{"bush@0,0,0,.7"}, {0.6, 0.6, 1}, {{2.2, 7}, {10.2, 3.9}, {13, 12.6}, {6.4, 14.6}, {15.8, 3.6}}},
    {{"well@0,0,0,.8"}, {0.8, 0.8, 2}, {{5.1, 4.3}}},
    {{"lamp-post@0,0,0,.75"}, {0.3, 0.3, 4}, {{3.9, 6.2}, {9.8, 8.7}, {13, 4.2}}},
    {{"crate@0,0,0,.6"}, {0.6, 0.6, 1}, {{15.2, 6.1}, {15.9, 6.3}}},
    {{"barrel@0,0,0,.6"}, {0.5, 0.5, 1}, {{15.4, 6.9}, {10.4, 6.2}}},
    LongWall(5.6, {7, 9.3}),
};

// These have no size, so ShadowOf gives them no shadow.
const std::vector<Thing> GROUND_THINGS = {
    {{"lily@0,0,0,.55"}, {}, {{6.2, 11.3}, {7.4, 12}}},
    {{"toadstools@0,0,0,.45"}, {}, {{2, 9.6}, {12.4, 13}}},
    {{"flower@0,0,0,.5"}, {}, {{4.4, 12.8}, {9.4, 12.4}, {1.2, 3.4}, {6, 5.1}}},
};

}  // namespace

const std::vector<Thing>& Things() { return THINGS; }
const std::vector<Thing>& GroundThings() { return GROUND_THINGS; }

ThingPicture Paint(const Thing& thing, double turn) {
    // The shadow depends on the size alone; the turn is for the figures.
    return PaintThing({thing.figures, thing.choices, turn, {thing.size._x, thing.size._y}});
}

std::vector<ThingPicture> PaintWalker(const std::vector<std::string>& colours) {
    std::vector<ThingPicture> pictures;
    // The pictures keep the order of HEADINGS, as the walker picks them by orientation. Figures
    // look along y, so atan2 takes x first: heading (0, 1) gives 0 degrees, (1, 0) gives 90. The
    // shadow of 0.5 by 0.5 is round and fits every heading.
    for (const framework::Heading& heading : framework::HEADINGS)
        pictures.push_back(PaintThing({{"pim@0,0,0,.62"},
                                       colours,
                                       std::atan2(heading.x, heading.y) * 180 / std::numbers::pi,
                                       {0.5, 0.5}}));
    return pictures;
}

}  // namespace isle
