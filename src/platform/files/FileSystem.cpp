/*
 * Turns paths relative to the two folders into absolute ones, and reads, replaces and lists files
 * there. Delayed writes wait in a queue shared by the file system, its copies and the jobs on the
 * workers. Whatever looks into the storage goes through Locate, which first writes out the queue;
 * only WriteLater uses Resolve directly, so as not to wait. Each write goes to a draft that is
 * then renamed over the file.
 */
#include "platform/files/FileSystem.hpp"

#include <fcntl.h>
#include <stdio.h>
#include <stdlib.h>
#include <unistd.h>

#include <algorithm>
#include <fstream>
#include <mutex>
#include <queue>
#include <utility>

#include "platform/loop/Workers.hpp"

namespace platform {

namespace fs = std::filesystem;

namespace {

std::optional<ByteArray> ReadFile(const fs::path& path) {
    std::error_code error;
    const auto size = fs::file_size(path, error);  // this also fails for folders
    if (error) return std::nullopt;
    ByteArray content(size);
    std::ifstream file(path, std::ios::binary);
    // A file that can't be opened or has become shorter since its size was taken counts as
    // unreadable. An empty file gives an empty array, not nothing.
    if (!file.read(reinterpret_cast<char*>(content.data()), static_cast<std::streamsize>(size)))
        return std::nullopt;
    return content;
}

// A single write may take only a part: if 4 of 10 bytes are taken, the next round offers the other
// 6.
bool WriteAll(int file, std::span<const std::byte> content) {
    while (!content.empty()) {
        const ssize_t written = write(file, content.data(), content.size());
        if (written < 0) return false;
        content = content.subspan(static_cast<std::size_t>(written));
    }
    return true;
}

// Makes sure that a file written or renamed in this folder outlasts a power cut.
void SyncFolder(const fs::path& folder) {
    const int handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (handle < 0) return;
    fsync(handle);
    close(handle);
}

// The draft lies beside the file, so the rename stays within one folder and swaps the old content
// for the new in one step.
bool ReplaceFile(const fs::path& path, std::span<const std::byte> content) {
    std::error_code ignored;  // the write itself fails when a folder is missing
    fs::create_directories(path.parent_path(), ignored);
    // The draft has always the same name, so that one left by a sudden end is written over.
    const std::string draft = path.string() + ".draft";
    const int file = open(draft.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    // The content must be on the disk before the rename, or a power cut could leave the new name
    // with incomplete content.
    const bool isWritten = WriteAll(file, content) && fsync(file) == 0;
    const bool isClosed = close(file) == 0;
    // Up to the rename the old file is untouched, so a failure only has to clear away the draft.
    if (!isWritten || !isClosed || rename(draft.c_str(), path.c_str()) != 0) {
        unlink(draft.c_str());
        return false;
    }
    SyncFolder(path.parent_path());
    return true;
}

}  // namespace

// The files that are still to be written, oldest first. Whoever needs one written writes those before it too.
class WriteQueue {
public:
    // Shared by the queue and the job that waits for it. The two flags are read and set only under
    // mWriteMutex.
    struct File {
        fs::path path;
        ByteArray content;
        bool isDone = false;
        bool isWritten = false;
    };

    // Never waits for the disk.
    std::shared_ptr<File> Add(fs::path path, ByteArray content) {
        const std::scoped_lock lock(mListMutex);
        return mFiles.emplace(std::make_shared<File>(File{std::move(path), std::move(content)}));
    }
    // The file must come from Add of this queue, or the loop would not end. With A, B, C waiting,
    // finishing B writes A and B and leaves C; finishing A afterwards only returns its result.
    bool Finish(const File& file) {
        const std::scoped_lock lock(mWriteMutex);
        while (!file.isDone) WriteOldest();
        return file.isWritten;
    }
    void FinishAll() {
        const std::scoped_lock lock(mWriteMutex);
        while (WriteOldest()) {
        }
    }

private:
    // The caller holds mWriteMutex, which keeps the writes in order. Returns false when nothing is
    // waiting.
    bool WriteOldest() {
        std::shared_ptr<File> file;
        {
            // Held only while taking the file out, so that Add needn't wait for the disk.
            const std::scoped_lock lock(mListMutex);
            if (mFiles.empty()) return false;
            file = mFiles.front();
            mFiles.pop();
        }
        file->isWritten = ReplaceFile(file->path, file->content);
        // Also set after a failed write: each file is tried once, and isWritten tells how it went.
        file->isDone = true;
        return true;
    }

