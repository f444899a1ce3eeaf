// Tells that something was bought or sold. By then the player has it, or has been paid.
#pragma once

#include "platform/event/Event.hpp"

namespace driftpeak::project {

class ShopManagerEvent : public platform::Event {
public:
    static constexpr platform::EventType BUY_ITEM_RESPONSE = "ShopManagerEvent_buy_item_response";
    static constexpr platform::EventType SELL_ITEM_RESPONSE = "ShopManagerEvent_sell_item_response";
    using Event::Event;
};

}  // namespace driftpeak::project
