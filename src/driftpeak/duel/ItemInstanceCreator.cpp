/*
 * Turns template ids into a duel's cards and power-ups by asking the given lookup for each id and
 * checking the kind of template that comes back.
 */
#include "driftpeak/duel/ItemInstanceCreator.hpp"

namespace driftpeak::duel {

std::vector<std::shared_ptr<project::Card>> ItemInstanceCreator::CreateCardDeckFromTemplateIds(
    std::span<const std::int32_t> ids, const TemplateLookup& getTemplateById) {
    std::vector<std::shared_ptr<project::Card>> deck;
    for (const std::int32_t id : ids) {
        const auto cardTemplate = std::dynamic_pointer_cast<const project::CardTemplate>(getTemplateById(id));
        // The cast gives null both for an unknown id and for a template of another kind, so the
        // deck can be shorter than the list of ids.
        if (!cardTemplate) continue;
        const auto card = std::make_shared<project::Card>();
        card->itemTemplateId = id;
        card->atkStat = cardTemplate->atkStat;
        card->defStat = cardTemplate->defStat;
        deck.push_back(card);
    }
    return deck;
}

std::vector<std::shared_ptr<const project::PowerUpTemplate>>
ItemInstanceCreator::CreatePowerUpFromTemplateIds(std::span<const std::int32_t> ids,
                                                  const TemplateLookup& getTemplateById) {
    std::vector<std::shared_ptr<const project::PowerUpTemplate>> powerUps;
    // Nulls are kept, so that each entry stands at the same place as its id.
    for (const std::int32_t id : ids)
        powerUps.push_back(std::dynamic_pointer_cast<const project::PowerUpTemplate>(getTemplateById(id)));
    return powerUps;
}

}  // namespace driftpeak::duel
