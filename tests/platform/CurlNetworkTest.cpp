/*
 * Runs the network against real servers and bare listening sockets on the local machine. A request
 * or connection is started with a set of handlers, and the test then runs the loop until a handler
 * has recorded the outcome in a local variable. Where the far end has to block or misbehave in
 * step with the client, it gets a thread of its own, because the test thread is busy running the
 * loop. Failures to get an answer are expected as status 0 with an error or a timeout mark, while
 * HTTP errors keep their status.
 */
#include "platform/net/CurlNetwork.hpp"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <openssl/evp.h>
#include <openssl/x509.h>
#include <unistd.h>

#include <future>
#include <string>
#include <thread>

#include "platform/base/Bytes.hpp"
#include "support/Listener.hpp"
#include "support/LocalServer.hpp"
#include "support/TestRuntime.hpp"

namespace platform {
namespace {

using std::chrono::milliseconds;
using test::Listener;
using testing::HasSubstr;

// Blocks until the peer closes, when recv returns 0; an error gives -1 and ends the loop as well,
// with what came so far.
std::string ReceiveUntilClosed(int socket) {
    std::string received;
    char buffer[4096];
    for (ssize_t size; (size = recv(socket, buffer, sizeof buffer, 0)) > 0;)
        received.append(buffer, static_cast<std::size_t>(size));
    return received;
}

// Adds nothing to its base, since the test needs just an object whose life a handler can be tied
// to.
struct Owner : Object {};

struct CurlNetworkTest : testing::Test {
    test::TestRuntime runtime{test::MakeNetwork<CurlNetwork>};
    // Refers into the runtime, which therefore has to be declared first.
    Network& network = *runtime.network;

