// What the player manager asks of the server about accounts and the session, and what it hears. Names,
// passwords and addresses travel encrypted under the server's public key.
#pragma once

#include <optional>
#include <string>

#include "common/core/amf/Message.hpp"

namespace driftpeak::core {

// Has no members: the manager sends a fresh one from GetToken, and the answer brings the token and
// the seed together.
struct GetTokenRequest : common::AbstractRequest {
    RECORD(GetTokenRequest)
};
struct GetTokenResponse : common::AbstractResponse {
    RECORD(GetTokenResponse)
    std::string token;  // the token that heads every request of the session
    // Belongs to the token of the same answer; the manager's SetSession takes both at once.
    std::int32_t seed = 0;
};

struct GetServerTimeRequest : common::AbstractRequest {
    RECORD(GetServerTimeRequest)
};
// A full date, from which the manager can set its clock; PlayerDate shows the device's time until
// then.
struct GetServerTimeResponse : common::AbstractResponse {
    RECORD(GetServerTimeResponse)
    platform::Date serverTime;
};

// Name and password are bytes because they are encrypted before they are put in; the token is
// plain text. Optional members let a value that was never set differ from an empty one.
struct LoginRequest : common::AbstractRequest {
    RECORD(LoginRequest)
    std::optional<platform::ByteArray> name;
    std::optional<platform::ByteArray> password;
    std::optional<std::string> token;
    // The constraints name the members as text, so these strings must follow when a member is
    // renamed.
    CONSTRAINTS(Required("name"), Required("password"), Required("token"))
};
struct LoginResponse : common::AbstractResponse {
    RECORD(LoginResponse)
    std::int32_t playerId = 0;
};
struct LogoutResponse : common::AbstractResponse {
    RECORD(LogoutResponse)
};

// Carries no name or password, since the server makes them up and returns them in
// GuestLoginResponse.
struct GuestLoginRequest : common::AbstractRequest {
    RECORD(GuestLoginRequest)
    std::optional<std::string> token;
    CONSTRAINTS(Required("token"))
};
// An account that the server has made for somebody without one.
struct GuestLoginResponse : common::AbstractResponse {
    RECORD(GuestLoginResponse)
    std::int32_t playerId = 0;
    // Name and password come as text, whereas LoginRequest takes bytes, so they must be converted
    // before they can fill a login.
    std::string loginName;
    std::string loginPassword;
};

// All four members must be set before sending. The manager's Register starts from plain texts,
// while RegisterFromAMF sends a request that is already filled.
struct RegisterRequest : common::AbstractRequest {
    RECORD(RegisterRequest)
    std::optional<platform::ByteArray> loginName;
    std::optional<platform::ByteArray> password;
    std::optional<platform::ByteArray> email;
    std::optional<std::string> cultureCode;
    CONSTRAINTS(Required("loginName"), Required("password"), Required("email"), Required("cultureCode"))
};
struct RegisterResponse : common::AbstractResponse {
    RECORD(RegisterResponse)
};

struct CheckLoginNameRequest : common::AbstractRequest {
    RECORD(CheckLoginNameRequest)
    std::optional<platform::ByteArray> loginName;
    CONSTRAINTS(Required("loginName"))
};
// Keeps two questions apart: whether the name is allowed at all, and whether it is still free.
// Until it is filled in, a response says no to both.
struct CheckLoginNameResponse : common::AbstractResponse {
    RECORD(CheckLoginNameResponse)
    bool loginNameConform = false;
    bool loginNameAvailable = false;
};

struct CheckPasswordRequest : common::AbstractRequest {
    RECORD(CheckPasswordRequest)
    std::optional<platform::ByteArray> password;
    CONSTRAINTS(Required("password"))
};
struct CheckPasswordResponse : common::AbstractResponse {
    RECORD(CheckPasswordResponse)
    bool passwordConform = false;
    // A whole number, unlike the result of the manager's CheckPasswordSecurityLevel, which runs
    // from 0 to 1: a level of 0.5 couldn't be held here.
    std::int32_t passwordStrenght = 0;
};

struct GetOwnPlayerInfoRequest : common::AbstractRequest {
    RECORD(GetOwnPlayerInfoRequest)
};
struct GetOwnPlayerInfoResponse : common::AbstractResponse {
    RECORD(GetOwnPlayerInfoResponse)
    std::int32_t playerId = 0;
    // A number and not a Date as in GetServerTimeResponse. Check for UNSET before calculating with
    // it; the same goes for lastLogin.
    double birthday = platform::UNSET;
    std::string cultureCode;
    double lastLogin = platform::UNSET;
};

// What follows is for games whose players have accounts of their own. This one never asks.
struct AccountActivationRequest : common::AbstractRequest {
    RECORD(AccountActivationRequest)
    std::int32_t playerId = 0;
    // Required, while playerId is a plain number that stays 0 if nobody sets it.
    std::optional<std::string> activationCode;
    CONSTRAINTS(Required("activationCode"))
};
struct AccountActivationResponse : common::AbstractResponse {
    RECORD(AccountActivationResponse)
};

struct ForgotPasswordRequest : common::AbstractRequest {
    RECORD(ForgotPasswordRequest)
    std::optional<std::string> email;
    CONSTRAINTS(Required("email"))
};
struct ForgotPasswordResponse : common::AbstractResponse {
    RECORD(ForgotPasswordResponse)
};

// How long, and between which times, a child may play on week days and at the week's end.
struct ParentalControlRequest : common::AbstractRequest {
    RECORD(ParentalControlRequest)
    std::int32_t playerId = 0;
    // Nothing in this record is marked as required, so a limit may stay UNSET and a time of day
    // empty.
    double timeWeek = platform::UNSET;
    double timeWeekEnd = platform::UNSET;
    // Pairs with endWeek, as startWeekEnd does with endWeekEnd. Despite its name, endWeek closes
    // the span for week days and has nothing to do with the week's end.
    std::optional<platform::Date> startWeek;
    std::optional<platform::Date> startWeekEnd;
    std::optional<platform::Date> endWeek;
    std::optional<platform::Date> endWeekEnd;
};
// Adds no members; the type alone tells the server that this is an addition and not an update.
struct AddParentalControlRequest : ParentalControlRequest {
    RECORD(AddParentalControlRequest)
};
// The Delete and Get requests go by the playerId, not by the id that comes back here.
struct AddParentalControlResponse : common::AbstractResponse {
    RECORD(AddParentalControlResponse)
    std::int32_t id = 0;
};
struct UpdateParentalControlRequest : ParentalControlRequest {
    RECORD(UpdateParentalControlRequest)
};
struct UpdateParentalControlResponse : common::AbstractResponse {
    RECORD(UpdateParentalControlResponse)
    std::int32_t id = 0;
};
struct DeleteParentalControlRequest : common::AbstractRequest {
    RECORD(DeleteParentalControlRequest)
    std::int32_t playerId = 0;
};
struct DeleteParentalControlResponse : common::AbstractResponse {
    RECORD(DeleteParentalControlResponse)
};
struct GetParentalControlRequest : common::AbstractRequest {
    RECORD(GetParentalControlRequest)
    std::int32_t playerId = 0;
};
// Repeats the limits of ParentalControlRequest because it has to derive from AbstractResponse. A
// new limit must be added to both structs and to both descriptions.
struct GetParentalControlResponse : common::AbstractResponse {
    RECORD(GetParentalControlResponse)
    std::int32_t playerId = 0;
    double timeWeek = platform::UNSET;
    double timeWeekEnd = platform::UNSET;
    std::optional<platform::Date> startWeek;
    std::optional<platform::Date> startWeekEnd;
    std::optional<platform::Date> endWeek;
    std::optional<platform::Date> endWeekEnd;
    // Starts at 0 and has no UNSET, so no time played looks the same as a value that was never
    // filled in.
    std::int32_t todayTimePlayed = 0;
};

// Everything that one player owns and has done. Each game has its own members for it.
struct PlayerInfo : platform::Record {
    // Empty on purpose as a common base: a game derives its own record and adds the members there.
    RECORD(PlayerInfo)
};

void RegisterPlayerMessages();

}  // namespace driftpeak::core
