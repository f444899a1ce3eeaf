// A player with their save: starts, plays, and starts again, as on a device.
//
//     test::SavedPlayer player;
//     player.Start();
//     player.SetCoins(5);
//     player.Save();
//     player.Start();
//     EXPECT_EQ(player.Coins(), 5);
#pragma once

#include "driftpeak/project/engine/MobileEngineServerCom.hpp"
#include "driftpeak/project/save/VEXMDataImpl.hpp"
#include "support/FakeSocialNetwork.hpp"
#include "support/GameServer.hpp"
#include "support/Inventory.hpp"

namespace test {

class SavedPlayer {
public:
    // Takes the game server. Without one, the game is offline.
    explicit SavedPlayer(GameServer* server = nullptr);
    ~SavedPlayer();

    // Connects the player with the game server that is inside of the game.
    void ConnectInside();
    // Starts the game with what the device has saved. Nothing that was in memory is left.
    static void Start();
    // Starts the game as `Start` does, and goes on with the session of an earlier run, which may belong to
    // another user.
    void StartWithSession();
    // Saves the player's state, and waits until it is written.
    void Save();

    std::int32_t Coins() const;
    void SetCoins(std::int32_t quantity);

    static driftpeak::project::VEXMDataImpl& Store();
    driftpeak::core::InventoryCacheLogic& Items() const { return mInventory.Manager().CacheLogic(); }
    TestRuntime& Runtime() { return mInventory.runtime; }
    FakeSocialNetwork& SocialNetwork() { return *mSocialNetwork; }

private:
    void InstallChannel(const std::string& technology, const std::string& serverUrl);
    driftpeak::core::ItemPointer FindCoins() const;

    Inventory mInventory;
    std::shared_ptr<FakeSocialNetwork> mSocialNetwork = platform::Make<FakeSocialNetwork>();
    std::shared_ptr<driftpeak::project::MobileEngineServerCom> mChannel;
};

}  // namespace test
