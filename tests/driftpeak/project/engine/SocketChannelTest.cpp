// The server channel over a socket. The test plays the server, on a port of this machine.
#include <gmock/gmock.h>

#include <pugixml.hpp>

#include "common/core/client/Util.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "common/core/servercom/EncryptionStrategy.hpp"
#include "driftpeak/core/authentication/AuthenticationManager.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "driftpeak/project/engine/MobileEngineServerComPvp.hpp"
#include "driftpeak/project/livepvp/LivePvPManager.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/ByteReader.hpp"
#include "platform/data/ByteWriter.hpp"
#include "platform/data/Zlib.hpp"
#include "platform/net/CurlNetwork.hpp"
#include "support/FakeScreens.hpp"
#include "support/Listener.hpp"
#include "support/TestRuntime.hpp"

namespace driftpeak::project {
namespace {

using common::EngineEvent;
using common::ManagerA;
using common::PingRequest;
using common::PingResponse;
using platform::ByteArray;
using testing::ElementsAre;

// The channel and the test's own cipher both start from this seed. With different seeds neither
// side could read the other.
constexpr std::int32_t SEED = 77;

// Client and server share one thread here: runtime runs the client's frames while the test writes
// and reads the other end of the connection through peer. What the client makes of it ends up in
// news, the connection events in order, and in answers, the number of each PingResponse. Tests
// wait until one of these has the expected size and then compare the whole list.
class SocketChannelTest : public testing::Test {
protected:
    // The settings must be in place before a channel is made from them. The server list has two
    // entries parted by "~": "a" leads nowhere, and only "b" leads to the listener. The live duel
    // server gets the listener's address too, so Accept serves both kinds of connection.
    SocketChannelTest() : runtime(test::MakeNetwork<platform::CurlNetwork>) {
        common::RegisterChannelMessages();
        RegisterLivePvpMessages();
        const std::string address = "127.0.0.1:" + std::to_string(listener.Port());
        const auto util = std::make_shared<common::Util>();
        pugi::xml_document document;
        document.load_string(("<c><engine><var name='void_list' value='a:nowhere:1~b:" + address +
                              "'/><var name='livePvPServerUrlHTTP' value='" + address +
                              "'/><var name='enable_encrypted_message' value='true'/></engine>"
                              "<http><var name='pvpServerUrl' value='http://127.0.0.1:" +
                              std::to_string(probed.Port()) + "'/></http></c>")
                                 .c_str());
        util->ReadConfig(document);
        ManagerA::Util.Set(util);
        ManagerA::Engine.Set(engine);
        for (const platform::EventType type :
             {EngineEvent::CONNECTION_SUCCESS, EngineEvent::CONNECTION_FAILED, EngineEvent::CONNECTION_LOST})
            engine->AddEventListener(type,
                                     [this](EngineEvent& event) { news.emplace_back(event.Type().Text()); });
    }
    // The channel is let go while the managers still exist, and they are disposed of last.
    ~SocketChannelTest() override {
        if (peer >= 0) close(peer);
        channel.reset();
        ManagerA::Dispose();
    }

    // A failed ASSERT leaves only this helper and not the test that called it, so later failures
    // in a test may stem from here. The wait ends with any connection event, a failure included;
    // tests that care compare news themselves.
    void Connect() {
        channel = platform::Make<common::EngineServerCom>();
        ASSERT_TRUE(channel->Init("Mina"));
        channel->AddEventListener(common::ServerMessage::EventName(PingResponse::StaticRecordType()),
                                  [this](PingResponse& response) { answers.push_back(response.gameframe); });
        channel->Connect();
        Accept();
        ASSERT_TRUE(runtime.RunUntil([&] { return !news.empty(); }));
    }
    void Accept() { peer = listener.Accept(); }

