/*
 * Describes the fields of BasicResourceDetail under a package name that differs from this
 * namespace, and registers that package on request.
 */
#include "driftpeak/core/resource/BasicResourceDetail.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

static platform::RecordPackage RESOURCE("com.ziruvurizor.brightmoor.core.resource.amf");

DESCRIBE_RECORD(BasicResourceDetail, platform::Record, RESOURCE, resourceId, staticId, apiId, context,
                xmlGroupId, maximumLenght, resourceDetailCultureCode, resourceDetailStatusId, string)

void RegisterResourceRecords() { RESOURCE.Register(); }

}  // namespace driftpeak::core
