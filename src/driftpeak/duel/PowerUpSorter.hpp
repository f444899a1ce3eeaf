// Puts power-ups in order by what they do: those that change life points come first, then those that change
// attack, that destroy, and that make immune.
#pragma once

#include "driftpeak/duel/ItemInstanceCreator.hpp"

namespace driftpeak::duel {

class PowerUpSorter {
public:
    static void SortByEffect(std::vector<std::shared_ptr<const project::PowerUpTemplate>>& powerUps,
                             bool isReversed = false);
    // Puts the power-ups that a player owns into the same order.
    static void SortItemByEffect(std::vector<std::shared_ptr<project::Item>>& items,
                                 const TemplateLookup& getTemplateById, bool isReversed = false);
};

}  // namespace driftpeak::duel
