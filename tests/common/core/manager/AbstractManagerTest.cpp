/*
 * Drives a manager, its data layer and the server channel together, with a channel that keeps what
 * is sent and plays back answers. A request goes from the manager through its ZoneDal to the
 * channel; an answer returns through the handler that ZoneDal registered, and leaves the manager
 * as an event. ZoneManagerGame swaps the data layer and the event class by overriding two factory
 * methods, so the same calls can be answered on the device. Init has to come before any request,
 * because it creates the data layer.
 */
#include "common/core/manager/AbstractManager.hpp"

#include <gmock/gmock.h>

#include "common/core/dal/AbstractDal.hpp"
#include "common/core/manager/ManagerEvent.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "support/RegistryScope.hpp"
#include "support/TraceLines.hpp"

namespace common {
namespace {

using util::GenericEvent;

// A small domain in two layers: the framework's manager asks the server, and the game's one answers on the
// device.
constexpr platform::EventType SERVERS = "servers";

struct ZoneEvent : GenericEvent {
    using GenericEvent::GenericEvent;
    std::size_t count = 0;
};
// Adds nothing but its type, which lets a listener prove that the event came from the game's
// CreateEvent.
struct GameZoneEvent : ZoneEvent {
    using ZoneEvent::ZoneEvent;
};

// ZoneDal and ZoneManager need each other: the first takes a reference to the second, and the
// second creates the first.
class ZoneManager;

struct ZoneDal : AbstractDal {
    explicit ZoneDal(ZoneManager& manager);
};

class ZoneManager : public AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.example.zone::ZoneManager";

    // CreateDal is virtual, so it is called here and not in the constructor, where the override of
    // ZoneManagerGame wouldn't be reached yet. InitComplete comes last, since it tells the
    // listeners that the manager can be used.
    void Init() override {
        mDal = CreateDal();
        InitComplete();
    }
    void Dispose() override { mDal->Dispose(); }

    void GetServers() { mDal->DoAmfRequest(GetServersRequest()); }
    void Logout() { mDal->DoAmfRequest(LogoutRequest()); }
    void Ping() { mDal->DoAmfRequest(PingRequest()); }

    void OnGetServersResponse(const GetServersResponse& response) {
        // For an answer that carries an exception, ValidateResponse logs it and the listeners hear
        // a failed event of the given type. Going on from here would tell them a second time.
        if (!ValidateResponse(response, SERVERS)) return;
        // The object is the one that the virtual CreateEvent makes, so in the game it is a
        // GameZoneEvent. An override must therefore return a ZoneEvent or a class derived from it.
        const auto event = MakeEvent<ZoneEvent>(SERVERS, GenericEvent::CODE_SUCCESS);
        event->count = response.servers.size();
        DispatchEvent(*event);
    }

protected:
    virtual std::shared_ptr<ZoneDal> CreateDal() { return platform::Make<ZoneDal>(*this); }
    std::shared_ptr<GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<ZoneEvent>(type);
    }

private:
    std::shared_ptr<ZoneDal> mDal;
};

// Defined down here because a pointer to a method of ZoneManager needs the complete class. The
// parameter of that method settles which answers it gets.
ZoneDal::ZoneDal(ZoneManager& manager) { Receive(manager, &ZoneManager::OnGetServersResponse); }

class ZoneDalMobile : public ZoneDal {
public:
    // Shows the three ways to treat a request on the device: Answer handles it locally, Retire
    // drops it with a warning, and PassOn still sends it to the server, also with a warning.
    explicit ZoneDalMobile(ZoneManager& manager) : ZoneDal(manager), mManager(manager) {
        Answer(&ZoneDalMobile::DoGetServersRequest);
        Retire<LogoutRequest>();
        PassOn<PingRequest>();
    }

private:
    void DoGetServersRequest(const GetServersRequest&) {
        GetServersResponse response;
        response.servers.resize(3);
        // Calls the manager directly, so the listeners have heard the result by the time
        // GetServers returns, and the channel takes no part.
        mManager.OnGetServersResponse(response);
    }

    // The manager owns this object through mDal, so the plain reference doesn't extend the
    // manager's life.
    ZoneManager& mManager;
};

class ZoneManagerGame : public ZoneManager {
    std::shared_ptr<ZoneDal> CreateDal() override { return platform::Make<ZoneDalMobile>(*this); }
    std::shared_ptr<GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<GameZoneEvent>(type);
    }
};

struct AbstractManagerTest : testing::Test {
    static void SetUpTestSuite() { RegisterChannelMessages(); }

    test::RegistryScope registry;
    test::TraceLines log;
};

