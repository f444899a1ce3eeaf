// Rewards: a bundle is a package of items and currencies that an avatar is given. Its template says what is
// in it and what it is given for.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "driftpeak/core/inventory/Items.hpp"

namespace driftpeak::core {

// What a bundle is given for.
enum class BundleTypes : std::int32_t {
    ACHIEVEMENT = -5,
    WEBCODE = -4,
    LOOT = -3,
    MINIGAME = -2,
    DEFAULT = -1,
    NODE_REWARD = 1,      // a node was completed for the first time
    NODE_COMPLETION = 2,  // a node was completed again
    SHOP_BUNDLE = 3,
    QUEST_REWARD = 4,
    GIFTING = 5,
    ARENA_REWARD = 6,
    MEGA_BUNDLE = 7,
};
inline constexpr common::EnumRow<BundleTypes> BUNDLE_TYPES[] = {
    ENUM_ROW(BundleTypes, ACHIEVEMENT, 1305126327),
    ENUM_ROW(BundleTypes, WEBCODE, 1305126326),
    ENUM_ROW(BundleTypes, LOOT, 1305126325),
    ENUM_ROW(BundleTypes, MINIGAME, 1305126324),
    ENUM_ROW(BundleTypes, DEFAULT, 1305126323),
    ENUM_ROW(BundleTypes, NODE_REWARD),
    ENUM_ROW(BundleTypes, NODE_COMPLETION),
    ENUM_ROW(BundleTypes, SHOP_BUNDLE),
    ENUM_ROW(BundleTypes, QUEST_REWARD),
    ENUM_ROW(BundleTypes, GIFTING),
    ENUM_ROW(BundleTypes, ARENA_REWARD),
    ENUM_ROW(BundleTypes, MEGA_BUNDLE),
};
constexpr auto EnumRows(BundleTypes) { return std::span(BUNDLE_TYPES); }

enum class ProductTypes : std::int32_t {
    AVATAR_TEMPLATE = -3,
    ITEM_TEMPLATE = -2,
    CURRENCY_TEMPLATE = -1,
};
inline constexpr common::EnumRow<ProductTypes> PRODUCT_TYPES[] = {
    ENUM_ROW(ProductTypes, AVATAR_TEMPLATE, 1305127347),
    ENUM_ROW(ProductTypes, ITEM_TEMPLATE, 1305127346),
    ENUM_ROW(ProductTypes, CURRENCY_TEMPLATE),
};
constexpr auto EnumRows(ProductTypes) { return std::span(PRODUCT_TYPES); }

struct ProductTemplate : platform::Record {
    RECORD(ProductTemplate)
    std::int32_t id = 0;
    ProductTypes productTypeId{};
    std::int32_t quantity = 0;  // for a currency, the amount

    // Throws if a server would refuse the record.
    void Validate() const;
};
struct ProductTemplateItemTemplate : ProductTemplate {
    RECORD(ProductTemplateItemTemplate)
    std::int32_t itemTemplateId = 0;
};
struct ProductTemplateCurrencyTemplate : ProductTemplate {
    RECORD(ProductTemplateCurrencyTemplate)
    CurrencyTypes currencyTypeId{};
};

// The classes derived from it add the id of what the bundle is given for.
struct BundleTemplate : platform::Record {
    RECORD(BundleTemplate)
    std::int32_t id = 0;
    BundleTypes bundleTypeId{};
    std::optional<platform::Date> expirationDate;
    bool autoConsume = false;
    bool avatarPlayerBased = false;
    double resourceNameId = platform::UNSET;  // the id of a text in the section "inventory"
    double resourceDescriptionId = platform::UNSET;
    std::vector<std::shared_ptr<ProductTemplate>> products;

    // Throws if a server would refuse the record. It also refuses bundles that have expired.
    void Validate() const;
};
struct BundleAchievementTemplate : BundleTemplate {
    RECORD(BundleAchievementTemplate)
    std::int32_t achievementTemplateId = 0;
};
struct BundleMinigameTemplate : BundleTemplate {
    RECORD(BundleMinigameTemplate)
    std::int32_t difficultyRatioId = 0;
};
// For the framework's quests; the card game has a record of its own for its quests.
struct BundleQuestTemplate : BundleTemplate {
    RECORD(BundleQuestTemplate)
    std::int32_t questId = 0;
};

// A bundle that an avatar has received.
struct Bundle : platform::Record {
    RECORD(Bundle)
    std::int32_t id = 0;
    std::int32_t bundleTemplateId = 0;
    std::int32_t avatarId = 0;
    std::optional<platform::Date> dateGiven;
    std::optional<platform::Date> dateConsumed;
};

// What came out of a bundle.
struct Product : platform::Record {
    RECORD(Product)
    std::int32_t avatarId = 0;
    std::int32_t bundleId = 0;
    std::int32_t bundleTemplateId = 0;
    ProductTypes productTypeId{};

    // Throws if a server would refuse the record.
    void Validate() const;
};
struct ProductItem : Product {
    RECORD(ProductItem)
    std::int32_t containerId = 0;
    std::shared_ptr<Item> item;
};
struct ProductCurrency : Product {
    RECORD(ProductCurrency)
    std::shared_ptr<Item> updatedCurrency;  // the purse's item, with the new amount
    CurrencyTypes currencyTypeId{};
    std::int32_t givenAmount = 0;
};

void RegisterBundleRecords();

}  // namespace driftpeak::core
