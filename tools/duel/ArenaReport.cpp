/*
 * Plays the player's attack deck through a run of arena sets on a game server that lives in this
 * process. The deck is built once and told to the server. Then a set is asked for, its opponents
 * are fought in ComputerDuel, and each result goes back before the next set is paid for. Requests
 * pass through Ask, which puts the player's id on them. Wins are gathered by position in the set
 * and become percentages at the end.
 */
#include "ArenaReport.hpp"

#include <iomanip>
#include <numeric>
#include <ostream>

#include "ComputerDuel.hpp"
#include "driftpeak/project/arena/EArenaConst.hpp"
#include "driftpeak/project/deck/InstantDeck.hpp"
#include "driftpeak/project/save/VEXMJSONSave.hpp"
#include "driftpeak/project/server/GameServer.hpp"
#include "driftpeak/project/server/OpponentDecks.hpp"
#include "sources/Lists.hpp"

using namespace driftpeak;

namespace {

using DeckCards = std::vector<std::shared_ptr<project::Card>>;

constexpr int SETS = 40;
constexpr double PLAYER = 1'000'000;

project::GameServer MakeServer(const CardCatalogue& cards, const platform::Clock& clock) {
    std::vector<std::shared_ptr<const project::CardTemplate>> deckCards;
    for (const std::int32_t id : cards.DeckCardIds()) deckCards.push_back(cards.Find(id));
    // With five duels in a set, these are the numbers 1 to 10, so PLAYER is none of them.
    std::vector<double> people(2 * project::EArenaConst::NBR_DUELS);
    std::iota(people.begin(), people.end(), 1);
    // bind_front keeps the OpponentDecks object inside the callable, so it lives on after this
    // function returns.
    return project::GameServer(
        {.clock = clock,
         .chance = platform::RandomSource(1),
         .people = people,
         .makeDeck = std::bind_front(&project::OpponentDecks::MakeDeck, project::OpponentDecks(deckCards))},
        {});
}

DeckCards ReadCards(const CardCatalogue& cards, const std::string& list) {
    DeckCards collection = cards.MakeDeck(sources::SplitNumbers(list));
    // Each entry stands for one copy, whatever quantity MakeDeck gave it.
    for (const auto& card : collection) card->quantity = 1;
    return collection;
}

bool IsWon(const CardCatalogue& cards, const duel::DuelData& data, std::int32_t seed) {
    ComputerDuel match(cards, data, seed);
    // An empty result means that the duel goes on.
    auto end = match.PlayRound();
    while (!end) end = match.PlayRound();
    return PlayerWin(*end, data);
}

// Takes the request by value, so the id is set on a copy. The result is null if the server answers
// with another type than Response.
template <class Response, class Request>
std::shared_ptr<Response> Ask(project::GameServer& server, Request request) {
    request.externalId = PLAYER;
    return std::dynamic_pointer_cast<Response>(server.Answer(request));
}

}  // namespace

void PrintArenaReport(const CardCatalogue& cards, const std::string& owned, std::ostream& out) {
    const DeckCards collection = ReadCards(cards, owned);
    duel::DuelData data;
    data.selectedDeck = project::InstantDeck::GetInstantDeck(collection, project::EInstantDeckTypes::ATTACK,
                                                             project::CardSeries::NONE,
                                                             [&](std::int32_t id) { return cards.Find(id); });

    const platform::SystemClock clock;
    project::GameServer server = MakeServer(cards, clock);
    project::SetDuelArenaDeckRequest deck;
    for (const auto& card : data.selectedDeck) deck.cardsTemplateId.push_back(card->itemTemplateId);
    Ask<project::SetDuelArenaDeckResponse>(server, deck);

    std::vector<int> won(project::EArenaConst::NBR_DUELS);
    for (int set = 1; set <= SETS; ++set) {
        const auto matches =
            Ask<project::PayDuelArenaResponse>(server, project::PayDuelArenaRequest())->matches;
        for (std::size_t i = 0; i < won.size(); ++i) {
            // Only the opponent's deck changes from duel to duel; the player's stays in data.
            data.deckId = matches->duels[i]->cardTemplatesId;
            // The set's number is the seed, so the opponents of one set share it and the next set
            // gets another.
            const bool isWon = IsWon(cards, data, set);
            won[i] += isWon;
            project::CompleteDuelArenaRequest result;
            result.opponentExternalId = matches->duels[i]->externalId;
            result.matchResultId =
                isWon ? project::MatchResultTypes::VICTORY : project::MatchResultTypes::DEFEAT;
            Ask<project::CompleteDuelArenaResponse>(server, result);
        }
    }
    out << "Duels won against each opponent of a set, and against all, in per cent\n";
    // The division cuts off: 13 wins in 40 sets give 1300 / 40 = 32.
    for (const int count : won) out << std::setw(4) << 100 * count / SETS;
    // Adds up the wins and not the percentages, so rounding happens once: 67 wins in 5 * 40 duels
    // give 33.
    out << std::setw(8)
        << 100 * std::accumulate(won.begin(), won.end(), 0) / (SETS * static_cast<int>(won.size())) << '\n';
}
