/*
 * Registers files with a resource manager, lets a test runtime load them, and compares the
 * resulting events, definitions and dumps with what is expected. The fixture keeps two logs, one
 * of resource events as "name id" strings and one of the URLs that the loader starts. Tests
 * register resources first, then request them, and then run the runtime until an awaited log entry
 * appears, since a file that isn't loaded yet is answered only while the runtime runs. The last
 * test replaces fixed steps with a seeded random mix of actions and checks that requested
 * resources still get their answer.
 */
#include "framework/resource/ResourceManager.hpp"

#include <gmock/gmock.h>

#include <random>
#include <set>

#include "framework/resource/GameProgressDispatcher.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/display/MovieClip.hpp"
#include "support/Movie.hpp"
#include "support/RegistryScope.hpp"
#include "support/Silence.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/event/LoaderEvent.hpp"
#include "tovraToolKit/net/Loader.hpp"
#include "tovraToolKit/net/VersionningDB.hpp"

namespace framework {
namespace {

using common::ManagerA;
using platform::Make;
using test::BLUE, test::GREEN, test::RED;
using testing::ElementsAre;
using testing::HasSubstr;
using tovra::LoaderPriority;

// The name given here comes back in the progress events, which the test of the queue compares as
// strings such as "TEST 2000 1000".
struct Resources : ResourceManager {
    Resources() : ResourceManager("TEST") {}
};

class ResourceManagerTest : public testing::Test {
protected:
    ResourceManagerTest() {
        // Members are built before this body runs, so the manager's constructor is already over
        // when the loader and the versions are set.
        ManagerA::LoaderManager.Set(loader);
        ManagerA::VersionningDB.Set(versions);
        for (const platform::EventType type :
             {ResourceEvent::DOWNLOAD_COMPLETE, ResourceEvent::LOADED, ResourceEvent::IO_ERROR,
              ResourceEvent::DEFINITION_ERROR, ResourceEvent::RESOURCE_NOT_FOUND_ERROR,
              ResourceEvent::ADDED_TO_CONTAINER, ResourceEvent::CONTAINER_NOT_FOUND_ERROR,
              ResourceEvent::NOT_A_SYMBOL_ERROR})
            resources->AddEventListener(type, [this](ResourceEvent& event) {
                // Cuts off the first 15 characters without checking them, so
                // "ResourceEvent::loaded" for resource 3 is logged as "loaded 3".
                const std::string name(
                    event.Type().Text().substr(std::string_view("ResourceEvent::").size()));
                events.push_back(name + " " + std::to_string(event.resourceId));
            });
        // START is logged rather than the end, so the list tells which files were asked for and
        // not which ones succeeded.
        loader->AddEventListener(tovra::LoaderEvent::START,
                                 [this](tovra::LoaderEvent& event) { loaded.push_back(event.url); });
        // The frames gate0 and gate1 make up the clip that the tests request as "gate". There is
        // no "fence", which the first test relies on to get a definition error.
        test::WriteMovie(runtime, "yard.qmv", {{"gate0", RED}, {"gate1", GREEN}, {"tree", BLUE}});
        runtime.WriteApplicationFile("data.bin", "some bytes");
    }
    // An entry that is already in the log satisfies this at once, so a test that waits for a
    // second "loaded 1" must clear the log first.
    bool Await(const std::string& event) {
        return runtime.RunUntil([&] { return std::ranges::count(events, event) > 0; });
    }

