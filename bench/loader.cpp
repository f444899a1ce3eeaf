// The file loader against a plain loop over the same files.
#include <filesystem>
#include <fstream>

#include "Row.hpp"
#include "platform/files/FileSystem.hpp"
#include "support/TestRuntime.hpp"
#include "tovraToolKit/net/Loader.hpp"

int main() {
    constexpr int FILE_COUNT = 500;
    test::TestRuntime runtime;
    for (int i = 0; i < FILE_COUNT; ++i)
        std::ofstream(runtime.ApplicationFolder() / std::to_string(i)) << std::string(10'000, 'x');
    const auto loader = platform::Make<tovra::Loader>();

    // The sizes are added up and returned, so that the reads have a result that is used.
    const double plain = bench::Time([&] {
        std::size_t size = 0;
        for (int i = 0; i < FILE_COUNT; ++i)
            size += runtime.files.Read(platform::Folder::APPLICATION, std::to_string(i))->size();
        return size;
    });
    // All requests are made before the first frame runs. Each callback then lowers left, and
    // frames run until it is 0, so the counter outlives the callbacks that refer to it.
    const double burst = bench::Time([&] {
        int left = FILE_COUNT;
        for (int i = 0; i < FILE_COUNT; ++i)
            loader->LoadByte(std::to_string(i), [&left](const tovra::FileContent&) { --left; }, {});
        while (left > 0) runtime.loop.RunFrame();
        return left;
    });
    // Both times are for the same 500 files, so the quotient doesn't depend on their number
    // directly.
    bench::Row("Loader: 500 files in one burst, against a plain loop", burst / plain, 2, "x");
}
