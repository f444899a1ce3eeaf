/*
 * Checks which command lines are read into options and which are refused as a whole, with an empty
 * result.
 */
#include "app/Options.hpp"

#include <gtest/gtest.h>

#include <vector>

namespace app {
namespace {

TEST(Options, UnderstandsOnlyWhatTheUsageNames) {
    const auto read = [](std::vector<const char*> arguments) { return Options::Read(arguments); };
    // No arguments at all are valid too, and leave the folder unset.
    EXPECT_FALSE(read({})->headlessFolder);
    EXPECT_TRUE(read({"--help"})->wantsHelp);
    // The size may come before the flag that it needs.
    const auto options = read({"--size", "800x480", "--headless", "shots"});
    EXPECT_EQ(options->headlessFolder, "shots");
    EXPECT_EQ(options->headlessSize, (platform::Point{800, 480}));
    EXPECT_EQ(read({"fb7://authorize#state=x"})->returnAddress, "fb7://authorize#state=x");
    // Refused are a flag without its value, a size without the headless folder, a folder without
    // its flag, an address beside the folder, and sizes with one part, three parts, a zero or
    // 99999.
    for (const std::vector<const char*>& wrong : {std::vector{"--headless"},
                                                  {"shots"},
                                                  {"--size", "800x480"},
                                                  {"--headless", "shots", "fb7://authorize"},
                                                  {"--headless", "shots", "--size"},
                                                  {"--headless", "shots", "--size", "800"},
                                                  {"--headless", "shots", "--size", "0x480"},
                                                  {"--headless", "shots", "--size", "800x480x2"},
                                                  {"--headless", "shots", "--size", "99999x9"}})
        EXPECT_FALSE(read(wrong)) << wrong.back();
}

}  // namespace
}  // namespace app
