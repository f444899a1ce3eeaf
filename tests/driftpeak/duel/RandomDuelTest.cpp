// Whole duels with cards made by chance, which do anything that the vocabulary can say: what must hold
// whatever they do.
#include <gtest/gtest.h>

#include "driftpeak/duel/EffectHandler.hpp"
#include "driftpeak/duel/ItemInstanceCreator.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "platform/base/RandomSource.hpp"
#include "support/CardPlaces.hpp"

namespace driftpeak::duel {
namespace {

using namespace project;

constexpr int NBR_TEMPLATES = 80;
constexpr int DECK_SIZE = 15;

class Chance {
public:
    explicit Chance(std::uint64_t seed) : source(seed) {}

    // Scales a draw to 0 up to count - 1, given draws from 0 to below 1: with count 7, a draw of
    // 0.5 gives 3.
    int Number(int count) { return static_cast<int>(source.Next() * count); }
    bool Of(double share) { return source.Next() < share; }
    template <class Enum>
    Enum Any() {
        const auto rows = common::GetList<Enum>();
        return rows[static_cast<std::size_t>(Number(static_cast<int>(rows.size())))].id;
    }
    // Gives the enum's zero value about nine times in ten, and otherwise a row from its list.
    template <class Enum>
    Enum Maybe() {
        return Of(0.1) ? Any<Enum>() : Enum{};
    }

    // Open to RandomDuel, which passes it to the duel as its random source.
    platform::RandomSource source;
};

// Builds one effect line from a run of draws. Adding or moving a draw changes the cards that a
// seed yields from there on, though two runs with the same seed still agree.
std::shared_ptr<CardEffect> MakeEffect(Chance& chance) {
    const auto line = std::make_shared<CardEffect>();
    Effect& effect = *(line->effect = std::make_shared<Effect>());
    line->triggerId = chance.Any<EffectTriggers>();
    // These targets are heard by most triggers, so they are drawn more often.
    constexpr TargetTypes COMMON[] = {TargetTypes::PLAYER, TargetTypes::OPPONENT, TargetTypes::ALL_CARDS,
                                      TargetTypes::ACTIVE_CHANNEL};
    line->triggerDispatcherId =
        chance.Of(0.7) ? COMMON[chance.Number(std::size(COMMON))] : chance.Any<TargetTypes>();
    line->targetTypeId = chance.Any<TargetTypes>();
    // One line in ten draws a number from -4 to 4, which may again be 0.
    line->triggerValue = chance.Of(0.1) ? chance.Number(9) - 4 : 0;
    line->dispatcherElementId = chance.Maybe<CardElements>();
    line->targetCardTypeId = chance.Maybe<CardTypes>();
    // Runs from 1 to 1 + 4 * 99 = 397 and is never 0. The first factor is 0 in a fifth of the
    // draws, so an amount of 1 is common.
    const int amount = 1 + chance.Number(5) * chance.Number(100);
    // Of seven equal chances, attack gets two and the other five kinds get one each, so an effect
    // does exactly one kind of thing.
    switch (chance.Number(7)) {
        case 0:
        case 1:
            effect.atkModifier = amount;
            effect.atkOperatorId = chance.Any<Operators>();
            break;
        case 2:
            effect.hpModifier = amount;
            effect.hpOperatorId = chance.Any<Operators>();
            break;
        case 3:
            effect.destroyCard = true;
            break;
        case 4:
            effect.grantImmunity = true;
            break;
        case 5:
            effect.breakImmunity = true;
            break;
        default:
            effect.resurrect = true;
    }
    // Master and slave are drawn apart from each other, so an effect can have both, or a slave
    // number for which its card has no master.
    effect.master = chance.Of(0.2) ? 1 + chance.Number(2) : 0;
    effect.slave = chance.Of(0.2) ? 1 + chance.Number(2) : 0;
    effect.singleActivation = chance.Of(0.5);
    effect.oncePerGame = chance.Of(0.2);
    effect.necro = chance.Of(0.2);
    return line;
}

std::shared_ptr<CardTemplate> MakeTemplate(Chance& chance, std::int32_t id) {
    const auto card = std::make_shared<CardTemplate>();
    card->id = id;
    card->cardTypeId = chance.Of(0.7) ? CardTypes::MONSTER_TYPE : CardTypes::SPELL_TYPE;
    card->cardElementId = chance.Any<CardElements>();
    const bool isMonster = card->cardTypeId == CardTypes::MONSTER_TYPE;
    // Monsters get 0 to 900 attack in steps of 100, and about one spell in ten draws from the same
    // range. For monsters the || skips the second draw, so the two kinds use up different numbers
    // of draws.
    card->atkStat = isMonster || chance.Of(0.1) ? 100 * chance.Number(10) : 0;
    card->defStat = isMonster ? 100 * chance.Number(20) : 0;
    card->selfDestruct = !isMonster && chance.Of(0.3);
    for (int i = chance.Number(6); i > 0; --i) card->effects.push_back(MakeEffect(chance));
    // The result id is drawn from 0 to 89, while templates exist for 1 to 80: 0 and 81 to 89 lead
    // to a null template.
    if (chance.Of(0.5)) {
        card->fusionData = std::make_shared<FusionData>();
        card->fusionData->ingredientElementId = chance.Any<CardElements>();
        // Some of these ids have no template.
        card->fusionData->resultCardTemplateId = chance.Number(NBR_TEMPLATES + 10);
    }
    return card;
}

// A challenge that may hit the player's cards before they can fuse.
class RandomChallenge : public IDuelStarHandler {
public:
    explicit RandomChallenge(Chance& chance)
        : mEffects(
              CreateEffects(*MakeEffect(chance)->effect, {.targetType = TargetTypes::PLAYER_ALL_MONSTER})) {}

