// Which cards fuse.
#pragma once

#include "driftpeak/duel/CardBO.hpp"

namespace driftpeak::duel {

struct FusionUtil {
    static bool MeetsFusionRequirements(const FusionRule& rule, const CardDefinition& ingredient);

    // The rule by which cards of these kinds fuse: the first one's if the other satisfies it, else the second
    // one's. Null when they do not.
    static const FusionRule* FindFusion(const CardDefinition& first, const CardDefinition& second);

    // May these two cards be fused now? A card that has a partner already may not.
    static bool IsFusionPossible(CardBO first, CardBO second);
};

}  // namespace driftpeak::duel
