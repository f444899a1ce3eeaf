/*
 * Compares what the built scenes name with the texts and textures that the sources hold, and
 * throws at the first gap. CheckChapters reads the English texts and the texture names once, then
 * goes through each scene and its nodes. Small lambdas make the demands, and the nested calls of
 * Within tell in which file and node one failed.
 */
#include "ChapterCheck.hpp"

#include <fstream>
#include <set>

#include "sources/Sources.hpp"
#include "sources/Texts.hpp"

namespace {

// The names of all textures that `content/art/textures` orders.
std::set<std::string> ReadTextureNames(const std::filesystem::path& folder) {
    std::set<std::string> names;
    for (const auto& list : std::filesystem::directory_iterator(folder)) {
        std::ifstream file(list.path());
        // Only the part before the first space is the name. A line without a space is taken whole,
        // as find then returns npos.
        for (std::string line; std::getline(file, line);) names.insert(line.substr(0, line.find(' ')));
    }
    return names;
}

}  // namespace

void CheckChapters(const std::filesystem::path& content, const WorldBuilder& world) {
    sources::Sections texts;
    sources::ReadLanguage(content / "text/en", texts);
    const std::set<std::string> textures = ReadTextureNames(content / "art/textures");
    const auto demandText = [&](const std::string& section, const std::string& key) {
        if (!texts[section].contains(key))
            throw std::runtime_error("the section \"" + section + "\" has no text \"" + key + "\"");
    };
    const auto demandTexture = [&](const std::string& name) {
        if (!textures.contains(name)) throw std::runtime_error("no list of textures has " + name);
    };
    const auto check = [&](const WorldBuilder::Node& node, const std::string& section) {
        // The popup of a node's reward finds the story by the node's name.
        const auto story = node.properties.find("hudstoryid");
        // In a chapter, node 7 must have "STORY_7". The world map and start nodes are free of this
        // rule, but the loop below still demands that their story exists as a text.
        if (section != "map" && node.clip != "startnode" && story != node.properties.end() &&
            story->second != "STORY_" + node.name)
            throw std::runtime_error("its \"hudstoryid\" must be \"STORY_" + node.name + "\"");
        for (const char* const property : {"stringid", "hudstoryid"})
            if (const auto text = node.properties.find(property); text != node.properties.end())
                demandText(section, text->second);
        const auto character = node.properties.find("characterid");
        if (character == node.properties.end()) return;
        demandText("cardgame", "AI_NAME_" + character->second);
        // Only these two clips need a face, while each node with a character needs the picture
        // demanded last.
        if (node.clip == "duelnode" || node.clip == "bossnode")
            demandTexture("maplibrary_face" + character->second);
        demandTexture("mapcharacter_duelcharacter" + character->second);
    };
    for (const WorldBuilder::Scene& scene : world.scenes) {
        const std::string number = std::to_string(scene.chapter);
        // Chapter 7 becomes "map_007" and chapter 12 "map_012". The padding counts on numbers of
        // at most three digits.
        const std::string section =
            scene.chapter == 0 ? "map" : "map_" + std::string(3 - number.size(), '0') + number;
        sources::Within(scene.fileName, [&] {
            demandTexture("mapbackground_" + scene.background);
            if (!scene.backgroundBelow.empty()) demandTexture("mapbackground_" + scene.backgroundBelow);
            for (const auto& node : scene.nodes)
                sources::Within("node " + node.name, [&] { check(node, section); });
        });
    }
}
