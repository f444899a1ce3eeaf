#include "driftpeak/core/packages/Packages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

static platform::RecordPackage PACKAGES("com.ziruvurizor.driftpeak.core.packages.amf");

DESCRIBE_RECORD(PackageObject, Record, PACKAGES, id, packageObjectTypeId, foreignId, qty, nameRid,
                resourceName, resourcePath, description, resourceForeign, isAvatarPlayerBased)
DESCRIBE_RECORD(Packages, Record, PACKAGES, id, packageTypeId, foreignId, resourceName, packageObjects)
DESCRIBE_RECORD(PackageUsedToAvatar, Record, PACKAGES, id, packages, avatarId)
DESCRIBE_RECORD(PackageInfo, Record, PACKAGES, foreignId, typeId)
DESCRIBE_RECORD(GetUnconsumedPackageRequest, AbstractRequest, PACKAGES, avatarId)
DESCRIBE_RECORD(GetUnconsumedPackageResponse, AbstractResponse, PACKAGES, UnconsumedPackages)
DESCRIBE_RECORD(GetUnconsumedPackageByTypeRequest, AbstractRequest, PACKAGES, avatarId, typeId)
DESCRIBE_RECORD(GetUnconsumedPackageByTypeResponse, AbstractResponse, PACKAGES, unconsumedPackages)
DESCRIBE_RECORD(GetPackageByForeignIdRequest, AbstractRequest, PACKAGES, packageInfo)
DESCRIBE_RECORD(GetPackageByForeignIdResponse, AbstractResponse, PACKAGES, packages)
DESCRIBE_RECORD(ConsumePackageRequest, AbstractRequest, PACKAGES, unconsumedPackageUsedToAvatarList)
DESCRIBE_RECORD(ConsumePackageResponse, AbstractResponse, PACKAGES, packagesGiven)
DESCRIBE_RECORD(NewPackagesResponse, AbstractResponse, PACKAGES)

void RegisterPackageMessages() { PACKAGES.Register(); }

}  // namespace driftpeak::core
