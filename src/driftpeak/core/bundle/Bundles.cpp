#include "driftpeak/core/bundle/Bundles.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using platform::Record;

static platform::RecordPackage BUNDLE("com.ziruvurizor.driftpeak.core.bundle.amf");

DESCRIBE_RECORD(ProductTemplate, Record, BUNDLE, id, productTypeId, quantity)
DESCRIBE_RECORD(ProductTemplateItemTemplate, ProductTemplate, BUNDLE, itemTemplateId)
DESCRIBE_RECORD(ProductTemplateCurrencyTemplate, ProductTemplate, BUNDLE, currencyTypeId)
DESCRIBE_RECORD(BundleTemplate, Record, BUNDLE, id, bundleTypeId, expirationDate, autoConsume,
                avatarPlayerBased, resourceNameId, resourceDescriptionId, products)
DESCRIBE_RECORD(BundleAchievementTemplate, BundleTemplate, BUNDLE, achievementTemplateId)
DESCRIBE_RECORD(BundleMinigameTemplate, BundleTemplate, BUNDLE, difficultyRatioId)
DESCRIBE_RECORD(BundleQuestTemplate, BundleTemplate, BUNDLE, questId)
DESCRIBE_RECORD(Bundle, Record, BUNDLE, id, bundleTemplateId, avatarId, dateGiven, dateConsumed)
DESCRIBE_RECORD(Product, Record, BUNDLE, avatarId, bundleId, bundleTemplateId, productTypeId)
DESCRIBE_RECORD(ProductItem, Product, BUNDLE, containerId, item)
DESCRIBE_RECORD(ProductCurrency, Product, BUNDLE, updatedCurrency, currencyTypeId, givenAmount)

void RegisterBundleRecords() { BUNDLE.Register(); }

}  // namespace driftpeak::core
