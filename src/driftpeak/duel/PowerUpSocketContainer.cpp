/*
 * Decides which power-ups a side or a card slot takes, and what they act on. It keeps only
 * pointers to them, so a power-up must be removed here before it is destroyed.
 */
#include "driftpeak/duel/PowerUpSocketContainer.hpp"

#include "driftpeak/duel/PlayerBO.hpp"

namespace driftpeak::duel {

namespace {

const CardSlot& SlotAt(const Duel& duel, DuelObject place) {
    return *duel.Player(place.SideOfSlot()).GameMat().GetCardSlotByIndex(place.IndexOfSlot());
}

}  // namespace

EPowerUpSocketId PowerUpSocketContainer::Id() const {
    using enum EPowerUpSocketId;
    if (mPlace.IsPlayer())
        return mPlace.AsPlayer() == Side::LOCAL ? LOCAL_PLAYER_SOCKET_ID : OPPONENT_PLAYER_SOCKET_ID;
    const Side side = mPlace.SideOfSlot();
    // Concerns slots alone, as sides have returned above: the opponent's side keeps its number
    // even in a live duel.
    if (side == Side::OPPONENT && mDuel->pvp.PvpModeEnabled()) return NONE;
    return GetIdByChannelForCardSlot(mPlace.IndexOfSlot(), side);
}

bool PowerUpSocketContainer::CanContainEffect(const EffectBO& effect) const {
    if (mPowerUps.size() == NBR_SOCKETS) return false;
    switch (effect.kind) {
        case EffectKind::HEALTH_EFFECT:
            return mPlace.IsPlayer();
        case EffectKind::CARD_STAT_MODIFIER:
            return !mPlace.IsPlayer() &&
                   SlotAt(*mDuel, mPlace).AllowedCardType() == project::CardTypes::MONSTER_TYPE;
        case EffectKind::DESTROY_CARD_EFFECT:
        case EffectKind::GRANT_IMMUNITY_EFFECT:
            return !mPlace.IsPlayer();
        default:
            return false;
    }
}

DuelObject PowerUpSocketContainer::LinkedEffectMod() const {
    if (mPlace.IsPlayer()) return mPlace;
    // Looked up at each call, so a power-up laid on an empty slot can act on a card that arrives
    // later.
    const CardBO card = SlotAt(*mDuel, mPlace).ContainedCard();
    return card ? DuelObject(card) : mPlace;
}

void PowerUpSocketContainer::AddPowerUp(PowerUpBO& powerUp) {
    if (mPowerUps.size() < NBR_SOCKETS) mPowerUps.push_back(&powerUp);
}

// Erasing closes the gap: without the first of three, the other two move up and the last socket is
// free.
void PowerUpSocketContainer::RemovePowerUp(const PowerUpBO& powerUp) { std::erase(mPowerUps, &powerUp); }

}  // namespace driftpeak::duel
