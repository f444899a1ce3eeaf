/*
 * Describes the bundle templates and the deck messages as records of one package, and lets the
 * program register that package with a single call.
 */
#include "driftpeak/project/bundle/GameBundles.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using core::BundleTemplate;

static platform::RecordPackage BUNDLE("com.ziruvurizor.driftpeak.project.bundle.amf");

// The fields at the end are those that the struct itself declares; what it inherits isn't
// repeated.
DESCRIBE_RECORD(BundleWorldMapTemplate, BundleTemplate, BUNDLE, storyNodeTemplateId)
DESCRIBE_RECORD(BundleQuestTemplate, BundleTemplate, BUNDLE, questTemplateId)
DESCRIBE_RECORD(BundleGiftTemplate, BundleTemplate, BUNDLE, giftTemplateId, assetId)
DESCRIBE_RECORD(BundleShopItemTemplate, BundleTemplate, BUNDLE, shopItemId)
DESCRIBE_RECORD(ConsumeDeckRequest, common::AbstractRequest, BUNDLE, bundleIds)
DESCRIBE_RECORD(ConsumeDeckResponse, common::AbstractResponse, BUNDLE, productsData)

void RegisterBundleRecords() { BUNDLE.Register(); }

}  // namespace driftpeak::project
