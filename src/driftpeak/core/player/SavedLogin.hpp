// A login that the device remembers. Its password lies in the protected store; the rest, and the passwords of
// older versions of the game, in the settings.
#pragma once

#include <memory>
#include <string>

#include "platform/amf/Amf.hpp"

namespace driftpeak::core {

class SavedLogin {
public:
    explicit SavedLogin(std::string storeName) : mStoreName(std::move(storeName)) {}

    // Reads the remembered login; null if there is none. Takes the member that holds the password in this
    // class of records.
    template <class Login>
    std::shared_ptr<Login> Read(std::string Login::*password) const {
        const auto bytes = ReadRecord();
        const auto login = platform::ReadAmf<std::shared_ptr<Login>>(bytes).value_or(nullptr);
        if (login && (*login.*password).empty()) *login.*password = ReadPassword();
        return login;
    }
    template <class Login>
    void Write(const Login& login, std::string Login::*password) const {
        const auto open = platform::CloneRecord(login);
        (*open.*password).clear();
        Write(platform::WriteAmf(open), login.*password);
    }
    void Clear() const;

private:
    platform::ByteArray ReadRecord() const;
    std::string ReadPassword() const;
    void Write(const platform::ByteArray& record, const std::string& password) const;

    std::string mStoreName;
};

}  // namespace driftpeak::core
