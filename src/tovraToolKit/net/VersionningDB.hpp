// The files that the content hosts offer: size, version and load priority of each, and whether it was loaded.
// Paths are found in any letter case.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "platform/record/Value.hpp"

namespace tovra {

struct VersionnedFileInfo {
    std::string path;
    std::int32_t size = 0;
    std::uint32_t version = 0;
    std::int32_t priority = 0;  // lower values come first
    bool isLoaded = false;
};

class VersionningDB {
public:
    static constexpr std::int32_t DEFAULT_PRIORITY = 99999;

    // Reads the form in which the game's build ships the database. Nothing if the data is broken.
    static std::optional<VersionningDB> Read(std::span<const std::byte> data);
    platform::ByteArray Write() const;

    void Push(std::string path, std::int32_t size, std::uint32_t version,
              std::int32_t priority = DEFAULT_PRIORITY);

    // Null for a path that is not in the database.
    const VersionnedFileInfo* GetFileInfo(std::string_view path) const;
    // The path as the content hosts write it: in lower case and, in a web page, with its version. A path that
    // is not in the database stays as written.
    std::string GetVersionnedPath(std::string_view path) const;
    void SetPathLoaded(std::string_view path);
    // False for a path that is not in the database.
    bool SetPathPriority(std::string_view path, std::int32_t priority);

    const std::vector<VersionnedFileInfo>& Files() const { return mFiles; }
    // The place of a path in the list of files, or -1.
    std::int32_t GetPathIdx(std::string_view path) const;
    // Takes a position in the order of loading, and gives the place of that file in the list of files.
    std::int32_t GetPriorityAtIdx(std::size_t position) const;
    std::int64_t TotalFilesWeight() const;
    // Lists all files as a text, for people to read.
    std::string Dump() const;

private:
    void Add(VersionnedFileInfo file);
    VersionnedFileInfo* Find(std::string_view path);

    std::vector<VersionnedFileInfo> mFiles;
    std::unordered_map<std::string, std::size_t> mIndexByPath;  // in lower case
};

}  // namespace tovra
