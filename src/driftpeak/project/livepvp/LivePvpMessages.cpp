/*
 * Gives each live duel message its record description: its base type, its package and the fields
 * it carries. All descriptions name the same package object, which RegisterLivePvpMessages then
 * registers as a whole.
 */
#include "driftpeak/project/livepvp/LivePvpMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::project {

using common::AbstractRequest;
using common::AbstractResponse;
using common::ServerMessage;

// Has to stand above the descriptions that name it, as statics within one source file are
// initialised from top to bottom.
static platform::RecordPackage LIVE_PVP("com.ziruvurizor.driftpeak.project.livepvp.amf");

// The names after the package are the struct's own members; a message without any of its own, like
// this one, lists none.
DESCRIBE_RECORD(StartRoundRequest, AbstractRequest, LIVE_PVP)
DESCRIBE_RECORD(StartRoundResponse, AbstractResponse, LIVE_PVP)
DESCRIBE_RECORD(StartRoundNotification, ServerMessage, LIVE_PVP)
DESCRIBE_RECORD(KlangReadyRequest, AbstractRequest, LIVE_PVP, slotCard, checksumBefore, roundNumber, forfeit)
DESCRIBE_RECORD(KlangReadyResponse, AbstractResponse, LIVE_PVP)
DESCRIBE_RECORD(KlangReadyNotification, ServerMessage, LIVE_PVP, slotCard)
DESCRIBE_RECORD(KlangEndRequest, AbstractRequest, LIVE_PVP, checksum, externalIdWinner)
DESCRIBE_RECORD(KlangEndResponse, AbstractResponse, LIVE_PVP)
DESCRIBE_RECORD(KlangEndNotification, ServerMessage, LIVE_PVP, winnerExternalId, redeemCode)
DESCRIBE_RECORD(OpponentSurrenderedNotification, ServerMessage, LIVE_PVP, winnerExternalId, loserExternalId)
DESCRIBE_RECORD(StartDuelNotification, ServerMessage, LIVE_PVP, player1Id, player2Id, player1Deck,
                player2Deck, player1NbrFriend, player2NbrFriend)

void RegisterLivePvpMessages() { LIVE_PVP.Register(); }

}  // namespace driftpeak::project
