/*
 * Runs the game's channel to its server over an exchangeable transport: it connects, logs in,
 * sends requests, broadcasts answers, and drops idle players. `Init` must succeed first, as it
 * makes the transport and the timers, and `InitializeAuthentication` must precede `Login`. Events
 * of the transport and of the engine drive the connected and logged-in flags, and the outcomes are
 * told to the engine. Received bytes become messages that are dispatched on this object, which
 * itself listens for pings and server lists. If a server is full, the client can move to the least
 * crowded one and ask for a new login.
 */
#include "common/core/servercom/EngineServerCom.hpp"

#include <algorithm>
#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>

#include "common/core/client/GameLoop.hpp"
#include "common/core/client/Util.hpp"
#include "common/core/engine/Engine.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/FreeMessages.hpp"
#include "common/core/servercom/ServerAnswer.hpp"
#include "platform/Runtime.hpp"
#include "platform/base/Text.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/io/InputManager.hpp"

namespace common {

using platform::Make;
using platform::Timer;
using tovra::Log;

namespace {

constexpr int DEFAULT_TIMEOUT = 10'000;
constexpr int DEFAULT_IDLE_TIME = 60'000;
constexpr int DEFAULT_PING_PERIOD = 30'000;
// In milliseconds: the least that the configuration may set for a period, and also the ping period
// while notifications are awaited.
constexpr int SHORTEST_PERIOD = 1000;
constexpr int DEFAULT_PING_COUNT = 5;
constexpr int MAX_RETRY = 5;
constexpr int HTTP_PORT = 80;

constexpr platform::EventType TRANSPORT_EVENTS[] = {
    ServerComEvent::CONNECT_SUCCESS,
    ServerComEvent::CONNECT_FAILED,
    ServerComEvent::CONNECT_SECURITY,
    ServerComEvent::CONNECT_CLOSED,
};

// A value that is too low gives the default, not the lowest one: a "ping_frequency" of 500 leads
// to 30000, not 1000. A missing setting is read as an empty text.
int ReadSetting(const char* name, int lowest, int otherwise) {
    const int value = platform::LeadingInteger(ManagerA::Util->GetVar("engine", name).value_or(""));
    return value < lowest ? otherwise : value;
}

int PingPeriod() { return ReadSetting("ping_frequency", SHORTEST_PERIOD, DEFAULT_PING_PERIOD); }

// The address is left empty if none is configured; `Init` treats that as fatal for "Http".
Server ReadHttpServer() {
    Server server;
    server.dns = ManagerA::Util->GetVar("http", "serverUrl").value_or("");
    server.port = HTTP_PORT;
    return server;
}

// Reads the last server of a list such as "zone:host:port~zone:host:port".
Server ReadSocketServer() {
    // For "a:h1:80~b:h2:90" this keeps "b:h2:90", hence host "h2" and port 90. Without a "~",
    // `npos` plus one is 0, and the whole list is taken as one server.
    const std::string list = ManagerA::Util->GetVar("engine", "void_list").value_or("");
    std::vector<std::string> parts;
    boost::split(parts, list.substr(list.rfind('~') + 1), boost::is_any_of(":"));
    // An entry that is too short gets empty parts, so that reading the host and port below stays
    // within the vector.
    parts.resize(3);
    Server server;
    server.dns = parts[1];
    server.port = platform::LeadingInteger(parts[2]);
    return server;
}

bool IsOn(const char* name) { return ManagerA::Util->GetVar("engine", name) == "true"; }

// Success must be asked for: by default the event counts as unsuccessful, even with the code
// `NONE`.
void TellEngine(platform::EventType type, std::int32_t code = EEngineErrorCode::NONE,
                bool isSuccess = false) {
    EngineEvent event(type, code);
    event.SetSuccess(isSuccess);
    ManagerA::Engine->DispatchEvent(event);
}

double Now() { return platform::Runtime::Current().clock.Now(); }

}  // namespace

bool EngineServerCom::Init(const std::string& technology) {
    const auto transport = MakeServerCom(technology);
    mServer = transport->Technology() == "Mina" ? ReadSocketServer() : ReadHttpServer();
    if (transport->Technology() == "Http" && mServer.dns.empty()) {
        Log::Report("EngineServerCom :: Init", "Could not retreive server url.", Log::CRITICAL);
        TellEngine(EngineEvent::INITIALIZATION_FAILED, EEngineErrorCode::ERROR_FATAL_ERROR);
        return false;
    }
    // Kept only after the check above, so after a failed first `Init` there is no transport, and
    // `Dispose` has nothing to do.
    mTransport = transport;
    const std::chrono::milliseconds timeout(
        ReadSetting("connection_time_out", SHORTEST_PERIOD, DEFAULT_TIMEOUT));
    // The session is that of the game's channel, also for a channel that live duels have for themselves.
    mTransport->Init(*ManagerA::Util.Get(), timeout, [] { return ManagerA::EngineCom->ExternalId(); },
                     {this, &EngineServerCom::OnReceivedData});

    mIdleTimer = Make<Timer>(ReadSetting("max_idle_time", SHORTEST_PERIOD, DEFAULT_IDLE_TIME), 0,
                             platform::Callback<void()>{this, &EngineServerCom::OnIdle});
    mPingTimer = Make<Timer>(PingPeriod(), 0, platform::Callback<void()>{this, &EngineServerCom::SendPing});
    mPingsPerSync = ReadSetting("ping_count", 1, DEFAULT_PING_COUNT);

    ListenToTransport(true);
    AddEventListener(ServerMessage::EventName(PingResponse::StaticRecordType()),
                     {this, &EngineServerCom::OnPingResponse});
    return true;
}

// Adds and removes through the same lists, so that both always cover the same handlers. The
// engine's login events are included, not just those of the transport.
void EngineServerCom::ListenToTransport(bool isListening) {
    const auto change = [isListening](platform::EventDispatcher& sender, platform::EventType type,
                                      const platform::EventHandler& handler) {
        if (isListening)
            sender.AddEventListener(type, handler);
        else
            sender.RemoveEventListener(type, handler);
    };
    for (const platform::EventType type : TRANSPORT_EVENTS)
        change(*mTransport, type, {this, &EngineServerCom::OnTransport});
    for (const platform::EventType type : {EngineEvent::LOGIN_SUCCESS, EngineEvent::LOGIN_FAILED})
        change(*ManagerA::Engine.Get(), type, {this, &EngineServerCom::OnLogin});
}

// `Login` uses `mAuthentication` without a check, so it may be called only after this has returned
// true.
bool EngineServerCom::InitializeAuthentication() {
    const std::string owner = "EngineServerCom :: InitializeAuthentication";
    auto* const manager = ManagerA::GetManager<IAuthenticationManager>();
    if (!manager) {
        Log::Report(owner, "Invalid authentication manager!", Log::CRITICAL);
        return false;
    }
    mAuthentication = manager->CreateAuthentication(*this);
    if (!mAuthentication) {
        Log::Report(owner, "Invalid authentication mechanism!", Log::CRITICAL);
        return false;
    }
    mAuthentication->SetUseHandshake(IsOn("secure_handshake"));
    return true;
}

void EngineServerCom::Connect() { Connect(mServer.dns, mServer.port); }

void EngineServerCom::Connect(const std::string& host, std::int32_t port) {
    // Until `OnConnected` sets the flag again, `CallXTAMF` refuses requests.
    mIsConnected = mIsLoggedIn = false;
    ResetIdleTimer();
    // Host and port are taken together or not at all: with a good host but port 0, both come from
    // `mServer`.
    const bool isAddress = host.size() > 1 && port > 0;
    // A transport that needs no network may connect without an address.
    if (!isAddress && mServer.dns.empty() && mTransport->NeedsNetwork()) {
        Log::Report("EngineServerCom :: Connect", "Invalid void list", Log::ERROR);
        return TellEngine(EngineEvent::CONNECTION_FAILED,
                          EEngineErrorCode::ERROR_CONNECTION_TO_SERVER_FAILED);
    }
    mTransport->Connect(isAddress ? host : mServer.dns, isAddress ? port : mServer.port);
}

// The outcome comes by the engine's `LOGIN_SUCCESS` or `LOGIN_FAILED`, which `OnLogin` hears.
void EngineServerCom::Login(const std::string& user, const std::string& password, bool isGuest) {
    mIsLoggedIn = false;
    ResetIdleTimer();
    mAuthentication->Authenticate(user, password, isGuest);
}

// True means only that the request was handed to the transport, not that the server has answered
// it.
bool EngineServerCom::CallXTAMF(std::shared_ptr<const AbstractRequest> request) {
    if (!mIsConnected) {
        Log::Report("EngineServerCom :: CallXTAMF", "Client not connected!", Log::ERROR);
        return false;
    }
    mTransport->SendData(std::move(request));
    return true;
}

// --- Answers ---

void EngineServerCom::OnReceivedData(const platform::ByteArray& data) {
    auto answer = IsOverHttp() ? ServerAnswer::Read(data) : ServerAnswer::ReadFrame(data);
    // An unreadable packet is told to the engine but leaves the connection open, whereas a status
    // other than 0 ends it.
    if (!answer) return TellSecurityError("Invalid packet");
    if (answer->status != 0) {
        Log::Report("EngineServerCom :: OnReceivedData",
                    mTransport->Technology() + " :: Server return a socket error", Log::INFO);
        return Disconnect(EEngineErrorCode::DISCONNECT_BY_INVALID_RAW_DATA);
    }
    for (const platform::Value& message : answer->messages) Broadcast(message);
    // Given away only after the last broadcast, as the listeners read the records until then.
    FreeMessages(std::move(answer->messages));
}

// A message that makes a listener throw costs neither the other messages nor the connection.
void EngineServerCom::Broadcast(const platform::Value& message) try {
    if (!message.HasValue()) return TellSecurityError("Invalid response");
    // A value of another kind, or a record that isn't a `ServerMessage`, is passed over without a
    // report.
    if (const auto* const record = message.TryGet<std::shared_ptr<platform::Record>>())
        if (auto* const event = dynamic_cast<ServerMessage*>(record->get())) event->DispatchOn(*this);
} catch (const std::exception& error) {
    Log::Report("EngineServerCom :: Broadcast", error.what(), Log::ERROR);
}

void EngineServerCom::TellSecurityError(const std::string& message) {
    Log::Report("EngineServerCom :: OnReceivedData", mTransport->Technology() + " :: " + message,
                Log::CRITICAL);
    TellEngine(EngineEvent::SECURITY_ERROR, EEngineErrorCode::ERROR_SECURITY_INVALID_PACKET);
}

// --- The connection ---

void EngineServerCom::Disconnect(std::int32_t reason) {
    // The timers stop even if there is no connection, for instance when an attempt to connect is
    // given up.
    mIdleTimer->Stop();
    mPingTimer->Stop();
    if (!mIsConnected)
        return Log::Report("EngineServerCom :: Disconnect",
                           mTransport->Technology() + " :: Client is not connected!", Log::INFO);
    if (mIsLoggedIn) {
        // Told while the channel is still open, so that listeners can send their last requests.
        TellEngine(EngineEvent::PRE_LOGOUT, EEngineErrorCode::NONE, true);
        // The qualified name calls this class's own version, even if a derived class overrides the
        // method.
        if (!IsOverHttp()) EngineServerCom::CallXTAMF(std::make_shared<LogoutRequest>());
    }
    // Cleared before the transport and the engine are told, so that a further `Disconnect` from
    // one of their listeners ends at the check above.
    mIsConnected = mIsLoggedIn = false;
    mTransport->Disconnect();
    if (reason != EEngineErrorCode::NONE) TellEngine(EngineEvent::CONNECTION_LOST, reason);
}

void EngineServerCom::OnTransport(ServerComEvent& event) {
    mIsLoggedIn = false;
    mIdleTimer->Stop();
    if (event.Type() == ServerComEvent::CONNECT_SUCCESS) return OnConnected();
    // Failing on the way to another server is told as a full server first, and then also as the
    // failed or lost connection below.
    if (mIsRetryingLogin) TellServerFull();
    mIsConnected = false;
    if (event.Type() != ServerComEvent::CONNECT_CLOSED)
        return TellEngine(EngineEvent::CONNECTION_FAILED,
                          EEngineErrorCode::ERROR_CONNECTION_TO_SERVER_FAILED);
    mPingTimer->Stop();
    TellEngine(EngineEvent::CONNECTION_LOST, EEngineErrorCode::DISCONNECT_BY_CONNETION_CLOSED);
}

void EngineServerCom::OnConnected() {
    mIsConnected = true;
    // An HTTP server speaks only when asked, so regular pings start with the connection.
    if (IsOverHttp()) StartPingCycle();
    ResetIdleTimer();
    // Reads and clears the flag in one step, so `RETRY_LOGIN` is told once for each change of
    // server, before `CONNECTION_SUCCESS`.
    if (std::exchange(mIsRetryingLogin, false)) {
        mRetryCount = 0;
        TellEngine(EngineEvent::RETRY_LOGIN);
    }
    TellEngine(EngineEvent::CONNECTION_SUCCESS, EEngineErrorCode::NONE, true);
}

void EngineServerCom::OnLogin(EngineEvent& event) {
    ResetIdleTimer();
    // After a failure nothing else is needed, as `Login` has already cleared the flag.
    if (event.Type() != EngineEvent::LOGIN_SUCCESS) return;
    mIsLoggedIn = true;
    SyncWithServer();
}

// --- Pings ---

void EngineServerCom::StartPingCycle() { RestartPingTimer(); }
void EngineServerCom::RestartPingTimer() { mPingTimer->Restart(); }

// Pings every second while something is awaited, and otherwise at the configured pace. It may be
// called before `Init`, when there is no timer yet; an unchanged period leaves the running timer
// alone.
void EngineServerCom::AwaitNotifications(bool isAwaiting) {
    const int period = isAwaiting ? SHORTEST_PERIOD : PingPeriod();
    if (mPingTimer && mPingTimer->Delay() != period) mPingTimer->SetDelay(period);
}

void EngineServerCom::SendPing() {
    const auto request = std::make_shared<PingRequest>();
    request->gameframe = GameLoop::CurrentFrame();
    request->idle = Now() - tovra::InputManager::LastInputTime();
    // There is just one start time, so an answer is always measured against the latest ping sent.
    mPingStartTime = Now();
    CallXTAMF(request);
}

void EngineServerCom::Ping() {
    if (!mIsLoggedIn) return;
    // Follow-up pings of a synchronisation don't put off the idle check. Nor do those of the ping
    // timer, which calls `SendPing` directly.
    if (!mIsSynchronising || mPingsAnswered == 0) ResetIdleTimer();
    SendPing();
}

// Starts a chain of pings, each sent when the one before is answered, to average the latency. It
// needs a logged-in player, so `OnLogin` sets that flag first.
void EngineServerCom::SyncWithServer() {
    mIsSynchronising = true;
    mPingsAnswered = 0;
    mLatencySum = 0;
    Ping();
}

void EngineServerCom::OnPingResponse(PingResponse& response) {
    if (response.exception) return Disconnect(EEngineErrorCode::DISCONNECT_BY_PING_EXCEPTION);
    // Half the way there and back, rounded down: sent at 1000 and answered at 1085 gives 42.
    mLatency = std::floor((Now() - mPingStartTime) / 2);
    // Moves the server's frame on by the whole frames that passed while its answer travelled; a
    // latency shorter than one frame adds nothing.
    const auto setFrame = [&response](double latency) {
        GameLoop::SetCurrentFrame(
            platform::ToUint32(response.gameframe + std::trunc(latency / GameLoop::FRAME_DURATION)));
    };
    if (mIsSynchronising) {
        mLatencySum += mLatency;
        // With the default of 5, the first four answers each send another ping, and the fifth goes
        // on to the average: 40, 50, 60, 50 and 50 give 50.
        if (++mPingsAnswered < mPingsPerSync) return Ping();
        mAverageLatency = mLatencySum / mPingsAnswered;
        setFrame(mAverageLatency);
        mPingsAnswered = 0;
        mIsSynchronising = false;
    } else if (response.ping) {
        // While the server asks for more pings the frame is left as it is; the first answer that
        // doesn't ask sets it.
        Ping();
    } else {
        setFrame(mLatency);
    }
}

// --- Idle players ---

void EngineServerCom::ResetIdleTimer() {
    // Remembers the latest input, so that `OnIdle` can tell whether any has come since.
    mLastIdleCheck = tovra::InputManager::LastInputTime();
    mIdleTimer->Restart();
}

// Input doesn't restart the timer; it is noticed only here, so a player may be away for nearly two
// periods. With 60 seconds and a last input at second 10, the check at 60 starts a new period, and
// the one at 120 disconnects.
void EngineServerCom::OnIdle() {
    // A server inside the game can wait for its player.
    if (!NeedsNetwork() || tovra::InputManager::LastInputTime() > mLastIdleCheck) return ResetIdleTimer();
    Disconnect(mIsLoggedIn ? EEngineErrorCode::DISCONNECT_BY_IDLE_LOGGED
                           : EEngineErrorCode::DISCONNECT_BY_IDLE_NOT_LOGGED);
}

// --- A server that is full ---

void EngineServerCom::ConnectToAnAvalaiblerServer() {
    // Listens for a single answer: `OnServerList` removes itself when it arrives.
    AddEventListener(ServerMessage::EventName(GetServersResponse::StaticRecordType()),
                     {this, &EngineServerCom::OnServerList});
    CallXTAMF(std::make_shared<GetServersRequest>());
}

void EngineServerCom::OnServerList(GetServersResponse& response) {
    RemoveEventListener(response.Type(), {this, &EngineServerCom::OnServerList});
    // The search below reads a field through each pointer, so null entries must go first.
    std::erase(response.servers, nullptr);
    const auto emptiest = std::ranges::min_element(response.servers, {}, &Server::concurrentPlayer);
    // An exception or an empty list counts as no room, and the end is ruled out before the
    // iterator is read.
    const bool hasRoom = !response.exception && emptiest != response.servers.end() &&
                         (*emptiest)->concurrentPlayer < (*emptiest)->maxPlayer && mRetryCount < MAX_RETRY;
    // Changing to another server must not count as a lost connection.
    ListenToTransport(false);
    Logout();
    ListenToTransport(true);
    if (!hasRoom) return TellServerFull();
    // Set after `Logout` and before `Connect`, as `OnTransport` and `OnConnected` read it when the
    // new connection succeeds or fails.
    mIsRetryingLogin = true;
    ++mRetryCount;
    Connect((*emptiest)->dns, (*emptiest)->port);
}

void EngineServerCom::TellServerFull() {
    // The next search for a server starts with all its attempts again.
    mRetryCount = 0;
    Log::Report("EngineServerCom :: TellServerFull",
                "Every servers are full at the moment, please try again later.", Log::ERROR);
    TellEngine(EngineEvent::SERVER_FULL);
}

void EngineServerCom::Dispose() {
    // There is no transport before a successful `Init` or after an earlier `Dispose`, so a second
    // call does nothing.
    if (!mTransport) return;
    mIsRetryingLogin = false;
    mRetryCount = 0;
    // Stops listening first, so that the closing transport isn't told as a lost connection by
    // `OnTransport`; `Disconnect` gives the reason itself.
    ListenToTransport(false);
    Disconnect(EEngineErrorCode::DISCONNECT_BY_DISPOSE);
    mAuthentication.reset();
    // Released only now, as `Disconnect` still sends the logout through it.
    mTransport.reset();
    mDtbId = -1;
}

}  // namespace common
