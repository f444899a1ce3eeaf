#include "driftpeak/project/inventory/DeckBuilderUtil.hpp"

#include "driftpeak/project/inventory/ObjectGenerator.hpp"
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
            copies.push_back(platform::CloneRecord(*card));
            copies.back()->quantity = 1;
        }
    return copies;
}

}  // namespace driftpeak::project
