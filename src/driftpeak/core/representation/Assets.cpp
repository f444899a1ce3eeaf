#include "driftpeak/core/representation/Assets.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.representation.amf." name

namespace driftpeak::core {

using platform::Record;

DESCRIBE_RECORD(Asset, Record, ALIAS("Asset"), id, assetTypeId, representationId, contextId, path)
DESCRIBE_RECORD(AnimationAsset, Asset, ALIAS("AnimationAsset"), autoplay, loopTime, startPosition)
DESCRIBE_RECORD(ItemTemplateToAsset, Record, ALIAS("ItemTemplateToAsset"), id, itemTemplateId, assetId)
DESCRIBE_RECORD(AvatarTemplateToAsset, Record, ALIAS("AvatarTemplateToAsset"), id, avatarTemplateId, assetId)

void RegisterAssetRecords() {
    platform::RecordRegistry::Add<Asset, AnimationAsset, ItemTemplateToAsset, AvatarTemplateToAsset>();
}

}  // namespace driftpeak::core
