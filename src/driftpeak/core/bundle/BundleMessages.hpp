// What the rewards ask of the server, and what they hear.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/bundle/Bundles.hpp"

namespace driftpeak::core {

// Carries no avatar id of its own; the id given to `RequestUnconsumedBundleList` serves just for
// the look into the cache.
struct GetUnconsumedBundleRequest : common::AbstractRequest {
    RECORD(GetUnconsumedBundleRequest)
};
struct GetUnconsumedBundleResponse : common::AbstractResponse {
    RECORD(GetUnconsumedBundleResponse)
    std::vector<std::shared_ptr<Bundle>> bundles;
};
struct GetUnconsumedBundleByTypeRequest : common::AbstractRequest {
    RECORD(GetUnconsumedBundleByTypeRequest)
    BundleTypes bundleTypeId{};
    // The enum is 32 bits wide, but the value has to fit in 16: -5 for `ACHIEVEMENT` passes, 40000
    // would not.
    CONSTRAINTS(Within("bundleTypeId", INT16_MIN, INT16_MAX))
};
struct GetUnconsumedBundleByTypeResponse : common::AbstractResponse {
    RECORD(GetUnconsumedBundleByTypeResponse)
    std::vector<std::shared_ptr<Bundle>> bundles;
};
// `RequestConsumeBundle` doesn't send this with an empty list.
struct ConsumeBundleRequest : common::AbstractRequest {
    RECORD(ConsumeBundleRequest)
    std::vector<std::int32_t> bundleIds;
};
// The products can be items or currencies, told apart by their class. Entries may be null until
// the handler erases them.
struct ConsumeBundleResponse : common::AbstractResponse {
    RECORD(ConsumeBundleResponse)
    std::vector<std::shared_ptr<Product>> productsData;
};

// Brings a single bundle, which may be null.
struct RaiseBundleNotification : common::ServerMessage {
    RECORD(RaiseBundleNotification)
    std::shared_ptr<Bundle> bundle;
};
struct RaiseBundleConsumedNotification : common::ServerMessage {
    RECORD(RaiseBundleConsumedNotification)
    std::vector<std::shared_ptr<Product>> productsData;
};

void RegisterBundleMessages();

}  // namespace driftpeak::core
