// Marks the asset packages that come with the game as installed:
//
//     packages APPLICATION_FOLDER
//
// A server that knows of newer ones offers them to the player.
#include <filesystem>
#include <fstream>
#include <iostream>

#include "driftpeak/project/externalfile/EExternalAsset.hpp"
#include "driftpeak/project/externalfile/VersionController.hpp"

int main(int count, char** arguments) {
    if (count != 2) {
        std::cerr << "Usage: packages APPLICATION_FOLDER\n";
        return 2;
    }
    using namespace driftpeak::project;
    const std::filesystem::path folder = std::filesystem::path(arguments[1]) / "installed";
    for (const EExternalAsset& asset : EXTERNAL_ASSETS) {
        std::filesystem::create_directories(folder / asset.path);
        std::ofstream(folder / asset.path / (std::string(asset.name) + "_version"))
            << VersionController::DEFAULT_VERSION;
    }
    std::ofstream catalogue(folder / "versionning.xml");
    catalogue << "<versions/>\n";
    return catalogue.flush() ? 0 : 1;
}
