// A duel of the computer against itself, with given or random decks. The same seed gives the same duel.
#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "CardCatalogue.hpp"
#include "driftpeak/duel/CardGameAI.hpp"
#include "driftpeak/duel/DuelStarHandler.hpp"
#include "platform/base/RandomSource.hpp"

class ComputerDuel {
public:
    using EDuelEndResult = driftpeak::duel::EDuelEndResult;

    // Starts a duel with these decks. If there is a display, it is told what happens, as the game's screen
    // is.
    ComputerDuel(const CardCatalogue& cards, const driftpeak::duel::DuelData& data, std::int32_t seed,
                 driftpeak::duel::IDuelDisplay* display = nullptr);
    // Starts a duel with random decks and a challenge. Without the id of a rule, the challenge is random,
    // too.
    ComputerDuel(const CardCatalogue& cards, std::int32_t seed, std::optional<std::int32_t> ruleId = {},
                 driftpeak::duel::IDuelDisplay* display = nullptr);
    ~ComputerDuel();

    // From now on, the player doesn't choose cards as well as the computer can, but as LayInOrder.hpp tells.
    void PlayThoughtlessly() { mIsThoughtless = true; }

    driftpeak::duel::Duel& GetDuel() { return *mDuel; }
    const driftpeak::duel::DuelNodeRule& Rule() const { return mStar->Rule(); }

    // Plays a round. Gives the outcome if the duel has ended with it. `onPlaced` is told which cards the
    // player has laid.
    using PlacementHandler = std::function<void(const driftpeak::duel::CardPlacements& placement)>;
    std::optional<EDuelEndResult> PlayRound(const PlacementHandler& onPlaced = {});

private:
    // Stands between the duel and the display, and remembers how the duel ended.
    class Referee;

    bool mIsThoughtless = false;
    platform::RandomSource mRandom;
    std::unique_ptr<Referee> mReferee;
    std::unique_ptr<driftpeak::duel::DuelStarHandler> mStar;
    std::unique_ptr<driftpeak::duel::Duel> mDuel;
    std::unique_ptr<driftpeak::duel::CardGameAI> mPlayerAI;
    std::unique_ptr<driftpeak::duel::CardGameAI> mOpponentAI;
};