    // Sends a request, and waits for its answer. With a higher patience, it waits that many times as long.
    HttpResponse Fetch(HttpRequest request, int patience = 1) {
        std::optional<HttpResponse> answer;
        network.Send(std::move(request),
                     {.onComplete = [&](const HttpResponse& response) { answer = response; }});
        while (patience-- > 0 && !answer) runtime.RunUntil([&] { return answer.has_value(); });
        EXPECT_TRUE(answer);
        // The -1 stands apart from the 0 that tests expect for a failed request, so a missing
        // answer cannot pass for one.
        return answer.value_or(HttpResponse{.status = -1});
    }
};

TEST_F(CurlNetworkTest, GetsAndPosts) {
    test::LocalServer server;
    server.Get("/moved", [](const auto&, auto& response) { response.set_redirect("/page"); });
    server.Get("/page", [](const httplib::Request& request, httplib::Response& response) {
        response.set_header("X-Answer", request.get_header_value("X-Question") + "!");
        response.set_content("content", "text/plain");
    });
    server.Post("/echo", [](const httplib::Request& request, httplib::Response& response) {
        response.set_content(request.body, request.get_header_value("Content-Type"));
    });

    // The redirect of a GET is followed, and the request's own header has to reach the second
    // address too, or "why!" would not come back.
    const HttpResponse page = Fetch({.url = server.Url("/moved"), .headers = {{"X-Question", "why"}}});
    EXPECT_EQ(page.status, 200);
    EXPECT_EQ(AsText(page.body), "content");
    EXPECT_THAT(page.headers, testing::Contains(std::pair<std::string, std::string>("X-Answer", "why!")));

    // The length is given because the text starts with a zero byte, at which a plain C string
    // would end. Zero, 0xFF and the line break must all survive the round trip.
    const ByteArray body = ToBytes(std::string("\0\xFF\n binary", 10));
    const HttpResponse echo = Fetch({.url = server.Url("/echo"),
                                     .method = "POST",
                                     .headers = {{"Content-Type", "binary/octet-stream"}},
                                     .body = body});
    EXPECT_EQ(echo.body, body);
    EXPECT_EQ(Fetch({.url = server.Url("/echo"), .method = "POST"}).status, 200) << "A body may be empty";

    // A 307 asks for the same method and body at the new address. For a POST the redirect itself
    // is handed back, so the body is not sent to a place the caller did not name.
    server.Post("/moved", [](const auto&, auto& response) { response.set_redirect("/echo", 307); });
    const HttpResponse moved = Fetch({.url = server.Url("/moved"), .method = "POST", .body = body});
    EXPECT_EQ(moved.status, 307) << "What is posted goes nowhere else";
    EXPECT_TRUE(moved.body.empty());

    const HttpResponse missing = Fetch({.url = server.Url("/missing")});
    EXPECT_EQ(missing.status, 404) << "An error page is an answer too";
    EXPECT_EQ(missing.error, "");
}

TEST_F(CurlNetworkTest, AnswersManyAtOnce) {
    test::LocalServer server;
    server.Get("/(\\d+)", [](const httplib::Request& request, httplib::Response& response) {
        response.set_content(request.matches[1], "text/plain");
    });
    std::vector<std::string> answers(50);
    std::size_t count = 0;
    for (std::size_t i = 0; i < answers.size(); ++i)
        network.Send({.url = server.Url("/" + std::to_string(i))},
                     {.onComplete = [&, i](const HttpResponse& response) {
                         answers[i] = AsText(response.body);
                         ++count;
                     }});
    ASSERT_TRUE(runtime.RunUntil([&] { return count == answers.size(); }));
    for (std::size_t i = 0; i < answers.size(); ++i) EXPECT_EQ(answers[i], std::to_string(i));
}

// With a data handler set, the pieces go there and the body of the answer stays empty, so a big
// download need not be held twice.
TEST_F(CurlNetworkTest, StreamsAndTellsItsProgress) {
    test::LocalServer server;
    const std::string content(1'000'000, 'x');
    server.Get("/", [&](const auto&, auto& response) { response.set_content(content, "text/plain"); });

    std::string streamed;
    std::uint64_t received = 0, total = 0;
    std::optional<HttpResponse> answer;
    network.Send({.url = server.Url("/")},
                 {.onComplete = [&](const HttpResponse& response) { answer = response; },
                  .onProgress =
                      [&](std::uint64_t newReceived, std::uint64_t newTotal) {
                          // Progress must strictly grow from 0, so a report that repeats the last
                          // count, or a first report of 0, fails here.
                          EXPECT_GT(newReceived, received);
                          received = newReceived;
                          total = newTotal;
                      },
                  .onData = [&](std::span<const std::byte> piece) { streamed += AsText(piece); }});
    ASSERT_TRUE(runtime.RunUntil([&] { return answer.has_value(); }));
    EXPECT_EQ(answer->status, 200);
    EXPECT_TRUE(answer->body.empty());
    EXPECT_EQ(streamed, content);
    EXPECT_EQ(received, content.size());
    EXPECT_EQ(total, content.size());
}

TEST_F(CurlNetworkTest, SaysWhyNoAnswerCame) {
    // The system completes connections to a listening socket by itself, so the client connects and
    // then waits for an answer that nobody sends.
    Listener silent;
    const std::string address = "http://127.0.0.1:" + std::to_string(silent.Port());
    const HttpResponse late = Fetch({.url = address, .timeout = milliseconds(20)});
    EXPECT_EQ(late.status, 0);
    EXPECT_TRUE(late.isTimeout);
    // Takes the timed-out connection off the queue. Without this, the next Accept would return it
    // instead of the connection meant for the thread below.
    close(silent.Accept());

    std::thread dripper([&] {
        const int connection = silent.Accept();
        const std::string_view answer = "HTTP/1.1 200 OK\r\nContent-Length: 8\r\n\r\n";
        send(connection, answer.data(), answer.size(), 0);
        // Eight bytes at 100 ms each take about 800 ms, longer than the timeout of 600 ms, but no
        // pause comes near it. The request must succeed, so the timeout may not limit the whole
        // transfer.
        for (int i = 0; i < 8; ++i) {
            std::this_thread::sleep_for(milliseconds(100));
            send(connection, "x", 1, 0);
        }
        close(connection);
    });
    EXPECT_EQ(Fetch({.url = address, .timeout = milliseconds(600)}).status, 200) << "It may take its time";
    dripper.join();

    std::thread breaker([&] {
        const int connection = silent.Accept();
        // Announces 10 bytes and sends 4 before closing. Although a status of 200 has already
        // arrived, the result must be status 0 with an error and without the partial body.
        const std::string_view half = "HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhalf";
        send(connection, half.data(), half.size(), 0);
        close(connection);
    });
    const HttpResponse broken = Fetch({.url = address});
    breaker.join();
    EXPECT_EQ(broken.status, 0);
    EXPECT_NE(broken.error, "");
    EXPECT_FALSE(broken.isTimeout);
    EXPECT_TRUE(broken.body.empty());

    EXPECT_EQ(Fetch({.url = "http://127.0.0.1:1"}).status, 0);
    // Schemes other than those of the web must be refused, or an address could read local files.
    // The first letter is left out so that either case matches.
    EXPECT_THAT(Fetch({.url = "file:///etc/hostname"}).error, HasSubstr("rotocol"));
    // An unknown method is a mistake of the caller and is thrown, not reported as a response.
    EXPECT_THROW(Fetch({.url = address, .method = "PSOT"}), std::invalid_argument);
}

TEST_F(CurlNetworkTest, BreaksOffWhatWouldFillTheMemory) {
    const std::string piece(1 << 20, 'x');
    // Ignores the offset and writes the same mebibyte each time. The write fails once the client
    // has gone, and returning that result ends the transfer.
    const auto send = [&](std::size_t, auto& sink) { return sink.write(piece.data(), piece.size()); };
    // Declared after the piece and the sender, so that it is destroyed before them; its handlers
    // refer to both.
    test::LocalServer server;
    server.Get("/endless", [&](const auto&, httplib::Response& response) {
        response.set_chunked_content_provider("text/plain", send);
    });
    server.Get("/announced", [&](const auto&, httplib::Response& response) {
        response.set_content_provider(
            std::size_t{1} << 40, "text/plain",
            [&](std::size_t offset, std::size_t, auto& sink) { return send(offset, sink); });
    });
    for (const char* const path : {"/endless", "/announced"}) {
        // Much data may pass before the limit is reached, hence eight times the usual patience.
        const HttpResponse response = Fetch({.url = server.Url(path)}, 8);
        EXPECT_EQ(response.status, 0) << path;
        EXPECT_NE(response.error, "") << path;
        EXPECT_TRUE(response.body.empty()) << path;
    }
}

TEST_F(CurlNetworkTest, LetsNoTimePassForRequestsThatWaitForTheirTurn) {
    std::promise<void> release;
    // Shared, because eight handlers wait for the one release.
    const std::shared_future<void> released = release.get_future().share();
    test::LocalServer server;
    server.Get("/held", [released](const auto&, auto&) { released.wait(); });
    server.Get("/", [](const auto&, auto& response) { response.set_content("x", "text/plain"); });
    for (int i = 0; i < 8; ++i) network.Send({.url = server.Url("/held")}, {});
    std::thread holder([&] {
        // The eight held requests are let go after 700 ms, later than the 500 ms the next request
        // allows. If its clock ran while it waited behind them, it would time out; it has to start
        // when the request gets its turn.
        std::this_thread::sleep_for(milliseconds(700));
        release.set_value();
    });
    EXPECT_EQ(Fetch({.url = server.Url("/"), .timeout = milliseconds(500)}).status, 200);
    holder.join();
}

// The certificate is signed with its own key and carries no name. It is valid from now for an
// hour, so its dates give no reason to refuse it.
TEST_F(CurlNetworkTest, RefusesAServerThatCannotProveItsName) {
    const Handle<EVP_PKEY, EVP_PKEY_free> key(EVP_EC_gen("P-256"));
    const Handle<X509, X509_free> certificate(X509_new());
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), 0);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
    X509_set_pubkey(certificate.get(), key.get());
    X509_sign(certificate.get(), key.get(), EVP_sha256());
    test::LocalServer<httplib::SSLServer> server(certificate.get(), key.get());

