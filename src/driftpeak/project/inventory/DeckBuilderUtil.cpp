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

}  // namespace driftpeak::project
