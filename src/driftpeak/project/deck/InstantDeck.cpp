/*
 * Turns the cards that a player owns into one deck list. GetInstantDeck moves backups to the end,
 * CreateUsableCardList spreads each stack into single entries up to the copy limit, and Creator
 * rates and sorts these entries and picks from the top. The sorting steps are stable, so the order
 * of the input decides between cards of equal score. A shortage is logged and gives a shorter
 * deck.
 */
#include "driftpeak/project/deck/InstantDeck.hpp"

#include <algorithm>
#include <cmath>
#include <map>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/deck/BackupCardAssociation.hpp"
#include "driftpeak/project/deck/CardValueCalculator.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project::InstantDeck {

using Cards = InventoryManagerGame::Cards;

namespace {

constexpr std::ptrdiff_t DECK_SIZE = InventoryManagerGame::DECK_SIZE;
constexpr std::ptrdiff_t SPELL_CARDS_PER_DECK = 5;
constexpr std::int32_t MAX_SAME_CARD_PER_DECK = 3;

void Report(const std::string& message) {
    tovra::Log::Report("InstantDeck::GetInstantDeck", message, tovra::Log::CRITICAL);
}

struct RatedCard {
    std::shared_ptr<Card> card;
    double score;  // a whole number, so that cards that are almost as good stay in the player's order
};

class Creator {
public:
    Creator(const Cards& usableCards, EInstantDeckTypes deckType, CardSeries series,
            const TemplateFinder& findTemplate) {
        for (const auto& card : usableCards) {
            const auto cardTemplate = findTemplate(card->itemTemplateId);
            // Cards can still drop out here, after GetInstantDeck has checked the size of the
            // list. That is why BuildDeck checks the size once more.
            if (!cardTemplate || (series != CardSeries::NONE && cardTemplate->cardSerieId != series))
                continue;
            // Scores of 87.9 and 87.2 both become 87, and the stable sort below then leaves the
            // two cards in the order in which they came.
            const double score = std::trunc(CalculateScoreForCard(*card, *cardTemplate, deckType));
            if (cardTemplate->cardTypeId == CardTypes::MONSTER_TYPE)
                mMonsters.push_back({card, score});
            else if (cardTemplate->cardTypeId == CardTypes::SPELL_TYPE)
                mSpells.push_back({card, score});
            else
                tovra::Log::Report("InstantDeck::GetInstantDeck", "Received unhandled", tovra::Log::ERROR);
        }
        for (auto* const rated : {&mMonsters, &mSpells})
            std::ranges::stable_sort(*rated, std::ranges::greater(), &RatedCard::score);
    }

    // Spells beyond the first five only fill up what monsters leave open. With 9 spells and 8
    // monsters, a deck of 15 gets 5 spells, 8 monsters and 2 more spells.
    Cards BuildDeck() const {
        // The minimum keeps the iterator inside the list when there are fewer than five spells.
        const auto otherSpells = mSpells.begin() + std::min(SPELL_CARDS_PER_DECK, std::ssize(mSpells));
        Cards deck;
        const auto add = [&deck](auto first, auto last) {
            for (; first != last && std::ssize(deck) < DECK_SIZE; ++first) deck.push_back(first->card);
        };
        add(mSpells.begin(), otherSpells);
        add(mMonsters.begin(), mMonsters.end());
        add(otherSpells, mSpells.end());
        if (std::ssize(deck) < DECK_SIZE)
            Report("Something went wrong during deck creation, created deck will be incomplete.");
        return deck;
    }

private:
    std::vector<RatedCard> mMonsters;
    std::vector<RatedCard> mSpells;
};

}  // namespace

std::shared_ptr<const CardTemplate> FindInInventory(std::int32_t id) {
    return common::ManagerA::Require<InventoryManagerGame>().CacheLogic().FindTemplate<CardTemplate>(id);
}

// The limit counts by normal id, so a card and its backup share it, across stacks. A stack of 2
// normal cards followed by 4 backups gives 2 normal entries and 1 backup. Entries from one stack
// point to the same Card object.
Cards CreateUsableCardList(const Cards& ownedCards) {
    std::map<std::int32_t, std::int32_t> counts;
    Cards usable;
    for (const auto& card : ownedCards) {
        std::int32_t& count = counts[BackupCardAssociation::GetNormalId(card->itemTemplateId)];
        for (std::int32_t i = 0; i < card->quantity && count < MAX_SAME_CARD_PER_DECK; ++i, ++count)
            usable.push_back(card);
    }
    return usable;
}

Cards GetInstantDeck(const Cards& ownedCards, EInstantDeckTypes deckType, CardSeries series,
                     const TemplateFinder& findTemplate) {
    // Backups only stand in for cards that the player lacks, as other cards are better.
    Cards cards = ownedCards;
    // Must come before CreateUsableCardList, which uses up the limit in list order.
    std::ranges::stable_partition(cards, [](const auto& card) {
        return !BackupCardAssociation::GetTemplateIsBackup(card->itemTemplateId);
    });
    Cards usable = CreateUsableCardList(cards);
    if (std::ssize(usable) < DECK_SIZE) {
        Report("Received list of '" + std::to_string(usable.size()) + "' cards, minimum is '" +
               std::to_string(DECK_SIZE) + "', deck will be incomplete.");
        return usable;
    }
    if (deckType == EInstantDeckTypes::ATTACK || deckType == EInstantDeckTypes::DEFENSE ||
        deckType == EInstantDeckTypes::BALANCED)
        return Creator(usable, deckType, series, findTemplate).BuildDeck();
    Report("Received unhandled deck type , random deck will be returned.");
    // This can only shorten the list, as the check above has ensured enough entries; no null cards
    // are added.
    usable.resize(DECK_SIZE);
    return usable;
}

}  // namespace driftpeak::project::InstantDeck
