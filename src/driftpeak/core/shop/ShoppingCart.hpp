// What somebody is about to buy or sell: a quantity for each id, and what all of it is worth.
#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "driftpeak/core/inventory/Items.hpp"

namespace driftpeak::core {

struct ShoppingCartItem {
    std::int32_t id = -1;  // the id of an owned item to sell, or of a template to buy
    std::int32_t quantity = 1;
};

struct ShoppingCart {
    // In the order in which the ids were first added.
    std::vector<ShoppingCartItem> lines;
    std::int32_t value = 0;

    // 0 if the id isn't in the cart.
    std::int32_t QuantityOf(std::int32_t id) const {
        const auto line = std::ranges::find(lines, id, &ShoppingCartItem::id);
        return line == lines.end() ? 0 : line->quantity;
    }
    // Without a price, the cart's value stays as it is. A quantity below 1 changes nothing.
    void Add(std::int32_t id, std::int32_t quantity, std::int32_t price) {
        if (quantity < 1) return;
        const auto line = std::ranges::find(lines, id, &ShoppingCartItem::id);
        if (line == lines.end())
            lines.push_back({id, quantity});
        else
            line->quantity = AddQuantity(line->quantity, quantity);
        value = AddQuantity(value, Worth(quantity, price));
    }
    void Remove(std::int32_t id, std::int32_t quantity, std::int32_t price) {
        const auto line = std::ranges::find(lines, id, &ShoppingCartItem::id);
        if (quantity < 1 || line == lines.end()) return;
        line->quantity = AddQuantity(line->quantity, -quantity);
        if (line->quantity == 0) lines.erase(line);
        value = AddQuantity(value, -Worth(quantity, price));
    }

private:
    static std::int32_t Worth(std::int32_t quantity, std::int32_t price) {
        return static_cast<std::int32_t>(
            std::min<std::int64_t>(std::int64_t{quantity} * std::max(price, 0), INT32_MAX));
    }
};

}  // namespace driftpeak::core
