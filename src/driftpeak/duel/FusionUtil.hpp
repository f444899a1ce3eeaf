// Finds out which cards can fuse.
#pragma once

#include "driftpeak/duel/CardBO.hpp"

namespace driftpeak::duel {

struct FusionUtil {
    static bool MeetsFusionRequirements(const FusionRule& rule, const CardDefinition& ingredient);

    // The rule by which cards of these kinds fuse. The first card's rule counts if the second card satisfies
    // it. Otherwise the second card's rule counts. Null if they do not fuse.
    static const FusionRule* FindFusion(const CardDefinition& first, const CardDefinition& second);

    // Whether these two cards may be fused now. A card that has a partner already may not.
    static bool IsFusionPossible(CardBO first, CardBO second);
};

}  // namespace driftpeak::duel
