// Writes this run's log into a file, beside those of earlier runs: "driftpeak.log", "driftpeak.1.log" and so
// on.
#pragma once

#include <filesystem>
#include <fstream>
#include <string_view>

namespace platform {

class LogFile {
public:
    explicit LogFile(std::filesystem::path folder) : mFolder(std::move(folder)) { Begin(); }

    // False when there is no file to write to.
    bool IsOpen() const { return mFile.is_open(); }
    // A file that has grown too long counts as an earlier run.
    void Write(std::string_view line);

private:
    std::filesystem::path PathOf(int age) const;
    void Begin();

    const std::filesystem::path mFolder;
    std::ofstream mFile;
    std::size_t mLength = 0;
};

// True for a line that reports an error.
bool IsError(std::string_view line);

}  // namespace platform
