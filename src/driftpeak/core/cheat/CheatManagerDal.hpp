// The way of developers' cheats to the server. This game has no manager for them: its own cheats change what
// the device has saved.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/core/cheat/CheatMessages.hpp"

namespace driftpeak::core {

// Implemented by whoever asks the server for cheats, and applies its answers.
class ICheatResponse {
public:
    virtual ~ICheatResponse() = default;
    virtual void OnIncrementMoneyResponse(IncrementMoneyResponse& response) = 0;
    virtual void OnIncrementXpResponse(IncrementXpResponse& response) = 0;
};

class CheatManagerDal : public common::AbstractDal {
public:
    explicit CheatManagerDal(ICheatResponse& manager) {
        Receive(manager, &ICheatResponse::OnIncrementMoneyResponse, &ICheatResponse::OnIncrementXpResponse);
    }
};

}  // namespace driftpeak::core
