#include "platform/base/LogFile.hpp"

#include <string>

namespace platform {

namespace {

namespace fs = std::filesystem;

constexpr int KEPT = 4;  // logs of earlier runs
constexpr std::size_t LONGEST = 4'000'000;

}  // namespace

fs::path LogFile::PathOf(int age) const {
    return mFolder / (age == 0 ? "driftpeak.log" : "driftpeak." + std::to_string(age) + ".log");
}

void LogFile::Begin() {
    mFile.close();
    std::error_code ignored;  // the log may not exist yet
    for (int age = KEPT; age > 0; --age) fs::rename(PathOf(age - 1), PathOf(age), ignored);
    mFile.open(PathOf(0));
    mLength = 0;
}

void LogFile::Write(std::string_view line) {
    if (mLength > LONGEST) Begin();
    mLength += line.size() + 1;
    mFile << line << std::endl;  // nothing may be missing after a crash
}

bool IsError(std::string_view line) {
    const std::string_view level = line.substr(0, line.find(" - "));
    return level.ends_with("ERROR") || level.ends_with("CRITICAL");
}

}  // namespace platform
