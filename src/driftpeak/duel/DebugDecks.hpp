// Decks for whoever tries cards out: with the setting "debug_decks", every duel is played with those of
// config/debugcards.xml. Only in the environments of developers: in any other, the file is not even read.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

namespace driftpeak::duel {

struct DebugDecks {
    struct Deck {
        std::vector<std::int32_t> cards;  // the ids of any number of card templates
        bool isShuffled = false;          // if false, the cards are drawn in this order
    };
    Deck player;
    Deck opponent;

    // Nothing if the decks are switched off, or can't be read.
    static std::optional<DebugDecks> Load();
};

}  // namespace driftpeak::duel