TEST_F(AbstractManagerTest, AsksTheServerWhileConnectedAndTellsItsAnswers) {
    const auto manager = platform::Make<ZoneManager>();
    std::string heard;
    // Has to be added before Init, which dispatches this event while it runs.
    manager->AddEventListener(ManagerEvent::INITIALIZATION_COMPLETE,
                              [&](ManagerEvent& event) { heard += event.Success() ? "initialised " : "? "; });
    manager->Init();
    EXPECT_TRUE(manager->IsInit());
    manager->AddEventListener(SERVERS, [&](ZoneEvent& event) {
        heard += event.Success() ? std::to_string(event.count) + " servers " : "failed ";
    });

    registry.channel->isConnected = false;
    // Without a connection the request is dropped, not kept for later: after the connection
    // returns, only the second request is found in the channel.
    manager->GetServers();
    EXPECT_TRUE(registry.channel->sent.empty());
    registry.channel->isConnected = true;
    manager->GetServers();
    ASSERT_EQ(registry.channel->sent.size(), 1);
    EXPECT_EQ(&registry.channel->sent[0]->GetRecordType(), &GetServersRequest::StaticRecordType());

    GetServersResponse answer;
    answer.servers.resize(2);
    // A copy is sent, so that the same answer can be used again with an exception. Its two servers
    // are still in it then, but only the failure is heard.
    registry.channel->Answer(GetServersResponse(answer));
    answer.exception = std::make_shared<AbstractException>();
    answer.exception->message = "No zone";
    registry.channel->Answer(GetServersResponse(answer));
    EXPECT_EQ(heard, "initialised 2 servers failed ");
    EXPECT_THAT(log.lines, testing::Contains("ERROR - ZoneManager::ValidateResponse --> "
                                             "Exception occured for GetServersResponse, code:0, No zone"));

    manager->Dispose();
    // Dispose has taken the data layer off the channel, so this answer changes nothing in what was
    // heard.
    registry.channel->Answer(GetServersResponse());
    EXPECT_EQ(heard, "initialised 2 servers failed ");
}

TEST_F(AbstractManagerTest, GameReplacesWhatItsBaseCreates) {
    const auto manager = platform::Make<ZoneManagerGame>();
    manager->Init();
    // With no connection, the three servers can only come from the device.
    registry.channel->isConnected = false;
    std::size_t count = 0;
    manager->AddEventListener(SERVERS, [&](GameZoneEvent& event) { count = event.count; });
    manager->GetServers();
    EXPECT_EQ(count, 3);

    // Connected again, so that the empty list after Logout shows a retired request and not a
    // missing connection.
    registry.channel->isConnected = true;
    manager->Logout();
    EXPECT_THAT(registry.channel->sent, testing::IsEmpty());
    EXPECT_THAT(log.lines, testing::Contains("WARNING - ZoneDalMobile::DoLogoutRequest --> "
                                             "Artifact: Shouldn't be called anymore."));
    manager->Ping();
    EXPECT_EQ(registry.channel->sent.size(), 1);
    EXPECT_THAT(log.lines, testing::Contains("WARNING - ZoneDalMobile::DoPingRequest --> "
                                             "Connected functionnality: No need to override."));
}

TEST_F(AbstractManagerTest, IsFoundByTheClassesOfBothLayers) {
    const auto manager = platform::Make<ZoneManagerGame>();
    // Making a manager doesn't register it; only SetManager below does.
    EXPECT_FALSE(ManagerA::HasManager(ZoneManager::DEFINITION));
    EXPECT_EQ(ManagerA::GetManager<ZoneManager>(), nullptr);
    EXPECT_THAT(
        log.lines,
        testing::Contains(
            "WARNING - ManagerA :: GetManager --> Manager: com.example.zone::ZoneManager isn't set."));
    manager->Init();
    ManagerA::SetManager(ZoneManager::DEFINITION, manager);
    EXPECT_EQ(ManagerA::GetManager<ZoneManager>(), manager.get());
    // ZoneManagerGame inherits DEFINITION from its base, so both classes look under the same name
    // and find the same object.
    EXPECT_EQ(ManagerA::GetManager<ZoneManagerGame>(), manager.get());
}

TEST_F(AbstractManagerTest, ExistsOnce) {
    {
        const auto first = platform::Make<ZoneManager>();
        // The first manager is still alive here. Once the block has released it, another may be
        // made.
        EXPECT_THROW(platform::Make<ZoneManager>(), std::logic_error);
    }
    EXPECT_NO_THROW(platform::Make<ZoneManager>());
}

}  // namespace
}  // namespace common
