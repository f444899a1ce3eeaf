#include "Store.hpp"

#include <fcntl.h>
#include <unistd.h>

#include <chrono>
#include <cstdint>
#include <cstdio>

namespace painter {

namespace fs = std::filesystem;

namespace {

std::uint64_t HashOf(const std::string& source) {
    std::uint64_t hash = 0xCBF29CE484222325;
    for (const char c : source) hash = (hash ^ static_cast<unsigned char>(c)) * 0x100000001B3;
    return hash;
}

std::string NameOf(std::uint64_t hash) {
    char name[17];
    std::snprintf(name, sizeof(name), "%016llx", static_cast<unsigned long long>(hash));
    return name;
}

// Lets only one thread or program paint a certain picture: who wants to paint it locks a byte that stands for
// it in a common file. When the file closes, the lock ends in any case.
class Turn {
public:
    Turn(const fs::path& path, std::uint64_t hash)
        : mFile(open(path.c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600)) {
        struct flock turn {};
        turn.l_type = F_WRLCK;
        turn.l_start = static_cast<off_t>(hash >> 2);
        turn.l_len = 1;
        if (mFile >= 0) fcntl(mFile, F_OFD_SETLKW, &turn);
    }
    ~Turn() {
        if (mFile >= 0) close(mFile);
    }
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;

private:
    int mFile;
};

}  // namespace

Store::Store(fs::path folder) : mFolder(std::move(folder)) { fs::create_directories(mFolder); }

fs::path Store::Get(const std::string& source, const std::function<void(const fs::path&)>& make) {
    const std::uint64_t hash = HashOf(source);
    const fs::path file = mFolder / NameOf(hash);
    const auto isThere = [&file] {  // also notes that the file was used today
        std::error_code isMissing;
        fs::last_write_time(file, fs::file_time_type::clock::now(), isMissing);
        return !isMissing;
    };
    if (isThere()) return file;
    const Turn turn(mFolder / "turns", hash);
    if (isThere()) return file;
    // The file only gets its final name when it is whole.
    const fs::path unfinished = file.string() + ".unfinished";
    make(unfinished);
    fs::rename(unfinished, file);
    ++mMadeCount;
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