    // Queues the whole list before letting it act. The duel receives pointers into mEffects, which
    // is const, so they stay valid as long as this object lives.
    void HandleRoundStart(Duel& duel) override {
        for (const EffectBO& effect : mEffects) duel.effects->AddEffect({.effect = &effect});
        duel.effects->ManageEffectList();
    }

private:
    const std::vector<EffectBO> mEffects;
};

// A duel between two players who place by chance, and a computer that tries things out in between.
class RandomDuel : IDuelDisplay {
public:
    // The challenge takes its draws before the templates do, even for a duel that later gets no
    // star.
    explicit RandomDuel(std::uint64_t seed) : mChance(seed), mChallenge(mChance) {
        for (std::int32_t id = 1; id <= NBR_TEMPLATES; ++id) mTemplates.push_back(MakeTemplate(mChance, id));
        // Ids start at 1, so id 80 is found at index 79. The lambda holds this, so a RandomDuel
        // must stay where it was built.
        const auto getTemplateById = [this](std::int32_t id) -> std::shared_ptr<const ItemTemplate> {
            return id > 0 && id <= NBR_TEMPLATES ? mTemplates[static_cast<std::size_t>(id) - 1] : nullptr;
        };
        DuelData data;
        data.selectedDeck = ItemInstanceCreator::CreateCardDeckFromTemplateIds(MakeDeck(), getTemplateById);
        data.deckId = MakeDeck();
        if (mChance.Of(0.3)) data.cardGameContext = ECardGameContext::LIVE_PVP_DUEL;
        if (mChance.Of(0.3)) data.computerFieldInactive = {1 + mChance.Number(6)};
        mDuel =
            std::make_unique<Duel>(data, Duel::Surroundings{.getTemplateById = getTemplateById,
                                                            .random = mChance.source,
                                                            .seed = static_cast<std::uint32_t>(seed),
                                                            .star = mChance.Of(0.5) ? &mChallenge : nullptr,
                                                            .display = this});
    }

    // Plays the duel, and describes each round.
    std::string Play() {
        while (!mEnd) PlayRound();
        EXPECT_LE(mDuel->rounds->RoundCount(), DEFAULT_MAX_NBR_ROUNDS);
        return mRecord + std::string(ToText(*mEnd));
    }

private:
    // Draws with repetition, so a deck can hold the same template several times.
    std::vector<std::int32_t> MakeDeck() {
        std::vector<std::int32_t> ids(DECK_SIZE);
        for (std::int32_t& id : ids) id = 1 + mChance.Number(NBR_TEMPLATES);
        return ids;
    }

    // The trials come before the player lays this round's cards, so they run against what the last
    // round left on the mat.
    void PlayRound() {
        PlayerBO& player = mDuel->CurrentLocalPlayer();
        PlayerBO& opponent = mDuel->CurrentOpponentPlayer();
        player.PickMissingCards();
        opponent.PickMissingCards();
        EXPECT_TRUE(test::IsEveryCardInOnePlace(*mDuel));
        for (int i = 0; i < 5; ++i) TryPlacement(opponent);

        player.chosenCards = ChoosePlacement(player);
        // The player's cards are laid at once, while the opponent's choice stays in chosenCards
        // for the calculation to lay.
        player.PlaceChosenCards(true);
        player.chosenCards.clear();
        opponent.chosenCards = ChoosePlacement(opponent);
        mDuel->rounds->CalculateRoundResult();
        mDuel->rounds->PlayRound();
        EXPECT_TRUE(test::IsEveryCardInOnePlace(*mDuel));
        // One line per round with the life points and checksums of both sides. Two runs are
        // compared by this text, so the first differing line shows the round in which they part.
        mRecord += std::to_string(player.HP()) + " " + std::to_string(opponent.HP()) + " " +
                   std::to_string(player.GetChecksum()) + " " + std::to_string(opponent.GetChecksum()) + "\n";
    }

    // Chooses random slots for the cards of the hand. Sometimes these are more cards than the slots can take.
    CardPlacements ChoosePlacement(PlayerBO& player) {
        CardPlacements placement;
        for (const CardBO card : player.PlayerHand().CardsInHand())
            if (mChance.Of(0.7)) placement.push_back({card.Index(), mChance.Number(NBR_CARD_SLOTS)});
        return placement;
    }

    // Computes a round for a random choice and takes it back. The state must come back exactly, or
    // a trial would influence the real round that follows.
    void TryPlacement(PlayerBO& opponent) {
        const DuelState before = mDuel->state;
        opponent.chosenCards = ChoosePlacement(opponent);
        mDuel->rounds->CalculateRoundResult(false);
        mDuel->rounds->RevertToFirstState();
        // Compared as a bool, so a failure prints true or false and not two whole states.
        EXPECT_EQ(mDuel->state == before, true);
    }

    // Ends the loop in Play(), which looks at mEnd alone.
    void OnGameEnd(Duel&, EDuelEndResult result) override { mEnd = result; }

    // The order of these members matters: mChallenge draws from mChance while it is constructed,
    // and mDuel is destroyed before the templates and the challenge that it uses.
    Chance mChance;
    RandomChallenge mChallenge;
    std::vector<std::shared_ptr<CardTemplate>> mTemplates;
    std::unique_ptr<Duel> mDuel;
    std::optional<EDuelEndResult> mEnd;
    std::string mRecord;
};

// Builds each duel twice from its seed and compares the two records. The loop ends after the first
// seed that fails.
TEST(RandomDuel, KeepsEveryCardAndRepeatsItself) {
    for (std::uint64_t seed = 1; seed <= 150 && !testing::Test::HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        EXPECT_EQ(RandomDuel(seed).Play(), RandomDuel(seed).Play());
    }
}

}  // namespace
}  // namespace driftpeak::duel
