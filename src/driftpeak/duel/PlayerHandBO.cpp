/*
 * Works on the hand as a list of card indices in the duel's state, and wraps them as CardBO on
 * demand. Laying a card resets its values and renews its effects before the mat receives it.
 */
#include "driftpeak/duel/PlayerHandBO.hpp"

#include <algorithm>

#include "driftpeak/duel/EffectHandler.hpp"
#include "driftpeak/duel/PlayerBO.hpp"

namespace driftpeak::duel {

void PlayerHandBO::AddCard(const CardList& cards) {
    for (const CardBO card : cards) State().hand.push_back(card.Index());
}

void PlayerHandBO::RemoveCard(CardBO card) { std::erase(State().hand, card.Index()); }

void PlayerHandBO::PlaceCardOnMat(CardBO card, int slot, bool leavesHand) {
    card.ResetCardValue();
    mDuel.effects->RenewEffectsOf(card);
    if (leavesHand) RemoveCard(card);
    mDuel.Player(mOwner).GameMat().PlaceCardOnMat(card, slot);
}

// Several cards may share a template; the first in hand order is given.
CardBO PlayerHandBO::GetCardByAceId(std::int32_t templateId) const {
    const CardList cards = CardsInHand();
    const auto card = std::ranges::find(cards, templateId, &CardBO::CardTemplateId);
    return card == cards.end() ? CardBO() : *card;
}

CardBO PlayerHandBO::GetCardByUniqueId(std::int32_t cardId) const {
    const CardList cards = CardsInHand();
    const auto card = std::ranges::find(cards, cardId, &CardBO::CardId);
    return card == cards.end() ? CardBO() : *card;
}

std::vector<std::vector<std::int32_t>> PlayerHandBO::RetreiveCardPlacedForLivePvP(
    std::span<const CardPlacement> placement) const {
    std::vector<std::vector<std::int32_t>> slots;
    // Each list starts with its slot's index, by which later cards for that slot find it. Calls
    // for slot 2 with templates 40 and 55 build the single list {2, 40, 55}.
    const auto add = [&](int slot, CardBO card) {
        // CardToFuseWith gives no card where nothing was fused, and such a call must not open a
        // list.
        if (!card) return;
        auto entry = std::ranges::find(slots, slot, [](const auto& ids) { return ids.front(); });
        if (entry == slots.end()) entry = slots.insert(entry, {slot});
        entry->push_back(card.CardTemplateId());
    };
    for (const auto& [index, slot] : placement) {
        const CardBO card(mDuel, index);
        add(slot, card);
        add(slot, card.CardToFuseWith());
    }
    for (const CardBO card : mDuel.Player(mOwner).GameMat().GetCardsOnMat())
        add(card.CurrentCardSlot(), card.CardToFuseWith());
    return slots;
}

std::int64_t PlayerHandBO::GetChecksum() const { return SumAttackPower(CardsInHand()); }

}  // namespace driftpeak::duel
