#include "driftpeak/core/player/PlayerMessages.hpp"

#include "platform/record/Describe.hpp"

#define ALIAS(name) "com.ziruvurizor.driftpeak.core.player.amf." name

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

DESCRIBE_RECORD(GetTokenRequest, AbstractRequest, ALIAS("GetTokenRequest"))
DESCRIBE_RECORD(GetTokenResponse, AbstractResponse, ALIAS("GetTokenResponse"), token, seed)
DESCRIBE_RECORD(GetServerTimeRequest, AbstractRequest, ALIAS("GetServerTimeRequest"))
DESCRIBE_RECORD(GetServerTimeResponse, AbstractResponse, ALIAS("GetServerTimeResponse"), serverTime)
DESCRIBE_RECORD(LoginRequest, AbstractRequest, ALIAS("LoginRequest"), name, password, token)
DESCRIBE_RECORD(LoginResponse, AbstractResponse, ALIAS("LoginResponse"), playerId)
DESCRIBE_RECORD(LogoutResponse, AbstractResponse, ALIAS("LogoutResponse"))
DESCRIBE_RECORD(GuestLoginRequest, AbstractRequest, ALIAS("GuestLoginRequest"), token)
DESCRIBE_RECORD(GuestLoginResponse, AbstractResponse, ALIAS("GuestLoginResponse"), playerId, loginName,
                loginPassword)
DESCRIBE_RECORD(RegisterRequest, AbstractRequest, ALIAS("RegisterRequest"), loginName, password, email,
                cultureCode)
DESCRIBE_RECORD(RegisterResponse, AbstractResponse, ALIAS("RegisterResponse"))
DESCRIBE_RECORD(CheckLoginNameRequest, AbstractRequest, ALIAS("CheckLoginNameRequest"), loginName)
DESCRIBE_RECORD(CheckLoginNameResponse, AbstractResponse, ALIAS("CheckLoginNameResponse"), loginNameConform,
                loginNameAvailable)
DESCRIBE_RECORD(CheckPasswordRequest, AbstractRequest, ALIAS("CheckPasswordRequest"), password)
DESCRIBE_RECORD(CheckPasswordResponse, AbstractResponse, ALIAS("CheckPasswordResponse"), passwordConform,
                passwordStrenght)
DESCRIBE_RECORD(GetOwnPlayerInfoRequest, AbstractRequest, ALIAS("GetOwnPlayerInfoRequest"))
DESCRIBE_RECORD(GetOwnPlayerInfoResponse, AbstractResponse, ALIAS("GetOwnPlayerInfoResponse"), playerId,
                birthday, cultureCode, lastLogin)

void RegisterPlayerMessages() {
    platform::RecordRegistry::Add<
        GetTokenRequest, GetTokenResponse, GetServerTimeRequest, GetServerTimeResponse, LoginRequest,
        LoginResponse, LogoutResponse, GuestLoginRequest, GuestLoginResponse, RegisterRequest,
        RegisterResponse, CheckLoginNameRequest, CheckLoginNameResponse, CheckPasswordRequest,
        CheckPasswordResponse, GetOwnPlayerInfoRequest, GetOwnPlayerInfoResponse>();
}

}  // namespace driftpeak::core
