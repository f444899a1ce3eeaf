/*
 * Follows the default flow, but with the decks of the session's debug data, if there are any:
 * `PassData` sets their cards, and `OrderDecks` arranges them.
 */
#include "driftpeak/module/cardgame/flowhandling/DebugTutorial.hpp"

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/module/cardgame/DuelSession.hpp"

namespace driftpeak::screen::cardgame {

void DebugTutorial::PassData(const FlowHandlerRow& row) {
    // The base goes first, so that the chosen decks come after whatever it does with the row.
    DefaultFlow::PassData(row);
    if (const auto& decks = mSession.info.debugDecks) SetDecks(decks->player.cards, decks->opponent.cards);
}

void DebugTutorial::OrderDecks() {
    const auto& decks = mSession.info.debugDecks;
    if (!decks) return;
    const auto order = [](PlayerBO& player, const DebugDecks::Deck& deck) {
        // A deck that is marked as shuffled keeps the order it has.
        if (!deck.isShuffled) player.GameMat().OrderDeckByTemplateId(deck.cards);
    };
    order(mSession.duel->CurrentLocalPlayer(), decks->player);
    order(mSession.duel->CurrentOpponentPlayer(), decks->opponent);
}

}  // namespace driftpeak::screen::cardgame