    // What the client has sent: the flags, and the body behind them.
    std::pair<std::int32_t, ByteArray> Receive() {
        // A frame is a length, the flags and the body, and the length counts the 4 bytes of the
        // flags. A body of 10 bytes thus has length 14, and 14 - 4 bytes are still to be read. The
        // length must be at least 4, as the unsigned difference would wrap around otherwise.
        const ByteArray header = ReceiveBytes(8);
        platform::ByteReader reader(header);
        const std::uint32_t length = reader.ReadUint32();
        const std::int32_t flags = reader.ReadInt32();
        return {flags, ReceiveBytes(length - 4)};
    }
    // Sends bytes to the client, which reads them in the next frames.
    void Send(std::span<const std::byte> bytes) {
        // An empty span is fine: nothing is sent, and 0 equals its size.
        ASSERT_EQ(send(peer, bytes.data(), bytes.size(), 0), static_cast<ssize_t>(bytes.size()));
    }
    static ByteArray MakeFrame(double number, std::int32_t flags = 0,
                               common::EncryptionStrategy* cipher = nullptr) {
        PingResponse response;
        response.gameframe = number;
        platform::AmfWriter writer;
        writer.WriteOne([&] { writer.WriteRecord(&response); });
        // Bit 1 of the flags compresses the body here, but nothing is enciphered because of the
        // flags: whoever passes a cipher must also set bit 2, as in flags 3. Compression comes
        // first, so a reader has to decipher before it inflates.
        ByteArray body = flags & 1 ? platform::Compress(writer.Bytes()) : writer.Bytes();
        if (cipher) cipher->Encrypt(body);
        platform::ByteWriter frame;
        frame.WriteUint32(static_cast<std::uint32_t>(body.size()) + 4);
        frame.WriteInt32(flags);
        frame.WriteBytes(body);
        return frame.Take();
    }

