// A small game in the isometric world: the real engine with the managers of that world switched on, and the
// stand-in server, over a real connection.
#pragma once

#include <functional>
#include <string>

#include "IsleArea.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "framework/world/WorldManager.hpp"
#include "framework/world/editing/AreaIsoManager.hpp"
#include "framework/world/interactiveobject/InteractiveObjectManager.hpp"
#include "support/FakeScreens.hpp"
#include "support/GameServer.hpp"
#include "support/Screen.hpp"

namespace isoworld {

class IsleGame {
public:
    static constexpr std::int32_t PLAYER = 7;
    static constexpr std::int32_t NEIGHBOUR = 8;
    static constexpr std::int32_t INVENTORY = 100;

    IsleGame();
    ~IsleGame();

    // Takes the player's avatar to a place in the area, and shows it. False if the area can't be shown.
    bool Enter(const tovra::Point3D& place);
    void Leave();

    // Lets so many logic frames pass.
    void Step(int frames);
    // Steps until something has happened; false if it takes too long.
    bool StepUntil(const std::function<bool()>& condition);
    // Lets the server send a message for which nobody has asked.
    void Notify(std::shared_ptr<platform::Record> message);
    void LookAt(const tovra::Point3D& place);
    void TakePicture(const std::string& name) { mScreen.TakePicture("isoworld_" + name); }

    framework::WorldIso& World() const;
    template <class Manager>
    Manager& Get() const {
        return common::ManagerA::Require<Manager>();
    }
    // Null while the avatar isn't in the area.
    std::shared_ptr<framework::AvatarIso> Find(std::int32_t avatar) const;

    test::AreaServer& Server() { return mAreaServer; }

private:
    void WriteSettings() const;
    void ServeArea();
    void MakePlayer() const;

    test::TestRuntime mRuntime;
    test::Screen mScreen{mRuntime};
    test::GameServer mServer;
    test::FakeScreens mScreens;
    test::AreaServer mAreaServer{MakeArea(PLAYER)};
    std::shared_ptr<driftpeak::project::MobileEngine> mEngine;
};

}  // namespace isoworld
