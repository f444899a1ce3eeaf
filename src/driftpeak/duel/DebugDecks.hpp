// Decks for whoever tries cards out: with the setting "debug_decks", every duel is played with those of
// config/debugcards.xml. Only in the environments of developers: in any other, the file is not even read.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

namespace driftpeak::duel {

struct DebugDecks {
    struct Deck {
        std::vector<std::int32_t> cards;  // templates; as many as one likes
        bool isShuffled = false;          // else, they are drawn in this order
    };
    Deck player;
    Deck opponent;

    // None when they are switched off, or can't be read.
    static std::optional<DebugDecks> Load();
};

}  // namespace driftpeak::duel
