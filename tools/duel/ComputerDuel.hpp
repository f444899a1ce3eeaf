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

    // The display is told what happens, as on the screen.
    ComputerDuel(const CardCatalogue& cards, const driftpeak::duel::DuelData& data, std::int32_t seed,
                 driftpeak::duel::IDuelDisplay* display = nullptr);
    // With random decks and a challenge. Without a rule, chance chooses one.
    ComputerDuel(const CardCatalogue& cards, std::int32_t seed, std::optional<std::int32_t> ruleId = {},
                 driftpeak::duel::IDuelDisplay* display = nullptr);
    ~ComputerDuel();

    // The player lays as LayInOrder.hpp tells; else as well as the computer can.
    void PlayThoughtlessly() { mIsThoughtless = true; }

    driftpeak::duel::Duel& GetDuel() { return *mDuel; }
    const driftpeak::duel::DuelNodeRule& Rule() const { return mStar->Rule(); }

    // Gives the end once there is one. `onPlaced` is told what the player laid.
    using PlacementHandler = std::function<void(const driftpeak::duel::CardPlacements& placement)>;
    std::optional<EDuelEndResult> PlayRound(const PlacementHandler& onPlaced = {});

private:
    // Remembers how the duel ended, and passes everything on.
    class Referee;

    bool mIsThoughtless = false;
    platform::RandomSource mRandom;
    std::unique_ptr<Referee> mReferee;
    std::unique_ptr<driftpeak::duel::DuelStarHandler> mStar;
    std::unique_ptr<driftpeak::duel::Duel> mDuel;
    std::unique_ptr<driftpeak::duel::CardGameAI> mPlayerAI;
    std::unique_ptr<driftpeak::duel::CardGameAI> mOpponentAI;
};
