// How a deck is laid out: five columns of three, so that equal cards stand together.
#pragma once

#include <array>
#include <optional>
#include <span>

#include "driftpeak/project/inventory/InventoryManagerGame.hpp"

namespace driftpeak::project {

struct DeckEntry {
    std::int32_t cardTemplateId;
    bool isSpell;
};

// For each place, column by column, the index of the card that stands there. Three of a kind fill a column,
// two stand one above the other if there is room, and the rest fills the gaps: monsters first.
using DeckLayout = std::array<std::optional<std::size_t>, InventoryManagerGame::DECK_SIZE>;
DeckLayout ArrangeDeck(std::span<const DeckEntry> cards);

}  // namespace driftpeak::project
