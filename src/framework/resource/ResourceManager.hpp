// Loads files for resources, which are known by their ids: clips of movies, pictures, data and sounds.
//
//     resources.AddResource(7, "asset/world/gate.qmv", "gate");
//     resources.AddEventListener(ResourceEvent::LOADED, {this, &Yard::OnLoaded});
//     resources.LoadResource(7);
//
// A file is a library of resources, and loaded once for all of them. Every request is answered by a
// `ResourceEvent`, perhaps within the call, unless it is cancelled; listeners may call any operation of the
// manager. Each kind of resource has a manager that derives from this one.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "common/core/manager/AbstractManager.hpp"
#include "framework/resource/DownloadManager.hpp"
#include "framework/resource/ResourceEvent.hpp"

namespace framework {

class ResourceManager : public common::AbstractManager {
public:
    using ApplicationDomain = std::shared_ptr<tovra::ApplicationDomain>;
    using Container = std::shared_ptr<platform::DisplayContainer>;
    using LoaderPriority = tovra::LoaderPriority;

    // The name under which the progress of downloads is told.
    explicit ResourceManager(std::string groupName) : mGroupName(std::move(groupName)) {}

    void Init() override { InitComplete(); }
    const std::string& GroupName() const { return mGroupName; }

    // Adds a resource. Null if the id is taken already, or the path empty.
    ResourcePointer AddResource(std::int32_t id, const std::string& path, const std::string& symbolName = {},
                                EFileType fileType = EFileType::VISUAL);
    // Adds a resource as `AddResource` does. Its file is known by its place in the list of versions.
    ResourcePointer AddResourceWithFileVersioningId(std::int32_t id, std::int32_t file,
                                                    const std::string& symbolName = {},
                                                    EFileType fileType = EFileType::VISUAL);
    bool HasResource(std::int32_t id) const { return mResources.contains(id); }
    std::optional<std::string> GetResourcePath(std::int32_t id) const;
    std::vector<std::int32_t> GetLibraryResource(const std::string& path) const;
    // All resources, by rising id.
    std::vector<ResourcePointer> GetResourceList() const;
    std::size_t Length() const { return mResources.size(); }

    // Begins to load a resource, or a library. The library's clips join the domain, if one is given;
    // otherwise the library gets a domain of its own.
    void LoadResource(std::int32_t id, LoaderPriority priority = LoaderPriority::MEDIUM,
                      ApplicationDomain domain = nullptr);
    void LoadLibrary(const std::string& path, LoaderPriority priority = LoaderPriority::MEDIUM,
                     ApplicationDomain domain = nullptr);
    void CancelResourceLoading(std::int32_t id);
    std::size_t QueueLength() const { return mDownloadMgr.QueueLength(); }
    // `Stop` halts all downloads. Requests then wait until `Resume`.
    void Stop() { mDownloadMgr.Stop(); }
    void Resume() { mDownloadMgr.Resume(); }

    // Also true for a resource that could not be loaded.
    bool IsResourceLoaded(std::int32_t id) const;
    bool IsResourcePending(std::int32_t id) const;
    bool IsResourceDownloadFailed(std::int32_t id) const;
    // What the resource has: for a symbol a new clip each time, otherwise always the same content. Nothing
    // until the resource is loaded.
    virtual ResourceContent GetDefinition(std::int32_t id) const;
    // What the resource has, as `GetDefinition` gives it, but a clip lets touches through.
    virtual ResourceContent GetStaticDefinition(std::int32_t id) const;
    ApplicationDomain GetApplicationDomain(const std::string& path) const;
    ApplicationDomain GetApplicationDomainByResourceId(std::int32_t id) const;
    // Puts what the resource shows into a container, as soon as it is loaded. Loads nothing itself.
    virtual void AddChild(std::int32_t id, const Container& container, bool isStatic = true,
                          std::size_t index = 0);
    // Takes the resources from the domain of their library. For domains that somebody else has filled.
    void SetDefinitionById(const std::vector<std::int32_t>& ids);
    void SetDefinitionLibrary(const std::string& path);

