/*
 * Describes the fields of the arena's requests and responses to the record system, by name, and
 * gathers them in one package that RegisterArenaMessages registers.
 */
#include "driftpeak/project/arena/ArenaMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;

// Static, so it is a different object from the package of the same name in Matches.cpp; each has
// its own function to register it.
static platform::RecordPackage ARENA("com.ziruvurizor.driftpeak.project.arena.amf");

// Each line names the struct, its base, the package and then the fields. A field added to a struct
// has to be named here too, or it stays undescribed.
DESCRIBE_RECORD(GetDuelArenaRequest, AbstractRequest, ARENA, cardTemplatesId, externalId)
DESCRIBE_RECORD(GetDuelArenaResponse, AbstractResponse, ARENA, matches, playerRegistry)
DESCRIBE_RECORD(PayDuelArenaRequest, AbstractRequest, ARENA, externalId)
DESCRIBE_RECORD(PayDuelArenaResponse, AbstractResponse, ARENA, matches)
DESCRIBE_RECORD(SetDuelArenaDeckRequest, AbstractRequest, ARENA, cardsTemplateId, externalId)
DESCRIBE_RECORD(SetDuelArenaDeckResponse, AbstractResponse, ARENA)
DESCRIBE_RECORD(StartDuelArenaRequest, AbstractRequest, ARENA, opponentExternalId, externalId)
DESCRIBE_RECORD(StartDuelArenaResponse, AbstractResponse, ARENA)
DESCRIBE_RECORD(CompleteDuelArenaRequest, AbstractRequest, ARENA, opponentExternalId, matchResultId,
                externalId)
DESCRIBE_RECORD(CompleteDuelArenaResponse, AbstractResponse, ARENA, playerRegistry, matches)
DESCRIBE_RECORD(GetDeckByExternalIdRequest, AbstractRequest, ARENA, externalId)
DESCRIBE_RECORD(GetDeckByExternalIdResponse, AbstractResponse, ARENA, deck)

void RegisterArenaMessages() { ARENA.Register(); }

}  // namespace driftpeak::project
