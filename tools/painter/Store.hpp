// What was painted before. All builds share one folder, and a file's name is made from all that decides how
// it looks: nothing is painted twice, and nothing old is shown.
#pragma once

#include <atomic>
#include <filesystem>
#include <functional>
#include <mutex>
#include <optional>
#include <string>

namespace painter {

class Store {
public:
    explicit Store(std::filesystem::path folder);

    // The file that `make` writes, or wrote once for the same source. Several threads and programs may ask at
    // once.
    std::filesystem::path Get(const std::string& source,
                              const std::function<void(const std::filesystem::path&)>& make);
    int MadeCount() const { return mMadeCount; }
    // Removes what nobody has used for a month.
    void Tidy() const;

private:
    // Closed, and so given back, when the program ends.
    struct Lock {
        int file;
        explicit Lock(const std::filesystem::path& path);
        ~Lock();
    };

    std::filesystem::path mFolder;
    std::once_flag mIsWaiting;
    std::optional<Lock> mLock;
    std::atomic<int> mMadeCount = 0;
};

// Gives a file a second name, or copies it where that can't be.
void Install(const std::filesystem::path& file, const std::filesystem::path& target);

}  // namespace painter