    // A resource that was unloaded can be loaded again; one that was deleted must be added again first.
    // Operations on a library leave its resources alone, and the other way round.
    virtual void UnloadResource(std::int32_t id);
    virtual void UnloadAllResource();
    void UnloadLibrary(const std::string& path);
    void UnloadResourceLibrary(const std::string& path);
    virtual void DeleteResource(std::int32_t id);
    void DeleteResourceLibrary(const std::string& path);
    void DeleteLibrary(const std::string& path);
    // Deletes everything.
    virtual void Clear();
    void Dispose() override;

    // What the manager knows, as texts for developers.
    std::string DumpQueue() const { return mDownloadMgr.Dump(); }
    std::string DumpResource() const;
    std::string DumpLibrary() const;

protected:
    // Null if there is none.
    ResourcePointer GetResourceById(std::int32_t id) const;
    LibraryPointer GetLibraryByPath(const std::string& path) const;

    // The file of a resource is there: takes the content, or the clip from the library's domain, and tells
    // LOADED. Managers that make something else of their files begin here.
    virtual void CompleteResourceCreation(ResourceInfo& resource, const ResourceContent& content = {});
    // Serves those who have called `AddChild`.
    virtual void AddResourceToContainer(ResourceInfo& resource);
    // Forgets who has called `AddChild` for a resource that can't be had.
    virtual void DropAddChildRequests(std::int32_t id) { mAddChildList.erase(id); }
    virtual void OnLoadFailed(ResourceInfo& resource);

private:
    friend class DownloadManager;

    struct ContainerStructure {
        std::weak_ptr<platform::DisplayContainer> parent;
        std::size_t index;
        bool isStatic;
    };

    LibraryPointer PutLibrary(const std::string& path);
    // Null, with a warning, if there is none.
    LibraryPointer FindLibrary(const std::string& path, const char* operation) const;
    ResourcePointer FindResource(std::int32_t id, const char* operation) const;
    // Finds a resource for an operation that must be answered by an event: if there is none, the event tells
    // a failure.
    ResourcePointer RequireResource(std::int32_t id, const char* operation);

    void PrepareLibrary(LibraryInfo& library, ApplicationDomain domain, LoaderPriority priority);
    // Takes the library's file out of the count of bytes to load.
    void StopCounting(LibraryInfo& library, LibraryInfo::Size size);
    void AnswerAgain(ResourceInfo& resource);
    void Fail(ResourceInfo& resource);
    void UpdateResourceStatus(ResourceInfo& resource);
    bool SetDefinition(ResourceInfo& resource);
    ResourceContent RetrieveCachedData(std::int32_t id, bool isStatic) const;
    void AddInstance(const ResourceInfo& resource, const ContainerStructure& request);
    // Finds what another resource has already got from the same file.
    ResourceContent FindContent(const ResourceInfo& resource) const;
    void Tell(platform::EventType type, const ResourceInfo& resource) {
        DispatchEvent(ResourceEvent(type, resource));
    }

    // These are called by the download queue. The first is false if the resource needs no download, and has
    // its answer.
    bool IsResourceDownloadable(ResourceInfo& resource);
    void ComputeProgression(ResourceInfo& resource);
    void OnLoadComplete(ResourceInfo& resource, const ResourceContent& content);
    void OnQueueEmpty() { DispatchEvent(ResourceEvent(ResourceEvent::EMPTY_QUEUE)); }
    void TellProgress() const;

    std::string mGroupName;
    std::map<std::int32_t, ResourcePointer> mResources;
    std::map<std::string, LibraryPointer, std::less<>> mLibraries;  // by path
    std::map<std::int32_t, std::vector<ContainerStructure>> mAddChildList;
    DownloadManager mDownloadMgr{*this};
    // How many bytes are still to be loaded.
    std::int64_t mForegroundBytesTotal = 0;
    std::int64_t mBackgroundBytesTotal = 0;
};

}  // namespace framework
