// Makes the items that a duel is given, from the ids of their templates.
#pragma once

#include <functional>
#include <memory>
#include <span>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::duel {

// Gives the item template with an id, from the inventory's cache. Null if there is none.
using TemplateLookup = std::function<std::shared_ptr<const project::ItemTemplate>(std::int32_t id)>;

class ItemInstanceCreator {
public:
    // Makes a card for each id. The cards belong to nobody. An id without a card template is left out.
    static std::vector<std::shared_ptr<project::Card>> CreateCardDeckFromTemplateIds(
        std::span<const std::int32_t> ids, const TemplateLookup& getTemplateById);

    // Gives null for an id without a power-up template.
    static std::vector<std::shared_ptr<const project::PowerUpTemplate>> CreatePowerUpFromTemplateIds(
        std::span<const std::int32_t> ids, const TemplateLookup& getTemplateById);
};

}  // namespace driftpeak::duel
