#include "driftpeak/project/bundle/GameBundles.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.project.bundle.amf." name

namespace driftpeak::project {

using core::BundleTemplate;

DESCRIBE_RECORD(BundleWorldMapTemplate, BundleTemplate, ALIAS("BundleWorldMapTemplate"), storyNodeTemplateId)
DESCRIBE_RECORD(BundleQuestTemplate, BundleTemplate, ALIAS("BundleQuestTemplate"), questTemplateId)
DESCRIBE_RECORD(BundleGiftTemplate, BundleTemplate, ALIAS("BundleGiftTemplate"), giftTemplateId, assetId)
DESCRIBE_RECORD(BundleShopItemTemplate, BundleTemplate, ALIAS("BundleShopItemTemplate"), shopItemId)

void RegisterBundleRecords() {
    platform::RecordRegistry::Add<BundleWorldMapTemplate, BundleQuestTemplate, BundleGiftTemplate,
                                  BundleShopItemTemplate>();
}

}  // namespace driftpeak::project
