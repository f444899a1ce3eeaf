#include "framework/iso/scene/SceneObjectResourceManager.hpp"

#include "framework/iso/Orientation.hpp"
#include "framework/iso/scene/SceneObjectMesh.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/base/Text.hpp"
#include "platform/display/MovieClip.hpp"

namespace framework {

namespace {

constexpr std::string_view CLIP = "obj_";

std::string ClipOf(int orientation) { return std::string(CLIP) + std::to_string(orientation); }

}  // namespace

bool SceneObjectResourceManager::HasAngle(std::int32_t id, int orientation) const {
    const ResourcePointer resource = GetResourceById(id);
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

void SceneObjectResourceManager::AddChildAngle(std::int32_t id, int orientation,
                                               const std::shared_ptr<SceneObjectMesh>& mesh) {
    const ResourcePointer resource = GetResourceById(id);
    if (!resource || resource->downloadFailed) return;
    const Request request{mesh, orientation};
    if (resource->IsCached()) return Serve(*resource, request);
    // A mesh waits for one picture only: if its object has turned meanwhile, the earlier request is void.
    std::vector<Request>& requests = mRequests[id];
    std::erase_if(requests, [&](const Request& earlier) { return earlier.mesh.lock() == mesh; });
    requests.push_back(request);
}

void SceneObjectResourceManager::CompleteResourceCreation(ResourceInfo& resource, const ResourceContent&) {
    // The clips are looked for one by one, when they are needed.
    resource.symbols = resource.library->appDomain;
    DispatchEvent(ResourceEvent(ResourceEvent::LOADED, resource));
    AddResourceToContainer(resource);
}

void SceneObjectResourceManager::AddResourceToContainer(ResourceInfo& resource) {
    ResourceManager::AddResourceToContainer(resource);
    const auto requests = mRequests.extract(resource.id);
    if (requests.empty()) return;
    for (const Request& request : requests.mapped()) Serve(resource, request);
}

void SceneObjectResourceManager::Serve(const ResourceInfo& resource, const Request& request) {
    const std::shared_ptr<SceneObjectMesh> mesh = request.mesh.lock();
    // The object may have left the view while the library was on its way.
    if (!mesh || !mesh->IsLoaded()) return;
    const auto picture = GetAngleDefinition(resource.id, request.orientation);
    if (picture) mesh->OnPicture(picture);
    ResourceEvent event(picture ? ResourceEvent::ADDED_TO_CONTAINER : ResourceEvent::DEFINITION_ERROR,
                        resource);
    event.symbolName = ClipOf(request.orientation);
    if (picture) event.parent = mesh;
    event.symbolInstance = picture;
    DispatchEvent(event);
}

void SceneObjectResourceManager::DropAddChildRequests(std::int32_t id) {
    ResourceManager::DropAddChildRequests(id);
    mRequests.erase(id);
}

void SceneObjectResourceManager::Clear() {
    mRequests.clear();
    ResourceManager::Clear();
}

void SceneObjectResourceManager::Dispose() {
    mRequests.clear();
    ResourceManager::Dispose();
}

}  // namespace framework
