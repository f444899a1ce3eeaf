/*
 * Describes the two cheat requests and their responses as records of one package, which
 * RegisterCheatMessages registers in a single call.
 */
#include "driftpeak/core/cheat/CheatMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

static platform::RecordPackage CHEAT("com.ziruvurizor.driftpeak.core.cheat.amf");

// The names listed here must be kept in step with the struct members in the header.
DESCRIBE_RECORD(IncrementMoneyRequest, AbstractRequest, CHEAT, incrementMoney, currencyTypeId)
DESCRIBE_RECORD(IncrementMoneyResponse, AbstractResponse, CHEAT, itemToAdd, itemToUpdate)
DESCRIBE_RECORD(IncrementXpRequest, AbstractRequest, CHEAT, incrementXp)
DESCRIBE_RECORD(IncrementXpResponse, AbstractResponse, CHEAT, newXp)

void RegisterCheatMessages() { CHEAT.Register(); }

}  // namespace driftpeak::core
