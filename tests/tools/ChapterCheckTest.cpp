/*
 * Renames one text or picture at a time in a copy of the content, and expects the chapter check to
 * name what is now missing. BrokenSources makes the copy, and CheckedWorld runs the check on it.
 */
#include "ChapterCheck.hpp"

#include <gmock/gmock.h>

#include "BrokenSources.hpp"
#include "support/Folders.hpp"

namespace {

// Puts the check into a constructor that takes a folder, which is the form that
// BrokenSources::Build needs. An exception from the world's builder or from the check reaches
// Build alike.
struct CheckedWorld {
    explicit CheckedWorld(const std::filesystem::path& content) {
        CheckChapters(content, WorldBuilder(content / "world"));
    }
};

TEST(ChapterCheck, SaysWhichTextsAndFacesAreMissing) {
    // The space or sign that ends a text makes it match a whole name: "maplibrary_face2 " can't
    // match maplibrary_face20.
    struct {
        const char* file;
        const char* text;
        const char* message;
    } const CASES[] = {
        {"text/en/map_001.txt", "DUEL_3 =", "node 3: the section \"map_001\" has no text \"DUEL_3\""},
        {"text/en/map_001.txt", "AI_NAME_2 =", "no text \"AI_NAME_2\""},
        {"world/chapter_1.json", "STORY_3\"", "node 3: its \"hudstoryid\" must be \"STORY_3\""},
        {"text/en/map_002.txt", "WORLD_STORY_2 =", "worldmap.xml: node 2: the section \"map\" has no text"},
        {"art/textures/chapter_1.txt", "mapcharacter_duelcharacter2 ", "has mapcharacter_duelcharacter2"},
        {"art/textures/maplibrary_all.txt", "maplibrary_face2 ", "has maplibrary_face2"},
    };
    for (const auto& [file, text, message] : CASES) {
        // The prefix renames the entry and leaves the line in place: "DUEL_3 =" becomes
        // "GONE_DUEL_3 =", so only the lookup by name fails.
        const BrokenSources sources(test::SourceFolder() / "content", file, text,
                                    std::string("GONE_") + text);
        EXPECT_THAT(sources.Build<CheckedWorld>(), testing::HasSubstr(message)) << text;
    }
}

}  // namespace
