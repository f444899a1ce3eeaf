// Live duels against a device that may lay anything, and a server that gives both players any decks.
#include <algorithm>
#include <map>

#include "driftpeak/duel/AwayPlayer.hpp"
#include "driftpeak/duel/Duel.hpp"
#include "driftpeak/duel/LivePvpUtil.hpp"
#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "fuzz/Target.hpp"
#include "platform/base/RandomSource.hpp"
#include "platform/data/ByteReader.hpp"
#include "support/GameServer.hpp"

namespace {

using namespace driftpeak::duel;
using namespace driftpeak::project;

// The duel is made from the view of `OWN_ID`, which is player 1: the first deck read is the local
// player's, the second the opponent's.
constexpr double OWN_ID = 1, OTHER_ID = 2;

const std::vector<std::shared_ptr<const CardTemplate>>& Cards() {
    static const auto cards = test::ReadCards();
    return cards;
}

// Decks may name cards that don't exist, for which this returns null. The map is built once, from
// the same list that `ReadCard` picks from.
std::shared_ptr<const driftpeak::core::ItemTemplate> FindCard(std::int32_t id) {
    static const auto byId = [] {
        std::map<std::int32_t, std::shared_ptr<const CardTemplate>> found;
        for (const auto& card : Cards()) found[card->id] = card;
        return found;
    }();
    const auto card = byId.find(id);
    return card == byId.end() ? nullptr : card->second;
}

// Reads the id of a card: mostly of one that exists, otherwise any number.
std::int32_t ReadCard(platform::ByteReader& reader) {
    // One number in 256 becomes an id from -256 to -1: 0xFFFE, for example, gives -2. All others
    // are wrapped to a place in the list of cards, so most decks can be played.
    const std::uint16_t number = reader.ReadUint16();
    return number >= 0xFF00 ? static_cast<std::int16_t>(number) : Cards()[number % Cards().size()]->id;
}

std::vector<std::int32_t> ReadDeck(platform::ByteReader& reader) {
    // From 0 to 19 cards, so empty decks occur too.
    std::vector<std::int32_t> deck(reader.ReadByte() % 20);
    for (std::int32_t& card : deck) card = ReadCard(reader);
    return deck;
}

// Reads the number of a slot, and up to three cards for it, mostly of the player's deck.
LivePlacements ReadPlacements(platform::ByteReader& reader, const std::vector<std::int32_t>& deck) {
    // Up to seven entries of up to four numbers each. An entry may be empty, and two entries may
    // name the same slot.
    LivePlacements placements(reader.ReadByte() % 8);
    for (auto& entry : placements) {
        entry.resize(reader.ReadByte() % 5);
        for (std::size_t i = 0; i < entry.size(); ++i) {
            const auto number = static_cast<std::int8_t>(reader.ReadByte());
            // The first number of an entry is the slot and stays as read, from -128 to 127. Later
            // ones pick from the deck unless they are negative: with 15 cards, 17 gives the card
            // at place 2, while 0xFF stays -1.
            const bool isCard = i > 0 && number >= 0 && !deck.empty();
            entry[i] = isCard ? deck[static_cast<std::size_t>(number) % deck.size()] : number;
        }
    }
    return placements;
}

}  // namespace

std::vector<platform::ByteArray> fuzz::MakeSamples() {
    platform::RandomSource random(1);
    std::vector<platform::ByteArray> samples(5, platform::ByteArray(400));
    for (auto& sample : samples) {
        for (std::byte& byte : sample) byte = std::byte(random.Next() * 128);
        // Gives both decks 15 cards. The first count is byte 0, its cards take two bytes each and
        // fill bytes 1 to 30, and so the second count is byte 31.
        sample.front() = std::byte{15};
        sample[1 + 2 * 15] = std::byte{15};
    }
    return samples;
}

void fuzz::Read(std::span<const std::byte> data) {
    platform::ByteReader reader(data);
    StartDuelNotification start;
    start.player1Id = OWN_ID;
    start.player2Id = OTHER_ID;
    start.player1Deck = ReadDeck(reader);
    start.player2Deck = ReadDeck(reader);
    const DuelData info = LivePvpUtil::MakeDuel(start, OWN_ID, FindCard);

    // A fixed seed, so that the same data always plays the same duel and a failure can be
    // repeated.
    platform::RandomSource random(1);
    Duel duel(info, {.getTemplateById = FindCard, .random = random});
    // Handed to the opponent, to be called once their cards are chosen. It lays the local player's
    // cards first, as the result needs both sides, and empties the list so that the next turn
    // doesn't lay them again.
    const auto onChosen = [&duel] {
        duel.CurrentLocalPlayer().PlaceChosenCards(true);
        duel.CurrentLocalPlayer().chosenCards.clear();
        duel.rounds->CalculateRoundResult();
        duel.rounds->PlayRound();
    };
    AwayPlayer opponent(duel, {platform::UNOWNED, onChosen});
    // Each turn reads at least the byte for the first slot, so the length of the data limits the
    // number of turns even if the duel doesn't end by itself.
    while (reader.Remaining() > 0 && !duel.rounds->VerifyIfGameEnded(true)) {
        PlayerBO& player = duel.CurrentLocalPlayer();
        player.PickMissingCards();
        // The player lays the cards of their hand from left to right.
        int slot = reader.ReadByte() % 3;
        // Counts on from the first slot and starts again after 5: from slot 2, six cards go to 2,
        // 3, 4, 5, 0 and 1.
        for (const CardBO card : player.PlayerHand().CardsInHand())
            player.chosenCards.push_back({card.Index(), slot++ % 6});
        opponent.StartPickCard();
        KlangReadyNotification ready;
        ready.slotCard = ReadPlacements(reader, start.player2Deck);
        opponent.OnKlangReadyNotification(ready);
    }
}
