// A server channel for tests of managers and their data access: keeps what is sent, and tells what the test
// answers. Both travel as they do to the real server, so a message that nobody registered throws.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "common/core/servercom/IEngineServerCom.hpp"
#include "platform/amf/Amf.hpp"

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
        sent.push_back(platform::CloneRecordGraph(*request));
        return true;
    }
    void AwaitNotifications(bool isAwaiting) override { awaitsNotifications = isAwaiting; }
    const std::string& ExternalId() const override { return mExternalId; }
    void SetExternalId(std::string token) override { mExternalId = std::move(token); }
    std::int32_t DtbId() const override { return mDtbId; }
    void SetDtbId(std::int32_t id) override { mDtbId = id; }
    void Dispose() override {}

    void Answer(common::ServerMessage&& message) { platform::CloneRecordGraph(message)->DispatchOn(*this); }

    bool isConnected = true;
    bool awaitsNotifications = false;
    std::vector<std::shared_ptr<const common::AbstractRequest>> sent;

private:
    std::string mExternalId;
    std::int32_t mDtbId = -1;
};

}  // namespace test
