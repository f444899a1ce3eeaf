/*
 * A slot that isn't active refuses every card; a filled one fails the type check but passes the
 * card check if both can fuse.
 */
#include "driftpeak/duel/CardSlot.hpp"

#include "driftpeak/duel/FusionUtil.hpp"

namespace driftpeak::duel {

bool CardSlot::CardTypeFitsInSlot(project::CardTypes type) const { return Accepts(type) && !ContainedCard(); }

bool CardSlot::CardFitsInSlot(CardBO card) const {
    if (!Accepts(card.Definition().type)) return false;
    const CardBO contained = ContainedCard();
    return !contained || FusionUtil::IsFusionPossible(contained, card);
}

}  // namespace driftpeak::duel
