// A duel, without any display: its two sides, its rules, and all that they change. Start reading here.
//
// What can change during a round lies in one flat value, `DuelState`. `CardBO` and `CardSlot` are light
// handles into it, `PlayerBO`, `GameMatBO` and `PlayerHandBO` its faces for one side. So a snapshot is one
// copy, and undoing a round is another: `MementoBO` keeps them for the replay, and the computer opponent
// tries out placements in the same way. What cards can do never changes; `CardDefinition` holds it.
//
// A round goes like this:
//   1. Both sides fill their hands and choose cards.
//   2. `RoundHandler::CalculateRoundResult` computes the whole round at once, by the steps in RoundSteps.hpp.
//      Most steps raise an event. `TriggerHandler` finds the cards that listen to it, `EffectHandler` queues
//      their effects, orders them and lets them act, one by one, on what `TargetRetreiver` finds.
//   3. `RoundHandler::PlayRound` replays it, for `IDuelDisplay` to show. Only then is the round over.
//
// Nothing here is global: duels can run side by side.
#pragma once

#include <array>
#include <memory>

#include "driftpeak/duel/DuelData.hpp"
#include "driftpeak/duel/DuelState.hpp"
#include "driftpeak/duel/IDuelDisplay.hpp"
#include "driftpeak/duel/IDuelStarHandler.hpp"
#include "driftpeak/duel/PvpHandler.hpp"

namespace platform {
class RandomSource;
}

namespace driftpeak::duel {

class EffectHandler;
class MementoBO;
class PlayerBO;
class RoundHandler;
class TargetRetreiver;
class TriggerHandler;

class Duel {
public:
    struct Surroundings {
        TemplateLookup getTemplateById;
        platform::RandomSource& random;  // shuffles the decks
        std::uint32_t seed = 0;          // for resurrections: see `GetDuelSeed`
        std::int32_t playerFriends = 0;
        std::int32_t opponentFriends = 0;
        IDuelStarHandler* star = nullptr;  // null for the normal rule
        IDuelDisplay* display = nullptr;   // null if nothing is to be shown
    };

    // Builds and shuffles both decks. The hands are still empty. Lessons and challenges that change the
    // record do so before.
    Duel(DuelData data, const Surroundings& surroundings);
    ~Duel();
    Duel(const Duel&) = delete;
    Duel& operator=(const Duel&) = delete;

    PlayerBO& Player(Side side) const { return *mPlayers[static_cast<std::size_t>(side)]; }
    PlayerBO& CurrentLocalPlayer() const { return Player(Side::LOCAL); }
    PlayerBO& CurrentOpponentPlayer() const { return Player(Side::OPPONENT); }

    // The same number on both devices of a live duel, as long as their states are the same.
    std::int64_t GetChecksum() const;

    const DuelData duelInfo;
    DuelState state;

    IDuelStarHandler& star;
    IDuelDisplay& display;
    PvpHandler pvp;
    platform::RandomSource& random;
    const std::unique_ptr<MementoBO> memento;
    const std::unique_ptr<TargetRetreiver> targets;
    const std::unique_ptr<TriggerHandler> triggers;
    const std::unique_ptr<EffectHandler> effects;
    const std::unique_ptr<RoundHandler> rounds;

private:
    std::array<CardDefinitions, 2> mDefinitions;
    std::array<std::unique_ptr<PlayerBO>, 2> mPlayers;
};

// The seed for a duel. Both devices of a live duel need the same one, so it is the id of the side that
// starts. Other duels against a friend take the friend's id, and all others a random number.
std::uint32_t GetDuelSeed(const DuelData& data, std::string_view ownUserId, platform::RandomSource& random);

}  // namespace driftpeak::duel
