// Marks the asset packages that come with the game as installed, and lists them in a catalogue:
//
//     packages APPLICATION_FOLDER
//
// A server that knows of newer ones offers them to the player.
#include <filesystem>
#include <fstream>
#include <iostream>
#include <pugixml.hpp>
#include <string>

#include "driftpeak/project/externalfile/EExternalAsset.hpp"

namespace {

namespace fs = std::filesystem;

// The version of the game, which all its packages have.
std::string ReadVersion(const fs::path& application) {
    pugi::xml_document config;
    config.load_file((application / "config/mmog.xml").c_str());
    return config.document_element()
        .child("client")
        .find_child_by_attribute("name", "version")
        .attribute("value")
        .value();
}

std::uintmax_t SizeOf(const fs::path& folder) {
    std::uintmax_t size = 0;
    for (const fs::directory_entry& file : fs::recursive_directory_iterator(folder))
        if (file.is_regular_file()) size += file.file_size();
    return size;
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 2) {
        std::cerr << "Usage: packages APPLICATION_FOLDER\n";
        return 2;
    }
    const fs::path application = arguments[1], folder = application / "installed";
    const std::string version = ReadVersion(application);
    if (version.empty()) {
        std::cerr << "packages: the configuration names no version of the game\n";
        return 1;
    }
    pugi::xml_document catalogue;
    pugi::xml_node root = catalogue.append_child("versions");
    root.append_child("latestgameversion").append_child("version").append_attribute("value") =
        version.c_str();
    pugi::xml_node packages = root.append_child("gameversion");
    packages.append_attribute("value") = version.c_str();
    for (const driftpeak::project::EExternalAsset& asset : driftpeak::project::EXTERNAL_ASSETS) {
        fs::create_directories(folder / asset.path);
        pugi::xml_node package = packages.append_child("package");
        package.append_attribute("name") = std::string(asset.name).c_str();
        package.append_attribute("version") = version.c_str();
        // Both sizes are the same, as pictures aren't compressed any further.
        const std::string size = std::to_string(SizeOf(folder / asset.path));
        package.append_attribute("uncompressedsize") = size.c_str();
        package.append_attribute("compressedsize") = size.c_str();
        std::ofstream(folder / asset.path / (std::string(asset.name) + "_version")) << version;
    }
    return catalogue.save_file((folder / "versionning.xml").c_str()) ? 0 : 1;
}
