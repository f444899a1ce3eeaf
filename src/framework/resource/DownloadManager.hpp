// The queue of a resource manager: lets the loader fetch files by priority, a few at a time, and each file
// once for all the resources that come from it.
#pragma once

#include <string>
#include <vector>

#include "framework/resource/ResourceInfo.hpp"
#include "util/list/PriorityQueue.hpp"

namespace framework {

class ResourceManager;

class DownloadManager {
public:
    static constexpr std::size_t MAX_SIMULTANEOUS_DOWNLOADS = 4;

    // The manager owns this queue, and takes what comes of each resource.
    explicit DownloadManager(ResourceManager& manager) : mManager(manager) {}

    void Queue(const ResourcePointer& resource, tovra::LoaderPriority priority);
    // The resource gets no answer, unless its file comes all the same.
    void CancelResourceLoading(const ResourcePointer& resource);
    // The resource is gone, and gets no answer in any case.
    void Forget(const ResourcePointer& resource);

    bool IsDownloading(const LibraryInfo& library) const;
    std::size_t QueueLength() const { return mResourceQueue.Size(); }

    // Nothing comes until `Resume`: what was on its way is asked for again then.
    void Stop();
    void Resume();
    // Files on their way still come, and the manager finds nobody to whom they belong.
    void Clear();
    // Nothing comes any more.
    void Dispose();

    // What is loaded and what waits, as a text for developers.
    std::string Dump() const;

private:
    static constexpr int PRIORITY_COUNT = static_cast<int>(tovra::LoaderPriority::BACKGROUND) + 1;

    struct Download {
        ResourcePointer resource;
        bool isCancelled = false;  // its failure is not told
        bool isForgotten = false;  // nobody wants it any more, but it still counts as running until it ends
        std::shared_ptr<platform::Sound> sound{};  // kept, as the resource may be unloaded meanwhile
    };
    using DownloadPointer = std::shared_ptr<Download>;

    DownloadPointer Find(const ResourceInfo& resource) const;
    void RemoveFromQueue(const ResourcePointer& resource);
    // Nothing of a download is told any more. A sound ends at once, and gives its place back.
    void Drop(const DownloadPointer& download);

    void StartDownloads();
    void StartNextDownload();
    void Start(const ResourcePointer& resource);
    void StartSound(const DownloadPointer& download);
    void OnFinished(const DownloadPointer& download, const ResourceContent& content);

    ResourceManager& mManager;
    bool mIsActive = true;
    util::PriorityQueue<ResourcePointer> mResourceQueue{PRIORITY_COUNT};
    std::vector<DownloadPointer> mDownloads;  // in the order in which they were started
};

}  // namespace framework
