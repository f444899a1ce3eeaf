/*
 * Tells whether a slot can receive a card: by type alone it has to be empty, while a given card
 * may also join one that it can fuse with.
 */
#include "driftpeak/module/cardgame/rules/CardSlot.hpp"

#include "driftpeak/module/cardgame/rules/FusionUtil.hpp"

namespace driftpeak::screen::cardgame {

bool CardSlot::CardTypeFitsInSlot(project::CardTypes type) const { return Accepts(type) && !ContainedCard(); }

bool CardSlot::CardFitsInSlot(CardBO card) const {
    if (!Accepts(card.Definition().type)) return false;
    const CardBO contained = ContainedCard();
    return !contained || FusionUtil::IsFusionPossible(contained, card);
}

}  // namespace driftpeak::screen::cardgame