    const HttpResponse response = Fetch({.url = "https://127.0.0.1:" + std::to_string(server.Port())});
    EXPECT_EQ(response.status, 0);
    EXPECT_THAT(response.error, HasSubstr("certificate"));
}

TEST_F(CurlNetworkTest, TellsNothingAfterACancelOrToADeadOwner) {
    test::LocalServer server;
    server.Get("/", [](const auto&, auto& response) { response.set_content("x", "text/plain"); });
    int told = 0;
    const HttpHandlers count{.onComplete = [&] { ++told; }};

    // Three ways to silence a call: cancelling at once, destroying the owner its handler is bound
    // to, and cancelling from within its own data handler.
    network.Send({.url = server.Url("/")}, count)->Cancel();
    auto owner = Make<Owner>();
    network.Send({.url = server.Url("/")}, {.onComplete = {owner.get(), [&] { ++told; }}});
    owner = nullptr;
    std::shared_ptr<NetworkCall> call;
    // The data handler uses this variable, which is set when Send returns. That relies on handlers
    // running later from the loop and not inside Send.
    call = network.Send({.url = server.Url("/")},
                        {.onComplete = [&] { ++told; }, .onData = [&] { call->Cancel(); }});

    // Silence cannot be waited for, so three complete requests give the earlier ones time to
    // report wrongly.
    for (int i = 0; i < 3; ++i) Fetch({.url = server.Url("/")});
    EXPECT_EQ(told, 0);
    // Cancelling a second time must do no harm.
    call->Cancel();
}

// The loop belongs to the outer runtime and outlives the network, as do both handles, so anything
// the network leaves behind would surface after the block.
TEST(CurlNetwork, EndsWithCallsUnderWay) {
    Listener silent;
    std::shared_ptr<NetworkCall> request;
    std::shared_ptr<SocketConnection> connection;
    test::TestRuntime outer;
    bool isTold = false;
    {
        CurlNetwork network(outer.loop);
        request = network.Send({.url = "http://127.0.0.1:" + std::to_string(silent.Port())},
                               {.onComplete = [&] { isTold = true; }});
        network.Send({.url = "http://127.0.0.1:1"}, {.onComplete = [&] { isTold = true; }});
        connection = network.Connect("127.0.0.1", silent.Port(), milliseconds(1000),
                                     {.onConnect = [&] { isTold = true; }, .onEnd = [&] { isTold = true; }});
        // Accept returns once a connection has arrived, so at least one call is truly under way
        // when the network is destroyed.
        close(silent.Accept());
    }
    // Gives anything still queued in the loop its chance to run; no handler may be called any
    // more, and the handles must still accept calls.
    outer.loop.RunFrame();
    request->Cancel();
    connection->Send(AsBytes("x"));
    connection->Cancel();
    EXPECT_FALSE(isTold);
}

