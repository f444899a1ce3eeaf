// Builds the scenes of the maps:
//
//     world content APPLICATION_FOLDER
//
// With the first folder alone, it checks the sources and prints each chapter as a table.
#include <iostream>

#include "ChapterCheck.hpp"
#include "ChapterTables.hpp"
#include "sources/Sources.hpp"

int main(int count, char** arguments) {
    if (count != 2 && count != 3) {
        std::cerr << "Usage: world CONTENT_FOLDER [APPLICATION_FOLDER]\n";
        return 2;
    }
    try {
        const std::filesystem::path content = arguments[1];
        const WorldBuilder world(content / "world");
        CheckChapters(content, world);
        if (count == 2) {
            PrintChapterTables(content, world, std::cout);
            return 0;
        }
        const auto folder = std::filesystem::path(arguments[2]) / "installed/asset/world";
        for (const WorldBuilder::Scene& scene : world.scenes)
            sources::WriteFile(folder / scene.fileName, WorldBuilder::ToXml(scene));
        sources::WriteFile(folder / "maplibrary.xml", "<library/>\n");
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
