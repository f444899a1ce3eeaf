/*
 * Takes resources from a priority queue and keeps at most four downloads running.
 * StartNextDownload passes over what is loaded, puts back what shares a running file and hands the
 * next one to Start, which uses the loader or, for sounds, StartSound. Both ways end in
 * OnFinished, which tells the manager and fills the place that has become free. A download lives
 * as an entry in mDownloads: its two flags decide what is told, and an answer for an entry that is
 * gone is ignored.
 */
#include "framework/resource/DownloadManager.hpp"

#include <algorithm>
#include <ranges>

#include "common/core/manager/ManagerA.hpp"
#include "framework/resource/ResourceManager.hpp"
#include "framework/resource/ResourceReports.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/CallSafely.hpp"
#include "platform/loop/MainLoop.hpp"
#include "platform/sound/Sounds.hpp"
#include "tovraToolKit/net/VersionningDB.hpp"

namespace framework {

using common::ManagerA;
using platform::Runtime;
using platform::SoundStream;
using tovra::LoaderPriority;

void DownloadManager::Queue(const ResourcePointer& resource, LoaderPriority priority) {
    if (const DownloadPointer download = Find(*resource)) {
        // The file was cancelled, but is still on its way. So it is used after all.
        download->isCancelled = false;
        resource->isPending = true;
        return;
    }
    // Asked for with another priority, the resource is pushed a second time; the entry that is
    // left over is skipped once the resource is loaded.
    if (resource->isPending && resource->priority == priority) return;
    resource->priority = priority;
    resource->isPending = true;
    mResourceQueue.Push(resource, static_cast<int>(priority));
    StartNextDownload();
}

void DownloadManager::CancelResourceLoading(const ResourcePointer& resource) {
    RemoveFromQueue(resource);
    const DownloadPointer download = Find(*resource);
    if (!download) return;
    // Set before IsDownloading is asked, which leaves out cancelled downloads; otherwise this very
    // download would keep the loader from being told. The entry stays in the list and holds its
    // place until the loader ends it.
    download->isCancelled = true;
    // The loader cancels by path, and another resource may wait for the same file.
    if (!IsDownloading(*resource->library)) ManagerA::LoaderManager->CancelLoading(resource->library->path);
}

void DownloadManager::Forget(const ResourcePointer& resource) {
    RemoveFromQueue(resource);
    if (const DownloadPointer download = Find(*resource)) Drop(download);
    if (!mResourceQueue.IsEmpty()) StartDownloads();  // if that was a sound, another download can begin
}

void DownloadManager::RemoveFromQueue(const ResourcePointer& resource) {
    // A resource that was asked for with two priorities stands in the queue twice.
    for (std::size_t i = mResourceQueue.Size(); i-- > 0;)
        if (*mResourceQueue.Peek(i) == resource) mResourceQueue.Remove(i);
}

// Compares objects, not ids. Forgotten downloads are passed over, so a resource that Stop has put
// back can get a new download while the old one is still ending.
DownloadManager::DownloadPointer DownloadManager::Find(const ResourceInfo& resource) const {
    const auto found = std::ranges::find_if(mDownloads, [&](const DownloadPointer& download) {
        return download->resource.get() == &resource && !download->isForgotten;
    });
    return found == mDownloads.end() ? nullptr : *found;
}

bool DownloadManager::IsDownloading(const LibraryInfo& library) const {
    return std::ranges::any_of(mDownloads, [&](const DownloadPointer& download) {
        return download->resource->library.get() == &library && !download->isCancelled &&
               !download->isForgotten;
    });
}

void DownloadManager::Drop(const DownloadPointer& download) {
    download->isForgotten = true;
    // A file from the loader stays in the list until its callback comes, and takes one of the four
    // places until then.
    if (!download->sound) return;
    download->resource->content = {};
    std::erase(mDownloads, download);
}

void DownloadManager::Stop() {
    if (!std::exchange(mIsActive, false)) return;
    // Drop erases sounds from mDownloads, so the loop goes over a copy.
    const auto downloads = mDownloads;
    for (const DownloadPointer& download : downloads | std::views::reverse) {
        if (download->isForgotten) continue;
        Drop(download);
        if (download->isCancelled) continue;
        download->resource->priority = LoaderPriority::HIGH;
        mResourceQueue.Push(download->resource, static_cast<int>(LoaderPriority::HIGH));
    }
}

void DownloadManager::Resume() {
    if (!std::exchange(mIsActive, true)) StartDownloads();
}

void DownloadManager::Clear() {
    mResourceQueue.Clear();
    const auto downloads = mDownloads;
    for (const DownloadPointer& download : downloads)
        if (download->sound) Drop(download);
}

// With the list empty, a late callback finds no entry to erase in OnFinished and ends there,
// before the manager is told.
void DownloadManager::Dispose() {
    mIsActive = false;
    mResourceQueue.Clear();
    mDownloads.clear();
}

// With three entries waiting, this makes up to four tries. Their number is fixed beforehand, as
// entries that are put back would keep the queue from ever getting empty.
void DownloadManager::StartDownloads() {
    // Made even with an empty queue, for this is how the manager learns that nothing waits any
    // more.
    StartNextDownload();
    // Resources whose file is on its way start nothing, and must not hold up those behind them.
    for (std::size_t waiting = mResourceQueue.Size(); waiting > 0 && !mResourceQueue.IsEmpty(); --waiting)
        StartNextDownload();
}

void DownloadManager::StartNextDownload() {
    while (mIsActive && mDownloads.size() < MAX_SIMULTANEOUS_DOWNLOADS) {
        const auto resource = mResourceQueue.Pop();
        if (!resource) return mManager.OnQueueEmpty();
        if ((*resource)->isLoaded) continue;
        // The entry waits until that file is there, and IsResourceDownloadable can then serve it
        // without a second fetch. Going on with the loop instead could pop the same entry again
        // and again.
        if (IsDownloading(*(*resource)->library))
            return mResourceQueue.Push(*resource, static_cast<int>((*resource)->priority));
        // False means that the manager has already given the resource its answer, so the loop
        // takes the next one.
        if (mManager.IsResourceDownloadable(**resource)) return Start(*resource);
    }
}

void DownloadManager::Start(const ResourcePointer& resource) {
    const auto download = std::make_shared<Download>(Download{.resource = resource});
    // Entered before anything is asked for, as OnFinished ignores an answer to a download that is
    // not listed.
    mDownloads.push_back(download);
    if (resource->fileType == EFileType::SOUND) return StartSound(download);
    mManager.ComputeProgression(*resource);
    // Pictures keep their pixels, as isometric worlds paint with them.
    tovra::LoadOptions options{.resourceId = resource->id, .isForeground = true, .keepsPixels = true};
    const LibraryInfo& library = *resource->library;
    const auto onMovie = [this, download](const tovra::Movie& movie) {
        OnFinished(download, {.visual = movie});
    };
    const auto onBytes = [this, download](const tovra::FileContent& bytes) {
        OnFinished(download, {.bytes = bytes});
    };
    bool isAccepted = false;
    if (resource->fileType == EFileType::VISUAL) {
        options.priority = resource->priority;
        isAccepted =
            ManagerA::LoaderManager->LoadQmv(library.path, {&mManager, onMovie}, options, library.appDomain);
    } else {
        isAccepted = ManagerA::LoaderManager->LoadByte(library.path, {&mManager, onBytes}, options);
    }
    // The failure is told from the loop, so that OnFinished does not run inside StartNextDownload.
    if (!isAccepted)
        Runtime::Current().loop.CallLater(0, {&mManager, [this, download] { OnFinished(download, {}); }});
}

void DownloadManager::StartSound(const DownloadPointer& download) {
    // What listens to the sound must not keep it.
    const std::weak_ptr<Download> running = download;
    const auto finish = [this, running](bool isLoaded) {
        const DownloadPointer finished = running.lock();
        // A null sound makes the content empty, which OnFinished takes for a failure.
        if (finished) OnFinished(finished, {.sound = isLoaded ? finished->sound : nullptr});
    };
    // For other files, the loader looks up the path by itself.
    const std::string& file = download->resource->library->path;
    const std::string path =
        ManagerA::VersionningDB ? ManagerA::VersionningDB->GetVersionnedPath(file) : file;
    auto& sounds = Runtime::Current().sounds;
    if (path.starts_with("http")) {
        const auto stream = platform::Sounds::OpenStream(path, 0);
        download->sound = stream;
        stream->AwaitEvent(
            {SoundStream::COMPLETE, SoundStream::LOAD_ERROR},
            {&mManager, [finish](platform::Event& event) { finish(event.Type() == SoundStream::COMPLETE); }});
        sounds.Preload(*stream);
    } else {
        download->sound = sounds.Open(platform::Folder::APPLICATION, path);
        Runtime::Current().loop.CallLater(0, {&mManager, [finish] { finish(true); }});
    }
    download->resource->content.sound = download->sound;
}

std::string DownloadManager::Dump() const {
    std::vector<ResourcePointer> running;
    for (const DownloadPointer& download : mDownloads)
        if (!download->isForgotten) running.push_back(download->resource);
    std::vector<std::vector<ResourcePointer>> waiting(PRIORITY_COUNT);
    for (int level = 0; level < PRIORITY_COUNT; ++level)
        for (std::size_t i = 0; i < mResourceQueue.Size(level); ++i)
            waiting[static_cast<std::size_t>(level)].push_back(*mResourceQueue.Peek(i, level));
    return ReportDownloads("[object " + tovra::ClassName(mManager) + "]", running, waiting);
}

void DownloadManager::OnFinished(const DownloadPointer& download, const ResourceContent& content) {
    // Erased first, so that listeners who ask for more find the place free. Nothing to erase means
    // that the download was dropped or has been answered before.
    if (std::erase(mDownloads, download) == 0) return;
    const auto tell = [&] {
        if (content)
            mManager.OnLoadComplete(*download->resource, content);
        else if (!download->isCancelled)
            mManager.OnLoadFailed(*download->resource);
    };
    // Whatever listeners throw, the next ones have their turn.
    if (!download->isForgotten) platform::CallSafely("DownloadManager", tell);
    StartDownloads();
}

}  // namespace framework
