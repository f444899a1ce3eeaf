#include "Store.hpp"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <chrono>
#include <cstdint>
#include <cstdio>

namespace painter {

namespace fs = std::filesystem;

namespace {

std::string NameOf(const std::string& source) {
    std::uint64_t hash = 0xCBF29CE484222325;
    for (const char c : source) hash = (hash ^ static_cast<unsigned char>(c)) * 0x100000001B3;
    char name[17];
    std::snprintf(name, sizeof(name), "%016llx", static_cast<unsigned long long>(hash));
    return name;
}

}  // namespace

Store::Lock::Lock(const fs::path& path) : file(open(path.c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600)) {
    if (file >= 0) flock(file, LOCK_EX);
}
Store::Lock::~Lock() {
    if (file >= 0) close(file);
}

Store::Store(fs::path folder) : mFolder(std::move(folder)) { fs::create_directories(mFolder); }

fs::path Store::Get(const std::string& source, const std::function<void(const fs::path&)>& make) {
    const fs::path file = mFolder / NameOf(source);
    const auto isThere = [&file] {  // and was used today
        std::error_code isMissing;
        fs::last_write_time(file, fs::file_time_type::clock::now(), isMissing);
        return !isMissing;
    };
    if (isThere()) return file;
    std::call_once(mIsWaiting, [this] { mLock.emplace(mFolder / "lock"); });
    if (isThere()) return file;
    // Under its name only when it is whole.
    const fs::path unfinished =
        file.string() + '.' + std::to_string(getpid()) + '.' + std::to_string(++mMadeCount);
    make(unfinished);
    fs::rename(unfinished, file);
    return file;
}

void Store::Tidy() const {
    const auto old = fs::file_time_type::clock::now() - std::chrono::days(30);
    for (const fs::directory_entry& file : fs::directory_iterator(mFolder)) {
        std::error_code isGone;
        if (file.last_write_time(isGone) < old && !isGone) fs::remove(file, isGone);
    }
}

void Install(const fs::path& file, const fs::path& target) {
    fs::create_directories(target.parent_path());
    fs::remove(target);
    std::error_code isElsewhere;
    fs::create_hard_link(file, target, isElsewhere);
    if (isElsewhere) fs::copy_file(file, target);
}

}  // namespace painter
