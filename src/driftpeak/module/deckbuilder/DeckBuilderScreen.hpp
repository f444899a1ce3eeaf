// The base of the deck builder's two screens, of which it shows one at a time.
#pragma once

#include "driftpeak/project/inventory/Cards.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace driftpeak::screen::deckbuilder {

class DeckBuilderScreenEvent : public platform::Event {
public:
#define SCREEN_EVENT(name) "com.ziruvurizor.driftpeak.module.deckbuilder.event.DeckBuilderScreenEvent::" name
    static constexpr platform::EventType QUIT_MODULE = SCREEN_EVENT("QUIT_MODULE");
    // These two events name the deck.
    static constexpr platform::EventType EDIT_DECK = SCREEN_EVENT("EDIT_DECK");
    static constexpr platform::EventType SAVE_DECK = SCREEN_EVENT("SAVE_DECK");
#undef SCREEN_EVENT

    explicit DeckBuilderScreenEvent(platform::EventType type, std::shared_ptr<project::Deck> deck = nullptr)
        : Event(type), selectedDeck(std::move(deck)) {}

    const std::shared_ptr<project::Deck> selectedDeck;
};

class DeckBuilderScreen : public platform::DisplayContainer {
public:
    // Called when the player presses Back.
    virtual void Back() = 0;
    // Called when the player leaves for another screen, so that nothing of this one follows them there.
    virtual void Leave() {}
};

}  // namespace driftpeak::screen::deckbuilder