    test::Listener listener;
    test::Listener probed;  // a port that answers, so that the channel finds a network
    test::TestRuntime runtime;
    const std::shared_ptr<MobileEngine> engine = platform::Make<MobileEngine>();
    std::shared_ptr<common::EngineServerCom> channel;
    // Below 0 while no connection is open, which tells the destructor that there is nothing to
    // close.
    int peer = -1;
    std::vector<std::string> news;
    std::vector<double> answers;

private:
    ByteArray ReceiveBytes(std::size_t count) {
        ByteArray bytes(count);
        // The client's frames must go on while the test waits, so recv may not block. MSG_PEEK
        // leaves the bytes in the socket until all of them are there; only the second recv takes
        // them out. If they don't arrive, the EXPECT fails and the result is incomplete.
        runtime.RunUntil([&] {
            return recv(peer, bytes.data(), count, MSG_PEEK | MSG_DONTWAIT) == static_cast<ssize_t>(count);
        });
        EXPECT_EQ(recv(peer, bytes.data(), count, MSG_DONTWAIT), static_cast<ssize_t>(count));
        return bytes;
    }
};

TEST_F(SocketChannelTest, ReadsMessagesHoweverTheyAreCut) {
    Connect();
    ByteArray frames = MakeFrame(1);
    // The middle frame is compressed, so cuts fall into both kinds of body as well as into lengths
    // and flags.
    for (const ByteArray& frame : {MakeFrame(2, 1), MakeFrame(3)})
        frames.insert(frames.end(), frame.begin(), frame.end());
    // Both ends are included: at cut 0 the first part is empty, and at the full size the second
    // one is.
    for (std::size_t cut = 0; cut <= frames.size(); ++cut) {
        answers.clear();
        Send(std::span(frames).first(cut));
        // These frames and pauses give the client a chance to read the first part by itself. Sent
        // back to back, both parts could arrive in a single read, and the cut would test nothing.
        for (int i = 0; i < 3; ++i) {
            runtime.loop.RunFrame();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        Send(std::span(frames).subspan(cut));
        ASSERT_TRUE(runtime.RunUntil([&] { return answers.size() == 3; })) << cut;
        ASSERT_THAT(answers, ElementsAre(1, 2, 3));
    }
}

TEST_F(SocketChannelTest, EnciphersBothWays) {
    Connect();
    channel->StartCipher(SEED);
    common::EncryptionStrategy cipher(SEED);
    for (const double number : {5, 6}) {
        const auto request = std::make_shared<PingRequest>();
        request->gameframe = number;
        request->encrypted = true;
        channel->CallXTAMF(request);
        auto [flags, body] = Receive();
        // Bit 2 alone: the request is enciphered but not compressed.
        EXPECT_EQ(flags, 2);
        // The body must make no sense before it is deciphered, or the flag would be an empty
        // claim.
        EXPECT_FALSE(platform::ReadAmf(body));
        cipher.Decrypt(body);
        const auto read = platform::ReadAmf(body);
        ASSERT_TRUE(read);
        const auto record = read->TryGet<std::shared_ptr<platform::Record>>();
        EXPECT_EQ(dynamic_cast<const PingRequest&>(**record).gameframe, number);
        Send(MakeFrame(number, 3, &cipher));
    }
    // A plain frame is still understood after enciphered ones, as the flags speak for each frame
    // alone.
    Send(MakeFrame(7));
    ASSERT_TRUE(runtime.RunUntil([&] { return answers.size() == 3; }));
    EXPECT_THAT(answers, ElementsAre(5, 6, 7));
}

TEST_F(SocketChannelTest, TellsHowTheConnectionEnds) {
    Connect();
    // The exchange keeps the destructor from closing the same descriptor a second time.
    close(std::exchange(peer, -1));
    ASSERT_TRUE(runtime.RunUntil([&] { return news.size() == 2; }));
    channel->Connect();
    Accept();
    ASSERT_TRUE(runtime.RunUntil([&] { return news.size() == 3; }));
    // A length below 0.
    Send(platform::AsBytes(std::string_view("\xFF\xFF\xFF\xFF more")));
    // Nonsense from the server counts as a failure, whereas a server that hangs up counts as a
    // loss.
    ASSERT_TRUE(runtime.RunUntil([&] { return news.size() == 4; }));
    EXPECT_THAT(news, ElementsAre("Connection success", "Connection lost", "Connection success",
                                  "Connection failed"));
    EXPECT_FALSE(channel->IsConnected());
}

TEST_F(SocketChannelTest, TellsWhoeverWaitsThatTheNetworkIsGone) {
    const test::FakeScreens screens;
    const auto mobile = platform::Make<MobileEngineServerCom>();
    channel = mobile;
    ASSERT_TRUE(mobile->Init("Mina"));
    mobile->Connect();
    Accept();
    ASSERT_TRUE(runtime.RunUntil([&] { return !news.empty(); }));
    // The settings have no address to probe, so the first request finds no network. Until then the connection
    // lasts, as nothing pings over a socket.
    mobile->ForceStartPingCycle();
    runtime.clock.Advance(40'000);
    // The condition holds at its sixth call, so a few frames pass after the clock's jump. A ping
    // that had become due would get its chance to end the connection here.
    runtime.RunUntil([frames = 0]() mutable { return ++frames > 5; });
    EXPECT_TRUE(mobile->IsConnected());
    mobile->CallXTAMF(std::make_shared<PingRequest>());
    ASSERT_TRUE(runtime.RunUntil([&] { return news.size() == 2; }));
    EXPECT_THAT(news, ElementsAre("Connection success", "Connection lost"));
    EXPECT_FALSE(mobile->IsConnected());
}

TEST_F(SocketChannelTest, GivesLiveDuelsAServerOfTheirOwn) {
    ManagerA::SetManager(core::AuthenticationManager::DEFINITION,
                         platform::Make<core::AuthenticationManager>());
    const auto manager = platform::Make<LivePvPManager>();
    manager->Init();
    // The engine makes this connection itself, so the fixture's channel stays null and only peer
    // is used.
    engine->InitPvpServerCom("Mina");
    Accept();
    ASSERT_TRUE(runtime.RunUntil([&] { return !news.empty(); }));
    manager->DoStartRoundRequest();
    const auto read = platform::ReadAmf(Receive().second);
    ASSERT_TRUE(read);
    // The cast gives null for any other record, so this checks the type of what has arrived.
    EXPECT_TRUE(
        std::dynamic_pointer_cast<StartRoundRequest>(*read->TryGet<std::shared_ptr<platform::Record>>()));
    manager->Dispose();
}

}  // namespace
}  // namespace driftpeak::project
