// The sides of a duel between the rounds: decks, hands, slots, fusions and power-ups.
#include <gmock/gmock.h>

#include "driftpeak/duel/FusionUtil.hpp"
#include "driftpeak/duel/TargetRetreiver.hpp"
#include "support/TestDuel.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::duel {
namespace {

using project::CardTypes;
using test::TestDuel;
using testing::ElementsAre;

// Builds small duels, mostly from short card texts, then asks the rule objects directly or plays a
// round and looks at what became of the cards. TestDuel takes the local player's texts first and
// the opponent's second, and duel.Card(n) counts the local player's cards from 0 in the order of
// their texts. Monster slots have even indexes and spell slots odd ones, so M1 is slot 0, S1 is
// slot 1 and M2 is slot 2. A fusion needs its result among the texts too. Lists of cards are
// mostly compared by their template ids in order, which the helper below collects.
std::vector<std::int32_t> Templates(const CardList& cards) {
    std::vector<std::int32_t> ids;
    for (const CardBO card : cards) ids.push_back(card.CardTemplateId());
    return ids;
}

// The opponent's deck is built from deckId. Ids 1, 2, 2 and 1 become monsters with defense 1000,
// which give 4 x 1000 = 4000 life points, and the spell adds none. An id without a template is
// logged and left out, so five of the six cards remain.
TEST(Deck, GivesLifePointsAndHands) {
    struct OneCard : IDuelStarHandler {
        // Counts for the local player only: their empty hand lacks one card, while the opponent
        // below still draws three.
        std::int32_t NumberCardsInHand() const override { return 1; }
    } star;
    platform::RandomSource random(1);
    // Has to exist before the duel, because the complaint about id 99 comes up while the deck is
    // built.
    test::TraceLines log;
    DuelData data;
    data.deckId = {1, 2, 3, 2, 99, 1};
    const auto getTemplateById = [](std::int32_t id) {
        const auto card = id == 99 ? nullptr : test::ReadCard(id == 3 ? "spell" : "100 defense1000");
        // Several ids share these two texts, so the id is written into the card afterwards. The
        // check is needed because 99 yields no card.
        if (card) card->id = id;
        return card;
    };
    Duel duel(data, {.getTemplateById = getTemplateById, .random = random, .star = &star});
    PlayerBO& opponent = duel.CurrentOpponentPlayer();
    EXPECT_EQ(opponent.HP(), 4000);
    EXPECT_EQ(opponent.TotalHP(), 4000);
    EXPECT_THAT(log.lines,
                ElementsAre(testing::HasSubstr("Card with template id 99 was not found in the ace file.")));

    GameMatBO& mat = opponent.GameMat();
    // The two cards with id 2 and the two with id 1 each take one place in the wanted order. 7 is
    // not in the deck and is passed over.
    mat.OrderDeckByTemplateId(std::vector<std::int32_t>{3, 2, 1, 2, 7, 1});
    EXPECT_THAT(Templates(mat.Deck()), ElementsAre(3, 2, 1, 2, 1));
    opponent.PickMissingCards();
    EXPECT_THAT(Templates(opponent.PlayerHand().CardsInHand()), ElementsAre(3, 2, 1));
    EXPECT_EQ(duel.CurrentLocalPlayer().GetNBRMissingCard(), 1);
    EXPECT_EQ(opponent.PlayerHand().GetCardByAceId(2), opponent.PlayerHand().CardsInHand()[1]);
    EXPECT_FALSE(opponent.PlayerHand().GetCardByUniqueId(5));

    // Three of the five cards are in the hand, so two are left. The first pick takes one and the
    // request for five gets the other. An empty deck gives an empty list.
    EXPECT_EQ(mat.ShuffleCards(mat.PickCard()).size(), 1u);
    EXPECT_EQ(mat.PickCard(5).size(), 1u);
    EXPECT_TRUE(mat.PickCard(5).empty());
}

TEST(Deck, ComesInAnyOrder) {
    TestDuel duel({"deck 1", "deck 2", "deck 3"}, {});
    std::map<std::vector<std::int32_t>, int> orders;
    for (int i = 0; i < 600; ++i) {
        // The deck is not put back in order between the shuffles. That does no harm, since a fair
        // shuffle gives each order the same chance whatever it starts from.
        duel.Player().GameMat().ShuffleDeck();
        ++orders[Templates(duel.Player().GameMat().Deck())];
    }
    // Three different cards have 3 x 2 x 1 = 6 orders, so 600 shuffles should give each about 100
    // times. The standard deviation is about 9, so a fair shuffle practically never misses by more
    // than 40.
    EXPECT_EQ(orders.size(), 6u);
    for (const auto& [order, count] : orders) EXPECT_NEAR(count, 100, 40);
}

TEST(Deck, GrowsStrongerWithTheFriendsOfItsSide) {
    const auto card = test::ReadCard("spell [START_ROUND_POSITIVE PLAYER: life +100 PLAYER]");
    card->effects[0]->effect->friendEffect = true;
    card->effects[0]->effect->friendMultiplierValue = 10;
    card->effects[0]->effect->maxNbFriend = 5;
    platform::RandomSource random(1);
    DuelData data;
    // An empty card will do, because the lookup below returns the same template for whatever id it
    // is asked.
    data.selectedDeck = {std::make_shared<project::Card>()};
    data.deckId = {1};
    const Duel duel(data, {.getTemplateById = [&card](std::int32_t) { return card; },
                           .random = random,
                           .playerFriends = 2,
                           .opponentFriends = 3});
    const auto getAmount = [](PlayerBO& player) {
        return player.GameMat().Deck().at(0).Definition().triggers.at(0).effectList.at(0).modifier;
    };
    // Each friend adds 10 to the 100 of the effect: two friends make 120, three make 130. Both
    // counts stay below the maximum of 5. The two sides share one template, so the amount has to
    // be kept for each side and must not end up in the template.
    EXPECT_EQ(getAmount(duel.CurrentLocalPlayer()), 120);
    EXPECT_EQ(getAmount(duel.CurrentOpponentPlayer()), 130);
}

TEST(Player, KeepsLifePointsInRange) {
    TestDuel duel({"M1 100"}, {});
    // 2,500,000,000 does not fit into 32 bits, so it has to be cut to the upper limit while it is
    // still a 64-bit number. Converting it first would give a wrong value that may even lie within
    // the range.
    constexpr std::pair<std::int64_t, std::int32_t> CASES[] = {
        {2'500'000'000, 2'000'000'000}, {-50, 0}, {7, 7}};
    for (const auto& [written, kept] : CASES) {
        duel.Player().SetHP(written);
        EXPECT_EQ(duel.Player().HP(), kept);
    }
    duel.Player().SetTotalHP(-1);
    EXPECT_EQ(duel.Player().TotalHP(), 0);
}

// The two devices of a live duel compare these checksums.
TEST(Player, SumsItselfUpForLiveDuels) {
    TestDuel duel({"deck 1200", "deck spell", "graveyard 800", "hand 1000", "hand spell", "M1 300", "M2 400",
                   "M2 500 id5", "S3 spell id6"},
                  {});
    // The deck gives 1200 and a spell, the graveyard 800, the hand 1000 and a spell. A spell
    // counts as -1, hence 1199 and 999. The cards on the mat have no term of their own.
    EXPECT_EQ(duel.Player().GetChecksum(), 5000 + 1199 + 800 + 999);
    // The first card was placed in this round, together with one that fuses with it. Lane 2 got a partner for
    // a card of an earlier round.
    CardBO placed = duel.Card(3);
    // The partner has no placement entry: it is found through the card it is to fuse with, and its
    // id follows the base's in the same lane.
    placed.SetCardToFuseWith(duel.Card(4));
    const CardPlacement placement[] = {{placed.Index(), 4}};
    // A lane starts with its slot index, followed by the ids that are new in this round. Lane 2
    // therefore lists only the partner 5, not the 400 that already lay there. The spell in S3 is
    // no news either.
    EXPECT_THAT(duel.Player().PlayerHand().RetreiveCardPlacedForLivePvP(placement),
                ElementsAre(ElementsAre(4, placed.CardTemplateId(), duel.Card(4).CardTemplateId()),
                            ElementsAre(2, 5)));
    EXPECT_TRUE(duel.Opponent().PlayerHand().RetreiveCardPlacedForLivePvP({}).empty());
}

TEST(CardSlot, TakesWhatFits) {
    TestDuel::Options options;
    // These numbers count slots from 1, and 0 blocks none. So 3 blocks the slot with index 2,
    // while slot 0 still takes the monster.
    options.data.playerFieldInactive = {3, 0};
    TestDuel duel({"M1 100 fuse7", "S1 spell", "hand 100", "hand spell", "result 900 id7"}, {"hand 100"},
                  options);
    struct Row {
        int slot;
        bool takesMonster;
        bool takesSpell;
    };
    // Which slots take the monster, and which the spell. The monster also fits on a card with which it can
    // fuse. Blocked slots take nothing.
    constexpr Row ROWS[] = {{0, true, false}, {1, false, false}, {2, false, false},
                            {3, false, true}, {4, true, false},  {5, false, true}};
    // Slot 0 holds a monster that can fuse, slot 1 a spell, and slot 2 is blocked. The others are
    // free.
    for (const auto& [index, takesMonster, takesSpell] : ROWS) {
        const CardSlot& slot = *duel.Player().GameMat().GetCardSlotByIndex(index);
        EXPECT_EQ(slot.CardFitsInSlot(duel.Card(2)), takesMonster) << index;
        EXPECT_EQ(slot.CardFitsInSlot(duel.Card(3)), takesSpell) << index;
        // Asked for the type alone, slot 0 refuses, because without the actual card nobody can
        // tell whether a fusion is possible.
        EXPECT_EQ(slot.CardTypeFitsInSlot(CardTypes::MONSTER_TYPE), takesMonster && index != 0) << index;
    }
    EXPECT_EQ(duel.Player().GameMat().GetCardSlotByIndex(6), nullptr);
}

TEST(FusionUtil, AsksForAllConditionsOrAnyOne) {
    const CardDefinition fire3{.templateId = 10,
                               .level = 3,
                               .element = project::CardElements::FIRE,
                               .family = project::CardFamilies::FISH};
    const CardDefinition dark3{.templateId = 11, .level = 3, .element = project::CardElements::DARK};
    const CardDefinition dark4{.templateId = 12, .level = 4, .element = project::CardElements::DARK};
    struct Row {
        FusionRule rule;
        bool takesFire3, takesDark3, takesDark4;
    };
    const CardFilter fire{.element = project::CardElements::FIRE};
    // Conditions that are not set do not count, and a rule without conditions takes no card, even
    // when it needs all of them. With level 3 and FIRE, needsAll takes only fire3. Otherwise dark3
    // passes by its level, while dark4 meets neither condition. A template list is met by one
    // matching id.
    const Row rows[] = {
        {{.needsAll = true}, false, false, false},
        {{.needsAll = false}, false, false, false},
        {{.ingredientCardLevel = 3, .ingredientKind = fire, .needsAll = true}, true, false, false},
        {{.ingredientCardLevel = 3, .ingredientKind = fire}, true, true, false},
        {{.ingredientCardTemplateList = {11, 12}, .needsAll = true}, false, true, true},
        {{.ingredientKind = {.family = project::CardFamilies::FISH}}, true, false, false},
    };
    for (const Row& row : rows) {
        EXPECT_EQ(FusionUtil::MeetsFusionRequirements(row.rule, fire3), row.takesFire3);
        EXPECT_EQ(FusionUtil::MeetsFusionRequirements(row.rule, dark3), row.takesDark3);
        EXPECT_EQ(FusionUtil::MeetsFusionRequirements(row.rule, dark4), row.takesDark4);
    }
}

TEST(Fusion, MakesOneCardOfTwoAndGivesThemBackWhenItDies) {
    TestDuel duel(
        {"M1 100 id5 fuse7", "M1 200 id6", "hand 300 id8", "result 400 id7 fuse9", "result 900 id9"},
        {"hand 100"});
    duel.PlayRound();
    // Both cards lay in M1. The round replaces them with the single result, which remembers them
    // as its ingredients.
    CardBO fused = duel.Player().GameMat().GetCardsOnMat().at(0);
    EXPECT_EQ(fused.CardTemplateId(), 7);
    EXPECT_THAT(Templates(fused.IngredientCardList()), ElementsAre(5, 6));

    // A third card can fuse with the result.
    EXPECT_TRUE(FusionUtil::IsFusionPossible(fused, duel.Card(2)));
    EXPECT_FALSE(FusionUtil::IsFusionPossible(fused, fused));
    // The card must leave the hand before it becomes a partner, or it would be in two places at
    // once.
    duel.Player().PlayerHand().RemoveCard(duel.Card(2));
    fused.SetCardToFuseWith(duel.Card(2));
    // The fused card already has a partner waiting, so it cannot take another one, whether it is
    // the first or the second argument.
    EXPECT_FALSE(FusionUtil::IsFusionPossible(fused, duel.Card(0)));
    EXPECT_FALSE(FusionUtil::IsFusionPossible(duel.Card(0), fused));
    duel.PlayRound();
    // Has to be fetched again, as the round has put a new card with id 9 in place of the one with
    // id 7.
    fused = duel.Player().GameMat().GetCardsOnMat().at(0);
    EXPECT_EQ(fused.CardTemplateId(), 9);
    // The list is flat: it holds the cards of the first fusion and the third card, but not the
    // result 7 in between.
    EXPECT_THAT(Templates(fused.IngredientCardList()), ElementsAre(5, 6, 8));

    fused.SetDead();
    duel.PlayRound();
    EXPECT_TRUE(duel.Player().GameMat().GetCardsOnMat().empty());
    // The graveyard gets the ingredients back and not the fused card, so no card of the deck is
    // lost by fusing.
    EXPECT_THAT(Templates(duel.Player().GameMat().Graveyard()), ElementsAre(5, 6, 8));
    // The link to the partner must be gone as well, for these cards are single cards again.
    for (const std::size_t card : {0, 1, 2}) EXPECT_FALSE(duel.Card(card).CardToFuseWith());
}

TEST(Fusion, TakesItsConditionsFromTheCard) {
    // The templates are looked up by their place in the array, so fuse2 makes the FIRE monster the
    // result as well as the one fitting ingredient. The base itself is not FIRE, and the spell
    // fails although its element fits.
    const auto base = test::ReadCard("100 fuse2");
    base->fusionData->ingredientElementId = project::CardElements::FIRE;
    base->fusionData->ingredientCondition = true;
    const std::shared_ptr<const project::CardTemplate> templates[] = {
        base, test::ReadCard("100 DARK"), test::ReadCard("100 FIRE"), test::ReadCard("spell FIRE")};
    CardDefinitions cards([&](std::int32_t id) { return templates[id]; }, 0, {});
    constexpr bool FUSES[] = {false, false, true, false};
    for (const std::int32_t id : {0, 1, 2, 3})
        EXPECT_EQ(FusionUtil::FindFusion(*cards.Get(0), *cards.Get(id)) != nullptr, FUSES[id]) << id;
}

TEST(Fusion, FollowsTheRuleOfEitherCardAndKeepsImmunity) {
    // In M1 only the second card has a rule, and it is used. In M2 both have one, and the rule of
    // the lower card wins, which gives 7 and not 8.
    TestDuel duel(
        {"M1 100", "M1 100 fuse7", "M2 100 fuse7", "M2 100 fuse8", "result 400 id7", "result 500 id8"},
        {"M1 900"});
    // The result has 400 and faces a monster of 900 in the same lane. It is still on the mat after
    // the round because it took over the immunity of its ingredient.
    duel.Card(1).SetImmune();
    duel.PlayRound();
    EXPECT_THAT(Templates(duel.Player().GameMat().GetCardsOnMat()), ElementsAre(7, 7));
}

TEST(Fusion, IsOffWhenTheBaseDiesBefore) {
    TestDuel duel({"M1 100 fuse7", "M1 200", "result 400 id7"}, {"hand 100"});
    duel.Card(0).SetDead();
    duel.PlayRound();
    // The waiting card does not take over the slot. It goes to the graveyard too, ahead of the
    // dead base.
    EXPECT_THAT(duel.Player().GameMat().Graveyard(), ElementsAre(duel.Card(1), duel.Card(0)));
    EXPECT_FALSE(duel.Card(0).CardToFuseWith());
}

TEST(Fusion, NeedsACardToFuseInto) {
    // No card here has the id 77, and 0 names no result. The fusion is then refused when it is
    // asked for, before a card can be laid.
    TestDuel duel({"M1 100 fuse77", "M2 100 fuse0", "hand 100"}, {});
    for (const std::size_t base : {0, 1})
        EXPECT_FALSE(FusionUtil::IsFusionPossible(duel.Card(base), duel.Card(2)));
}

// Newer game data may know more kinds than the game.
TEST(TargetRetreiver, FindsNoCardsOfUnknownKindsToHit) {
    constexpr project::CardElements UNKNOWN{99};
    TestDuel duel({"M1 500 FIRE"}, {"M1 300"});
    project::CardEffect line;
    line.targetTypeId = project::TargetTypes::ALL_CARDS;
    line.targetElementId = UNKNOWN;
    const EffectBO effect{.targetSpec = TargetSpecification::GenerateFromCardEffect(line)};
    // As an effect's target, an unknown element matches no card, so the effect hits nothing even
    // though it aims at all cards.
    EXPECT_TRUE(duel.duel.targets->GetEffectTarget({.effect = &effect}).empty());
    const TriggerBO trigger{.eventDispatcherType = project::TargetTypes::ALL_CARDS,
                            .dispatcherFilter = {.element = UNKNOWN}};
    // For a trigger it is the other way round: the unknown element does not narrow the choice, and
    // both monsters count.
    EXPECT_EQ(duel.duel.targets->GetTriggerDispatcher(duel.Card(0), trigger).size(), 2u);
}

TEST(PowerUps, LieWhereTheirEffectCanAct) {
    TestDuel duel({"M1 500"}, {"S1 spell"});
    const CardSlot& monsterSlot = *duel.Player().GameMat().GetCardSlotByIndex(0);
    // The opponent's spell lies in slot 1, so slot 3 is empty.
    const CardSlot& spellSlot = *duel.Opponent().GameMat().GetCardSlotByIndex(3);
    struct Row {
        EffectKind kind;
        bool onSide, onMonster, onSpell;
    };
    // An effect on life points belongs to a side, and a change of values to a monster. Destroying
    // and immunity work on either kind of slot, and raising the dead has no place at all.
    constexpr Row ROWS[] = {
        {EffectKind::HEALTH_EFFECT, true, false, false},
        {EffectKind::CARD_STAT_MODIFIER, false, true, false},
        {EffectKind::DESTROY_CARD_EFFECT, false, true, true},
        {EffectKind::GRANT_IMMUNITY_EFFECT, false, true, true},
        {EffectKind::RESURRECT_EFFECT, false, false, false},
    };
    for (const auto& [kind, onSide, onMonster, onSpell] : ROWS) {
        EXPECT_EQ(duel.Player().PwrUpSocketContainer().CanContainEffect({.kind = kind}), onSide);
        EXPECT_EQ(duel.Player().PwrUpSocketContainer(monsterSlot).CanContainEffect({.kind = kind}),
                  onMonster);
        EXPECT_EQ(duel.Opponent().PwrUpSocketContainer(spellSlot).CanContainEffect({.kind = kind}), onSpell);
    }
    using enum EPowerUpSocketId;
    // The socket ids count slots from 1, so slot 0 has the id with 1 and slot 3 the one with 4.
    EXPECT_EQ(duel.Player().PwrUpSocketContainer(monsterSlot).Id(), LOCAL_PLAYER_CARDSLOT_1_ID);
    EXPECT_EQ(duel.Opponent().PwrUpSocketContainer(spellSlot).Id(), OPPONENT_PLAYER_CARDSLOT_4_ID);
    EXPECT_EQ(duel.Opponent().PwrUpSocketContainer().Id(), OPPONENT_PLAYER_SOCKET_ID);
    EXPECT_EQ(duel.Player().PwrUpSocketContainer().LinkedEffectMod(), DuelObject(Side::LOCAL));
    // A slot with a card is linked to that card, and an empty one, as in the next line, to the
    // slot itself.
    EXPECT_EQ(duel.Player().PwrUpSocketContainer(monsterSlot).LinkedEffectMod(), DuelObject(duel.Card(0)));
    EXPECT_EQ(duel.Opponent().PwrUpSocketContainer(spellSlot).LinkedEffectMod(), DuelObject(spellSlot));
}

TEST(PowerUps, ShareThreeSockets) {
    TestDuel duel({}, {});
    PowerUpSocketContainer& sockets = duel.Player().PwrUpSocketContainer();
    int places[4];  // the power-ups are never used, so any addresses will do
    const auto powerUp = [&places](int number) -> PowerUpBO& {
        return reinterpret_cast<PowerUpBO&>(places[number]);
    };
    // The fourth power-up finds no free socket and is dropped without an error. It does not move
    // up later: after number 1 is removed, only 0 and 2 are left.
    for (const int number : {0, 1, 2, 3}) sockets.AddPowerUp(powerUp(number));
    EXPECT_FALSE(sockets.CanContainEffect({.kind = EffectKind::HEALTH_EFFECT}));
    sockets.RemovePowerUp(powerUp(1));
    EXPECT_THAT(sockets.PowerUps(), ElementsAre(&powerUp(0), &powerUp(2)));
    EXPECT_TRUE(sockets.CanContainEffect({.kind = EffectKind::HEALTH_EFFECT}));
}

TEST(PowerUps, AreOfferedThePlacesOfTheirTarget) {
    using enum project::TargetTypes;
    TestDuel duel({}, {});
    struct Row {
        project::TargetTypes type;
        CardTypes cardType;
        std::size_t possible, sockets;
    };
    // The mats are empty, so these are counts of places: 6 slots on each side make 12, and the two
    // sides themselves make 14. The card type narrows the possible targets, but a side keeps its
    // socket regardless. That is why the opponent with SPELL_TYPE gives 0 and 1, and the last row
    // 6 spell slots against 6 + 2 = 8 sockets.
    constexpr Row ROWS[] = {
        {ALL_CARDS, {}, 12, 12},
        {OPPONENT, {}, 1, 1},
        {OPPONENT, CardTypes::SPELL_TYPE, 0, 1},
        {PLAYER_CHANNEL, {}, 6, 1},
        {OPPONENT_ALL_CHANNEL, CardTypes::MONSTER_TYPE, 3, 3},
        {TRIGGER_DISPATCHER, {}, 14, 14},
        {TRIGGER_DISPATCHER, CardTypes::SPELL_TYPE, 6, 8},
    };
    for (const auto& [type, cardType, possible, sockets] : ROWS) {
        const EffectBO effect{.targetSpec = {.targetType = type, .filter = {.type = cardType}}};
        // Matters for PLAYER_CHANNEL: six slots are possible, but only the one the power-up is
        // dropped on gives its socket.
        const auto droppedOn = DuelObject::Slot(Side::LOCAL, 0);
        EXPECT_EQ(duel.duel.targets->GetPossiblePowerUpTarget(effect, Side::LOCAL).size(), possible);
        EXPECT_EQ(duel.duel.targets->GetPowerUpSocketTarget(effect, Side::LOCAL, droppedOn).size(), sockets);
    }
}

}  // namespace
}  // namespace driftpeak::duel
