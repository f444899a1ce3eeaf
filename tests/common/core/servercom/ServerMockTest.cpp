// The transport to a server inside the game.
#include "common/core/servercom/ServerMock.hpp"

#include <gmock/gmock.h>

#include "common/core/client/UpdateManager.hpp"
#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "common/core/servercom/ServerAnswer.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"

namespace common {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Answers a ping after as many milliseconds as its frame says, and nothing else.
struct FakeMockManager : IMockManager {
    void Init() override {}
    // An empty response stands for no answer at all. Otherwise the second member is the delay in
    // milliseconds, so a ping with gameframe 100 is answered 100 ms later.
    MockResponse GetMessageResponse(const AbstractRequest& request) override {
        const auto* const ping = dynamic_cast<const PingRequest*>(&request);
        if (!ping) return {};
        const auto response = std::make_shared<PingResponse>();
        response->gameframe = ping->gameframe;
        return {response, static_cast<std::uint32_t>(ping->gameframe)};
    }
};

TEST(ServerMockTest, BringsAnswersAtOnceOrWhenTheyAreDue) {
    test::TestRuntime runtime;
    const test::TraceLines trace;
    RegisterChannelMessages();
    // Clears the managers first, because the first Connect below must find no IMockManager.
    ManagerA::Dispose();
    std::vector<double> answers;
    std::vector<std::string> events;
    const auto transport = MakeServerCom("Mock");
    transport->Init(Util(), {}, [] { return ""; },
                    {platform::UNOWNED, [&](const platform::ByteArray& data) {
                         const auto answer = ServerAnswer::ReadFrame(data);
                         const auto record =
                             *answer->messages.at(0).TryGet<std::shared_ptr<platform::Record>>();
                         // The cast to a reference throws for any other record, so an unexpected
                         // answer can't pass unnoticed.
                         answers.push_back(dynamic_cast<PingResponse&>(*record).gameframe);
                     }});
    for (const auto type : {ServerComEvent::CONNECT_SUCCESS, ServerComEvent::CONNECT_FAILED})
        transport->AddEventListener(type,
                                    [&](ServerComEvent& event) { events.emplace_back(event.Type().Text()); });
    // The delay travels in gameframe and comes back in the answer, so each number in the list
    // names the request that it belongs to.
    const auto ask = [&](double delay) {
        const auto request = std::make_shared<PingRequest>();
        request->gameframe = delay;
        transport->SendData(request);
    };
    // Answers that are due are brought by the update, not by the clock alone. The list is emptied
    // on return, so each call gives only what is new.
    const auto pass = [&](double milliseconds) {
        runtime.clock.Advance(milliseconds);
        UpdateManager::GetInstance().Update(1);
        return std::exchange(answers, {});
    };

    // Fails as no mock manager is registered yet; the same call succeeds after the next line.
    transport->Connect("", 0);
    ManagerA::SetManager(IMockManager::DEFINITION, platform::Make<FakeMockManager>());
    transport->Connect("", 0);
    transport->Connect("", 0);  // whoever connects again is answered again
    EXPECT_THAT(events, ElementsAre("connect_failed", "connect_success", "connect_success"));

    ask(0);
    // With no delay the answer arrives within SendData, before any update.
    EXPECT_THAT(std::exchange(answers, {}), ElementsAre(0));
    transport->SendData(std::make_shared<LogoutRequest>());
    // All three are asked at the same moment. After 99 ms none is due; after 109 ms those of 100
    // and 101 are, and that of 500 is not.
    for (const double delay : {500, 100, 101}) ask(delay);
    EXPECT_THAT(pass(99), IsEmpty());
    EXPECT_THAT(pass(10), ElementsAre(100, 101)) << "in the order of the requests";
    transport->Disconnect();
    // By now 1109 ms have passed, and the answer of 500 is overdue, but it is held back while
    // disconnected. It isn't lost: the first update after the next Connect brings it.
    EXPECT_THAT(pass(1000), IsEmpty());
    transport->Connect("", 0);
    EXPECT_THAT(pass(1), ElementsAre(500));
    transport->Disconnect();
    ManagerA::Dispose();
}

}  // namespace
}  // namespace common
