/*
 * Makes empty decks, and adds up the life points that cards bring. A deck is first spread into
 * single copies and then reduced to template ids, and the sum is taken from the templates in the
 * inventory manager's cache. The text therefore follows the templates, and not the points stored
 * in the cards.
 */
#include "driftpeak/project/inventory/DeckBuilderUtil.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/project/inventory/InventoryManagerGame.hpp"
#include "driftpeak/project/inventory/ObjectGenerator.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "driftpeak/project/save/VEXMData.hpp"

namespace driftpeak::project {

std::shared_ptr<FullDeck> DeckBuilderUtil::GenerateEmptyDeck(std::string name) {
    const auto deck = ObjectGenerator::CreateDeck(VEXMData::GetNextId());
    deck->itemTemplateId = static_cast<std::int32_t>(core::ContainerTypes::DECK);
    deck->containerId = 0;
    deck->deckName = std::move(name);
    return deck;
}

std::vector<std::shared_ptr<Card>> DeckBuilderUtil::SplitCardList(
    const std::vector<std::shared_ptr<Card>>& cards) {
    std::vector<std::shared_ptr<Card>> copies;
    for (const auto& card : cards)
        for (std::int32_t i = 0; i < card->quantity; ++i) {
            // A clone, so that setting the quantity to 1 leaves the caller's stack as it is. A
            // stack of 3 gives three cards, and one of 0 gives none.
            copies.push_back(platform::CloneRecord(*card));
            copies.back()->quantity = 1;
        }
    return copies;
}

std::string DeckBuilderUtil::GenerateLifePointTextFromCardTemplateIdList(
    const std::vector<std::int32_t>& cardTemplateIds) {
    const auto& items = common::ManagerA::Require<InventoryManagerGame>().CacheLogic();
    std::int32_t lifePoints = 0;
    // Repeated ids count each time, and an id without a card template adds nothing. Two copies
    // with 1200 and one with 500 give 2900.
    for (const std::int32_t id : cardTemplateIds)
        if (const auto card = items.FindTemplate<CardTemplate>(id)) lifePoints += card->defStat;
    return Localize(ELocalizationName::DECK_BUILDER, "life_points_prefix") + std::to_string(lifePoints);
}

std::string DeckBuilderUtil::GenerateLifePointTextFromDeck(const std::shared_ptr<Deck>& deck) {
    std::vector<std::int32_t> cardTemplateIds;
    // The cast gives null for no deck and for a plain `Deck`. The list of ids then stays empty, as
    // it does when `amfCards` is unset, and the sum is 0.
    if (const auto full = std::dynamic_pointer_cast<FullDeck>(deck); full && full->amfCards)
        for (const auto& card : SplitCardList(*full->amfCards))
            cardTemplateIds.push_back(card->itemTemplateId);
    return GenerateLifePointTextFromCardTemplateIdList(cardTemplateIds);
}

}  // namespace driftpeak::project
