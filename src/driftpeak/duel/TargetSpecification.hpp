// Which sides, slots and cards an effect concerns.
#pragma once

#include <optional>
#include <vector>

#include "driftpeak/duel/DuelObject.hpp"
#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::duel {

// Lets cards pass by their kind. Of the four conditions, those at 0 are not set. Newer game data may name
// kinds that no card here has: then none passes.
struct CardFilter {
    project::CardTypes type{};
    project::CardElements element{};
    project::CardFamilies family{};
    std::int32_t level = 0;  // the level's sign does not count

    bool operator==(const CardFilter&) const = default;
};

struct TargetSpecification {
    project::TargetTypes targetType{};
    CardFilter filter;
    // Where a power-up lies. If this is set, even if it is empty, type and filter don't count.
    std::optional<std::vector<DuelObject>> specifiedTargetList;

    static TargetSpecification GenerateFromCardEffect(const project::CardEffect& cardEffect);
    bool IsMultiTarget() const;
};

}  // namespace driftpeak::duel
