// What effects are made of.
#include <gmock/gmock.h>

#include "driftpeak/duel/EffectBO.hpp"
#include "driftpeak/duel/OperatorUtil.hpp"
#include "driftpeak/duel/SortRanks.hpp"
#include "support/CardText.hpp"

namespace driftpeak::duel {
namespace {

using project::Operators;
using testing::ElementsAre;
using testing::Field;

// Wraps the text in a card without attack, so that the reader of whole cards can be used, and
// returns a copy, since the card is gone after this line.
project::Effect ReadEffect(const std::string& text) {
    return *test::ReadCard("0 [" + text + "]")->effects[0]->effect;
}

TEST(Effect, MakesOneChangeForEachThingThatItSays) {
    using enum EffectKind;
    // The text names the changes in the reverse of the order expected below. The result follows a
    // fixed order of kinds, not the order of the words.
    const auto effects = CreateEffects(ReadEffect(":resurrect break immune destroy life +5 attack -1"), {});
    EXPECT_THAT(
        effects,
        ElementsAre(Field(&EffectBO::kind, CARD_STAT_MODIFIER), Field(&EffectBO::kind, HEALTH_EFFECT),
                    Field(&EffectBO::kind, DESTROY_CARD_EFFECT),
                    Field(&EffectBO::kind, GRANT_IMMUNITY_EFFECT),
                    Field(&EffectBO::kind, BREAK_IMMUNITY_EFFECT), Field(&EffectBO::kind, RESURRECT_EFFECT)));
    project::Effect effect;
    // An effect that says nothing makes no change at all. One that only touches the defense still
    // makes one, which leaves the attack alone with a modifier of 0.
    EXPECT_TRUE(CreateEffects(effect, {}).empty());
    effect.defModifier = 2;
    EXPECT_THAT(CreateEffects(effect, {}), ElementsAre(Field(&EffectBO::modifier, 0)));
}

TEST(Effect, GrowsWithFriendsUpToALimit) {
    struct Row {
        double modifier, multiplier;
        std::optional<std::int32_t> friends;
        std::int32_t attack;
    };
    // The modifier grows by the multiplier for each friend, and at most 5 friends count: 10 + 2 *
    // 3 = 16, but 8 friends give 10 + 2 * 5 = 20. Fractions are cut before the sum as well as
    // after it, so 2.7 with 0.5 * 3 gives 3, although the plain sum would be 4.2. Without a number
    // of friends or a multiplier, the modifier stays as it is.
    constexpr Row ROWS[] = {{10, 2, 3, 16},
                            {10, 2, 8, 20},
                            {10, -2, 8, 0},
                            {10, -2, 0, 10},
                            {2, 0.5, 3, 3},
                            {2.7, 0.5, 3, 3},
                            {10, 2, std::nullopt, 10},
                            {10, platform::UNSET, 3, 10}};
    for (const auto& [modifier, multiplier, friends, attack] : ROWS) {
        project::Effect effect;
        effect.atkModifier = modifier;
        effect.friendEffect = true;
        effect.friendMultiplierValue = multiplier;
        effect.maxNbFriend = 5;
        EXPECT_EQ(CreateEffects(effect, {}, friends).at(0).modifier, attack);
    }
}

TEST(OperatorUtil, StaysWithin32Bits) {
    using enum Operators;
    // Dividing by zero gives 0 instead of failing, and -3.5 is cut towards zero. 65536 * 65536 is
    // 2^32, which stops at the largest 32-bit value. An unknown operator returns its left side.
    EXPECT_EQ(OperatorUtil::ApplyOperator(DIVIDE, 7, 0), 0);
    EXPECT_EQ(OperatorUtil::ApplyOperator(DIVIDE, -7, 2), -3);
    EXPECT_EQ(OperatorUtil::ApplyOperator(TIMES, 65536, 65536), 2147483647);
    EXPECT_EQ(OperatorUtil::ApplyOperator(Operators{9}, 12, 5), 12);
}

TEST(TargetSpecification, KnowsWhatHitsMany) {
    using enum project::TargetTypes;
    EXPECT_TRUE(TargetSpecification{.targetType = ACTIVE_CHANNEL}.IsMultiTarget());
    EXPECT_FALSE(TargetSpecification{.targetType = TRIGGER_DISPATCHER}.IsMultiTarget());
    // A list that names two targets makes it many, with no target type given.
    EXPECT_TRUE(
        (TargetSpecification{.specifiedTargetList = {{Side::LOCAL, Side::OPPONENT}}}.IsMultiTarget()));
}

// These are checked while compiling. TIMES sorts before MINUS and a lane before all cards, while
// NONE comes after the real operators and card types named here.
static_assert(SortRank(Operators::TIMES) < SortRank(Operators::MINUS));
static_assert(SortRank(Operators::DIVIDE) < SortRank(Operators::NONE));
static_assert(SortRank(project::CardTypes::SPELL_TYPE) < SortRank(project::CardTypes::NONE));
static_assert(SortRank(project::TargetTypes::ACTIVE_CHANNEL) < SortRank(project::TargetTypes::ALL_CARDS));
// Among targets, NONE has no place of its own, so a sort by rank can't tell these two apart.
static_assert(SortRank(project::TargetTypes::NONE) == SortRank(project::TargetTypes::TRIGGER_DISPATCHER));

}  // namespace
}  // namespace driftpeak::duel
