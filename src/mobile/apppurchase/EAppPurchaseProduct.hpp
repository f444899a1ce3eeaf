// What players can buy for money: bundles of currency, by the names under which the stores of applications
// sell them.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string_view>

#include "driftpeak/core/inventory/ItemKinds.hpp"

namespace mobile {

struct EAppPurchaseProduct {
    std::string_view purchaseId;
    driftpeak::core::CurrencyTypes currencyType;
    std::int32_t currencyQty;
    std::string_view defaultPrice;  // until the store tells its own

    // Null if the id is none of ours.
    static const EAppPurchaseProduct* GetProductById(std::string_view purchaseId);
};

// There are five bundles for each currency, from the smallest to the largest.
#define BUNDLE(name) "com.ziruvurizor.driftpeak." name
inline constexpr EAppPurchaseProduct APP_PURCHASE_PRODUCTS[] = {
    {BUNDLE("dptinybundle"), driftpeak::core::CurrencyTypes::RMT, 50, "$4.99"},
    {BUNDLE("dpsmallbundle"), driftpeak::core::CurrencyTypes::RMT, 110, "$9.99"},
    {BUNDLE("dpmediumbundle"), driftpeak::core::CurrencyTypes::RMT, 250, "$19.99"},
    {BUNDLE("dpbigbundle"), driftpeak::core::CurrencyTypes::RMT, 700, "$49.99"},
    {BUNDLE("dphugebundle"), driftpeak::core::CurrencyTypes::RMT, 1500, "$99.99"},
    {BUNDLE("cptinybundle"), driftpeak::core::CurrencyTypes::CARD_PIECE, 200, "$0.99"},
    {BUNDLE("cpsmallbundle"), driftpeak::core::CurrencyTypes::CARD_PIECE, 400, "$1.99"},
    {BUNDLE("cpmediumbundle"), driftpeak::core::CurrencyTypes::CARD_PIECE, 1000, "$4.99"},
    {BUNDLE("cpbigbundle"), driftpeak::core::CurrencyTypes::CARD_PIECE, 2200, "$9.99"},
    {BUNDLE("cphugebundle"), driftpeak::core::CurrencyTypes::CARD_PIECE, 5000, "$19.99"},
    {BUNDLE("cashtinybundle"), driftpeak::core::CurrencyTypes::INGAME, 4000, "$0.99"},
    {BUNDLE("cashsmallbundle"), driftpeak::core::CurrencyTypes::INGAME, 8000, "$1.99"},
    {BUNDLE("cashmediumbundle"), driftpeak::core::CurrencyTypes::INGAME, 200000, "$4.99"},
    {BUNDLE("cashbigbundle"), driftpeak::core::CurrencyTypes::INGAME, 440000, "$9.99"},
    {BUNDLE("cashhugebundle"), driftpeak::core::CurrencyTypes::INGAME, 1000000, "$19.99"},
};
#undef BUNDLE

inline const EAppPurchaseProduct* EAppPurchaseProduct::GetProductById(std::string_view purchaseId) {
    const auto found = std::ranges::find(APP_PURCHASE_PRODUCTS, purchaseId, &EAppPurchaseProduct::purchaseId);
    return found == std::end(APP_PURCHASE_PRODUCTS) ? nullptr : found;
}

}  // namespace mobile
