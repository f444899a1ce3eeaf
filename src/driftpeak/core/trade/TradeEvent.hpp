// How the player's trade goes on.
#pragma once

#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

class TradeEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType EVENT_ASKED_FOR_TRADE = "TRADE ASKED_FOR_TRADE";
    static constexpr platform::EventType EVENT_ITEM_ADDED_TO_TRADE = "TRADE ITEM_ADDED_TO_TRADE";
    static constexpr platform::EventType EVENT_ITEM_REMOVED_FROM_TRADE = "TRADE ITEM_REMOVED_FROM_TRADE";
    // The player who was asked has answered. If they accept, the trade is open.
    static constexpr platform::EventType EVENT_TRADE_REQUEST_RESPONSE = "EVENT_TRADE_REQUEST_RESPONSE";
    static constexpr platform::EventType EVENT_TRADE_COMPLETED = "TRADE TRADE_COMPLETED";
    static constexpr platform::EventType EVENT_TRADE_CANCELED = "TRADE EVENT_TRADE_CANCELED";
    // One of the two has accepted what is offered.
    static constexpr platform::EventType EVENT_TRADE_OFFER_ACCEPTED = "TRADE TRADE_OFFER_ACCEPTED";

    using GenericEvent::GenericEvent;

    // If an operation has succeeded, but its event isn't about an avatar, an item or a fairness, these are
    // -1.
    std::int32_t avatarId = 0;  // who asked, added, removed or accepted
    std::int32_t itemId = 0;
    std::int32_t fairness = 0;  // how fair the server finds the trade
    bool tradeRequestAccepted = false;
};

}  // namespace driftpeak::core
