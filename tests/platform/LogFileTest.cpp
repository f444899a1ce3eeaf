/*
 * Checks that the log starts a new file with each run and after a very long one, and that error
 * lines are recognised.
 */
#include "platform/base/LogFile.hpp"

#include <gtest/gtest.h>

#include <string>

#include "support/TestRuntime.hpp"

namespace platform {
namespace {

std::string ReadLine(const std::filesystem::path& path) {
    std::string line;
    std::getline(std::ifstream(path), line);
    return line;
}

TEST(LogFile, KeepsEarlierRunsBesideItself) {
    const test::TestRuntime runtime;
    const std::filesystem::path folder = runtime.StorageFolder();
    // Opening a log moves the earlier ones up by one number. After run 7, number 1 holds run 6 and
    // number 4 run 3, while runs 1 and 2 are gone.
    for (int run = 1; run <= 7; ++run) LogFile(folder).Write("run " + std::to_string(run));
    EXPECT_EQ(ReadLine(folder / "driftpeak.log"), "run 7");
    EXPECT_EQ(ReadLine(folder / "driftpeak.4.log"), "run 3");
    EXPECT_FALSE(std::filesystem::exists(folder / "driftpeak.5.log"));

    LogFile file(folder);
    file.Write(std::string(5'000'000, '.'));
    file.Write("after a long one");
    EXPECT_EQ(ReadLine(folder / "driftpeak.log"), "after a long one");
    EXPECT_FALSE(LogFile(folder / "nowhere").IsOpen());
}

TEST(LogFile, TellsErrorsFromTheRest) {
    for (const char* const line :
         {"ERROR - Stage --> broken", "751::ERROR - Engine --> gone", "CRITICAL - x"})
        EXPECT_TRUE(IsError(line)) << line;
    // The level counts where the line begins; ERROR further on is just text.
    for (const char* const line : {"INFO - Engine --> ERROR - 5", "WARNING - Engine --> late", "a line", ""})
        EXPECT_FALSE(IsError(line)) << line;
}

}  // namespace
}  // namespace platform
