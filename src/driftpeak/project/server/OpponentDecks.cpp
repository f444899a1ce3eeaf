/*
 * Builds a random opponent deck whose strength follows that of another deck. The constructor
 * splits the usable cards into monsters and spells, rates them and orders each list by score;
 * MakeDeck only reads these lists. It finds where the other deck's scaled average falls in each
 * list, draws a small collection from the cards around that place and lets InstantDeck choose the
 * deck from it.
 */
#include "driftpeak/project/server/OpponentDecks.hpp"

#include <algorithm>

#include "driftpeak/project/deck/BackupCardAssociation.hpp"
#include "driftpeak/project/deck/CardValueCalculator.hpp"
#include "driftpeak/project/deck/InstantDeck.hpp"

namespace driftpeak::project {

namespace {

constexpr int MONSTER_KINDS = 12;
constexpr int SPELL_KINDS = 5;
constexpr double MAX_COPIES = 3;
// Cards of about the same score, from which the collection is drawn.
constexpr std::size_t CHOICE = 30;

std::shared_ptr<Card> CreateCard(const CardTemplate& definition) {
    const auto card = std::make_shared<Card>();
    card->itemTemplateId = definition.id;
    card->atkStat = definition.atkStat;
    card->defStat = definition.defStat;
    card->quantity = 1;
    return card;
}

}  // namespace

OpponentDecks::OpponentDecks(const std::vector<std::shared_ptr<const CardTemplate>>& cards) {
    for (const auto& card : cards) {
        // Backup ids are left out here, so GetAverageScore has to turn a deck's ids into normal
        // ones before it looks them up.
        if (card->fusionResult || BackupCardAssociation::GetTemplateIsBackup(card->id)) continue;
        RatedCards& rated = card->cardTypeId == CardTypes::SPELL_TYPE ? mSpells : mMonsters;
        rated.push_back({card, CalculateScoreForCardTemplate(*card, EInstantDeckTypes::ATTACK)});
    }
    for (RatedCards* const rated : {&mMonsters, &mSpells})
        std::ranges::stable_sort(*rated, {}, &RatedCard::score);
}

double OpponentDecks::GetAverageScore(const RatedCards& cards, const Deck& deck) {
    double score = 0;
    int count = 0;
    for (const std::int32_t id : deck) {
        const auto found = std::ranges::find(cards, BackupCardAssociation::GetNormalId(id),
                                             [](const RatedCard& each) { return each.card->id; });
        // MakeDeck passes the whole deck for either list, so spells are skipped while monsters are
        // averaged, and the other way round.
        if (found == cards.end()) continue;
        score += found->score;
        ++count;
    }
    return count > 0 ? score / count : 0;
}

OpponentDecks::Deck OpponentDecks::MakeDeck(const Deck& other, double share,
                                            platform::RandomSource& chance) const {
    InventoryManagerGame::Cards collection;
    std::vector<std::shared_ptr<const CardTemplate>> known;
    const auto collect = [&](const RatedCards& cards, int kinds) {
        const auto middle = static_cast<std::size_t>(
            std::ranges::lower_bound(cards, share * GetAverageScore(cards, other), {}, &RatedCard::score) -
            cards.begin());
        // The window has `middle` at its centre, but is shifted to stay inside the list. With 100
        // cards, middle 50 gives the indices 35 to 64, and middle 95 is clamped to 85 and gives 70
        // to 99. With 30 cards or fewer, it is the whole list.
        const std::size_t count = std::min(CHOICE, cards.size());
        const auto begin = cards.begin() +
                           static_cast<std::ptrdiff_t>(
                               std::clamp(middle, count / 2, cards.size() - (count - count / 2)) - count / 2);
        RatedCards choice(begin, begin + static_cast<std::ptrdiff_t>(count));
        for (; kinds > 0 && !choice.empty(); --kinds) {
            // The index is in range as long as Next() stays below 1. Erasing the drawn card gives
            // each one a single entry in the collection; copies come from the quantity, 1 to 3.
            const auto drawn = choice.begin() + static_cast<std::ptrdiff_t>(
                                                    chance.Next() * static_cast<double>(choice.size()));
            collection.push_back(CreateCard(*drawn->card));
            collection.back()->quantity = 1 + static_cast<std::int32_t>(chance.Next() * MAX_COPIES);
            known.push_back(drawn->card);
            choice.erase(drawn);
        }
    };
    collect(mMonsters, MONSTER_KINDS);
    collect(mSpells, SPELL_KINDS);
    // Dereferences without a check, so it may be asked only for ids that were drawn.
    const auto find = [&known](std::int32_t id) { return *std::ranges::find(known, id, &CardTemplate::id); };
    Deck deck;
    for (const auto& card :
         InstantDeck::GetInstantDeck(collection, EInstantDeckTypes::ATTACK, CardSeries::NONE, find))
        deck.push_back(card->itemTemplateId);
    return deck;
}

}  // namespace driftpeak::project
