/*
 * Sets up a duel with an AI on both sides and plays it round by round. The constructor with a seed
 * alone draws decks and a rule, then hands over to the one that takes finished data. In PlayRound,
 * both sides choose, the player's cards are laid, and the round is calculated and played. The
 * outcome comes back through Referee, which stands in as the duel's display.
 */
#include "ComputerDuel.hpp"

#include "LayInOrder.hpp"
#include "driftpeak/duel/RoundHandler.hpp"

using namespace driftpeak::duel;

namespace {

constexpr std::size_t DECK_SIZE = 15;
constexpr std::int32_t NBR_RULES = 81;
constexpr std::int32_t DUEL_NODE = 1;

// Cuts off the fraction: 0.5 with a count of 81 gives 40.
std::int32_t Draw(platform::RandomSource& random, std::size_t count) {
    return static_cast<std::int32_t>(random.Next() * static_cast<double>(count));
}

// Draws with replacement, so a card may come up many times. The ids must not be empty.
std::vector<std::int32_t> MakeDeck(const std::vector<std::int32_t>& ids, platform::RandomSource& random) {
    std::vector<std::int32_t> deck(DECK_SIZE);
    for (std::int32_t& id : deck) id = ids[static_cast<std::size_t>(Draw(random, ids.size()))];
    return deck;
}

DuelData DrawDuel(const CardCatalogue& cards, std::int32_t seed, std::optional<std::int32_t> ruleId) {
    // The decks are drawn with other random numbers than the duel.
    platform::RandomSource random(~static_cast<std::uint64_t>(seed));
    DuelData data;
    data.selectedDeck = cards.MakeDeck(MakeDeck(cards.DeckCardIds(), random));
    data.deckId = MakeDeck(cards.DeckCardIds(), random);
    data.nodeType = DUEL_NODE;
    // The rule is drawn last, and value_or draws it even if ruleId is given. So the same seed
    // gives the same decks under any rule.
    data.rules = {std::to_string(ruleId.value_or(Draw(random, NBR_RULES)))};
    return data;
}

void Choose(CardGameAI& ai) {
    ai.SetupToRun();
    // The work is done in the condition: it runs until no possibilities are left, and BestMove is
    // read afterwards.
    while (ai.ProcessPossibilities()) {
    }
}

}  // namespace

// Passes each event on and keeps the result of the duel. Without a display, mDisplay refers to the
// object's own mNothing, so a Referee must not be copied or moved.
class ComputerDuel::Referee : public IDuelDisplay {
public:
    explicit Referee(IDuelDisplay* display) : mDisplay(display ? *display : mNothing) {}

    void PlayEffectVisual(Duel& duel, const VisualFeedbackData& data) override {
        mDisplay.PlayEffectVisual(duel, data);
    }
    void DispatchEvent(Duel& duel, platform::EventType event) override {
        mDisplay.DispatchEvent(duel, event);
    }
    void OnStateReverted(Duel& duel) override { mDisplay.OnStateReverted(duel); }
    void OnRoundEnd(Duel& duel) override { mDisplay.OnRoundEnd(duel); }
    void OnGameEnd(Duel& duel, EDuelEndResult result) override {
        end = result;
        mDisplay.OnGameEnd(duel, result);
    }

    std::optional<EDuelEndResult> end;

private:
    IDuelDisplay mNothing;
    IDuelDisplay& mDisplay;
};

ComputerDuel::ComputerDuel(const CardCatalogue& cards, std::int32_t seed, std::optional<std::int32_t> ruleId,
                           IDuelDisplay* display)
    : ComputerDuel(cards, DrawDuel(cards, seed, ruleId), seed, display) {}

ComputerDuel::ComputerDuel(const CardCatalogue& cards, const DuelData& data, std::int32_t seed,
                           IDuelDisplay* display)
    : mRandom(static_cast<std::uint64_t>(seed)), mReferee(std::make_unique<Referee>(display)) {
    // The lambda refers to the catalogue, which must therefore outlive it and its copies.
    const auto getTemplateById = [&cards](std::int32_t id) { return cards.Find(id); };
    // The star handler comes before the duel, which gets a pointer to it, and changes life points
    // once the duel exists. Members are destroyed in reverse order, so the duel goes before the
    // handler and the referee.
    mStar = std::make_unique<DuelStarHandler>(data);
    mDuel = std::make_unique<Duel>(data, Duel::Surroundings{.getTemplateById = getTemplateById,
                                                            .random = mRandom,
                                                            .seed = static_cast<std::uint32_t>(seed),
                                                            .star = mStar.get(),
                                                            .display = mReferee.get()});
    mStar->ChangeStarHP(*mDuel);
    mPlayerAI = std::make_unique<CardGameAI>(*mDuel, Side::LOCAL);
    mOpponentAI = std::make_unique<CardGameAI>(*mDuel);
}

// Defined here because unique_ptr needs the complete Referee to delete it.
ComputerDuel::~ComputerDuel() = default;

std::optional<EDuelEndResult> ComputerDuel::PlayRound(const PlacementHandler& onPlaced) {
    PlayerBO& player = mDuel->CurrentLocalPlayer();
    PlayerBO& opponent = mDuel->CurrentOpponentPlayer();
    player.PickMissingCards();
    opponent.PickMissingCards();
    // Both sides choose before either lays cards, so neither choice builds on the other's move of
    // this round.
    if (!mIsThoughtless) Choose(*mPlayerAI);
    Choose(*mOpponentAI);

    player.chosenCards = mIsThoughtless ? LayInOrder(player) : mPlayerAI->BestMove();
    const CardPlacements placed = player.PlaceChosenCards(true);
    if (onPlaced) onPlaced(placed);
    // These cards have been laid, so the list is emptied before the round is calculated. The
    // opponent's move still waits in its own list.
    player.chosenCards.clear();
    opponent.chosenCards = mOpponentAI->BestMove();
    mDuel->rounds->CalculateRoundResult();
    mDuel->rounds->PlayRound();
    // The star's own conditions count only if the duel hasn't ended by itself. Going through the
    // referee sets the end and tells the display, too.
    if (!mReferee->end)
        if (const auto end = mStar->CheckEndGame(*mDuel)) mReferee->OnGameEnd(*mDuel, *end);
    return mReferee->end;
}
