// Duels of a few cards, each written as its place and the text of CardText.hpp:
//
//     test::TestDuel duel({"M1 500"}, {"M1 300"});
//     duel.PlayRound();
//     EXPECT_EQ(duel.ToText(), "5000: 500 | 4800: dead");
//
// The places are the slots, M1 to M3 for monsters and S1 to S3 for spells, "deck", "hand" and "graveyard". A
// second card for a slot waits there to fuse. "result" is for a card that only a fusion makes.
#pragma once

#include <algorithm>
#include <map>
#include <vector>

#include "driftpeak/duel/PlayerBO.hpp"
#include "driftpeak/duel/RoundHandler.hpp"
#include "platform/base/RandomSource.hpp"
#include "support/CardText.hpp"

namespace test {

namespace project = driftpeak::project;
namespace cardgame = driftpeak::duel;

class TestDuel {
public:
    static constexpr std::int32_t HP = 5000;  // the life points with which both sides start

    using Cards = std::vector<std::string>;
    struct Options {
        cardgame::DuelData data = {};
        cardgame::IDuelStarHandler* star = nullptr;
        cardgame::IDuelDisplay* display = nullptr;
    };

    TestDuel(const Cards& player, const Cards& opponent) : TestDuel(player, opponent, {}) {}
    TestDuel(const Cards& player, const Cards& opponent, const Options& options)
        : duel(AddDecks(player, opponent, options.data),
               {.getTemplateById = [this](std::int32_t id) { return FindTemplate(id); },
                .random = mRandom,
                .seed = 1,
                .star = options.star,
                .display = options.display}) {
        LayCards(Player(), player);
        LayCards(Opponent(), opponent);
    }

    // Computes and replays a round.
    void PlayRound() {
        duel.rounds->CalculateRoundResult();
        duel.rounds->PlayRound();
    }

    cardgame::PlayerBO& Player() { return duel.CurrentLocalPlayer(); }
    cardgame::PlayerBO& Opponent() { return duel.CurrentOpponentPlayer(); }
    // Finds a card by its number in the lists with which the duel was made. The player's cards come first.
    cardgame::CardBO Card(std::size_t number) { return {duel, mCards.at(number)}; }

    // Describes both sides: their life points, and then the cards that were laid on the mat, by their attack.
    // "-" is a card without attack, and "dead" one that has died.
    std::string ToText() { return ToText(Player()) + " | " + ToText(Opponent()); }

private:
    static constexpr std::string_view SLOTS[] = {"M1", "S1", "M2", "S2", "M3", "S3"};

    static std::string PlaceOf(const std::string& card) { return card.substr(0, card.find(' ')); }

    cardgame::DuelData AddDecks(const Cards& player, const Cards& opponent, cardgame::DuelData data) {
        for (const std::int32_t id : AddTemplates(player)) {
            data.selectedDeck.push_back(std::make_shared<project::Card>());
            data.selectedDeck.back()->itemTemplateId = id;
        }
        data.deckId = AddTemplates(opponent);
        return data;
    }

    // Makes a template for each card. Cards have different templates, unless their texts name the same id.
    std::vector<std::int32_t> AddTemplates(const Cards& cards) {
        std::vector<std::int32_t> ids;
        for (const std::string& text : cards) {
            const auto card = ReadCard(text.substr(PlaceOf(text).size()));
            if (card->id == 0) card->id = 1000 + static_cast<std::int32_t>(mTemplates.size());
            mTemplates[card->id] = card;
            if (PlaceOf(text) != "result") ids.push_back(card->id);
        }
        return ids;
    }

    std::shared_ptr<const project::ItemTemplate> FindTemplate(std::int32_t id) const {
        const auto found = mTemplates.find(id);
        return found == mTemplates.end() ? nullptr : found->second;
    }

    void LayCards(cardgame::PlayerBO& player, const Cards& cards) {
        cardgame::GameMatBO& mat = player.GameMat();
        // The deck was shuffled, so the cards are sorted by their ids again: that is the order in which they
        // were given.
        cardgame::CardList deck = mat.PickCard(static_cast<std::int32_t>(cards.size()));
        std::ranges::sort(deck, {}, &cardgame::CardBO::CardId);
        auto card = deck.begin();
        for (const std::string& text : cards) {
            const std::string place = PlaceOf(text);
            if (place == "result") continue;
            if (place == "deck") {
                mat.SendCardToDeck(*card);
            } else if (place == "hand") {
                player.PlayerHand().AddCard({*card});
            } else if (place == "graveyard") {
                mat.PlaceCardInGraveyard(*card);
            } else {
                const int slot = static_cast<int>(std::ranges::find(SLOTS, place) - std::begin(SLOTS));
                if (cardgame::CardBO base = mat.GetCardSlotByIndex(slot)->ContainedCard())
                    base.SetCardToFuseWith(*card);
                else
                    player.PlayerHand().PlaceCardOnMat(*card, slot);
                mLaidCards[player.GetSide()].push_back(*card);
            }
            mCards.push_back((card++)->Index());
        }
        player.SetHP(HP);
    }

    std::string ToText(cardgame::PlayerBO& player) {
        std::string text = std::to_string(player.HP()) + ":";
        for (const cardgame::CardBO card : mLaidCards[player.GetSide()])
            text += card.CurrentCardSlot() < 0 ? " dead"
                    : card.AttackPower() == -1 ? " -"
                                               : " " + std::to_string(card.AttackPower());
        return text;
    }

    std::map<std::int32_t, std::shared_ptr<project::CardTemplate>> mTemplates;
    platform::RandomSource mRandom{1};
    std::vector<cardgame::CardIndex> mCards;
    std::map<cardgame::Side, std::vector<cardgame::CardBO>> mLaidCards;

public:
    cardgame::Duel duel;
};

}  // namespace test
