// Makes the scenes of the maps from their readable sources, and refuses what the game would trip over.
//
// `chapter_N.json` is the map of chapter N. Its nodes are those of `content/campaign/maps.json`, which gives
// their types, energy and stars; here they get their places and all else:
//
//     "background"  the picture below it all, from content/art/textures/mapbackground.txt
//     "paths"       chains of nodes: [1, 2, 3] is a way from 1 over 2 to 3, and back
//     "nodes"       by their names. Each has a
//         "place"       of its middle on the background
//         "locks"       nodes that stay closed until this one is completed
//         "partner"     of a TELEPORT: where it leads
//         and any property that the game reads of such a node, as `PROPERTIES` lists them. A list is one of
//         JSON. "stringid" and "hudstoryid" are texts in content/text/…/map_00N.txt.
//     "things"      decorations: ["house", 120, 300] stands with its foot there
//     "cardSerieLimit"  the series of which decks must be here; left out for any
//
// `world.json` is the world map: "background", "paths", and "nodes" with the chapters by their numbers, each
// with its "place" and the properties of a world node. Their "hudstoryid" are texts in map.txt.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "driftpeak/project/worldmap/Maps.hpp"
#include "platform/display/Geometry.hpp"

class WorldBuilder {
public:
    using NodeTemplates = std::vector<std::shared_ptr<driftpeak::project::StoryNodeTemplate>>;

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
        std::string fileName;
        std::string background;
        std::vector<Node> nodes;
        std::vector<Node> things;
        std::int32_t cardSerieLimit = 0;
    };

    // Throws with the file, the node and the reason.
    WorldBuilder(const std::filesystem::path& source, const NodeTemplates& nodeTemplates);

    std::vector<Scene> scenes;  // the world map first

    static std::string ToXml(const Scene& scene);
};
