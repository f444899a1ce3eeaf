// What came of an operation in a shop.
#pragma once

#include "driftpeak/core/inventory/Items.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

// Return codes of the events. The server may send others.
enum EShopCode : std::int32_t {
    SUCCESS = 0,
    FAILED = 1,
    INACTIVE_MANAGER = 2,
    // Also told for an item that isn't in the cart it should leave, and for one to be sold that
    // the open shop has no entry for.
    ITEM_NOT_FOUND = 3,
    ITEM_BACKORDER = 4,
    ITEM_UNSELLABLE = 5,
    // Below 1, or more than the inventory has left to sell or the cart holds.
    INVALID_QUANTITY = 6,
    EMPTY_SHOPPING_CART = 7,
    SHOP_NOT_SELECTED = 8,
    ALREADY_IN_SHOP = 9,
    // Besides an unreadable catalogue, this is told when OpenQuickShop doesn't know the shop's id;
    // OpenCatalog uses SHOP_NOT_FOUND for that.
    INVALID_SHOP_DEFINITION = 10,
    SHOP_NOT_FOUND = 11,
    NOT_ENOUGHT_MONEY = 12,
};

class ShopEvent : public util::GenericEvent {
public:
    // Told just before initialisation ends, whether the catalogue could be read or not. A file
    // that couldn't be loaded gives no event.
    static constexpr platform::EventType SHOP_DEFINITION = "shop definition loaded";
    static constexpr platform::EventType OPEN_CATALOG = "open catalog";
    static constexpr platform::EventType CLOSE_CATALOG = "close catalog";
    static constexpr platform::EventType ADD_ITEM_SELL = "add item to sell";
    static constexpr platform::EventType ADD_ITEM_BUY = "add item to buy";
    static constexpr platform::EventType REMOVE_ITEM_SELL = "remove item to sell";
    static constexpr platform::EventType REMOVE_ITEM_BUY = "remove item to buy";
    static constexpr platform::EventType CLEAR_SELL_CART = "clear sell shopping cart";
    static constexpr platform::EventType CLEAR_BUY_CART = "clear buy shopping cart";
    static constexpr platform::EventType SELL = "sell";
    static constexpr platform::EventType BUY = "buy";
    static constexpr platform::EventType OPEN_QUICK_SHOP = "open quick shop";
    static constexpr platform::EventType QUICK_TRANSACTION = "quick transaction";

    using GenericEvent::GenericEvent;

    std::vector<std::shared_ptr<Item>> itemList;  // the items that were bought

protected:
    // Codes of the server that aren't listed above count as failures, because only 0 passes.
    bool IsSuccess(std::int32_t code) const override { return code == SUCCESS; }
};

}  // namespace driftpeak::core
