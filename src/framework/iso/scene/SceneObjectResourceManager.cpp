/*
 * Keeps requests for clips until the library they come from is there, then puts a new clip into
 * each waiting container. `AddChildAngle` serves a request at once if the resource is cached, and
 * else files it by resource id; `CompleteResourceCreation` sets the library's symbols and serves
 * what has waited. Both ways end in `Serve`, which tells the outcome by an event, unless the mesh
 * has been unloaded. Containers are held weakly, so a request doesn't keep its container alive.
 */
#include "framework/iso/scene/SceneObjectResourceManager.hpp"

#include <algorithm>

#include "framework/iso/Orientation.hpp"
#include "framework/iso/scene/SceneObjectMesh.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/base/Text.hpp"
#include "platform/display/MovieClip.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace framework {

namespace {

constexpr std::string_view CLIP = "obj_";

std::string ClipOf(int orientation) { return std::string(CLIP) + std::to_string(orientation); }

}  // namespace

bool SceneObjectResourceManager::HasAngle(std::int32_t id, int orientation) const {
    const ResourcePointer resource = GetResourceById(id);
    // False also while the library is still on its way, as `symbols` is set when it has come.
    return resource && resource->symbols && resource->symbols->HasDefinition(ClipOf(orientation));
}

std::vector<int> SceneObjectResourceManager::GetAvailableAngle(std::int32_t id) const {
    std::vector<int> orientations;
    for (int orientation = 1; orientation <= static_cast<int>(HEADINGS.size()); ++orientation)
        if (HasAngle(id, orientation)) orientations.push_back(orientation);
    return orientations;
}

std::shared_ptr<platform::Image> SceneObjectResourceManager::GetAngleDefinition(std::int32_t id,
                                                                                int orientation,
                                                                                bool isStatic) const {
    if (!HasAngle(id, orientation)) return nullptr;
    return GetResourceById(id)->symbols->GetSymbol(ClipOf(orientation), !isStatic);
}

int SceneObjectResourceManager::OrientationOf(std::int32_t id) const {
    const ResourcePointer resource = GetResourceById(id);
    // "obj_3" is longer than the prefix of four characters, and what follows gives 3. A bare
    // "obj_" or an empty name gives the default.
    const bool isNamed = resource && resource->symbolName.size() > CLIP.size();
    return isNamed ? platform::ToInt32(platform::TextToNumber(resource->symbolName.substr(CLIP.size())))
                   : DEFAULT_ORIENTATION;
}

ResourceContent SceneObjectResourceManager::GetDefinition(std::int32_t id) const {
    return {.visual = GetAngleDefinition(id, OrientationOf(id), false)};
}

ResourceContent SceneObjectResourceManager::GetStaticDefinition(std::int32_t id) const {
    return {.visual = GetAngleDefinition(id, OrientationOf(id))};
}

void SceneObjectResourceManager::AddChild(std::int32_t id, const Container& container, bool isStatic,
                                          std::size_t index) {
    if (!HasResource(id))
        return tovra::Log::Report("SceneObjectResourceManager::AddChild",
                                  "Resource not found for id:" + std::to_string(id), tovra::Log::WARNING);
    AddChildAngle(id, OrientationOf(id), container, isStatic, index);
}

void SceneObjectResourceManager::AddChildAngle(std::int32_t id, int orientation, const Container& container,
                                               bool isStatic, std::size_t index) {
    const ResourcePointer resource = GetResourceById(id);
    // An unknown or failed resource drops the request without an event.
    if (!resource || resource->downloadFailed) return;
    const Request request{container, orientation, isStatic, index};
    // Without a container there is nothing to wait for, so `Serve` tells the error at once.
    if (!container || resource->IsCached()) return Serve(*resource, request);
    std::vector<Request>& requests = mRequests[id];
    // A mesh waits for one picture only: if its object has turned meanwhile, the earlier request is void.
    if (dynamic_cast<SceneObjectMesh*>(container.get()))
        std::erase_if(requests,
                      [&](const Request& earlier) { return earlier.container.lock() == container; });
    // Other containers may have several requests waiting, and get a clip for each.
    requests.push_back(request);
}

void SceneObjectResourceManager::CompleteResourceCreation(ResourceInfo& resource, const ResourceContent&) {
    // The clips are looked for one by one, when they are needed.
    resource.symbols = resource.library->appDomain;
    // The symbols must be set by now, as listeners may ask for clips and the requests below need
    // them.
    DispatchEvent(ResourceEvent(ResourceEvent::LOADED, resource));
    AddResourceToContainer(resource);
}

void SceneObjectResourceManager::AddResourceToContainer(ResourceInfo& resource) {
    // Taking the list out of the map first means that each request is served once, and that a
    // listener may add requests for the same resource while the list is walked.
    const auto requests = mRequests.extract(resource.id);
    if (requests.empty()) return;
    for (const Request& request : requests.mapped()) Serve(resource, request);
}

void SceneObjectResourceManager::Serve(const ResourceInfo& resource, const Request& request) {
    const Container container = request.container.lock();
    const auto mesh = std::dynamic_pointer_cast<SceneObjectMesh>(container);
    // The object may have left the view while the library was on its way.
    if (mesh && !mesh->IsLoaded()) return;
    const auto tell = [&](platform::EventType type, const platform::DisplayPointer& picture) {
        ResourceEvent event(type, resource);
        event.symbolName = ClipOf(request.orientation);
        event.symbolInstance = picture;
        if (picture) event.parent = container;
        DispatchEvent(event);
    };
    // Null if the caller gave none, or if the container was destroyed while the request waited.
    if (!container) return tell(ResourceEvent::CONTAINER_NOT_FOUND_ERROR, nullptr);
    const auto picture = GetAngleDefinition(resource.id, request.orientation, request.isStatic);
    if (!picture) return tell(ResourceEvent::DEFINITION_ERROR, nullptr);
    // A mesh puts the clip at the bottom itself. Elsewhere the index is cut to the number of
    // children: 5 with two children adds the clip at 2, the end.
    if (mesh)
        mesh->OnPicture(picture);
    else
        container->AddChildAt(picture, std::min(request.index, container->NumChildren()));
    tell(ResourceEvent::ADDED_TO_CONTAINER, picture);
}

void SceneObjectResourceManager::DropAddChildRequests(std::int32_t id) { mRequests.erase(id); }

void SceneObjectResourceManager::Clear() {
    // Requests still waiting are dropped without an event.
    mRequests.clear();
    ResourceManager::Clear();
}

void SceneObjectResourceManager::Dispose() {
    mRequests.clear();
    ResourceManager::Dispose();
}

}  // namespace framework
