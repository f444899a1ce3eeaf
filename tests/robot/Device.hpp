// What outlives the game on the robot's device: the storage, the time, and the way to the stand-in game
// server.
#pragma once

#include <filesystem>

#include "support/Folders.hpp"
#include "support/GameServer.hpp"
#include "support/TestRuntime.hpp"

namespace robot {

class Device {
public:
    explicit Device(platform::Point size) : stageSize(size) {}
    ~Device();

    const platform::Point stageSize;
    bool isOnline = false;
    // How the game's configuration names the server; empty for that of the released game.
    std::string server;
    // The environment in the game's configuration; empty for that of the released game.
    std::string environment;
    std::string missingManager;  // the manager that the next start of the game switches off
    int taps = 0;

    // Stands in for the game server. The game talks to it after the robot's step "server Http".
    test::GameServer& Server() { return mServer; }
    // A network that answers with the next frame, as the game's clock runs faster than any real connection.
    test::NetworkFactory Network();

    // Called before and after each run of the game.
    void OnStart(test::TestRuntime& runtime) const;
    void OnEnd(const test::TestRuntime& runtime);
    bool IsNew() const { return mTime == 0; }

    // Lets the time pass while the game doesn't run.
    void Rest(double hours) { mTime += hours * 3'600'000; }
    // `BackUp` copies the storage. `Restore` brings the copy back, as when a player gets a new device.
    void BackUp() const;
    void Restore() const;

private:
    const std::filesystem::path mFolder = test::MakeTemporaryFolder();
    const std::filesystem::path mStorage = mFolder / "storage";
    const std::filesystem::path mBackup = mFolder / "backup";
    test::GameServer mServer;
    double mTime = 0;  // the time at which the game ended last
};

}  // namespace robot
