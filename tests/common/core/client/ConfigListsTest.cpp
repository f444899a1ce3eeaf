/*
 * Loads the two configuration lists from files written into the application folder of a test
 * runtime. The fixture hands a loader to ManagerA before a test asks for a list. Loading is
 * asynchronous: a test starts it, then Await lets the runtime go on until the expected event
 * arrives, and after that the results are read.
 */
#include <gmock/gmock.h>

#include "common/core/client/ChannelList.hpp"
#include "common/core/client/PreloadList.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "support/RegistryScope.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace common {
namespace {

struct ConfigListsTest : testing::Test {
    ConfigListsTest() { ManagerA::LoaderManager.Set(loader); }

    // Listens after the load has been started, which works because the answer comes while the
    // runtime runs and not inside the starting call. Gives false if RunUntil ends before the
    // event.
    bool Await(platform::EventDispatcher& lists, platform::EventType type) {
        bool isTold = false;
        lists.AddEventListener(type, [&isTold] { isTold = true; });
        return runtime.RunUntil([&isTold] { return isTold; });
    }

    test::TestRuntime runtime;
    test::RegistryScope registry;
    test::TraceLines log;
    std::shared_ptr<tovra::Loader> loader = platform::Make<tovra::Loader>();
};

TEST_F(ConfigListsTest, KnowTheCommandsOfEachChannel) {
    const auto channels = platform::Make<ChannelList>();
    // No file exists yet, so this load fails. The same object must be able to load again once the
    // file is there.
    channels->LoadChannelList();
    EXPECT_TRUE(Await(*channels, EngineEvent::CHANNEL_LOAD_FAILED));
    runtime.WriteApplicationFile("config/channellist.xml",
                                 "<list><channel id='1'><command id='3' name='MOVE' securityLevel='2' "
                                 "encryptedIn='1'/><note id='4'/></channel>"
                                 "<channel id='2'><command id='0' encryptedOut='1'/></channel></list>");
    channels->LoadChannelList();
    ASSERT_TRUE(Await(*channels, EngineEvent::CHANNEL_LOAD_SUCCESS));
    EXPECT_TRUE(channels->CommandExist(1, 3));
    // The id 4 belongs to a note and not to a command, so it must be unknown here, and its
    // security level is -1.
    EXPECT_FALSE(channels->CommandExist(1, 4));
    EXPECT_EQ(channels->CommandSecurityLevel(1, 3), 2);
    EXPECT_EQ(channels->CommandSecurityLevel(1, 4), -1);
    EXPECT_TRUE(channels->IsCommandEncryptedToServer(1, 3));
    EXPECT_FALSE(channels->IsCommandEncryptedToClient(1, 3));
    EXPECT_TRUE(channels->IsCommandEncryptedToClient(2, 0));
}

TEST_F(ConfigListsTest, PreloadFilesOneAfterTheOther) {
    runtime.WriteApplicationFile("config/preload.txt", "a.bin\r\nmissing.bin\r\n\r\nb.bin\r\ncut-off");
    runtime.WriteApplicationFile("a.bin", "a");
    runtime.WriteApplicationFile("b.bin", "b");
    std::vector<std::string> started;
    loader->AddEventListener(tovra::LoaderEvent::START,
                             [&](tovra::LoaderEvent& event) { started.push_back(event.url); });
    const auto preload = platform::Make<PreloadList>();
    preload->StartPreloading();
    ASSERT_TRUE(Await(*preload, EngineEvent::PRELOAD_SUCCESS));
    // Success of the preload is not taken as a sign that the files have started, so this waits for
    // three starts: the list itself, a.bin and b.bin. The missing file gives no start, only a
    // trace, and does not keep b.bin from its turn.
    ASSERT_TRUE(runtime.RunUntil([&] { return started.size() == 3; }));
    EXPECT_THAT(started, testing::ElementsAre("config/preload.txt", "a.bin", "b.bin"));
    EXPECT_THAT(log.lines, testing::Contains(testing::HasSubstr("Fail to preload a file: missing.bin")));
}

}  // namespace
}  // namespace common
