/*
 * Rates a card by adding up its weighted attack and defense, the value of its effects and a fixed
 * bonus for some templates. Both public functions go through `CalculateScore` and differ only in
 * whether the attack and defense come from the player's copy or from the template. The deck type
 * changes just the weights of these two, so effects and bonuses count the same in every deck.
 */
#include "driftpeak/project/deck/CardValueCalculator.hpp"

#include <algorithm>

#include "platform/base/Numbers.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

namespace {

// The points of cards and effects are divided by this.
constexpr double SCORE_RATIO = 100;

struct StatWeights {
    double attack;
    double defense;
};
// For 1500 attack and 1000 defense, `ATTACK` gives 30 + 5 = 35, `BALANCED` 15 + 5 = 20 and
// `DEFENSE` 15 + 10 = 25.
StatWeights WeightsOf(EInstantDeckTypes deckType) {
    switch (deckType) {
        case EInstantDeckTypes::ATTACK:
            return {2, 0.5};
        case EInstantDeckTypes::BALANCED:
            return {1, 0.5};
        case EInstantDeckTypes::DEFENSE:
            return {1, 1};
        case EInstantDeckTypes::CUSTOM_DECK:
            break;
    }
    tovra::Log::Report("CardValueCalculator", "Invalid deck type received :: " +
                                                  std::to_string(static_cast<std::int32_t>(deckType)));
    // With zero weights a card is still rated, but by its effects and bonus alone.
    return {0, 0};
}

// What the points of an effect are multiplied by.
enum class Amount { FIXED, ATTACK, LIFE };
struct EffectValue {
    CardEffectTypes type;
    double points;
    Amount amount;
};
using enum CardEffectTypes;
using enum Amount;
// The lookup takes the first row that matches, so each type needs a single row. Where points are
// multiplied by a modifier, the sign of the result depends on both.
constexpr EffectValue EFFECT_VALUES[] = {
    {ANNIHILATE_TYPE, 35, FIXED},
    {ANNIHILATE_MONSTERS, 50, FIXED},
    {ANNIHILATE_SPELLS, 35, FIXED},
    {ATTRIBUTE_BOOST, 4, ATTACK},
    {BACKFIRE, -1, LIFE},
    {BOOST, 2, ATTACK},
    {BOOST_ALL, 6, ATTACK},
    {COURAGE, 0.5, ATTACK},
    {CRIPPLE, 3, ATTACK},
    {CRIPPLE_ALL, 9, ATTACK},
    {DESTROY_MONSTER, 25, FIXED},
    {DESTROY_SPELL, 10, FIXED},
    {DRAIN, 4, ATTACK},
    {EMPATHY, 1, ATTACK},
    {FAREWELL, 0.5, LIFE},
    {FEEBLE, -1, ATTACK},
    {FEEBLE_ALL, -3, ATTACK},
    {FRAGILE, -3, FIXED},
    {HEAL, 0.5, LIFE},
    {HEAL_OPPONENT, -0.5, LIFE},
    {HURT_OPPONENT, 3, LIFE},
    {IMMUNE, 10, FIXED},
    {IMMUNE_ALL, 50, FIXED},
    {IMMUNE_ALL_TYPE, 35, FIXED},
    {MIRROR, 2, LIFE},
    {OSMOSIS, 5, ATTACK},
    {PARTING_GIFT, 2, LIFE},
    {RAGE, 3, ATTACK},
    {REQUIEM, 2, ATTACK},
    {SACRIFICE_ALL_MONSTERS, -10, FIXED},
    {SACRIFICE_ALL_SPELLS, -6, FIXED},
    {SACRIFICE_ALL_TYPE, -7, FIXED},
    {SACRIFICE_MONSTER, -5, FIXED},
    {SACRIFICE_SPELL, -3, FIXED},
    {SELF_DESTRUCT, -4, FIXED},
    {SHARED_FATE, 7, FIXED},
    {SHOCK, 3, LIFE},
    {SNEAK, 25, FIXED},
    {SOOTHE, 0.5, LIFE},
    {SORROW, -1, LIFE},
    {TIMIDITY, -3, ATTACK},
    {TYPE_BOOST, 4, ATTACK},
    {LAST_STAND, 1, ATTACK},
    {FIRST_STRIKE, 2, ATTACK},
    {POWER_REDISTRIBUTION, 3.5, ATTACK},
};

// For cards that are worth more, or less, than their numbers tell.
struct SpecialCardCase {
    std::int32_t cardTemplateId;
    double bonus;
};
// These are added to the finished score and not divided by `SCORE_RATIO`: the 25 of template 353
// weighs as much as 2500 attack at a weight of 1.
constexpr SpecialCardCase SPECIAL_CARD_CASES[] = {
    {382, 5},   {353, 25},  {379, 10}, {366, 3},  {361, 15}, {362, 30}, {463, -20},
    {367, 45},  {358, -10}, {151, 30}, {363, 5},  {368, 5},  {545, 20}, {156, -5},
    {589, 291}, {594, 81},  {590, 3},  {591, 27}, {592, 90},
};

double ScoreOf(const Effect& effect) {
    const auto value = std::ranges::find(EFFECT_VALUES, effect.cardEffectTypeId, &EffectValue::type);
    // An effect type without a row is worth nothing, and this isn't logged.
    if (value == std::end(EFFECT_VALUES)) return 0;
    // Fixed values have to leave here, because the next line treats whatever isn't `LIFE` as
    // `ATTACK`.
    if (value->amount == FIXED) return value->points;
    const double modifier = value->amount == LIFE ? effect.hpModifier : effect.atkModifier;
    // A `DRAIN` with an attack modifier of 500 is worth 500 / 100 * 4 = 20. An effect whose
    // modifier isn't set adds nothing.
    return platform::IsSet(modifier) ? modifier / SCORE_RATIO * value->points : 0;
}

double CalculateScore(std::int32_t attack, std::int32_t defense, const CardTemplate& cardTemplate,
                      EInstantDeckTypes deckType) {
    const StatWeights weights = WeightsOf(deckType);
    // `SCORE_RATIO` is a double, so fractions survive: 1450 attack counts as 14.5 and not as 14.
    double score = attack / SCORE_RATIO * weights.attack + defense / SCORE_RATIO * weights.defense;
    for (const auto& cardEffect : cardTemplate.effects)
        if (cardEffect->effect) score += ScoreOf(*cardEffect->effect);
    const auto special =
        std::ranges::find(SPECIAL_CARD_CASES, cardTemplate.id, &SpecialCardCase::cardTemplateId);
    return special != std::end(SPECIAL_CARD_CASES) ? score + special->bonus : score;
}

}  // namespace

// The template has to be the card's own. Nothing here compares the two, and effects and bonus are
// taken from the template.
double CalculateScoreForCard(const Card& card, const CardTemplate& cardTemplate, EInstantDeckTypes deckType) {
    return CalculateScore(card.atkStat, card.defStat, cardTemplate, deckType);
}

double CalculateScoreForCardTemplate(const CardTemplate& cardTemplate, EInstantDeckTypes deckType) {
    return CalculateScore(cardTemplate.atkStat, cardTemplate.defStat, cardTemplate, deckType);
}

}  // namespace driftpeak::project
