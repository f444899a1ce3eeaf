// A card of a duel, from its deck or the fusion that made it to the end. A light handle: pass it by value.
//
// A card lies in one place at a time: its side's deck, hand or graveyard, a slot of the mat, on another card
// with which it waits to fuse, or inside the card that they became.
#pragma once

#include <boost/container/small_vector.hpp>
#include <span>

#include "driftpeak/duel/Duel.hpp"

namespace driftpeak::duel {

class CardBO;
using CardList = boost::container::small_vector<CardBO, 16>;

class CardBO {
public:
    static constexpr std::int32_t MAX_VALUE = 99900;  // the highest attack that a card can have

    CardBO() = default;  // stands for no card
    CardBO(Duel& duel, CardIndex card) : mDuel(&duel), mIndex(card) {}
    // The card that an object stands for. A slot or a side gives no card.
    CardBO(Duel& duel, DuelObject object) : CardBO(duel, object.IsCard() ? object.AsCard() : NO_CARD) {}

    explicit operator bool() const { return mIndex != NO_CARD; }
    operator DuelObject() const { return DuelObject::Card(mIndex); }
    bool operator==(const CardBO& other) const { return mIndex == other.mIndex; }
    CardIndex Index() const { return mIndex; }

    const CardDefinition& Definition() const { return *State().definition; }
    std::int32_t CardId() const { return State().cardId; }
    std::int32_t CardTemplateId() const { return Definition().templateId; }
    bool IsMonster() const { return Definition().type == project::CardTypes::MONSTER_TYPE; }
    Side OwnerSide() const { return State().owner; }
    PlayerBO& Owner() const { return mDuel->Player(OwnerSide()); }

    int CurrentCardSlot() const { return State().slot; }  // -1 if the card lies in no slot
    ECardChannel Channel() const { return ChannelOfSlot(State().slot); }
    bool IsInGraveyard() const;

    // The card that waits on this one, to fuse with it.
    CardBO CardToFuseWith() const { return {*mDuel, State().cardToFuseWith}; }
    void SetCardToFuseWith(CardBO partner) { State().cardToFuseWith = partner.mIndex; }
    // The cards from which a fusion made this one. If other fusion results are among them, their ingredients
    // stand for them.
    CardList IngredientCardList() const;
    void SetIngredientCardList(const CardList& ingredients);
    bool IsFusionResult() const { return State().isFusionResult; }

    // -1 if the card never attacks.
    std::int32_t AttackPower() const { return Definition().attack > 0 ? State().attackPower : -1; }
    // A monster whose attack falls to 0 is dead.
    void SetAttackPower(std::int32_t value);

    bool IsDead() const { return State().isDead; }
    // Ends the card's effects, but for those that act when it is destroyed. It leaves the mat later.
    void SetDead();
    bool IsInvincible() const { return State().isInvincible; }
    void SetImmune(bool isImmune = true) { State().isInvincible = isImmune; }
    bool IsRez() const;  // true if the card is about to go back from the graveyard to the deck
    void SetRez();

    TriggerState& Trigger(std::size_t index) const {
        return mDuel->state.triggers[State().firstTrigger + index];
    }
    // Finds anew the cards and slots whose events the card's triggers wait for. Switches on the triggers that
    // are off, too, unless `activate` is false.
    void ActivateTriggers(bool activate = true);
    // Without `all`, the triggers for the card's own destruction stay on.
    void DeactivateTriggers(bool all = true);

    // Gives the card the values of its template again, and forgets what happened to it.
    void ResetCardValue();
    void OnStartRound();
    void OnRoundEnd();

    void OnEffectLaunched(const EffectInPlay& effect);
    void OnEffectResolved(const EffectInPlay& effect);
    // Some effects act only in a round in which another one of their card, their master, has acted. True when
    // the master with this number has.
    bool HasLaunchedMaster(std::int32_t masterActivation) const;

    // Shows how the card is destroyed. Called again for the same card, it shows nothing.
    void PlayCardDestroyed(const EffectInPlay& cause = {},
                           ECardGameVisualFeedback kind = ECardGameVisualFeedback::CARD_DESTROYED);
    void PlayCardGoesToGraveyard();
    // Moves the card from the mat to the graveyard, together with the card that waits on it to fuse.
    // Ingredients go there in place of the card that they became.
    void SendToGraveyard();

private:
    CardState& State() const { return mDuel->state[mIndex]; }
    TriggerState* Triggers() const { return mDuel->state.triggers.data() + State().firstTrigger; }
    std::size_t CountTriggers() const { return Definition().triggers.size(); }
    bool HasUsedAllEffects() const;

    Duel* mDuel = nullptr;
    CardIndex mIndex = NO_CARD;
};

CardList ToCards(Duel& duel, std::span<const CardIndex> cards);
// A card that never attacks counts as -1.
std::int64_t SumAttackPower(const CardList& cards);

}  // namespace driftpeak::duel
