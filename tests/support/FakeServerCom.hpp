// A server channel for tests of managers and their data access: keeps what is sent, and tells what the test
// answers.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "common/core/servercom/IEngineServerCom.hpp"

namespace test {

class FakeServerCom : public common::IEngineServerCom {
public:
    bool Init(const std::string&) override { return true; }
    bool InitializeAuthentication() override { return true; }
    bool IsConnected() const override { return isConnected; }
    bool IsLoggedIn() const override { return false; }
    void Connect() override { isConnected = true; }
    void Logout() override { isConnected = false; }
    bool CallXTAMF(std::shared_ptr<const common::AbstractRequest> request) override {
        sent.push_back(std::move(request));
        return true;
    }
    const std::string& ExternalId() const override { return mExternalId; }
    void SetExternalId(std::string token) override { mExternalId = std::move(token); }
    void Dispose() override {}

    void Answer(common::ServerMessage&& message) { message.DispatchOn(*this); }

    bool isConnected = true;
    std::vector<std::shared_ptr<const common::AbstractRequest>> sent;

private:
    std::string mExternalId;
};

}  // namespace test
