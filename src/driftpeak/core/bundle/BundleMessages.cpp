/*
 * Describes the messages about bundles field by field and gathers them in one package, which
 * `RegisterBundleMessages` registers.
 */
#include "driftpeak/core/bundle/BundleMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using common::ServerMessage;

static platform::RecordPackage BUNDLE("com.ziruvurizor.driftpeak.core.bundle.amf");

// After the record come its base, its package and the fields it adds. This request adds none. A
// field added to a struct in the header has to be named here too, or the description won't have
// it.
DESCRIBE_RECORD(GetUnconsumedBundleRequest, AbstractRequest, BUNDLE)
DESCRIBE_RECORD(GetUnconsumedBundleResponse, AbstractResponse, BUNDLE, bundles)
DESCRIBE_RECORD(GetUnconsumedBundleByTypeRequest, AbstractRequest, BUNDLE, bundleTypeId)
DESCRIBE_RECORD(GetUnconsumedBundleByTypeResponse, AbstractResponse, BUNDLE, bundles)
DESCRIBE_RECORD(ConsumeBundleRequest, AbstractRequest, BUNDLE, bundleIds)
DESCRIBE_RECORD(ConsumeBundleResponse, AbstractResponse, BUNDLE, productsData)
DESCRIBE_RECORD(RaiseBundleNotification, ServerMessage, BUNDLE, bundle)
DESCRIBE_RECORD(RaiseBundleConsumedNotification, ServerMessage, BUNDLE, productsData)

void RegisterBundleMessages() { BUNDLE.Register(); }

}  // namespace driftpeak::core
