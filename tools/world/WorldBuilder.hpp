// Makes the scenes of the maps from their readable sources, and refuses what the game would trip over.
//
// `chapter_N.json` is the map of chapter N:
//
//     "background"  the picture below it all, from content/art/textures
//     "paths"       chains of nodes: [1, 2, 3] is a way from 1 over 2 to 3, and back
//     "nodes"       by their numbers, of which 1 is the START and 99 the END. Each has a
//         "nodeTypeId"  DUEL, TREASURE, TRAVEL (a stop where somebody may lie in wait), TELEPORT, BOSS …
//         "energyCost"  what it costs to go there; without it, nothing
//         "place"       where its middle lies on the background
//         "locks"       nodes that stay closed until this one is completed
//         "partner"     for a TELEPORT: the node to which it leads
//         "Rules"       for a DUEL: 0 for the duel without a rule, then the rule of each star
//         "isFriend"    true for a DUEL against a friend's deck
//         and any property that the game reads of such a node, as `PROPERTIES` lists them. A list is one of
//         JSON. "stringid" and "hudstoryid" are texts in content/text/…/map_00N.txt.
//     "things"      decorations: the foot of ["house", 120, 300] stands at 120, 300
//     "cardSerieLimit"  the series to which decks must belong; without it, any deck will do
//
// `world.json` is the world map: "background", "backgroundBelow" with its upper edge, which comes into view
// when the chapters of the second series open, "paths", and "nodes" with the chapters by their numbers, each
// with its "place", the place of the "mist" that hides its peak until it opens, and the properties of a world
// node. Their "hudstoryid" are texts of the section "map".
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "platform/display/Geometry.hpp"

class WorldBuilder {
public:
    struct Node {
        std::string name;
        std::string clip;
        std::string className;
        platform::Point place;  // the place of the node's middle on the background
        platform::Point size;   // the size of the node's clip
        double radius = 0;      // the radius of what is seen in the middle of the clip
        std::map<std::string, std::string> properties;
        std::vector<std::string> links;
    };
    struct Scene {
        std::int32_t chapter = 0;  // 0 for the world map
        std::string fileName;
        std::string background;
        std::string backgroundBelow;  // only the world map has one
        double edgeBelow = 0;
        std::vector<Node> nodes;
        std::vector<Node> things;
        std::int32_t cardSerieLimit = 0;
    };

    // Throws with the file, the node and the reason if a source is wrong.
    explicit WorldBuilder(const std::filesystem::path& source);

    std::vector<Scene> scenes;  // the world map, then the chapters

    static std::string ToXml(const Scene& scene);
};
