/*
 * Describes the header's message structs to the record system: what each derives from, the package
 * it belongs to and the members it carries. Apart from one shared base, the records hang on a
 * single package object, which RegisterPlayerMessages registers. A member that is added to or
 * renamed in a struct has to be changed in its description too.
 */
#include "driftpeak/core/player/PlayerMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

// Static, so other files can't name it and start its registration through RegisterPlayerMessages.
// It has to stand above the descriptions that use it.
static platform::RecordPackage PLAYER("com.ziruvurizor.driftpeak.core.player.amf");

// Each description gives the record, its base, its package and then only its own members. The Add
// and Update requests for parental control therefore list none: their seven come from
// ParentalControlRequest, which is UNNAMED because it only serves them as a base. LogoutResponse
// has no request beside it, since the manager sends common::LogoutRequest.
DESCRIBE_RECORD(GetTokenRequest, AbstractRequest, PLAYER)
DESCRIBE_RECORD(GetTokenResponse, AbstractResponse, PLAYER, token, seed)
DESCRIBE_RECORD(GetServerTimeRequest, AbstractRequest, PLAYER)
DESCRIBE_RECORD(GetServerTimeResponse, AbstractResponse, PLAYER, serverTime)
DESCRIBE_RECORD(LoginRequest, AbstractRequest, PLAYER, name, password, token)
DESCRIBE_RECORD(LoginResponse, AbstractResponse, PLAYER, playerId)
DESCRIBE_RECORD(LogoutResponse, AbstractResponse, PLAYER)
DESCRIBE_RECORD(GuestLoginRequest, AbstractRequest, PLAYER, token)
DESCRIBE_RECORD(GuestLoginResponse, AbstractResponse, PLAYER, playerId, loginName, loginPassword)
DESCRIBE_RECORD(RegisterRequest, AbstractRequest, PLAYER, loginName, password, email, cultureCode)
DESCRIBE_RECORD(RegisterResponse, AbstractResponse, PLAYER)
DESCRIBE_RECORD(CheckLoginNameRequest, AbstractRequest, PLAYER, loginName)
DESCRIBE_RECORD(CheckLoginNameResponse, AbstractResponse, PLAYER, loginNameConform, loginNameAvailable)
DESCRIBE_RECORD(CheckPasswordRequest, AbstractRequest, PLAYER, password)
DESCRIBE_RECORD(CheckPasswordResponse, AbstractResponse, PLAYER, passwordConform, passwordStrenght)
DESCRIBE_RECORD(GetOwnPlayerInfoRequest, AbstractRequest, PLAYER)
DESCRIBE_RECORD(GetOwnPlayerInfoResponse, AbstractResponse, PLAYER, playerId, birthday, cultureCode,
                lastLogin)
DESCRIBE_RECORD(AccountActivationRequest, AbstractRequest, PLAYER, playerId, activationCode)
DESCRIBE_RECORD(AccountActivationResponse, AbstractResponse, PLAYER)
DESCRIBE_RECORD(ForgotPasswordRequest, AbstractRequest, PLAYER, email)
DESCRIBE_RECORD(ForgotPasswordResponse, AbstractResponse, PLAYER)
DESCRIBE_RECORD(ParentalControlRequest, AbstractRequest, platform::UNNAMED, playerId, timeWeek, timeWeekEnd,
                startWeek, startWeekEnd, endWeek, endWeekEnd)
DESCRIBE_RECORD(AddParentalControlRequest, ParentalControlRequest, PLAYER)
DESCRIBE_RECORD(AddParentalControlResponse, AbstractResponse, PLAYER, id)
DESCRIBE_RECORD(UpdateParentalControlRequest, ParentalControlRequest, PLAYER)
DESCRIBE_RECORD(UpdateParentalControlResponse, AbstractResponse, PLAYER, id)
DESCRIBE_RECORD(DeleteParentalControlRequest, AbstractRequest, PLAYER, playerId)
DESCRIBE_RECORD(DeleteParentalControlResponse, AbstractResponse, PLAYER)
DESCRIBE_RECORD(GetParentalControlRequest, AbstractRequest, PLAYER, playerId)
DESCRIBE_RECORD(GetParentalControlResponse, AbstractResponse, PLAYER, playerId, timeWeek, timeWeekEnd,
                startWeek, startWeekEnd, endWeek, endWeekEnd, todayTimePlayed)
DESCRIBE_RECORD(PlayerInfo, platform::Record, PLAYER)

void RegisterPlayerMessages() { PLAYER.Register(); }

}  // namespace driftpeak::core
