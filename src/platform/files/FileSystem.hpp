// The game's two folders on the device: the application's, which is only read, and the player's storage.
//
// Paths are relative to a folder and written with '/'. One that would lead out of its folder is refused like
// a missing file. What the storage lacks is read from the application's folder "installed", if it is there:
// so the packages that come with the game count as downloaded. Files are read and written as a whole, as the
// game keeps none that is too large for the memory.
#pragma once

#include <cstddef>
#include <filesystem>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "platform/base/Callback.hpp"
#include "platform/record/Value.hpp"

namespace platform {

class Workers;
class WriteQueue;

enum class Folder { APPLICATION, STORAGE };

class FileSystem {
public:
    using ReadCallback = Callback<void(std::optional<ByteArray> content)>;
    using WriteCallback = Callback<void(bool isWritten)>;

    FileSystem(std::filesystem::path application, std::filesystem::path storage, Workers& workers);
    // Waits for what is still to be written.
    ~FileSystem();

    // Nothing when the file is missing or can't be read.
    std::optional<ByteArray> Read(Folder folder, const std::string& path) const;
    // Reads a file on a worker, and answers in a later frame.
    void ReadLater(Folder folder, const std::string& path, ReadCallback callback) const;

    bool Exists(Folder folder, const std::string& path) const;
    // The names of all files and folders in a folder, sorted. Names of folders end with '/'.
    std::vector<std::string> List(Folder folder, const std::string& path) const;

    // Writes into the storage folder. Missing folders are made. The file is replaced as a whole or, when that
    // fails, stays as it was. Only the user can read it.
    bool Write(const std::string& path, std::span<const std::byte> content) const;
    // Writes without holding up the game, in the order of the calls. The storage folder reads as if all had
    // been written already. Answers in a later frame.
    void WriteLater(const std::string& path, ByteArray content, WriteCallback callback) const;
    // Renames a file in the storage folder. Makes missing folders, and replaces a file that has the new name
    // already.
    bool Rename(const std::string& from, const std::string& to) const;
    // Deletes a file or an empty folder.
    bool Delete(const std::string& path) const;

    // The absolute path of a file, for libraries that open files themselves. Gives nothing for a path that
    // leads out of the folder.
    std::optional<std::filesystem::path> Locate(Folder folder, const std::string& path) const;
    // The folder and path of a file given by its absolute path: the reverse of `Locate`. Nothing if the file
    // lies outside of both folders.
    std::optional<std::pair<Folder, std::string>> FindPlace(const std::filesystem::path& location) const;

private:
    // The absolute path, without waiting for files that are still to be written.
    std::optional<std::filesystem::path> Resolve(Folder folder, const std::string& path) const;
    // The absolute path from which a file is read, whether it exists or not.
    std::optional<std::filesystem::path> Find(Folder folder, const std::string& path) const;

    std::filesystem::path mApplication;
    std::filesystem::path mStorage;
    Workers& mWorkers;
    std::shared_ptr<WriteQueue> mWrites;
};

}  // namespace platform
