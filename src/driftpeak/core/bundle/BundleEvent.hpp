// What became of bundles.
#pragma once

#include "driftpeak/core/bundle/Bundles.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

using BundleList = std::vector<std::shared_ptr<Bundle>>;
using ProductList = std::vector<std::shared_ptr<Product>>;

// A listener that needs details should look at the event's type first, as the lists are filled for
// some types and left empty for others.
class BundleEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType BUNDLE_CONSUMED = "on bundle consumed";
    static constexpr platform::EventType BUNDLE_RECEIVED = "on bundle received";
    static constexpr platform::EventType UNCONSUMED_BUNDLE_CACHED = "unconsumed bundle cached";

    using GenericEvent::GenericEvent;

    // Filled with `BUNDLE_RECEIVED`; empty with `UNCONSUMED_BUNDLE_CACHED`, where the bundles are
    // read from the manager's cache.
    BundleList bundleList;
    ProductList productsData;  // what the player has got
};

}  // namespace driftpeak::core
