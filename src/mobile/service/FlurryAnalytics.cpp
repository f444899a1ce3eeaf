/*
 * Hands each operation to the device's analytics extension, and flattens event parameters for it.
 */
#include "mobile/service/FlurryAnalytics.hpp"

#include <stdexcept>

#include "mobile/service/DeviceServices.hpp"

namespace mobile {

void FlurryAnalytics::Call(std::string_view operation, const IAnalyticsExtension::Arguments& arguments) {
    // Looked up at each call, so an extension counts from the moment it is set.
    const auto& extension = DeviceServices::Current().analytics;
    if (!extension)
        throw std::runtime_error("FlurryAnalytics native extension is not supported on this platform.");
    extension->Call(operation, arguments);
}

platform::Value FlurryAnalytics::Flatten(const std::optional<Parameters>& parameters) {
    // No parameters give null, but an empty list gives an empty array. {{"chapter", 3}} becomes
    // "chapter", "3".
    if (!parameters) return nullptr;
    const auto texts = std::make_shared<platform::ValueArray>();
    for (const auto& [name, value] : *parameters) {
        texts->elements.emplace_back(name);
        texts->elements.emplace_back(value.ToText());
    }
    return texts;
}

}  // namespace mobile
