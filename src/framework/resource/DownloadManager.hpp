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

    // The manager owns this queue, and is told the outcome of each download.
    explicit DownloadManager(ResourceManager& manager) : mManager(manager) {}

    void Queue(const ResourcePointer& resource, tovra::LoaderPriority priority);
    // Stops waiting for a resource. If its file comes all the same, the resource still gets it.
    void CancelResourceLoading(const ResourcePointer& resource);
    // Stops waiting for a resource that is deleted. It never gets an answer.
    void Forget(const ResourcePointer& resource);

    bool IsDownloading(const LibraryInfo& library) const;
    std::size_t QueueLength() const { return mResourceQueue.Size(); }

    // Halts all downloads until `Resume` is called. Those under way are begun again then.
    void Stop();
    void Resume();
    // Empties the queue. Files that are on their way still come, but no resource gets them.
    void Clear();
    // Ends all downloads. No answer comes after this.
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
    // Forgets a download, so that nothing of it is told. A sound ends at once, and makes room for another
    // download.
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
