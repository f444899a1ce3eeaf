// What becomes of a resource that was asked for.
#pragma once

#include <string>

#include "framework/resource/ResourceInfo.hpp"
#include "platform/display/DisplayContainer.hpp"
#include "tovraToolKit/util/ClassName.hpp"
#include "util/event/GenericEvent.hpp"

namespace framework {

class ResourceEvent : public util::GenericEvent {
public:
    // The file of a resource has come; LOADED follows.
    static constexpr platform::EventType DOWNLOAD_COMPLETE = "ResourceEvent::complete_loading";
    // The resource is there, unless its file lacks it: then DEFINITION_ERROR came before.
    static constexpr platform::EventType LOADED = "ResourceEvent::loaded";
    static constexpr platform::EventType IO_ERROR = "ResourceEvent::io_error";
    static constexpr platform::EventType DEFINITION_ERROR = "ResourceEvent::definition_error";
    static constexpr platform::EventType RESOURCE_NOT_FOUND_ERROR = "ResourceEvent::resource_not_found_error";
    // Answers to `ResourceManager::AddChild`.
    static constexpr platform::EventType ADDED_TO_CONTAINER = "ResourceEvent::added_container";
    static constexpr platform::EventType CONTAINER_NOT_FOUND_ERROR =
        "ResourceEvent::container_not_found_error";
    static constexpr platform::EventType NOT_A_SYMBOL_ERROR = "ResourceEvent::not_a_symbol_error";
    // No resource waits for its turn any more.
    static constexpr platform::EventType EMPTY_QUEUE = "ResourceEvent::queue_empty";

    explicit ResourceEvent(platform::EventType type, std::int32_t id = -1)
        : GenericEvent(type), resourceId(id) {}
    ResourceEvent(platform::EventType type, const ResourceInfo& resource)
        : GenericEvent(type),
          resourceId(resource.id),
          path(resource.library->path),
          symbolName(resource.symbolName) {}

    std::int32_t resourceId;
    std::string path;
    std::string symbolName;
    // Only ADDED_TO_CONTAINER has these two: what was added, and where.
    platform::DisplayPointer symbolInstance;
    std::shared_ptr<platform::DisplayContainer> parent;

    std::string ToText() const override {
        const auto orNull = [](const std::string& text) { return text.empty() ? "null" : text; };
        const auto name = [](const auto& object) {
            return object ? "[object " + tovra::ClassName(*object) + "]" : "null";
        };
        return "[ResourceEvent type=" + std::string(Type().Text()) +
               " resourceId=" + std::to_string(resourceId) + " path=" + orNull(path) +
               " symbolName=" + orNull(symbolName) + " symbolInstance=" + name(symbolInstance) +
               " parent=" + name(parent) + "]";
    }
};

}  // namespace framework
