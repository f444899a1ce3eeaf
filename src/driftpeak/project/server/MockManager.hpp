// Runs the game server inside the game: gives it the device's clock and storage, the game's cards, and the
// people of `LocalPeople.hpp`.
#pragma once

#include <memory>

#include "common/core/servercom/IMockManager.hpp"

namespace driftpeak::project {

class GameServer;

class MockManager : public common::IMockManager {
public:
    void Init() override { InitComplete(); }
    common::MockResponse GetMessageResponse(const common::AbstractRequest& request) override;

private:
    std::shared_ptr<GameServer> mServer;  // made with the first request, when all managers are there
};

}  // namespace driftpeak::project
