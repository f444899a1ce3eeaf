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
    std::string server;          // as the game's configuration names it; empty for that of the released game
    std::string environment;     // empty for that of the released game
    std::string missingManager;  // which the next start of the game switches off
    int taps = 0;

    // The one that answers "server Http".
    test::GameServer& Server() { return mServer; }
    // Answers with the next frame, as the game's clock runs faster than any real connection.
    test::NetworkFactory Network();

    // Around each run of the game.
    void OnStart(test::TestRuntime& runtime) const;
    void OnEnd(const test::TestRuntime& runtime);
    bool IsNew() const { return mTime == 0; }

    // While the game doesn't run.
    void Rest(double hours) { mTime += hours * 3'600'000; }
    // What was backed up last is the storage again, as on a device that replaces
    // a lost one.
    void BackUp() const;
    void Restore() const;

private:
    const std::filesystem::path mFolder = test::MakeTemporaryFolder();
    const std::filesystem::path mStorage = mFolder / "storage";
    const std::filesystem::path mBackup = mFolder / "backup";
    test::GameServer mServer;
    double mTime = 0;  // at which the game ended last
};

}  // namespace robot