    // Declared first and therefore destroyed last, after the registry scope, the loader and the
    // manager.
    test::TestRuntime runtime;
    test::RegistryScope registry;
    test::TraceLines trace;
    std::shared_ptr<tovra::Loader> loader = Make<tovra::Loader>();
    std::shared_ptr<tovra::VersionningDB> versions = std::make_shared<tovra::VersionningDB>();
    std::shared_ptr<Resources> resources = Make<Resources>();
    std::vector<std::string> events;
    std::vector<std::string> loaded;  // paths, in the order in which the loader began with them
};

TEST_F(ResourceManagerTest, LoadsAFileOnceForAllThatComesFromIt) {
    resources->AddResource(1, "yard.qmv", "gate");
    resources->AddResource(2, "yard.qmv", "tree");
    resources->AddResource(3, "yard.qmv", "fence");
    resources->AddResource(4, "data.bin", "", EFileType::BINARY);
    resources->AddResource(5, "data.bin", "", EFileType::BINARY);
    resources->AddResource(6, "yard.png");
    // Id 6 is taken, so this returns null without an event and the first path stays: the loader
    // later starts yard.png and not else.png.
    EXPECT_EQ(resources->AddResource(6, "else.png"), nullptr);
    // Unlike a duplicate id, an empty path is reported by an event as well as by the null result.
    EXPECT_EQ(resources->AddResource(7, ""), nullptr);
    resources->LoadResource(8);
    EXPECT_THAT(events, ElementsAre("io_error 7", "resource_not_found_error 8"));
    events.clear();

    for (std::int32_t id = 1; id <= 6; ++id) resources->LoadResource(id);
    EXPECT_TRUE(events.empty());
    // Ten events are due: complete_loading for each of the three files, loaded for each of the six
    // resources, and one definition_error for the missing fence. complete_loading carries the id
    // whose request began the file, hence 1, 4 and 6.
    ASSERT_TRUE(
        runtime.RunUntil([&] { return std::ranges::count(events, "loaded 3") == 1 && events.size() == 10; }));
    EXPECT_THAT(events, testing::UnorderedElementsAre(
                            "complete_loading 1", "loaded 1", "loaded 2", "definition_error 3", "loaded 3",
                            "complete_loading 4", "loaded 4", "loaded 5", "complete_loading 6", "loaded 6"));
    // A movie is fetched as a picture and an XML file. Resource 6 names the same picture directly
    // and has it loaded again, so sharing goes by the path that was registered, while data.bin is
    // fetched once for both 4 and 5.
    EXPECT_THAT(loaded, testing::UnorderedElementsAre("yard.png", "yard.xml", "data.bin", "yard.png"));

    // A clip is built anew for each call, whereas the plain picture of resource 6 is one object
    // that all callers share. Resource 3 has no definition although "loaded 3" was sent.
    EXPECT_NE(resources->GetDefinition(1).visual, resources->GetDefinition(1).visual);
    EXPECT_FALSE(resources->GetStaticDefinition(1).visual->Touchable());
    EXPECT_FALSE(resources->GetDefinition(3));
    EXPECT_EQ(platform::AsText(*resources->GetDefinition(5).bytes), "some bytes");
    EXPECT_EQ(resources->GetDefinition(6).visual, resources->GetDefinition(6).visual);

    // A second request for the same resource is answered at once, by the same events.
    events.clear();
    for (const std::int32_t id : {1, 3}) resources->LoadResource(id);
    EXPECT_THAT(events, ElementsAre("loaded 1", "definition_error 3", "loaded 3"));
    // A missing symbol doesn't count as a failure of the file or of the resource: both dumps still
    // say Failed:false with fence among the links.
    EXPECT_THAT(resources->DumpLibrary(), HasSubstr(" Loaded:true Failed:false Link RId:[1,2,3] "));
    EXPECT_THAT(resources->DumpResource(), HasSubstr(" Id:3 Loaded:true Failed:false SymbolName:fence "));
}

TEST_F(ResourceManagerTest, PutsWhatItLoadsIntoContainers) {
    const auto yard = Make<platform::DisplayContainer>();
    // This child is there beforehand so that the indices given to AddChild have something to be
    // placed around.
    yard->AddChild(Make<platform::DisplayContainer>());
    resources->AddResource(1, "yard.qmv", "gate");
    resources->AddResource(2, "data.bin", "", EFileType::BINARY);
    resources->AddResource(3, "none.qmv", "gate");
    // A null container and a resource that can't be displayed are refused at once, even before
    // loading. The requests after these two wait silently for their file.
    resources->AddChild(1, nullptr);
    resources->AddChild(2, yard);
    resources->AddChild(1, yard, true, 0);
    resources->AddChild(1, yard, false, 99);
    // This container is gone before the file comes.
    resources->AddChild(1, Make<platform::DisplayContainer>());
    resources->AddChild(3, yard);
    EXPECT_THAT(events, ElementsAre("container_not_found_error 1", "not_a_symbol_error 2"));
    events.clear();
    resources->LoadResource(1);
    resources->LoadResource(3);
    ASSERT_TRUE(Await("loaded 1") && Await("io_error 3"));
    // The waiting containers are served in the order of the AddChild calls, between
    // complete_loading and loaded. The third one gives an error because the manager didn't keep it
    // alive.
    EXPECT_THAT(std::vector(events.begin(), events.begin() + 5),
                ElementsAre("complete_loading 1", "added_container 1", "added_container 1",
                            "container_not_found_error 1", "loaded 1"));
    // The file is there now, so the clip is added within the call. Index 0 put a static clip
    // before the first child, 99 ended up at the back, and this one goes to 1, which gives static,
    // static, first child, touchable.
    resources->AddChild(1, yard, true, 1);
    ASSERT_EQ(yard->NumChildren(), 4u);
    EXPECT_FALSE(yard->GetChildAt(0)->Touchable());
    EXPECT_FALSE(yard->GetChildAt(1)->Touchable());
    EXPECT_TRUE(yard->GetChildAt(3)->Touchable());
}

TEST_F(ResourceManagerTest, ServesTheMostUrgentAndTellsWhatIsLeft) {
    std::vector<std::string> progress;
    const auto listener = [&](GameProgressEvent& event) {
        progress.push_back(event.name + " " + std::to_string(event.foregroundBytes) + " " +
                           std::to_string(event.backgroundBytes));
    };
    // The dispatcher outlives this test while the listener refers to a local vector, so the
    // handler is kept in a variable to be removed at the end.
    const platform::EventHandler handler(platform::UNOWNED, listener);
    GameProgressDispatcher::GetInstance().AddEventListener(GameProgressEvent::PROGRESS, handler);
    for (std::int32_t id = 0; id < 8; ++id) {
        const std::string path = "file" + std::to_string(id);
        runtime.WriteApplicationFile(path, "x");
        // The 1000 is the size that the progress figures below add up for each waiting file.
        versions->Push(path, 1000, 1);
        resources->AddResourceWithFileVersioningId(id, versions->GetPathIdx(path), "", EFileType::BINARY);
    }
    EXPECT_FALSE(resources->AddResourceWithFileVersioningId(9, -1));
    for (std::int32_t id = 0; id < 6; ++id) resources->LoadResource(id);
    resources->LoadResource(6, LoaderPriority::BACKGROUND);
    // Ids 0 to 3 have started by now and keep their places. The immediate request only moves ahead
    // of those that still wait, giving 7, then 4 and 5, then 6 in the background.
    resources->LoadResource(7, LoaderPriority::IMMEDIATE);
    EXPECT_EQ(resources->QueueLength(), 4u);
    EXPECT_THAT(resources->DumpQueue(), HasSubstr(" Resource list : 0,1,2,3\n"));
    const std::string queue = resources->DumpQueue();
    EXPECT_LT(queue.find(" Id:7 "), queue.find(" Id:4 "));
    EXPECT_LT(queue.find(" Id:5 "), queue.find(" Id:6 "));
    // Two threads read, so the last ones may come in any order.
    ASSERT_TRUE(runtime.RunUntil([&] { return loaded.size() == 8; }));
    // The figures cover what still waits in the queue, not what is being read. The first four
    // files never wait, hence the zeros. Then 7 leaves 4 and 5 (2000) and 6 (1000) behind, 4
    // leaves 1000 and 1000, 5 leaves only the background file, and 6 leaves nothing.
    EXPECT_THAT(progress, ElementsAre("TEST 0 0", "TEST 0 0", "TEST 0 0", "TEST 0 0", "TEST 2000 1000",
                                      "TEST 1000 1000", "TEST 0 1000", "TEST 0 0"));
    GameProgressDispatcher::GetInstance().RemoveEventListener(GameProgressEvent::PROGRESS, handler);
}

TEST_F(ResourceManagerTest, FindsSoundsAsTheListOfVersionsHasThem) {
    runtime.WriteApplicationFile("bell.wav", test::MakeSilence(10));
    versions->Push("bell.wav", 1000, 1);
    // The file and its entry in the list are in lower case, and the resource must be found despite
    // the capital letter.
    resources->AddResource(1, "Bell.wav", "", EFileType::SOUND);
    resources->AddResource(2, "none.wav", "", EFileType::SOUND);
    resources->LoadResource(1);
    resources->LoadResource(2);
    ASSERT_TRUE(Await("io_error 2"));
    EXPECT_THAT(events, ElementsAre("complete_loading 1", "loaded 1", "io_error 2"));
    EXPECT_TRUE(resources->GetDefinition(1).sound);
}

TEST_F(ResourceManagerTest, ForgetsWhatIsDeletedOnItsWay) {
    resources->AddResource(1, "data.bin", "", EFileType::BINARY);
    resources->LoadResource(1);
    resources->DeleteResource(1);
    runtime.WriteApplicationFile("other.bin", "other");
    // The id is used again while data.bin is still on its way. The late file must neither fill the
    // new resource nor send events under its id, so exactly one pair of events is expected.
    resources->AddResource(1, "other.bin", "", EFileType::BINARY);
    resources->LoadResource(1);
    ASSERT_TRUE(Await("loaded 1"));
    EXPECT_EQ(platform::AsText(*resources->GetDefinition(1).bytes), "other");
    EXPECT_THAT(events, ElementsAre("complete_loading 1", "loaded 1"));

    resources->Clear();
    EXPECT_EQ(resources->Length(), 0u);
    resources->AddResource(1, "yard.qmv", "tree");
    // Loading a library by its path also answers for the resources registered from it, though
    // nobody requested resource 1 itself.
    resources->LoadLibrary("yard.qmv", LoaderPriority::IMMEDIATE);
    // Removes the "loaded 1" of the first part, on which Await would otherwise return immediately.
    events.clear();
    ASSERT_TRUE(Await("loaded 1"));
    // Unloading drops the content but keeps the registration, so LoadResource works again without
    // AddResource. DeleteLibrary further down removes the resources too.
    resources->UnloadResourceLibrary("yard.qmv");
    EXPECT_FALSE(resources->GetDefinition(1));
    resources->LoadResource(1);
    events.clear();
    ASSERT_TRUE(Await("loaded 1"));
    EXPECT_TRUE(resources->GetDefinition(1));
    resources->DeleteLibrary("yard.qmv");
    EXPECT_FALSE(resources->HasResource(1));

    // What a deleted resource was to be shown in doesn't get the next one with its id.
    const auto yard = Make<platform::DisplayContainer>();
    resources->AddResource(1, "yard.qmv", "tree");
    resources->AddChild(1, yard);
    resources->DeleteResource(1);
    resources->AddResource(1, "yard.qmv", "gate");
    resources->LoadResource(1);
    events.clear();
    ASSERT_TRUE(Await("loaded 1"));
    EXPECT_EQ(yard->NumChildren(), 0u);
}

// A thousand resources in a hundred files, of which ten are missing.
TEST_F(ResourceManagerTest, AnswersEverybodyWhateverIsCancelledOrStopped) {
    constexpr std::int32_t COUNT = 1000, LIBRARIES = 100;
    // The file's number, modulo 10, says its kind; all others are movies.
    enum Kind { DATA = 7, SOUND, MISSING };
    // The last two digits of an id choose the file and the hundreds choose the clip. Id 342 is
    // clip3 in 42.qmv, 357 is 57.bin, 358 is 58.wav, and 359 is a clip of 59.qmv, which is never
    // written.
    const auto kindOf = [](std::int32_t id) { return id % LIBRARIES % 10; };
    const auto add = [&](std::int32_t id) {
        const std::int32_t kind = kindOf(id);
        const std::string path = std::to_string(id % LIBRARIES) + (kind == DATA    ? ".bin"
                                                                   : kind == SOUND ? ".wav"
                                                                                   : ".qmv");
        const EFileType type = kind == DATA    ? EFileType::BINARY
                               : kind == SOUND ? EFileType::SOUND
                                               : EFileType::VISUAL;
        resources->AddResource(id, path, type == EFileType::VISUAL ? "clip" + std::to_string(id / 100) : "",
                               type);
    };
    for (std::int32_t id = 0; id < COUNT; ++id) add(id);
    for (std::int32_t library = 0; library < LIBRARIES; ++library) {
        const std::string name = std::to_string(library);
        std::vector<test::ColoredFrame> clips;
        for (char digit = '0'; digit <= '9'; ++digit) clips.push_back({std::string("clip") + digit, RED});
        if (kindOf(library) < DATA) test::WriteMovie(runtime, name + ".qmv", clips, {}, 2);
        if (kindOf(library) == DATA) runtime.WriteApplicationFile(name + ".bin", name);
        if (kindOf(library) == SOUND) runtime.WriteApplicationFile(name + ".wav", test::MakeSilence(10));
    }

    // Ids that were requested and not yet answered. As this is a set, several requests for one id
    // are settled by a single answer.
    std::set<std::int32_t> awaited;
    for (const platform::EventType type : {ResourceEvent::LOADED, ResourceEvent::IO_ERROR})
        resources->AddEventListener(type, [&](ResourceEvent& event) {
            // Holds in both directions: a missing file must not be reported as loaded, and an
            // existing one must not fail.
            EXPECT_EQ(event.Type() == ResourceEvent::IO_ERROR, kindOf(event.resourceId) == MISSING);
            awaited.erase(event.resourceId);
        });
    std::mt19937 random(7);
    const auto pick = [&](std::uint32_t count) { return static_cast<std::int32_t>(random() % count); };
    std::int32_t id = 0;
    const auto act = [&] {
        // In half of the cases, the same resource as before: somebody changes their mind.
        if (pick(2) == 0) id = pick(COUNT);
        // Out of a hundred actions, about 20 cancel, 2 stop, 8 resume, 5 unload a resource, 3
        // delete a library, 12 unload one, 35 load and 15 let a frame pass.
        const std::int32_t action = pick(100);
        if (action < 20) {
            awaited.erase(id);
            resources->CancelResourceLoading(id);
        } else if (action < 22) {
            resources->Stop();
        } else if (action < 30) {
            resources->Resume();
        } else if (action < 35) {
            // The id stays in awaited here, as it does when its library is unloaded: whoever asked
            // before must still get an answer.
            resources->UnloadResource(id);
        } else if (action < 38) {
            resources->DeleteLibrary(*resources->GetResourcePath(id));
            // Ten ids share each file, for 42 these are 42, 142 and so on up to 942. They are
            // registered again at once, because later actions dereference the path of whatever id
            // they pick.
            for (std::int32_t other = id % LIBRARIES; other < COUNT; other += LIBRARIES) {
                awaited.erase(other);
                add(other);
            }
        } else if (action < 50) {
            resources->UnloadResourceLibrary(*resources->GetResourcePath(id));
        } else if (action < 85) {
            // Must come before the call, since a resource that is already loaded is answered
            // inside LoadResource. Inserted afterwards, the id would wait for ever.
            awaited.insert(id);
            resources->LoadResource(id, static_cast<LoaderPriority>(pick(5)));
        } else {
            runtime.Advance(test::TestRuntime::FRAME);
        }
    };
    for (int round = 0; round < 200; ++round) {
        for (int i = 0; i < 100; ++i) act();
        // The last Stop may still be in force, and nothing would then leave the queue.
        resources->Resume();
        ASSERT_TRUE(runtime.RunUntil([&] { return awaited.empty() && resources->QueueLength() == 0; }))
            << awaited.size() << " wait for ever\n"
            << resources->DumpQueue();
    }

    // In the end, no download is left over: as many as usual can begin at once, and only one more must wait.
    const auto isIdle = [&] {
        // QueueLength leaves out the downloads that are running, so idleness is read from the
        // dump, where the list of these must be empty.
        return resources->DumpQueue().find(" Resource list : \n") != std::string::npos;
    };
    EXPECT_TRUE(runtime.RunUntil(isIdle));
    // Runs once more than the limit and checks before each request that none waits yet. A place
    // still held by an old download would make the queue fill too early.
    for (std::int32_t i = 0; i <= static_cast<std::int32_t>(DownloadManager::MAX_SIMULTANEOUS_DOWNLOADS);
         ++i) {
        EXPECT_EQ(resources->QueueLength(), 0u);
        resources->AddResource(COUNT + i, "new" + std::to_string(i), "", EFileType::BINARY);
        resources->LoadResource(COUNT + i);
    }
    EXPECT_EQ(resources->QueueLength(), 1u);
}

}  // namespace
}  // namespace framework
