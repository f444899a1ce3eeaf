#include "driftpeak/core/bundle/BundleMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.bundle.amf." name

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using common::ServerMessage;

DESCRIBE_RECORD(GetUnconsumedBundleRequest, AbstractRequest, ALIAS("GetUnconsumedBundleRequest"))
DESCRIBE_RECORD(GetUnconsumedBundleResponse, AbstractResponse, ALIAS("GetUnconsumedBundleResponse"), bundles)
DESCRIBE_RECORD(GetUnconsumedBundleByTypeRequest, AbstractRequest, ALIAS("GetUnconsumedBundleByTypeRequest"),
                bundleTypeId)
DESCRIBE_RECORD(GetUnconsumedBundleByTypeResponse, AbstractResponse,
                ALIAS("GetUnconsumedBundleByTypeResponse"), bundles)
DESCRIBE_RECORD(ConsumeBundleRequest, AbstractRequest, ALIAS("ConsumeBundleRequest"), bundleIds)
DESCRIBE_RECORD(ConsumeBundleResponse, AbstractResponse, ALIAS("ConsumeBundleResponse"), productsData)
DESCRIBE_RECORD(RaiseBundleNotification, ServerMessage, ALIAS("RaiseBundleNotification"), bundle)
DESCRIBE_RECORD(RaiseBundleConsumedNotification, ServerMessage, ALIAS("RaiseBundleConsumedNotification"),
                productsData)

void RegisterBundleMessages() {
    platform::RecordRegistry::Add<GetUnconsumedBundleRequest, GetUnconsumedBundleResponse,
                                  GetUnconsumedBundleByTypeRequest, GetUnconsumedBundleByTypeResponse,
                                  ConsumeBundleRequest, ConsumeBundleResponse, RaiseBundleNotification,
                                  RaiseBundleConsumedNotification>();
}

}  // namespace driftpeak::core
