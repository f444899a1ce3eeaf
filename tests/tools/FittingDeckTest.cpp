// The decks with which the tool `duel` weighs a chapter.
#include "FittingDeck.hpp"

#include <gmock/gmock.h>

#include "support/Folders.hpp"

namespace {

using driftpeak::project::CardSeries;

TEST(FittingDeckTest, HasOnlyCardsOfTheSeriesThatTheMapAllows) {
    const CardCatalogue cards(test::ApplicationFolder());
    // Offers one deck made from all the ids that DeckCardIds gives, so both series are picked from
    // the same cards.
    const DeckCards owned = cards.MakeDeck(cards.DeckCardIds());
    for (const CardSeries series : {CardSeries::SERIE_1, CardSeries::SERIE_2}) {
        const DeckCards deck = MakeFittingDeck(cards, owned, {}, series);
        // Without this, an empty deck would pass the loop below.
        EXPECT_EQ(deck.size(), 15);
        for (const auto& card : deck) EXPECT_EQ(cards.Find(card->itemTemplateId)->cardSerieId, series);
    }
}

}  // namespace