    std::mutex mWriteMutex;  // held while writing
    std::mutex mListMutex;
    std::queue<std::shared_ptr<File>> mFiles;
};

FileSystem::FileSystem(fs::path application, fs::path storage, Workers& workers)
    : mApplication(std::move(application)),
      mStorage(std::move(storage)),
      mWorkers(workers),
      mWrites(std::make_shared<WriteQueue>()) {}

FileSystem::~FileSystem() { mWrites->FinishAll(); }

std::optional<fs::path> FileSystem::Locate(Folder folder, const std::string& path) const {
    // The caller goes to the disk with this path, so files still in the queue must be there first.
    if (folder == Folder::STORAGE) mWrites->FinishAll();
    return Resolve(folder, path);
}

std::optional<fs::path> FileSystem::Resolve(Folder folder, const std::string& path) const {
    // Worked out from the text alone: "a/../b" becomes "b", while "a/../../b" becomes "../b" and
    // is refused. An absolute path replaces the leading "." and is refused too. An empty path
    // gives ".", the folder itself, so there is always a first part to look at.
    const fs::path relative = (fs::path(".") / path).lexically_normal();
    if (relative.is_absolute() || *relative.begin() == "..") return std::nullopt;
    // The system would read such a path only up to its zero.
    if (path.find('\0') != path.npos) return std::nullopt;
    return (folder == Folder::APPLICATION ? mApplication : mStorage) / relative;
}

std::optional<std::pair<Folder, std::string>> FileSystem::FindPlace(const fs::path& location) const {
    for (const auto& [folder, root] :
         {std::pair(Folder::STORAGE, mStorage), {Folder::APPLICATION, mApplication}}) {
        // With the root "/data", "/data/a/b" gives "a/b", and "/other/x" gives "../other/x", which
        // lies outside. The result is empty when the two can't be related, as for a location that
        // isn't absolute.
        const fs::path relative = location.lexically_relative(fs::absolute(root).lexically_normal());
        if (!relative.empty() && *relative.begin() != "..") return std::pair(folder, relative.string());
    }
    return std::nullopt;
}

std::optional<fs::path> FileSystem::Find(Folder folder, const std::string& path) const {
    const auto location = Locate(folder, path);
    std::error_code ignored;
    if (!location || folder == Folder::APPLICATION || fs::exists(*location, ignored)) return location;
    // A missing "maps/a" in the storage becomes "installed/maps/a" in the application's folder.
    // Whether that exists is left to the caller.
    return mApplication / "installed" / location->lexically_relative(mStorage);
}

std::optional<ByteArray> FileSystem::Read(Folder folder, const std::string& path) const {
    const auto location = Find(folder, path);
    return location ? ReadFile(*location) : std::nullopt;
}

void FileSystem::ReadLater(Folder folder, const std::string& path, ReadCallback callback) const {
    // Found on the worker too, as this waits for files that are still to be written.
    const auto files = std::make_shared<const FileSystem>(*this);
    // The job holds a copy of this object, which shares its queue, so it doesn't depend on this
    // one still being there.
    mWorkers.Run([files, folder, path] { return files->Read(folder, path); }, std::move(callback));
}

bool FileSystem::Exists(Folder folder, const std::string& path) const {
    const auto location = Find(folder, path);
    std::error_code ignored;
    return location && fs::exists(*location, ignored);
}

// Lists only the folder itself, without what "installed" would add to the storage. A missing
// folder gives an empty list, and an error on the way ends the list early.
std::vector<std::string> FileSystem::List(Folder folder, const std::string& path) const {
    std::vector<std::string> names;
    const auto location = Locate(folder, path);
    if (!location) return names;
    std::error_code error;
    for (fs::directory_iterator entry(*location, error), end; !error && entry != end;
         entry.increment(error)) {
        std::error_code ignored;
        names.push_back(entry->path().filename().string() + (entry->is_directory(ignored) ? "/" : ""));
    }
    std::ranges::sort(names);
    return names;
}

bool FileSystem::Write(const std::string& path, std::span<const std::byte> content) const {
    // Locate also finishes older delayed writes, which could otherwise replace this newer content
    // later.
    const auto location = Locate(Folder::STORAGE, path);
    return location && ReplaceFile(*location, content);
}

void FileSystem::WriteLater(const std::string& path, ByteArray content, WriteCallback callback) const {
    const auto location = Resolve(Folder::STORAGE, path);
    // Queued in the calling thread, so the order of the calls holds whichever worker runs first. A
    // refused path queues nothing and is answered with false.
    const auto file = location ? mWrites->Add(*location, std::move(content)) : nullptr;
    mWorkers.Run([writes = mWrites, file] { return file && writes->Finish(*file); }, std::move(callback));
}

bool FileSystem::Rename(const std::string& from, const std::string& to) const {
    const auto source = Locate(Folder::STORAGE, from);
    const auto target = Locate(Folder::STORAGE, to);
    if (!source || !target) return false;
    std::error_code error;
    fs::create_directories(target->parent_path(), error);
    // Sets the error anew, so a failure to make the folders shows only if the rename fails as
    // well.
    fs::rename(*source, *target, error);
    return !error;
}

bool FileSystem::Delete(const std::string& path) const {
    const auto location = Locate(Folder::STORAGE, path);
    std::error_code error;
    // False also when there was nothing to delete.
    return location && fs::remove(*location, error);
}

}  // namespace platform
