// Builds the scenes of the maps:
//
//     world content/world APPLICATION_FOLDER
//
// The campaign's data must be built already.
#include <iostream>

#include "WorldBuilder.hpp"
#include "driftpeak/project/RegisterGeneratedCode.hpp"
#include "sources/Sources.hpp"

int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "Usage: world SOURCE_FOLDER APPLICATION_FOLDER\n";
        return 2;
    }
    try {
        driftpeak::project::RegisterGeneratedCode();
        const std::filesystem::path application = arguments[2];
        const WorldBuilder world(arguments[1],
                                 sources::ReadRecords<driftpeak::project::StoryNodeTemplate>(
                                     application / "config/ace/worldmap/storynodetemplate.ace"));
        const std::filesystem::path folder = application / "installed/asset/world";
        for (const WorldBuilder::Scene& scene : world.scenes)
            sources::WriteFile(folder / scene.fileName, WorldBuilder::ToXml(scene));
        sources::WriteFile(folder / "maplibrary.xml", "<library/>\n");
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
