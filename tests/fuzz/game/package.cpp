// Packages: no file of them may land outside of their folder.
#include <cstdlib>
#include <iostream>

#include "driftpeak/project/externalfile/AssetPackage.hpp"
#include "fuzz/Target.hpp"
#include "support/TestRuntime.hpp"
#include "support/Zip.hpp"

// Beside usual entries, one name climbs two folders up. From `asset/cards` it would still land
// within the storage, but outside of the package's own folder.
std::vector<platform::ByteArray> fuzz::MakeSamples() {
    return {
        test::Zip({{"icons/", ""}, {"icons/star.png", "star"}, {"../../out", "bad"}, {"hud_version", "2"}})};
}

void fuzz::Read(std::span<const std::byte> data) {
    static auto* const runtime = new test::TestRuntime();
    // The slash at the end keeps a neighbour such as `asset/cards2` from passing as a part of this
    // folder. The place below gets one as well, so that the folder itself passes.
    static const std::string home = (runtime->StorageFolder() / "asset/cards").string() + '/';
    const auto package = driftpeak::project::AssetPackage::Open({data.begin(), data.end()}, "");
    if (!package) return;
    for (const auto& file : package->files) {
        const auto place = runtime->files.Locate(platform::Folder::STORAGE, "asset/cards/" + file.name);
        if (place && !(place->string() + '/').starts_with(home)) {
            std::cerr << "Outside: " << *place << std::endl;
            std::abort();
        }
    }
}