TEST_F(CurlNetworkTest, ConnectsSendsAndReceives) {
    Listener listener;
    const std::string content(3'000'000, 'x');  // more than the system takes at once
    std::string received;
    bool isConnected = false;
    std::vector<SocketEnd> ends;
    const auto connection =
        network.Connect("localhost", listener.Port(), milliseconds(5000),
                        {.onConnect = [&] { isConnected = true; },
                         .onData = [&](std::span<const std::byte> data) { received += AsText(data); },
                         .onEnd = [&](SocketEnd end) { ends.push_back(end); }});
    // Both texts are sent before the connection exists, so they have to be queued and later go out
    // in this order.
    connection->Send(AsBytes("early "));
    connection->Send(AsBytes(content));

    // Needs its own thread: it blocks until all has arrived, and that happens only while the test
    // thread runs the loop.
    std::thread peer([&] {
        const int socket = listener.Accept();
        // Room for the 6 bytes of "early " and the content. MSG_WAITALL keeps recv from returning
        // with just the first part.
        std::string heard(6 + content.size(), ' ');
        EXPECT_EQ(recv(socket, heard.data(), heard.size(), MSG_WAITALL), static_cast<ssize_t>(heard.size()));
        EXPECT_EQ(send(socket, heard.data(), heard.size(), 0), static_cast<ssize_t>(heard.size()));
        close(socket);
    });
    ASSERT_TRUE(runtime.RunUntil([&] { return !ends.empty(); }));
    peer.join();
    EXPECT_TRUE(isConnected);
    EXPECT_EQ(received, "early " + content);
    // Comparing the whole list also shows that the end is told exactly once.
    EXPECT_EQ(ends, std::vector{SocketEnd::CLOSED});
    connection->Send(AsBytes("too late"));
}

TEST_F(CurlNetworkTest, CancelClosesAConnectionBehindWhatWasSent) {
    Listener listener;
    bool isConnected = false, isEnded = false;
    const auto connection =
        network.Connect("127.0.0.1", listener.Port(), milliseconds(5000),
                        {.onConnect = [&] { isConnected = true; }, .onEnd = [&] { isEnded = true; }});
    ASSERT_TRUE(runtime.RunUntil([&] { return isConnected; }));
    connection->Send(AsBytes("goodbye"));
    // Cancel silences the handlers but must not drop data already handed over: the peer still
    // reads "goodbye" and then sees the close.
    connection->Cancel();
    const int peer = listener.Accept();
    EXPECT_EQ(ReceiveUntilClosed(peer), "goodbye");
    close(peer);
    runtime.loop.RunFrame();
    EXPECT_FALSE(isEnded);
}

TEST_F(CurlNetworkTest, SaysWhyNoConnectionCame) {
    std::vector<SocketEnd> ends;
    const SocketHandlers handlers{.onConnect = [] { ADD_FAILURE(); },
                                  .onEnd = [&](SocketEnd end) { ends.push_back(end); }};
    network.Connect("127.0.0.1", 1, milliseconds(5000), handlers);
    // Waiting for the refusal before starting the next attempt fixes the order in which the two
    // ends are compared.
    ASSERT_TRUE(runtime.RunUntil([&] { return ends.size() == 1; }));

    // The queue of this port is full, so the system leaves further connections unanswered.
    Listener busy(0);
    // Takes the one place in the queue and is never accepted, so it must stay open until both
    // timeouts have been seen.
    const int waiting = socket(AF_INET, SOCK_STREAM, 0);
    ASSERT_EQ(connect(waiting, busy.Address(), sizeof(sockaddr_in)), 0);
    network.Connect("127.0.0.1", busy.Port(), milliseconds(20), handlers);
    ASSERT_TRUE(runtime.RunUntil([&] { return ends.size() == 2; }));
    EXPECT_EQ(ends, (std::vector{SocketEnd::FAILED, SocketEnd::TIMED_OUT}));
    const std::string address = "http://127.0.0.1:" + std::to_string(busy.Port());
    // A timeout while connecting has to be marked just like one while waiting for the answer.
    EXPECT_TRUE(Fetch({.url = address, .timeout = milliseconds(20)}).isTimeout);
    close(waiting);
}

}  // namespace
}  // namespace platform
