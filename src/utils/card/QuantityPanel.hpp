// How many copies of a card the player has: "3 x", or in crafting "3 / 1".
#pragma once

#include <cstdint>
#include <memory>

#include "platform/display/DisplayContainer.hpp"
#include "platform/display/Image.hpp"
#include "platform/text/TextField.hpp"

namespace utils {

enum class EQuantityPanel {
    OWNED,
    CRAFTING,
    LIST,  // below a card in a list
};

class QuantityPanel : public platform::DisplayContainer {
public:
    // How far the panel's upper left corner lies from that of the card. For the first one, the card is shown
    // in half its size.
    static constexpr platform::Point DIST_FROM_FULL_CARD{201, 80};
    static constexpr platform::Point DIST_FROM_FULL_CARD_ZOOMED{400, 260};
    static constexpr platform::Point DIST_FROM_CRAFTED_CARD{400, 160};
    static constexpr platform::Point DIST_FROM_POWER_UP{133, 60};

    explicit QuantityPanel(EQuantityPanel kind) : mKind(kind) {}

    std::int32_t Quantity() const { return mQuantity; }
    void SetQuantity(std::int32_t quantity);

private:
    const EQuantityPanel mKind;
    std::int32_t mQuantity = 0;
};

}  // namespace utils
