// The start of a game that comes in pieces, from hosts on this machine.
#include "common/core/launcher/AbstractLauncher.hpp"

#include <gmock/gmock.h>

#include <mutex>

#include "common/core/engine/Engine.hpp"
#include "common/core/localization/ILocalizerManager.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "common/core/servercom/IEngineServerCom.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/crypto/Digest.hpp"
#include "platform/net/CurlNetwork.hpp"
#include "support/LocalServer.hpp"
#include "support/TestRuntime.hpp"
#include "tovraToolKit/net/Transformer.hpp"

namespace common {
namespace {

using testing::ElementsAre;

// An engine that gets no further than the step in which it reads its settings.
struct StuckEngine : Engine {
    void RegisterDefinition() override {}
    std::shared_ptr<IEngineServerCom> CreateServerCom() override { return nullptr; }
    std::shared_ptr<ILocalizerManager> CreateLocalizer() override { return nullptr; }
    void LoadProject() override {}
};

// A launcher whose modules are plain texts.
class TestLauncher : public AbstractLauncher {
public:
    using AbstractLauncher::AbstractLauncher;

    // The host serves each module's name as its content, so the text kept here is the name, and
    // the list shows the order in which modules were loaded. The engine field is read at the time
    // of the call. It is null unless a test has set it, and then the module brings no engine
    // along.
    std::optional<Module> LoadModule(const EExternalAPI&, const platform::ByteArray& content) override {
        loaded.emplace_back(platform::AsText(content));
        return Module{engine};
    }
    void FatalError() override { hasFailed = true; }
    // Keeps the two phases in separate lists, so that a test can compare one of them as a whole;
    // reports of other phases are dropped.
    void OnProgress(Phase phase, int percentage) override {
        if (phase == Phase::MODULES) progress.push_back(percentage);
        if (phase == Phase::ENGINE) engineProgress.push_back(percentage);
    }

    std::vector<std::string> loaded;
    std::vector<int> progress;
    std::vector<int> engineProgress;
    std::shared_ptr<Engine> engine;
    bool hasFailed = false;
};

class AbstractLauncherTest : public testing::Test {
protected:
    // Both hosts get the same handler, which answers with the requested name itself, packed the
    // way the launcher expects. The host's address tells the two apart: a request to the second
    // one for "b" is noted as "second/b".
    AbstractLauncherTest() : runtime(test::MakeNetwork<platform::CurlNetwork>) {
        RegisterChannelMessages();
        for (auto* const host : {&first, &second})
            host->Get("/(.*)", [this, host](const httplib::Request& request, httplib::Response& response) {
                // The handler runs on a thread of the server, while the test's own thread drives
                // the launcher, hence the lock around what both use.
                const std::scoped_lock lock(mutex);
                const std::string name = request.matches[1];
                requests.push_back((host == &first ? "first/" : "second/") + name);
                // One name is set aside for failure: "missing" gets a 404 from either host, so
                // changing hosts doesn't help.
                response.status = name == "missing" ? 404 : 200;
                response.set_content(std::string(platform::AsText(tovra::Transformer::CompressAndEncrypt(
                                         platform::AsBytes(name), "key"))),
                                     "binary/octet-stream");
            });
    }

    std::shared_ptr<TestLauncher> Launch(std::vector<EExternalAPI> modules) {
        // The two addresses are joined with "~", the separator at which ZephyrVarData cuts its
        // list of hosts.
        const auto launcher = platform::Make<TestLauncher>(
            ZephyrVarData({{"cdnlist", first.Url("/") + "~" + second.Url("/")}}), std::move(modules));
        launcher->LoadExternalAPI();
        return launcher;
    }
    // The checksum is that of the name, because the name is also what the host sends as content. A
    // test that wants a mismatch overwrites it afterwards.
    static EExternalAPI MakeModule(const std::string& name, int priority) {
        return {name, platform::MakeSha256(platform::AsBytes(name)), priority};
    }

