// A player of live duels, with a device of their own but no screen: asks the stand-in game server for
// everything, and lays cards by chance, as the rules allow.
#pragma once

#include "driftpeak/duel/AwayPlayer.hpp"
#include "driftpeak/duel/Duel.hpp"
#include "driftpeak/project/livepvp/LivePvPManager.hpp"
#include "platform/base/RandomSource.hpp"
#include "support/GameServer.hpp"

namespace test {

class LivePlayer : public platform::Object, private driftpeak::duel::IDuelDisplay {
public:
    using Manager = driftpeak::project::LivePvPManager;

    // Takes the manager that speaks with the server. Each player needs one of another class, as a program has
    // only one manager of each class.
    LivePlayer(GameServer& server, LiveDuels::Player player, std::shared_ptr<Manager> manager);
    ~LivePlayer() override;

    // Asks the server for news, if the device waits for any.
    void Update();

    // Null before the first duel.
    driftpeak::duel::Duel* GetDuel() const { return mDuel.get(); }
    const std::optional<driftpeak::duel::EDuelEndResult>& End() const { return mEnd; }
    // True if the server has broken the duel off, or doesn't answer in time.
    bool IsBrokenOff() const { return mIsBrokenOff; }
    // The states of the duel after each round and at its end, as texts. The first player's side comes first.
    const std::vector<std::string>& States() const { return mStates; }

    // What the player does next in place of choosing cards.
    enum class Mood { FAIR, SURRENDERS, FALLS_SILENT, CHEATS };
    void SetMood(Mood mood) { mMood = mood; }

protected:
    void OnCreated() override;

private:
    class Channel;

    void OnStartDuel(const driftpeak::project::StartDuelEvent& event);
    void OnStartRound();
    void OnKlangReady(const driftpeak::project::KlangReadyEvent& event);
    void OnBrokenOff();
    driftpeak::duel::CardPlacements ChooseCards();
    void PlayRound();
    void OnRoundEnd(driftpeak::duel::Duel& duel) override;
    void OnGameEnd(driftpeak::duel::Duel& duel, driftpeak::duel::EDuelEndResult result) override;
    void WriteState();

    GameServer& mServer;
    const LiveDuels::Player mPlayer;
    const std::shared_ptr<Manager> mManager;
    std::shared_ptr<Channel> mChannel;
    platform::RandomSource mChance;
    std::unique_ptr<driftpeak::duel::Duel> mDuel;
    std::shared_ptr<driftpeak::duel::AwayPlayer> mOpponent;
    std::optional<driftpeak::duel::EDuelEndResult> mEnd;
    std::vector<std::string> mStates;
    Mood mMood = Mood::FAIR;
    bool mIsBrokenOff = false;
};

}  // namespace test
