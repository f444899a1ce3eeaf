// Duels to which players challenge each other over the server. Players are known by their numbers in the
// social network.
#pragma once

#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::project {

// A kind of duel to which one can challenge.
struct CombatTemplate : platform::Record {
    RECORD(CombatTemplate)
    std::int32_t id = 0;
    std::int32_t combatTypeId = 0;
    std::int32_t combatTargetId = 0;
    double resourceNameId = platform::UNSET;  // the ids of its texts
    double resourceDescriptionId = platform::UNSET;
    std::int32_t rewardLootTemplateId = 0;
};

struct Combat : platform::Record {
    RECORD(Combat)
    double id = platform::UNSET;
    double senderExternalId = platform::UNSET;
    double receiverExternalId = platform::UNSET;
    platform::Date dateSent;
    std::int32_t combatStatusTypeId = 0;
    double combatRequestId = platform::UNSET;
    std::int32_t combatTemplateId = 0;
};

struct Friend : platform::Record {
    RECORD(Friend)
    double externalId = platform::UNSET;
    std::int32_t friendStatusId = 0;
};

void RegisterCombatRecords();

}  // namespace driftpeak::project
