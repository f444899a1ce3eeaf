// The server channel: keeps the connection to the game server alive, sends the requests of all domains, and
// tells every message of an answer to whoever listens for its class.
//
// An answer may hold several messages, among them notifications that nobody asked for. How the connection
// stands is told on the engine, by `EngineEvent`s.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "common/core/engine/EngineEvent.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "common/core/servercom/IAuthentication.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "common/core/servercom/IServerCom.hpp"
#include "platform/loop/Timer.hpp"

namespace common {

class EngineServerCom : public IEngineServerCom {
public:
    bool Init(const std::string& technology) override;
    bool InitializeAuthentication() override;
    void Dispose() override;

    bool IsConnected() const override { return mIsConnected; }
    bool IsLoggedIn() const override { return mIsLoggedIn; }
    void Connect() override;
    // Connects to a server from a list. Without an address, this is the configured server.
    void Connect(const std::string& host, std::int32_t port);
    void Login(const std::string& user, const std::string& password, bool isGuest = false);
    void Logout() override { Disconnect(); }
    // Moves to the server with the fewest players, or tells "server full".
    void ConnectToAnAvalaiblerServer();

    bool CallXTAMF(std::shared_ptr<const AbstractRequest> request) override;
    // Lets messages over a socket be enciphered, by the seed that came with the session token.
    void StartCipher(std::int32_t seed) { mTransport->StartCipher(seed); }

    void AwaitNotifications(bool isAwaiting) override;

    const std::string& ExternalId() const override { return mExternalId; }
    void SetExternalId(std::string token) override { mExternalId = std::move(token); }
    std::int32_t DtbId() const override { return mDtbId; }
    void SetDtbId(std::int32_t id) override { mDtbId = id; }

    // Measures the way to the server several times, and sets the logic frame to the server's.
    void SyncWithServer();
    void Ping();
    // How long data takes one way, in milliseconds: `Latency` is that of the last ping, `AverageLatency` the
    // mean of the last synchronisation.
    double Latency() const { return mLatency; }
    double AverageLatency() const { return mAverageLatency; }

protected:
    bool IsOverHttp() const { return mTransport->Technology() == "Http"; }
    bool NeedsNetwork() const { return mTransport->NeedsNetwork(); }
    // Starts to ping the server regularly. A channel may do so at another time.
    virtual void StartPingCycle();
    void RestartPingTimer();
    // Ends the connection. If a reason is given, the engine tells "Connection lost".
    void Disconnect(std::int32_t reason = EEngineErrorCode::NONE);

private:
    void ListenToTransport(bool isListening);
    void OnTransport(ServerComEvent& event);
    void OnConnected();
    void OnLogin(EngineEvent& event);

    void OnReceivedData(const platform::ByteArray& data);
    void Broadcast(const platform::Value& message);
    void TellSecurityError(const std::string& message);

    void SendPing();
    void OnPingResponse(PingResponse& response);

    void ResetIdleTimer();
    void OnIdle();

    void OnServerList(GetServersResponse& response);
    void TellServerFull();

    std::shared_ptr<IServerCom> mTransport;
    std::shared_ptr<IAuthentication> mAuthentication;
    bool mIsConnected = false;
    bool mIsLoggedIn = false;
    std::string mExternalId;
    std::int32_t mDtbId = -1;
    Server mServer;

    std::shared_ptr<platform::Timer> mIdleTimer;
    double mLastIdleCheck = 0;

    std::shared_ptr<platform::Timer> mPingTimer;
    double mPingStartTime = 0;
    bool mIsSynchronising = false;
    int mPingsPerSync = 0;
    int mPingsAnswered = 0;
    double mLatencySum = 0;
    double mLatency = 0;
    double mAverageLatency = 0;

    bool mIsRetryingLogin = false;
    int mRetryCount = 0;
};

}  // namespace common
