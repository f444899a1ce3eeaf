/*
 * Scenes are made from a hand-filled description or from the chapter files, and the resulting XML
 * and node properties are checked. BrokenSources gives a folder in which one text of a file is
 * replaced, which serves both to add a setting and to provoke the complaints at the end.
 */
#include "WorldBuilder.hpp"

#include <gmock/gmock.h>

#include "BrokenSources.hpp"
#include "support/Folders.hpp"

namespace {

const std::filesystem::path CONTENT = test::SourceFolder() / "content" / "world";
const std::string CHAPTER = "chapter_1.json";

TEST(WorldBuilder, PlacesNodesWhereTheGameShowsThem) {
    WorldBuilder::Scene scene{.fileName = "map1_level1.xml"};
    // Half the size, 45, goes into the sum: (400 - 55 + 45) / 1.33 = 293.233 and (300 - 60 + 45) /
    // 1.33 = 214.286.
    scene.nodes.push_back({.name = "7", .clip = "duelnode", .place = {400, 300}, .size = {90, 90}});
    // The scene's place is chosen so that the object's middle is shown at (400, 300). Places are enlarged by
    // 1.33, and moved by (55, 60).
    EXPECT_THAT(WorldBuilder::ToXml(scene), testing::HasSubstr("x=\"293.233\" y=\"214.286\""));
}

TEST(WorldBuilder, LimitsTheDecksOfAChapterOnBothMaps) {
    // The replacement repeats "background", so the limit is added in front of it and the key
    // stays.
    const BrokenSources source(CONTENT, CHAPTER, "\"background\"", "\"cardSerieLimit\": 2, \"background\"");
    const WorldBuilder world(source.Folder());
    // The limit is a number in the chapter but a text in the scenes.
    EXPECT_THAT(WorldBuilder::ToXml(world.scenes[1]), testing::HasSubstr("\"cardSerieLimit\" value=\"2\""));
    EXPECT_EQ(world.scenes[0].nodes[0].properties.at("cardSerieLimit"), "2");
}

TEST(WorldBuilder, SaysWhatTheGameWouldTripOver) {
    // Taking the 1 out of "[1, 2, 3" leaves a node that can't be reached, while 33 names a node
    // that doesn't exist.
    ExpectComplaints<WorldBuilder>(
        CONTENT,
        {
            {CHAPTER, "\"place\"", "\"spot\"", "node 1: \"place\" is missing"},
            {CHAPTER, "[1, 2, 3", "[1, 2, 33", "there is no node 33"},
            {CHAPTER, "[1, 2, 3", "[2, 3", "no way leads there"},
            {CHAPTER, "\"locks\": [3]", "\"locks\": [33]", "node 2: it locks 33, which is no node"},
            {CHAPTER, "\"partner\": 11", "\"partner\": 9", "node 10: its partner must be another TELEPORT"},
            {CHAPTER, "\"Rules\": [0, 12, 41, 3]", "\"Rules\": [12, 41, 3]",
             "must be 0 and one for each star"},
            {CHAPTER, "\"Rules\": [0, 12, 41, 3]", "\"Rules\": [0, 12, 41, 300]",
             "node 3: there is no rule 300"},
            {CHAPTER, "\"characterid\"", "\"character\"", "there is no \"character\""},
            {CHAPTER, "\"stringid\": \"DUEL_3\", ", "", "node 3: its opponent lacks \"stringid\""},
            {CHAPTER, ", \"worldId\": 2", "", "node 99: \"worldId\" must say which chapters it opens"},
            {CHAPTER, "\"worldId\": 2", "\"worldId\": 222", "node 99: there is no chapter 222"},
        });
}

}  // namespace
