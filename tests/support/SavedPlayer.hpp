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
    // Offline, unless there is a server.
    explicit SavedPlayer(GameServer* server = nullptr);
    ~SavedPlayer();

    // Online from now on, with the game server inside the game.
    void ConnectInside();
    // What is in memory is gone by then. Any player of a test can start so.
    static void Start();
    // The same as the game does it: the session of an earlier run comes back behind the save, and may belong
    // to another user.
    void StartWithSession();
    // Waits until it is written.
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
