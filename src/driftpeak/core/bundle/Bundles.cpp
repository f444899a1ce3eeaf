/*
 * Describes the records of rewards for the platform and checks their values. Each record names its
 * base, so a derived template or product lists just the fields it adds. The `Validate` methods
 * throw at the first rule that a record breaks.
 */
#include "driftpeak/core/bundle/Bundles.hpp"

#include <stdexcept>

#include "common/core/amf/Constraint.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "platform/record/Describe.hpp"
#include "tovraToolKit/util/ClassName.hpp"

namespace driftpeak::core {

using platform::Record;

// Static, so it is separate from the package of the same name in `BundleMessages.cpp`. Each has
// its own register function, and both have to be called for records and messages alike to be
// known.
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

void ProductTemplate::Validate() const { common::Within("productTypeId", INT16_MIN, INT16_MAX).Check(*this); }

// The derived templates declare no `Validate` of their own, so their extra ids aren't checked
// here.
void BundleTemplate::Validate() const {
    common::Within("bundleTypeId", INT16_MIN, INT16_MAX).Check(*this);
    // A bundle without a date doesn't expire. The comparison is strict: if the clock stands at
    // 1000, a date of 999 throws and one of 1000 passes.
    if (expirationDate && expirationDate->time < platform::Runtime::Current().clock.CalendarNow())
        throw std::invalid_argument("Error : this.expirationDate must not be past in " +
                                    tovra::ClassName(*this) + ".");
    common::Required("products").Check(*this);
}

// The limits are those of a 16-bit integer, though the enum is stored in 32 bits.
void Product::Validate() const { common::Within("productTypeId", INT16_MIN, INT16_MAX).Check(*this); }

void RegisterBundleRecords() { BUNDLE.Register(); }

}  // namespace driftpeak::core
