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

    // The file that `make` writes, or wrote once for the same source. Threads and programs may ask at once:
    // one paints, and who wants the same waits.
    std::filesystem::path Get(const std::string& source,
                              const std::function<void(const std::filesystem::path&)>& make);
    int MadeCount() const { return mMadeCount; }
    // Removes what nobody has used for a month.
    void Tidy() const;

private:
    std::filesystem::path mFolder;
    std::atomic<int> mMadeCount = 0;
};

// Gives a file a second name, or copies it where that can't be.
void Install(const std::filesystem::path& file, const std::filesystem::path& target);

}  // namespace painter
