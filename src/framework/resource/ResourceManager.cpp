/*
 * Registers resources by id, each under the file it comes from, has their files fetched and
 * answers with ResourceEvents. LoadResource answers at once for what is cached or has ended;
 * otherwise it counts the file's bytes and queues the resource. The queue asks
 * IsResourceDownloadable before each fetch and reports to OnLoadComplete or OnLoadFailed, and
 * CompleteResourceCreation then stores the content, serves waiting AddChild requests and tells
 * LOADED. Resources of one file share a LibraryInfo, so its clips, its byte count and its failure
 * hold for them all. Unloading takes only the content; deleting takes the registration too.
 */
#include "framework/resource/ResourceManager.hpp"

#include <algorithm>
#include <ranges>

#include "common/core/manager/ManagerA.hpp"
#include "framework/resource/GameProgressDispatcher.hpp"
#include "framework/resource/ResourceReports.hpp"
#include "platform/display/MovieClip.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/net/VersionningDB.hpp"

namespace framework {

using common::ManagerA;
using platform::EventType;
using tovra::Log;

namespace {

void Report(const char* operation, const std::string& message, Log::Level level = Log::WARNING) {
    Log::Report(std::string("ResourceManager::") + operation, message, level);
}

// The resource has got its answer.
void Settle(ResourceInfo& resource, bool hasFailed) {
    resource.isLoaded = true;
    resource.isPending = false;
    resource.downloadFailed = hasFailed;
}

}  // namespace

// --- Registering ---

ResourcePointer ResourceManager::AddResource(std::int32_t id, const std::string& path,
                                             const std::string& symbolName, EFileType fileType) {
    if (path.empty()) {
        ResourceEvent event(ResourceEvent::IO_ERROR, id);
        event.symbolName = symbolName;
        DispatchEvent(event);
        return nullptr;
    }
    const LibraryPointer library = PutLibrary(path);
    const auto resource = std::make_shared<ResourceInfo>(
        ResourceInfo{.id = id, .library = library, .symbolName = symbolName, .fileType = fileType});
    if (!mResources.emplace(id, resource).second) {
        Report("PutResourceInCache", "Resource already cached [:" + std::to_string(id) + "]");
        return nullptr;
    }
    library->resources.insert(id);
    return resource;
}

ResourcePointer ResourceManager::AddResourceWithFileVersioningId(std::int32_t id, std::int32_t file,
                                                                 const std::string& symbolName,
                                                                 EFileType fileType) {
    const auto& files = ManagerA::VersionningDB->Files();
    // Checked before the cast, which would turn -1 into a huge index. With 10 files, 0 to 9 are
    // good.
    if (file >= 0 && file < std::ssize(files))
        return AddResource(id, files[static_cast<std::size_t>(file)].path, symbolName, fileType);
    Report(__func__, "Invalid versioning");
    return nullptr;
}

LibraryPointer ResourceManager::PutLibrary(const std::string& path) {
    LibraryPointer& library = mLibraries[path];
    if (library) return library;
    library = std::make_shared<LibraryInfo>();
    library->path = path;
    const auto* const file = ManagerA::VersionningDB ? ManagerA::VersionningDB->GetFileInfo(path) : nullptr;
    if (file) library->fileSize = file->size;
    return library;
}

ResourcePointer ResourceManager::GetResourceById(std::int32_t id) const {
    const auto found = mResources.find(id);
    return found == mResources.end() ? nullptr : found->second;
}

LibraryPointer ResourceManager::GetLibraryByPath(const std::string& path) const {
    const auto found = mLibraries.find(path);
    return found == mLibraries.end() ? nullptr : found->second;
}

ResourcePointer ResourceManager::FindResource(std::int32_t id, const char* operation) const {
    const ResourcePointer resource = GetResourceById(id);
    if (!resource) Report(operation, "Resource not found for id:" + std::to_string(id));
    return resource;
}

LibraryPointer ResourceManager::FindLibrary(const std::string& path, const char* operation) const {
    const LibraryPointer library = GetLibraryByPath(path);
    if (!library) Report(operation, "Library not found for path:" + path);
    return library;
}

// FindResource only writes to the log; this also dispatches an event, so that a caller who waits
// for the outcome hears of it.
ResourcePointer ResourceManager::RequireResource(std::int32_t id, const char* operation) {
    const ResourcePointer resource = GetResourceById(id);
    if (resource) return resource;
    Report(operation, "Resource id: " + std::to_string(id) + " not found", Log::NORMAL);
    DispatchEvent(ResourceEvent(ResourceEvent::RESOURCE_NOT_FOUND_ERROR, id));
    return nullptr;
}

std::optional<std::string> ResourceManager::GetResourcePath(std::int32_t id) const {
    const ResourcePointer resource = GetResourceById(id);
    return resource ? std::optional(resource->library->path) : std::nullopt;
}

// The ids are a copy, so callers may delete resources while they go through them.
std::vector<std::int32_t> ResourceManager::GetLibraryResource(const std::string& path) const {
    const LibraryPointer library = FindLibrary(path, __func__);
    if (!library) return {};
    return {library->resources.begin(), library->resources.end()};
}

std::vector<ResourcePointer> ResourceManager::GetResourceList() const {
    const auto resources = std::views::values(mResources);
    return {resources.begin(), resources.end()};
}

// --- Loading ---

void ResourceManager::LoadResource(std::int32_t id, LoaderPriority priority, ApplicationDomain domain) {
    const ResourcePointer resource = RequireResource(id, __func__);
    if (!resource) return;
    if (resource->IsCached()) return Tell(ResourceEvent::LOADED, *resource);
    if (resource->isLoaded) return AnswerAgain(*resource);
    // Comes before Queue, which may start the download at once and then needs the domain and takes
    // the bytes off the total.
    PrepareLibrary(*resource->library, std::move(domain), priority);
    mDownloadMgr.Queue(resource, priority);
}

void ResourceManager::LoadLibrary(const std::string& path, LoaderPriority priority,
                                  ApplicationDomain domain) {
    const LibraryPointer library = GetLibraryByPath(path);
    if (!library) return Report(__func__, "Library not found");
    PrepareLibrary(*library, std::move(domain), priority);
    for (const std::int32_t id : GetLibraryResource(path)) {
        // Looked up in each round, as listeners called from within Queue may have deleted
        // resources meanwhile.
        const ResourcePointer resource = GetResourceById(id);
        if (resource && !resource->isLoaded) mDownloadMgr.Queue(resource, priority);
    }
}

void ResourceManager::PrepareLibrary(LibraryInfo& library, ApplicationDomain domain,
                                     LoaderPriority priority) {
    // The first request decides on the domain; one that is given later is ignored until
    // UnloadLibrary has dropped the first.
    if (!library.appDomain)
        library.appDomain = domain ? std::move(domain) : platform::Make<tovra::ApplicationDomain>();
    const bool isForeground = priority < LoaderPriority::BACKGROUND;
    LibraryInfo::Size& size = isForeground ? library.foregroundSize : library.backgroundSize;
    // A file of 300 bytes that is asked for twice in the foreground adds 300 once. A background
    // request for it adds 300 to the other total, unless ComputeProgression has already made both
    // DONE.
    if (size != LibraryInfo::Size::NOT_COUNTED) return;
    size = LibraryInfo::Size::TO_LOAD;
    (isForeground ? mForegroundBytesTotal : mBackgroundBytesTotal) += library.fileSize;
}

// A resource that has ended without content says so again.
void ResourceManager::AnswerAgain(ResourceInfo& resource) {
    if (resource.downloadFailed) return Tell(ResourceEvent::IO_ERROR, resource);
    Tell(ResourceEvent::DEFINITION_ERROR, resource);
    Tell(ResourceEvent::LOADED, resource);
}

void ResourceManager::CancelResourceLoading(std::int32_t id) {
    const ResourcePointer resource = RequireResource(id, __func__);
    if (!resource) return;
    if (resource->IsCached()) return Tell(ResourceEvent::LOADED, *resource);
    if (!resource->isPending) return;
    // Queue ignores a pending resource that is asked for with the same priority, so a later
    // request needs this cleared.
    resource->isPending = false;
    resource->downloadFailed = false;
    mDownloadMgr.CancelResourceLoading(resource);
}

// Settles a resource without a fetch where it can. False means that it has its answer, and the
// queue moves on; true leaves the library with a domain for the clips.
bool ResourceManager::IsResourceDownloadable(ResourceInfo& resource) {
    LibraryInfo& library = *resource.library;
    if (library.downloadFailed) {
        Fail(resource);
        return false;
    }
    if (library.isLoaded) {
        // If a file was loaded for a BINARY resource, a second BINARY one gets the same bytes
        // here, while a SOUND one finds nothing and has the file fetched.
        const ResourceContent content = FindContent(resource);
        // Somebody else's request may have brought another kind of content.
        if (resource.IsSymbol() || content) {
            // Comes first, as AddInstance reads the content through RetrieveCachedData, which
            // gives nothing until isLoaded is set.
            Settle(resource, false);
            CompleteResourceCreation(resource, content);
            return false;
        }
    }
    // The library may have been unloaded since the request.
    if (!library.appDomain) library.appDomain = platform::Make<tovra::ApplicationDomain>();
    return true;
}

ResourceContent ResourceManager::FindContent(const ResourceInfo& resource) const {
    if (resource.IsSymbol()) return {};
    for (const std::int32_t id : resource.library->resources) {
        const ResourcePointer other = GetResourceById(id);
        if (other && other->fileType == resource.fileType && other->isLoaded && other->content)
            return other->content;
    }
    return {};
}

// The bytes leave the totals when a download starts, not when it ends. With files of 300 and 500
// bytes waiting in the foreground, the start of the first makes PROGRESS tell 500.
void ResourceManager::ComputeProgression(ResourceInfo& resource) {
    StopCounting(*resource.library, LibraryInfo::Size::DONE);
    TellProgress();
}

// Only TO_LOAD stands for bytes that are in a total, so asking for the old state keeps them from
// being subtracted twice.
void ResourceManager::StopCounting(LibraryInfo& library, LibraryInfo::Size size) {
    if (std::exchange(library.foregroundSize, size) == LibraryInfo::Size::TO_LOAD)
        mForegroundBytesTotal -= library.fileSize;
    if (std::exchange(library.backgroundSize, size) == LibraryInfo::Size::TO_LOAD)
        mBackgroundBytesTotal -= library.fileSize;
}

void ResourceManager::TellProgress() const {
    GameProgressDispatcher::GetInstance().DispatchEvent(
        GameProgressEvent(mGroupName, mForegroundBytesTotal, mBackgroundBytesTotal));
}

void ResourceManager::OnLoadComplete(ResourceInfo& resource, const ResourceContent& content) {
    // Compares the objects, since after a Clear the same id may belong to a new resource.
    if (GetResourceById(resource.id).get() != &resource)
        return Report(__func__,
                      "Invalid active resource. A download callback was probably received after a Clear or a "
                      "Dispose for id:" +
                          std::to_string(resource.id));
    Settle(resource, false);
    // From now on IsResourceDownloadable can serve the other clips of this file without a fetch.
    resource.library->isLoaded = true;
    Tell(ResourceEvent::DOWNLOAD_COMPLETE, resource);
    // For a clip, the movie as a whole is left out, so that SetDefinition looks for the symbol in
    // the domain.
    CompleteResourceCreation(resource, resource.IsSymbol() ? ResourceContent() : content);
}

void ResourceManager::OnLoadFailed(ResourceInfo& resource) {
    if (GetResourceById(resource.id).get() != &resource)
        return Report(
            __func__,
            "Invalid resource. A download callback was probably received after a Clear or a Dispose "
            "for id:" +
                std::to_string(resource.id));
    // Set before listeners are called, so that resources of this file that still wait fail as
    // well, without a new download.
    resource.library->downloadFailed = true;
    Fail(resource);
    resource.content = {};  // a sound that could not be loaded
}

void ResourceManager::Fail(ResourceInfo& resource) {
    Settle(resource, true);
    Tell(ResourceEvent::IO_ERROR, resource);
    DropAddChildRequests(resource.id);
}

// --- What came ---

void ResourceManager::CompleteResourceCreation(ResourceInfo& resource, const ResourceContent& content) {
    // A sound got its content when its download began, so it takes the other branch; SetDefinition
    // then returns false without an error, and only LOADED is told.
    if (content && !resource.IsCached()) {
        resource.content = content;
        if (resource.fileType == EFileType::VISUAL) AddResourceToContainer(resource);
    } else if (SetDefinition(resource)) {
        AddResourceToContainer(resource);
    }
    // Told last, when containers have been served, and even after a DEFINITION_ERROR.
    Tell(ResourceEvent::LOADED, resource);
}

// True only if this call has found the clip. What is kept is the domain, and RetrieveCachedData
// gets the clip from it by name when somebody asks.
bool ResourceManager::SetDefinition(ResourceInfo& resource) {
    if (resource.IsCached()) return false;
    const ApplicationDomain& domain = resource.library->appDomain;
    if (!domain || !resource.IsSymbol() || !domain->HasDefinition(resource.symbolName)) {
        Tell(ResourceEvent::DEFINITION_ERROR, resource);
        return false;
    }
    resource.symbols = domain;
    return true;
}

// Settles these resources from the domain as it is, pending or not. As CompleteResourceCreation is
// not called, no LOADED follows; a missing clip still brings DEFINITION_ERROR.
void ResourceManager::SetDefinitionById(const std::vector<std::int32_t>& ids) {
    for (const std::int32_t id : ids) {
        const ResourcePointer resource = GetResourceById(id);
        if (!resource || !resource->library->appDomain) continue;
        Settle(*resource, resource->library->downloadFailed);
        if (resource->downloadFailed)
            DropAddChildRequests(id);
        else if (resource->IsSymbol())
            SetDefinition(*resource);
    }
}

void ResourceManager::SetDefinitionLibrary(const std::string& path) {
    const LibraryPointer library = GetLibraryByPath(path);
    if (!library || !library->appDomain) return;
    for (const std::int32_t id : GetLibraryResource(path)) {
        const ResourcePointer resource = GetResourceById(id);
        // Those settled here may still stand in the download queue, which skips them because
        // isLoaded is set.
        if (resource && resource->isPending) UpdateResourceStatus(*resource);
    }
}

void ResourceManager::UpdateResourceStatus(ResourceInfo& resource) {
    Settle(resource, resource.library->downloadFailed);
    if (resource.downloadFailed)
        DropAddChildRequests(resource.id);
    else
        CompleteResourceCreation(resource);
}

bool ResourceManager::IsResourceLoaded(std::int32_t id) const {
    const ResourcePointer resource = GetResourceById(id);
    return resource && resource->isLoaded;
}

bool ResourceManager::IsResourcePending(std::int32_t id) const {
    const ResourcePointer resource = GetResourceById(id);
    return resource && resource->isPending;
}

bool ResourceManager::IsResourceDownloadFailed(std::int32_t id) const {
    const ResourcePointer resource = GetResourceById(id);
    return resource && resource->downloadFailed;
}

ResourceContent ResourceManager::GetDefinition(std::int32_t id) const {
    return RetrieveCachedData(id, false);
}

ResourceContent ResourceManager::GetStaticDefinition(std::int32_t id) const {
    return RetrieveCachedData(id, true);
}

// Only clips heed isStatic: GetSymbol is called for them each time. Other content is handed out as
// it was stored. A sound that is still loading gives nothing yet.
ResourceContent ResourceManager::RetrieveCachedData(std::int32_t id, bool isStatic) const {
    const ResourcePointer resource = GetResourceById(id);
    if (!resource) Report(__func__, "Resource not found");
    if (!resource || !resource->isLoaded) return {};
    if (resource->symbols) return {.visual = resource->symbols->GetSymbol(resource->symbolName, !isStatic)};
    return resource->content;
}

ResourceManager::ApplicationDomain ResourceManager::GetApplicationDomain(const std::string& path) const {
    const LibraryPointer library = GetLibraryByPath(path);
    return library ? library->appDomain : nullptr;
}

ResourceManager::ApplicationDomain ResourceManager::GetApplicationDomainByResourceId(std::int32_t id) const {
    const ResourcePointer resource = GetResourceById(id);
    return resource ? resource->library->appDomain : nullptr;
}

void ResourceManager::AddChild(std::int32_t id, const Container& container, bool isStatic,
                               std::size_t index) {
    const ResourcePointer resource = FindResource(id, __func__);
    if (!resource) return;
    if (!container) return Tell(ResourceEvent::CONTAINER_NOT_FOUND_ERROR, *resource);
    // Bytes and sounds without a symbol's name are refused at once; with one, AddInstance finds
    // out when the content is there.
    if (resource->symbolName.empty() && resource->fileType != EFileType::VISUAL)
        return Tell(ResourceEvent::NOT_A_SYMBOL_ERROR, *resource);
    const ContainerStructure request{container, index, isStatic};
    // A request does not start a load. It waits in mAddChildList until something else has the
    // resource loaded.
    if (resource->IsCached())
        AddInstance(*resource, request);
    else
        mAddChildList[id].push_back(request);
}

void ResourceManager::AddResourceToContainer(ResourceInfo& resource) {
    // Taken out of the map before they are served, so that a listener who calls AddChild can't
    // change the list in the loop.
    const auto requests = mAddChildList.extract(resource.id);
    if (requests.empty()) return;
    for (const ContainerStructure& request : requests.mapped()) AddInstance(resource, request);
}

void ResourceManager::AddInstance(const ResourceInfo& resource, const ContainerStructure& request) {
    const Container container = request.parent.lock();
    if (!container) return Tell(ResourceEvent::CONTAINER_NOT_FOUND_ERROR, resource);
    const ResourceContent content =
        request.isStatic ? GetStaticDefinition(resource.id) : GetDefinition(resource.id);
    if (!content.visual) return Tell(ResourceEvent::NOT_A_SYMBOL_ERROR, resource);
    // An index behind the end means the end: 5 becomes 2 in a container with two children.
    container->AddChildAt(content.visual, std::min(request.index, container->NumChildren()));
    ResourceEvent event(ResourceEvent::ADDED_TO_CONTAINER, resource);
    event.parent = container;
    event.symbolInstance = content.visual;
    DispatchEvent(event);
}

// --- Giving up ---

void ResourceManager::UnloadResource(std::int32_t id) {
    const ResourcePointer resource = FindResource(id, __func__);
    if (!resource) return;
    // The registration and waiting AddChild requests stay, and with these flags cleared
    // LoadResource queues the resource again. A clip then needs no fetch if its library is still
    // loaded.
    resource->isPending = false;
    resource->isLoaded = false;
    resource->symbols.reset();
    resource->content = {};
}

void ResourceManager::UnloadAllResource() {
    for (const auto& [id, resource] : mResources) {
        resource->isLoaded = false;
        resource->symbols.reset();
        resource->content = {};
    }
}

void ResourceManager::UnloadLibrary(const std::string& path) {
    const LibraryPointer library = GetLibraryByPath(path);
    if (!library) return;
    library->isLoaded = false;
    // A download under way still puts its clips into this domain, so the domain is kept for it.
    if (!mDownloadMgr.IsDownloading(*library)) library->appDomain.reset();
    StopCounting(*library, LibraryInfo::Size::NOT_COUNTED);
}

void ResourceManager::UnloadResourceLibrary(const std::string& path) {
    if (!FindLibrary(path, __func__)) return;
    // The resources hold the domain as well, so resetting only the library would not free it.
    for (const std::int32_t id : GetLibraryResource(path)) UnloadResource(id);
    UnloadLibrary(path);
}

void ResourceManager::DeleteResource(std::int32_t id) {
    const ResourcePointer resource = FindResource(id, __func__);
    if (!resource) return;
    UnloadResource(id);
    DropAddChildRequests(id);
    resource->library->resources.erase(id);
    mResources.erase(id);
    // Comes last, as it may start other downloads and call listeners; by then the id is free. The
    // local pointer keeps the resource alive so long.
    mDownloadMgr.Forget(resource);
}

void ResourceManager::DeleteResourceLibrary(const std::string& path) {
    if (!FindLibrary(path, __func__)) return;
    for (const std::int32_t id : GetLibraryResource(path)) DeleteResource(id);
}

void ResourceManager::DeleteLibrary(const std::string& path) {
    if (!FindLibrary(path, __func__)) return;
    // Goes first: once the downloads are forgotten, IsDownloading is false and UnloadLibrary lets
    // go of the domain.
    DeleteResourceLibrary(path);
    UnloadLibrary(path);
    mLibraries.erase(path);
}

void ResourceManager::Clear() {
    // Set directly, as the libraries below go without StopCounting.
    mForegroundBytesTotal = 0;
    mBackgroundBytesTotal = 0;
    TellProgress();
    mAddChildList.clear();
    mDownloadMgr.Clear();
    // A file that still comes finds its resource missing in OnLoadComplete or OnLoadFailed, which
    // then only report it.
    mResources.clear();
    mLibraries.clear();
}

// Unlike Clear, this tells no progress and leaves the queue switched off, so that later requests
// start nothing.
void ResourceManager::Dispose() {
    mAddChildList.clear();
    mDownloadMgr.Dispose();
    mResources.clear();
    mLibraries.clear();
}

// --- Reports ---

std::string ResourceManager::DumpResource() const {
    return ReportResources("[object " + tovra::ClassName(*this) + "]", GetResourceList(), mLibraries.size());
}

std::string ResourceManager::DumpLibrary() const {
    const auto libraries = std::views::values(mLibraries);
    return ReportLibraries("[object " + tovra::ClassName(*this) + "]",
                           std::vector<LibraryPointer>(libraries.begin(), libraries.end()));
}

}  // namespace framework
