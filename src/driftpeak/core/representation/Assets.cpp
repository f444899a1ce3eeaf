/*
 * Describes the asset record and its kin field by field, all under one package name, which
 * RegisterAssetRecords then registers. AnimationAsset names Asset as its base, so it lists just
 * the fields it adds.
 */
#include "driftpeak/core/representation/Assets.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

static platform::RecordPackage REPRESENTATION("com.ziruvurizor.driftpeak.core.representation.amf");

DESCRIBE_RECORD(Asset, Record, REPRESENTATION, id, assetTypeId, representationId, contextId, path)
DESCRIBE_RECORD(AnimationAsset, Asset, REPRESENTATION, autoplay, loopTime, startPosition)
DESCRIBE_RECORD(ItemTemplateToAsset, Record, REPRESENTATION, id, itemTemplateId, assetId)
DESCRIBE_RECORD(AvatarTemplateToAsset, Record, REPRESENTATION, id, avatarTemplateId, assetId)

void RegisterAssetRecords() { REPRESENTATION.Register(); }

}  // namespace driftpeak::core
