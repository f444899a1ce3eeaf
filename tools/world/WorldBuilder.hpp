// Makes the scenes of the maps from their readable sources, and refuses what the game would trip over.
//
// `chapter_N.json` is the map of chapter N:
//
//     "background"  the picture below it all, from content/art/textures
//     "paths"       chains of nodes: [1, 2, 3] is a way from 1 over 2 to 3, and back
//     "nodes"       by their numbers, of which 1 is the START and 99 the END. Each has a
//         "nodeTypeId"  DUEL, TREASURE, TRAVEL (a stop where somebody may lie in wait), TELEPORT, BOSS …
//         "energyCost"  of going there; left out for none
//         "place"       of its middle on the background
//         "locks"       nodes that stay closed until this one is completed
//         "partner"     of a TELEPORT: where it leads
//         "Rules"       of a DUEL: 0 for the plain one, then that of each star
//         "isFriend"    true for a DUEL against a friend's deck
//         and any property that the game reads of such a node, as `PROPERTIES` lists them. A list is one of
//         JSON. "stringid" and "hudstoryid" are texts in content/text/…/map_00N.txt.
//     "things"      decorations: ["house", 120, 300] stands with its foot there
//     "cardSerieLimit"  the series of which decks must be here; left out for any
//
// `world.json` is the world map: "background", "backgroundBelow" with its upper edge, which comes into view
// when the chapters of the second series open, "paths", and "nodes" with the chapters by their numbers, each
// with its "place" and the properties of a world node. Their "hudstoryid" are texts of the section "map".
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
        platform::Point place;  // of its middle, on the background
        platform::Point size;   // of the clip
        double radius = 0;      // of what is seen of it in its middle
        std::map<std::string, std::string> properties;
        std::vector<std::string> links;
    };
    struct Scene {
        std::int32_t chapter = 0;  // none on the world map
        std::string fileName;
        std::string background;
        std::string backgroundBelow;  // none on other maps
        double edgeBelow = 0;
        std::vector<Node> nodes;
        std::vector<Node> things;
        std::int32_t cardSerieLimit = 0;
    };

    // Throws with the file, the node and the reason.
    explicit WorldBuilder(const std::filesystem::path& source);

    std::vector<Scene> scenes;  // the world map first

    static std::string ToXml(const Scene& scene);
};
