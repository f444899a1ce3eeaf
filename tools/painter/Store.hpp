// What was painted before. All builds share one folder, and a file's name is made from all that decides how
// it looks: nothing is painted twice, and nothing old is shown.
#pragma once

#include <atomic>
#include <filesystem>
#include <functional>
#include <string>

namespace painter {

class Store {
public:
    explicit Store(std::filesystem::path folder);

    // Gives the file that `make` writes. If it was already written for the same source, `make` isn't called.
    // Threads and programs may ask at once: one paints, and the others wait for its file.
    std::filesystem::path Get(const std::string& source,
                              const std::function<void(const std::filesystem::path&)>& make);
    int MadeCount() const { return mMadeCount; }
    // Removes the files that nobody has used for a month.
    void Tidy() const;

private:
    std::filesystem::path mFolder;
    std::atomic<int> mMadeCount = 0;
};

// Gives the file a second name. Where the file system can't do that, it copies the file.
void Install(const std::filesystem::path& file, const std::filesystem::path& target);

}  // namespace painter
