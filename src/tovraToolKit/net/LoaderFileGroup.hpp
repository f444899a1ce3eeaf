// Files that are loaded together, each under a resource id of its own.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "tovraToolKit/display/Log.hpp"

namespace tovra {

// What a file is loaded as.
enum class EFileType { BIN, XML, IMG, QMV };

class LoaderFileGroup {
public:
    struct FileInfo {
        std::string path;
        std::uint32_t resourceId;
        EFileType type;
    };

    // Refuses a resource id that the group has already.
    bool AddFile(std::string path, std::uint32_t resourceId, EFileType type = EFileType::BIN) {
        if (std::ranges::find(mFileList, resourceId, &FileInfo::resourceId) != mFileList.end()) {
            Log::Report("LoaderFileGroup.AddFile", "Ressource ID is already used.", Log::ERROR);
            return false;
        }
        mFileList.push_back({std::move(path), resourceId, type});
        return true;
    }
    const std::vector<FileInfo>& Files() const { return mFileList; }
    void Clear() { mFileList.clear(); }

private:
    std::vector<FileInfo> mFileList;
};

}  // namespace tovra
