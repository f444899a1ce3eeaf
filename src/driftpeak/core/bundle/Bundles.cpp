#include "driftpeak/core/bundle/Bundles.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.bundle.amf." name

namespace driftpeak::core {

using platform::Record;

DESCRIBE_RECORD(ProductTemplate, Record, ALIAS("ProductTemplate"), id, productTypeId, quantity)
DESCRIBE_RECORD(ProductTemplateItemTemplate, ProductTemplate, ALIAS("ProductTemplateItemTemplate"),
                itemTemplateId)
DESCRIBE_RECORD(ProductTemplateCurrencyTemplate, ProductTemplate, ALIAS("ProductTemplateCurrencyTemplate"),
                currencyTypeId)
DESCRIBE_RECORD(BundleTemplate, Record, ALIAS("BundleTemplate"), id, bundleTypeId, expirationDate,
                autoConsume, avatarPlayerBased, resourceNameId, resourceDescriptionId, products)
DESCRIBE_RECORD(BundleAchievementTemplate, BundleTemplate, ALIAS("BundleAchievementTemplate"),
                achievementTemplateId)
DESCRIBE_RECORD(BundleMinigameTemplate, BundleTemplate, ALIAS("BundleMinigameTemplate"), difficultyRatioId)
DESCRIBE_RECORD(BundleQuestTemplate, BundleTemplate, ALIAS("BundleQuestTemplate"), questId)
DESCRIBE_RECORD(Bundle, Record, ALIAS("Bundle"), id, bundleTemplateId, avatarId, dateGiven, dateConsumed)
DESCRIBE_RECORD(Product, Record, ALIAS("Product"), avatarId, bundleId, bundleTemplateId, productTypeId)
DESCRIBE_RECORD(ProductItem, Product, ALIAS("ProductItem"), containerId, item)
DESCRIBE_RECORD(ProductCurrency, Product, ALIAS("ProductCurrency"), updatedCurrency, currencyTypeId,
                givenAmount)

void RegisterBundleRecords() {
    platform::RecordRegistry::Add<ProductTemplate, ProductTemplateItemTemplate,
                                  ProductTemplateCurrencyTemplate, BundleTemplate, BundleAchievementTemplate,
                                  BundleMinigameTemplate, BundleQuestTemplate, Bundle, Product, ProductItem,
                                  ProductCurrency>();
}

}  // namespace driftpeak::core
