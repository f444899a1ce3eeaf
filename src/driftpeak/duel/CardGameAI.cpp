#include "driftpeak/duel/CardGameAI.hpp"

#include <algorithm>
#include <tuple>

#include "driftpeak/duel/FusionUtil.hpp"
#include "driftpeak/duel/OperatorUtil.hpp"
#include "driftpeak/duel/RoundHandler.hpp"

namespace driftpeak::duel {

using project::CardTypes;
using project::EffectTriggers;

namespace {

// How much the computer likes to lay a spell, for each of the three lanes. They fight from the first to the
// last, so most spells do more in the first one. Those that act as the round starts are best in the last.
constexpr std::int32_t MULTI_TARGET_SPELL[] = {40, 20, 0};
constexpr std::int32_t HP_SPELL_CARD[] = {38, 15, 0};
constexpr std::int32_t HP_SPELL_CARD_OF_ROUND_START[] = {0, 15, 38};
// How much the computer likes to lay a spell that raises a monster's attack, if the monster in the spell's
// lane is the strongest of its side, the second, or any other: fusions can make monsters in the slots of
// spells, too. For spells that lower the attack, the weakest monster comes first.
constexpr std::int32_t POWER_INCREASE_SPELL[] = {35, 12, 0};
constexpr std::int32_t POWER_DECREASE_SPELL[] = {30, 10, 0};

bool IsRoundStart(EffectTriggers trigger) {
    return trigger >= EffectTriggers::START_ROUND_POSITIVE &&
           trigger <= EffectTriggers::START_ROUND_MAGIC_FIELD_NUM;
}

std::int32_t RateStatModifier(PlayerBO& player, ECardChannel channel, project::Operators operatorId) {
    const CardBO monster = player.GameMat().GetCardSlotByIndex(FirstCardSlotIndex(channel))->ContainedCard();
    if (!monster) return 0;
    const bool isIncrease = OperatorUtil::IsPositiveOperator(operatorId);
    std::size_t place = 0;
    for (const CardBO other : player.GameMat().GetCardsOnMat(CardTypes::MONSTER_TYPE))
        place += isIncrease ? other.AttackPower() > monster.AttackPower()
                            : other.AttackPower() < monster.AttackPower();
    const auto& points = isIncrease ? POWER_INCREASE_SPELL : POWER_DECREASE_SPELL;
    return points[std::min(place, std::size(points) - 1)];
}

std::int32_t RateSpell(PlayerBO& player, ECardChannel channel, const TriggerBO& trigger,
                       const EffectBO& effect) {
    const auto lane = LaneIndex(channel);
    if (effect.kind == EffectKind::NORMAL_ATTACK) return 0;
    if (effect.targetSpec.IsMultiTarget()) return MULTI_TARGET_SPELL[lane];
    if (effect.kind == EffectKind::HEALTH_EFFECT)
        return (IsRoundStart(trigger.eventType) ? HP_SPELL_CARD_OF_ROUND_START : HP_SPELL_CARD)[lane];
    if (effect.kind == EffectKind::CARD_STAT_MODIFIER)
        return RateStatModifier(player, channel, effect.operatorId);
    return 0;
}

}  // namespace

CardGameAI::CardGameAI(Duel& duel, Side side) : mDuel(duel), mPlayer(duel.Player(side)) {
    if (side == Side::OPPONENT) mPlayer.ai = this;
}

CardGameAI::~CardGameAI() {
    if (mPlayer.ai == this) mPlayer.ai = nullptr;
}

void CardGameAI::SetupToRun() {
    mMoves.assign(1, {});  // laying nothing is a move, too
    mBest = {};
    std::vector<CardToSlotAssociation> cards;
    for (const CardBO card : mPlayer.PlayerHand().CardsInHand()) {
        cards.push_back({card, {}});
        for (const CardSlot& slot : mPlayer.GameMat().CardSlotList())
            if (slot.CardFitsInSlot(card)) cards.back().availableCardSlots.push_back(slot.CardSlotIndex());
    }
    GenerateAssociations(cards, 0, {});
}

void CardGameAI::GenerateAssociations(const std::vector<CardToSlotAssociation>& cards, std::size_t first,
                                      const CardPlacements& move) {
    for (std::size_t i = first; i < cards.size(); ++i) {
        for (const int slot : cards[i].availableCardSlots) {
            if (!MayTake(slot, cards[i].card, move)) continue;
            CardPlacements extended = move;
            extended.push_back({cards[i].card.Index(), slot});
            mMoves.push_back(extended);
            GenerateAssociations(cards, i + 1, extended);
        }
    }
}

// A slot takes a second card only when the two can fuse.
bool CardGameAI::MayTake(int slot, CardBO card, const CardPlacements& move) const {
    const auto other = std::ranges::find(move, slot, &CardPlacement::slot);
    return other == move.end() ||
           FusionUtil::FindFusion(CardBO(mDuel, other->card).Definition(), card.Definition());
}

bool CardGameAI::ProcessPossibilities() {
    if (mMoves.empty()) return false;
    Tried tried{.move = std::move(mMoves.back())};
    mMoves.pop_back();
    const RoundResult result = TestPossibility(tried.move);
    tried.value = result.CalculateResultValue();
    tried.placesCards = result.nbrAIPlacedCards > 0;
    if (IsBetter(tried, mBest)) mBest = std::move(tried);
    return !mMoves.empty();
}

bool CardGameAI::IsBetter(const Tried& tried, const Tried& best) {
    const auto rank = [](const Tried& move) {
        return std::tuple(move.placesCards, move.value, move.move.size());
    };
    return rank(tried) > rank(best);
}

RoundResult CardGameAI::TestPossibility(const CardPlacements& move) {
    if (mPlayer.GetSide() == Side::OPPONENT) {
        mPlayer.chosenCards = move;
        const RoundResult result = mDuel.rounds->CalculateRoundResult(false);
        mDuel.rounds->RevertToFirstState();
        mPlayer.chosenCards.clear();
        return result;
    }

    // A round places the opponent's cards itself, but expects the player's on the mat. So they are laid here;
    // and the opponent's choice, which the player can't know, is put away meanwhile.
    mBefore = mDuel.state;
    const CardPlacements opponentsChoice = std::exchange(mDuel.CurrentOpponentPlayer().chosenCards, {});
    mPlayer.chosenCards = move;
    const auto placed = mPlayer.PlaceChosenCards(true);
    RoundResult result = mDuel.rounds->CalculateRoundResult(false).Swapped();
    result.nbrAIPlacedCards = static_cast<std::int32_t>(placed.size());
    mDuel.rounds->RevertToFirstState();
    mDuel.state = *mBefore;
    mPlayer.chosenCards.clear();
    mDuel.CurrentOpponentPlayer().chosenCards = opponentsChoice;
    return result;
}

void CardGameAI::CalculateCardPlacementValue() {
    std::int32_t& value = mDuel.rounds->CurrentRoundResult().spellCardPlacementValue;
    for (const CardBO spell : mPlayer.GameMat().GetCardsOnMat(CardTypes::SPELL_TYPE))
        for (const TriggerBO& trigger : spell.Definition().triggers)
            for (const EffectBO& effect : trigger.effectList)
                value += RateSpell(mPlayer, spell.Channel(), trigger, effect);
}

}  // namespace driftpeak::duel
