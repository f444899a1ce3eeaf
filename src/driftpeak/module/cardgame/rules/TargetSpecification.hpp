// Whom an effect concerns.
#pragma once

#include <vector>

#include "driftpeak/module/cardgame/rules/DuelObject.hpp"
#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::screen::cardgame {

// Lets cards pass by their kind. Of the four conditions, those at 0 are not set.
struct CardFilter {
    project::CardTypes type{};
    project::CardElements element{};
    project::CardFamilies family{};
    std::int32_t level = 0;  // the sign does not count

    bool operator==(const CardFilter&) const = default;
};

struct TargetSpecification {
    project::TargetTypes targetType{};
    CardFilter filter;
    // Where power-ups lie. When there are any, they are the targets, whatever the type and the filter say.
    std::vector<DuelObject> specifiedTargetList;

    static TargetSpecification GenerateFromCardEffect(const project::CardEffect& cardEffect);
    bool IsMultiTarget() const;
};

}  // namespace driftpeak::screen::cardgame
