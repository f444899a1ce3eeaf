// A place for one card on a side's mat. A light handle: pass it by value.
#pragma once

#include "driftpeak/duel/CardBO.hpp"

namespace driftpeak::duel {

class CardSlot {
public:
    CardSlot(Duel& duel, Side owner, int index, bool isActive)
        : mDuel(&duel), mOwner(owner), mIndex(index), mIsActive(isActive) {}

    operator DuelObject() const { return DuelObject::Slot(mOwner, mIndex); }
    int CardSlotIndex() const { return mIndex; }
    ECardChannel Channel() const { return ChannelOfSlot(mIndex); }
    project::CardTypes AllowedCardType() const {
        return mIndex == FirstCardSlotIndex(Channel()) ? project::CardTypes::MONSTER_TYPE
                                                       : project::CardTypes::SPELL_TYPE;
    }
    CardBO ContainedCard() const {
        return {*mDuel, mDuel->state[mOwner].slots[static_cast<std::size_t>(mIndex)]};
    }

    // True if the slot takes this type of card, is empty, and is not blocked for the duel.
    bool CardTypeFitsInSlot(project::CardTypes type) const;
    // True if the card can be laid here now. The slot may also hold a card with which it can fuse.
    bool CardFitsInSlot(CardBO card) const;

private:
    bool Accepts(project::CardTypes type) const { return mIsActive && type == AllowedCardType(); }

    Duel* mDuel;
    Side mOwner;
    int mIndex;
    bool mIsActive;
};

}  // namespace driftpeak::duel