    test::LocalServer<> first;
    test::LocalServer<> second;
    test::TestRuntime runtime;
    std::mutex mutex;
    std::vector<std::string> requests;
};

TEST_F(AbstractLauncherTest, LoadsModulesByPriority) {
    // The modules are given out of order on purpose, so that only sorting by priority can lead to
    // a, b, c.
    const auto launcher = Launch({MakeModule("b", 2), MakeModule("a", 1), MakeModule("c", 3)});
    ASSERT_TRUE(runtime.RunUntil([&] { return launcher->loaded.size() == 3; }));
    EXPECT_THAT(launcher->loaded, ElementsAre("a", "b", "c"));
    // One, two and three modules out of three, rounded: 33.3 becomes 33, 66.7 becomes 67.
    EXPECT_THAT(launcher->progress, ElementsAre(33, 67, 100));
    // In order of priority the modules take turns between the hosts: a from the first, b from the
    // second, c from the first again. The order in which the requests arrive is left open.
    EXPECT_THAT(requests, testing::UnorderedElementsAre("first/a", "second/b", "first/c"));
    EXPECT_FALSE(launcher->hasFailed);
}

TEST_F(AbstractLauncherTest, StartsTheEngineAmongTheModules) {
    const auto launcher = Launch({MakeModule("engine", 1)});
    // LoadModule copies this pointer into the module, so it has to be set before the loop below
    // lets the first module come in.
    launcher->engine = platform::Make<StuckEngine>();
    ASSERT_TRUE(runtime.RunUntil(
        [&] { return !launcher->engineProgress.empty() && launcher->engineProgress.back() == 100; }));
    // The steps are about five apart up to 26, and then comes 100, for which the loop above waits,
    // so the list is complete when it is compared.
    EXPECT_THAT(launcher->engineProgress, ElementsAre(5, 11, 16, 21, 26, 100));
    launcher->engine->Dispose();
}

TEST_F(AbstractLauncherTest, LetsNothingElseIn) {
    EExternalAPI forged = MakeModule("a", 1);
    // The host will send "a", but the checksum belongs to "another". The content must be turned
    // away before LoadModule sees it, which is why the list stays empty.
    forged.sha256 = platform::MakeSha256(platform::AsBytes("another"));
    const auto launcher = Launch({forged});
    ASSERT_TRUE(runtime.RunUntil([&] { return launcher->hasFailed; }));
    EXPECT_TRUE(launcher->loaded.empty());
}

TEST_F(AbstractLauncherTest, TriesAgainAFewTimes) {
    const auto launcher = Launch({MakeModule("missing", 1)});
    ASSERT_TRUE(runtime.RunUntil([&] { return launcher->hasFailed; }));
    // Each of the six tries ended in a 404 before the launcher gave up with FatalError.
    EXPECT_EQ(requests.size(), 6u);
}

TEST_F(AbstractLauncherTest, KeepsThePagesSession) {
    std::string asked;
    first.Post("/call", [&](const httplib::Request& request, auto&) {
        const std::scoped_lock lock(mutex);
        asked = request.get_param_value("r");
    });
    const auto launcher = platform::Make<TestLauncher>(
        ZephyrVarData({{"platform", "facebook"}, {"callurl", first.Url("/call")}}),
        std::vector<EExternalAPI>());
    launcher->StartPrelauncherPing();
    // The first ping is due between 9.9 and 10.1 seconds: nothing may come after 9900 ms, and the
    // further 200 ms must bring it.
    runtime.Advance(9900);
    // The condition merely counts frames, so its result doesn't matter. The 21 frames give a ping
    // that was sent too early the time to reach the host and be noticed.
    runtime.RunUntil([&, frames = 0]() mutable { return ++frames > 20; });
    EXPECT_EQ(asked, "");
    runtime.Advance(200);
    EXPECT_TRUE(runtime.RunUntil([&] {
        const std::scoped_lock lock(mutex);
        return asked == "PingRequest";
    }));
    launcher->StopPrelauncherPing();
}

}  // namespace
}  // namespace common
