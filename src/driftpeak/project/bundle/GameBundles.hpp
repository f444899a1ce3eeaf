// What the card game gives rewards for. The definition with the lowest id that fits is the one that counts.
#pragma once

#include "common/core/amf/Message.hpp"
#include "driftpeak/core/bundle/Bundles.hpp"

namespace driftpeak::project {

struct BundleWorldMapTemplate : core::BundleTemplate {
    RECORD(BundleWorldMapTemplate)
    std::int32_t storyNodeTemplateId = 0;
};
struct BundleQuestTemplate : core::BundleTemplate {
    RECORD(BundleQuestTemplate)
    std::int32_t questTemplateId = 0;
};
struct BundleGiftTemplate : core::BundleTemplate {
    RECORD(BundleGiftTemplate)
    std::int32_t giftTemplateId = 0;
    std::int32_t assetId = 0;
};
// A bundle that the shop sells. It holds items only. With 15 products it is a starter deck.
struct BundleShopItemTemplate : core::BundleTemplate {
    RECORD(BundleShopItemTemplate)
    std::int32_t shopItemId = 0;
};

// Opens bundles that hold decks, on a server that knows such bundles. On the device, they are opened at once.
struct ConsumeDeckRequest : common::AbstractRequest {
    RECORD(ConsumeDeckRequest)
    std::vector<std::int32_t> bundleIds;
};
struct ConsumeDeckResponse : common::AbstractResponse {
    RECORD(ConsumeDeckResponse)
    std::vector<std::shared_ptr<core::Product>> productsData;
};

void RegisterBundleRecords();

}  // namespace driftpeak::project
