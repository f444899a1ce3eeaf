// The game's engine with a fake server channel.
#pragma once

#include "driftpeak/project/engine/MobileEngine.hpp"
#include "support/FakeServerCom.hpp"

namespace test {

struct OfflineEngine : driftpeak::project::MobileEngine {
    std::shared_ptr<common::IEngineServerCom> CreateServerCom() override {
        return platform::Make<FakeServerCom>();
    }
};

}  // namespace test
