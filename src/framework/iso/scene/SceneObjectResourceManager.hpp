// Loads what objects of isometric worlds look like. A library holds a clip for each way in which its object
// can look: "obj_1" to "obj_8", whose pivot lies on the object's place.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string_view>
#include <vector>

#include "framework/resource/ResourceManager.hpp"
#include "platform/display/Image.hpp"

namespace framework {

class SceneObjectResourceManager : public ResourceManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.core.iso.scene::SceneObjectResourceManager";

    SceneObjectResourceManager() : ResourceManager("SceneObjectResourceManager") {}

    // A new clip, which lets touches through if it is static. Null if the library isn't there, or lacks it.
    std::shared_ptr<platform::Image> GetAngleDefinition(std::int32_t id, int orientation,
                                                        bool isStatic = true) const;
    bool HasAngle(std::int32_t id, int orientation) const;
    std::vector<int> GetAvailableAngle(std::int32_t id) const;
    // Shows the object in a mesh or any other container, as soon as its library is there. Loads nothing
    // itself. A mesh shows one clip at a time.
    void AddChildAngle(std::int32_t id, int orientation, const Container& container, bool isStatic = true,
                       std::size_t index = 0);
    // These three take the orientation behind the name of the resource's symbol, such as "obj_3", or else the
    // default one.
    ResourceContent GetDefinition(std::int32_t id) const override;
    ResourceContent GetStaticDefinition(std::int32_t id) const override;
    void AddChild(std::int32_t id, const Container& container, bool isStatic = true,
                  std::size_t index = 0) override;

    void Clear() override;
    void Dispose() override;

protected:
    void CompleteResourceCreation(ResourceInfo& resource, const ResourceContent& content = {}) override;
    void AddResourceToContainer(ResourceInfo& resource) override;
    void DropAddChildRequests(std::int32_t id) override;

private:
    struct Request {
        std::weak_ptr<platform::DisplayContainer> container;
        int orientation;
        bool isStatic;
        std::size_t index;
    };

    int OrientationOf(std::int32_t id) const;
    void Serve(const ResourceInfo& resource, const Request& request);

    std::map<std::int32_t, std::vector<Request>> mRequests;  // by resource
};

}  // namespace framework
