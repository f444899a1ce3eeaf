/*
 * Loads are sent through a Loader to the application folder, the storage folder and a small HTTP
 * server on this machine. The loader answers while the main loop runs, so the tests queue loads,
 * run frames until a condition holds and then compare the recorded answers and events. Handlers of
 * the server run on other threads and share only atomics with the test. Later tests cover groups,
 * movies and pictures, a network that stays silent, and the version database that supplies file
 * sizes and versions.
 */
#include "tovraToolKit/net/Loader.hpp"

#include <SDL_image.h>
#include <gmock/gmock.h>

#include <atomic>
#include <fstream>

#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Zlib.hpp"
#include "platform/display/Image.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/display/Texture.hpp"
#include "platform/net/CurlNetwork.hpp"
#include "support/LocalServer.hpp"
#include "support/Movie.hpp"
#include "support/Picture.hpp"
#include "support/Screen.hpp"
#include "support/TestRuntime.hpp"
#include "support/TraceLines.hpp"
#include "tovraToolKit/display/ApplicationDomain.hpp"
#include "tovraToolKit/net/EHttpCode.hpp"
#include "tovraToolKit/net/Transformer.hpp"
#include "tovraToolKit/util/ZephyrPlayerInfo.hpp"

namespace tovra {
namespace {

using testing::ElementsAre;

// A failed load becomes "(none)", which keeps it apart from an empty file.
std::string TextOf(const FileContent& content) {
    return content ? std::string(platform::AsText(*content)) : "(none)";
}

class LoaderTest : public testing::Test {
protected:
    // The tests speak to a real local server, so the runtime gets a network that uses curl.
    LoaderTest()
        : runtime([](platform::MainLoop& loop) { return std::make_unique<platform::CurlNetwork>(loop); }) {}

    // Paths without a host are looked up below the given one. START and PROGRESS aren't recorded
    // here; tests that need them add their own listeners.
    std::shared_ptr<Loader> MakeLoader(const std::string& hosts = "") {
        auto loader = platform::Make<Loader>(hosts);
        for (const platform::EventType type :
             {LoaderEvent::START_LOADING, LoaderEvent::STOP_LOADING, LoaderEvent::RETRY,
              LoaderEvent::LOADING_ERROR, LoaderEvent::FILE_WAS_RETRY})
            loader->AddEventListener(type, [this](LoaderEvent& event) {
                events.emplace_back(event.Type().Text());
                lastStatus = event.httpStatus;
            });
        return loader;
    }
    void WriteFile(const std::string& name, std::span<const std::byte> content) {
        const auto path = runtime.ApplicationFolder() / name;
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path, std::ios::binary) << platform::AsText(content);
    }
    // The handler writes into the fixture, so answers arrive in the order in which the loads end.
    ILoader::ByteHandler Answer() {
        return [this](const FileContent& content) { answers.push_back(TextOf(content)); };
    }
    // The last answer comes before STOP_LOADING, so waiting for the answers alone could return too
    // early to compare the events.
    bool AwaitAnswers(std::size_t count) {
        return runtime.RunUntil(
            [&] { return answers.size() >= count && !events.empty() && events.back() == "STOP_LOADING"; });
    }

    test::TestRuntime runtime;
    test::TraceLines trace;
    std::vector<std::string> events;
    std::vector<std::string> answers;
    int lastStatus = 0;
};

TEST_F(LoaderTest, ReadsAndUnpacksFilesOfTheApplication) {
    const std::string xml = "<a b='c'/>";
    const auto bytes = platform::AsBytes(xml);
    WriteFile("config/a.xml", bytes);
    WriteFile("config/a.cbd", platform::Compress(bytes));
    WriteFile("config/a.ebd", Transformer::Encrypt(bytes, "key"));
    // LoadXML gets no key below; the ending of the path tells how to unpack: cbd is compressed,
    // ebd encrypted and cebd both. The broken file has plain text under such an ending.
    WriteFile("config/a.cebd", Transformer::CompressAndEncrypt(bytes, "kéy"));
    WriteFile("config/broken.cebd", bytes);
    const auto loader = MakeLoader();
    // Loads without a path or a handler are refused right away and start no burst of events.
    EXPECT_FALSE(loader->LoadByte("", Answer(), {}));
    EXPECT_FALSE(loader->LoadByte("a", nullptr, {}));
    for (const char* const path :
         {"Config/A.XML?v=3", "config/a.cbd", "config/a.ebd", "config/a.cebd", "config/broken.cebd"})
        EXPECT_TRUE(loader->LoadXML(
            path,
            [this](const XmlDocument& document) {
                answers.push_back(document ? document->first_child().attribute("b").value() : "(none)");
            },
            {}));
    // No handler is called from within LoadXML; answers need a running loop.
    EXPECT_TRUE(answers.empty());
    ASSERT_TRUE(AwaitAnswers(5));
    // The order in which the loads end isn't fixed. Sorted, the bracket of "(none)" comes before
    // the letters.
    std::ranges::sort(answers);
    EXPECT_THAT(answers, ElementsAre("(none)", "c", "c", "c", "c"));
    EXPECT_THAT(events, ElementsAre("START_LOADING", "STOP_LOADING"));
}

TEST_F(LoaderTest, ReadsStoredFilesByTheirUrl) {
    runtime.files.Write("Packs/Art.bin", platform::AsBytes("stored"));
    const auto loader = MakeLoader("http://localhost/");
    const std::string storage = "file://" + runtime.StorageFolder().string();
    loader->LoadByte(storage + "/Packs/Art.bin?v=2", Answer(), {});
    // A URL of a file outside the storage folder gets no content, whether it is named directly or
    // reached through "..".
    loader->LoadByte("file:///etc/hostname", Answer(), {});
    loader->LoadByte(storage + "/../../../../etc/hostname", Answer(), {});
    EXPECT_TRUE(runtime.RunUntil([&] { return answers.size() == 3; }));
    EXPECT_THAT(answers, testing::UnorderedElementsAre("stored", "(none)", "(none)"));
}

TEST_F(LoaderTest, StartsByPriorityAndTriesAgain) {
    // The counter goes down with each request: 2 and 1 give status 503, and 0 lets the third
    // request through.
    std::atomic<int> failures = 2;
    test::LocalServer<> server;
    server.Get("/flaky", [&](const auto&, auto& response) {
        if (failures-- > 0) response.status = 503;
        response.set_content("came", "text/plain");
    });
    server.Get("/missing", [&](const auto&, auto& response) {
        // The page that comes with an error must not reach the handler as content.
        response.status = 404;
        response.set_content("an error page", "text/html");
    });
    server.Get("/f\\d+", [](const auto&, auto& response) { response.set_content("x", "text/plain"); });
    const auto loader = MakeLoader(server.Url("/"));
    loader->LoadByte("flaky", Answer(), {});
    ASSERT_TRUE(AwaitAnswers(1));
    EXPECT_THAT(answers, ElementsAre("came"));
    EXPECT_THAT(events,
                ElementsAre("START_LOADING", "ON_RETRY", "ON_RETRY", "FILE_WAS_RETRY", "STOP_LOADING"));

    events.clear();
    answers.clear();
    loader->LoadByte("missing", Answer(), {});
    ASSERT_TRUE(runtime.RunUntil([&] { return !events.empty() && events.back() == "LOADING_ERROR"; }));
    EXPECT_THAT(answers, ElementsAre("(none)"));
    // After the first request come five more, and only then does the load fail.
    EXPECT_THAT(std::ranges::count(events, "ON_RETRY"), 5);
    EXPECT_EQ(lastStatus, 404);

    // The loads begin together with the next frame: those with the first priority come first.
    answers.clear();
    std::vector<std::string> order;
    loader->AddEventListener(LoaderEvent::START, [&](LoaderEvent& event) { order.push_back(event.url); });
    // The six loads with low priority are queued first, yet they start last. Among equals, the
    // order of queueing is kept.
    for (int i = 0; i < 12; ++i)
        loader->LoadByte("f" + std::to_string(i), Answer(),
                         {.priority = i < 6 ? LoaderPriority::BACKGROUND : LoaderPriority::HIGH});
    ASSERT_TRUE(AwaitAnswers(12));
    EXPECT_THAT(order, ElementsAre("f6", "f7", "f8", "f9", "f10", "f11", "f0", "f1", "f2", "f3", "f4", "f5"));
}

TEST_F(LoaderTest, FetchesManyFilesAFewAtATime) {
    std::atomic<int> underWay = 0;
    std::atomic<int> most = 0;
    test::LocalServer<> server;
    server.Get("/card/(\\d+)", [&](const auto& request, auto& response) {
        const int count = ++underWay;
        // Raises the maximum without a lock. If another thread changes it in between, seen takes
        // the new value and the comparison is made again: with a count of 4 and a new maximum of 5
        // the loop ends.
        for (int seen = most; count > seen && !most.compare_exchange_weak(seen, count);) {
        }
        response.set_content(request.matches[1].str(), "text/plain");
        --underWay;
    });
    const auto loader = MakeLoader(server.Url("/"));
    std::vector<std::string> expected;
    for (int i = 0; i < 200; ++i) {
        expected.push_back(std::to_string(i));
        loader->LoadByte("card/" + expected.back(), Answer(), {});
    }
    ASSERT_TRUE(AwaitAnswers(200));
    EXPECT_THAT(answers, testing::UnorderedElementsAreArray(expected));
    // All 200 loads belong to one burst, so it begins and ends only once.
    EXPECT_THAT(events, ElementsAre("START_LOADING", "STOP_LOADING"));
    EXPECT_LE(most, 6);
}

TEST_F(LoaderTest, GoesPastTheCopiesOfABrowser) {
    // The flag is static and is put back at the end. An ASSERT in between would leave the test
    // early and keep it set for the tests that follow.
    ZephyrPlayerInfo::isEmbeded = true;
    test::LocalServer server;
    server.Get("/a.txt", [](const httplib::Request& request, httplib::Response& response) {
        // The plain version would ask for "a.txt?12" and get the old text, so the request has to
        // carry something else.
        response.set_content(request.has_param("12") ? "old" : "newer", "text/plain");
    });
    const auto versions = std::make_shared<VersionningDB>();
    versions->Push("a.txt", 5, 12);
    EXPECT_EQ(versions->GetVersionnedPath("A.txt"), "a.txt?12");
    const auto loader = MakeLoader(server.Url("/"));
    loader->SetVersionning(versions);
    loader->LoadByte("a.txt", Answer(), {});
    EXPECT_TRUE(AwaitAnswers(1));
    EXPECT_THAT(answers, ElementsAre("newer"));
    ZephyrPlayerInfo::isEmbeded = false;
}

TEST_F(LoaderTest, TellsTheProgressOfForegroundLoads) {
    WriteFile("seen", platform::ByteArray(150));
    WriteFile("unseen", platform::ByteArray(70));
    const auto versionning = std::make_shared<VersionningDB>();
    // The database claims 400 bytes although the file has 150, which shows below where the total
    // comes from.
    versionning->Push("seen", 400, 1);
    const auto loader = MakeLoader();
    loader->SetVersionning(versionning);
    std::vector<std::pair<double, double>> progress;
    loader->AddEventListener(LoaderEvent::PROGRESS, [&](LoaderEvent& event) {
        progress.emplace_back(event.bytesLoaded, event.bytesTotal);
    });
    // This load isn't in the foreground and adds nothing to the progress.
    loader->LoadByte("unseen", Answer(), {});
    ASSERT_TRUE(AwaitAnswers(1));
    loader->LoadByte("seen", Answer(), {.isForeground = true});
    ASSERT_TRUE(AwaitAnswers(2));
    // The total is 1 before the load and 1 + 400 after the weight is added; the loaded bytes are
    // the real 150.
    EXPECT_THAT(progress, ElementsAre(std::pair(0.0, 1.0), std::pair(150.0, 401.0)));
}

TEST_F(LoaderTest, DelaysNewLoads) {
    WriteFile("a", platform::AsBytes("a"));
    const auto loader = MakeLoader();
    // The delay holds for loads that are queued from now on.
    loader->SetLoadDelay(500);
    loader->LoadByte("a", Answer(), {.isForeground = true});
    loader->LoadByte("b", Answer(), {});
    runtime.Advance(400);
    EXPECT_TRUE(answers.empty());
    // A waiting load can be cancelled, in any case of its path, and its handler is called before
    // this returns.
    loader->CancelLoading("B");
    EXPECT_THAT(answers, ElementsAre("(none)"));
    EXPECT_EQ(loader->BytesTotal(), 1);
    // 400 + 200 goes past the delay of 500.
    runtime.Advance(200);
    ASSERT_TRUE(AwaitAnswers(2));
    EXPECT_THAT(answers, ElementsAre("(none)", "a"));
    EXPECT_THAT(events, ElementsAre("START_LOADING", "STOP_LOADING"));
}

TEST_F(LoaderTest, TriesAgainOnlyWhereItMayHelp) {
    int starts = 0;
    const auto loader = MakeLoader();
    loader->AddEventListener(LoaderEvent::START, [&](LoaderEvent&) { ++starts; });
    // The code comes from a static table, so the change has to be undone before other tests load
    // anything.
    EHttpCode::GetHttpCodeByCodeId(999)->isNeedToReload = false;
    loader->LoadByte("missing", Answer(), {});
    EXPECT_TRUE(runtime.RunUntil([&] { return !events.empty() && events.back() == "LOADING_ERROR"; }));
    EHttpCode::GetHttpCodeByCodeId(999)->isNeedToReload = true;
    // There is no ON_RETRY: the load fails with its first try, and the burst ends before the error
    // is told.
    EXPECT_THAT(events, ElementsAre("START_LOADING", "STOP_LOADING", "LOADING_ERROR"));
    EXPECT_EQ(starts, 0);
}

TEST_F(LoaderTest, GoesOnWhenListenersThrow) {
    WriteFile("a", platform::AsBytes("a"));
    const auto loader = MakeLoader();
    for (const platform::EventType type :
         {LoaderEvent::START_LOADING, LoaderEvent::START, LoaderEvent::PROGRESS})
        loader->AddEventListener(type, [](LoaderEvent&) { throw std::runtime_error("a listener's fault"); });
    // One load more than may run at once. If an exception kept a job from being given back, the
    // last load could never begin.
    for (std::size_t i = 0; i <= Loader::MAXIMUM_JOBS_PER_HOST; ++i) loader->LoadByte("a", Answer(), {});
    ASSERT_TRUE(AwaitAnswers(Loader::MAXIMUM_JOBS_PER_HOST + 1));
}

TEST_F(LoaderTest, TakesLoadsOfWhoHearsABurstBegin) {
    WriteFile("a", platform::AsBytes("a"));
    WriteFile("b", platform::AsBytes("b"));
    const auto loader = MakeLoader();
    // The new load is queued while the burst is just being announced. It has to join that burst
    // and not announce another.
    loader->AddEventListener(LoaderEvent::START_LOADING, {[&] { loader->LoadByte("b", Answer(), {}); }});
    loader->LoadByte("a", Answer(), {});
    ASSERT_TRUE(AwaitAnswers(2));
    EXPECT_THAT(answers, testing::UnorderedElementsAre("a", "b"));
    EXPECT_THAT(events, ElementsAre("START_LOADING", "STOP_LOADING"));
}

TEST_F(LoaderTest, CancelsStopsAndOutlivesItsUsers) {
    // The server holds its answer until this is set, so loads can be cancelled, stopped and
    // abandoned while they are under way.
    std::atomic<bool> isReleased = false;
    test::LocalServer<> server;
    server.Get("/slow", [&](const auto&, auto& response) {
        while (!isReleased) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        response.set_content("late", "text/plain");
    });
    const auto loader = MakeLoader(server.Url("/"));
    loader->LoadByte("Slow", Answer(), {});
    // Lets six frames pass, so that the request has been handed on before it is cancelled.
    runtime.RunUntil([&, frames = 0]() mutable { return ++frames > 5; });
    loader->CancelLoading("SLOW");
    EXPECT_THAT(answers, ElementsAre("(none)"));
    EXPECT_THAT(events, ElementsAre("START_LOADING", "STOP_LOADING"));

    loader->LoadByte("slow", Answer(), {});
    // A stopped load gets no answer at all: the one answer counted below is that of the cancelled
    // load.
    loader->Stop();
    struct User : platform::Object {
        void OnLoaded(const FileContent&) { FAIL(); }
    };
    auto user = platform::Make<User>();
    // The handler belongs to an object that ends before the file comes. It must not be called, but
    // the burst still has to end.
    loader->LoadByte("slow", {user.get(), &User::OnLoaded}, {});
    user.reset();
    events.clear();
    isReleased = true;
    ASSERT_TRUE(AwaitAnswers(1));
    EXPECT_EQ(answers.size(), 1u);

    events.clear();
    loader->LoadByte("slow", Answer(), {});
    // After Dispose neither an answer nor STOP_LOADING follows.
    loader->Dispose();
    EXPECT_THAT(events, ElementsAre("START_LOADING"));
}

TEST_F(LoaderTest, GoesOnWhenHandlersThrowOrCancelThemselves) {
    WriteFile("a", platform::AsBytes("a"));
    const auto loader = MakeLoader();
    // As many throwing handlers as there are jobs: each job must be free again for the load that
    // follows.
    for (std::size_t i = 0; i < Loader::MAXIMUM_JOBS_PER_HOST; ++i)
        loader->LoadByte("a", [](const FileContent&) { throw std::runtime_error("a handler's fault"); }, {});
    loader->LoadByte("a", Answer(), {});
    ASSERT_TRUE(AwaitAnswers(1));

    answers.clear();
    loader->LoadByte("a",
                     [&](const FileContent& content) {
                         answers.push_back(TextOf(content));
                         // The handler cancels its own path while it is being called. The limit
                         // ends the chain should that call it again.
                         if (answers.size() < 3) loader->CancelLoading("a");
                     },
                     {});
    loader->CancelLoading("a");  // the load is cancelled before it has begun
    ASSERT_TRUE(AwaitAnswers(1));
    EXPECT_THAT(answers, ElementsAre("a"));
}

TEST_F(LoaderTest, AnswersOnceForAGroup) {
    LoaderFileGroup group;
    for (std::uint32_t i = 0; i < 200; ++i) {
        const std::string name = std::to_string(i);
        WriteFile(name, platform::AsBytes(name));
        EXPECT_TRUE(group.AddFile(name, i));
    }
    // The number 7 is taken already. Numbers must be unique, as the contents are looked up by
    // them.
    EXPECT_FALSE(group.AddFile("again", 7));
    const auto loader = MakeLoader();
    int groupAnswers = 0;
    loader->MassLoadFile(group,
                         [&](const ILoader::GroupContents& contents) {
                             ++groupAnswers;
                             ASSERT_TRUE(contents);
                             EXPECT_EQ(contents->size(), 200u);
                             EXPECT_EQ(TextOf(contents->at(42).bytes), "42");
                         },
                         {});
    EXPECT_TRUE(runtime.RunUntil([&] { return groupAnswers == 1; }));
    // One missing file is enough for the whole group to answer null, and still only once.
    group.AddFile("missing", 200);
    loader->MassLoadFile(group,
                         [&](const ILoader::GroupContents& contents) {
                             ++groupAnswers;
                             EXPECT_FALSE(contents);
                         },
                         {});
    // The first group has left two events, so only an error beyond those belongs to the second.
    EXPECT_TRUE(runtime.RunUntil([&] { return events.size() > 2 && events.back() == "LOADING_ERROR"; }));
    EXPECT_EQ(groupAnswers, 2);

    group.Clear();
    // A file without a path can't be loaded, yet the group has to answer instead of waiting for
    // it.
    group.AddFile("", 0);
    loader->MassLoadFile(group,
                         [&](const ILoader::GroupContents& contents) {
                             ++groupAnswers;
                             EXPECT_FALSE(contents);
                         },
                         {});
    EXPECT_TRUE(runtime.RunUntil([&] { return groupAnswers == 3; }));
}

TEST_F(LoaderTest, LoadsTheFilesOfAGroupAsTheirTypesSay) {
    WriteFile("lato.xml", platform::AsBytes("<font size='12'/>"));
    WriteFile("broken.xml", platform::AsBytes("<font"));
    const auto picture = test::Paint({{0xFF0000, 0x00FF00}}, 1);
    IMG_SavePNG(picture.get(), (runtime.ApplicationFolder() / "face.png").c_str());
    const auto loader = MakeLoader();
    std::vector<ILoader::GroupContents> groups;
    const auto load = [&](const LoaderFileGroup& group) {
        loader->MassLoadFile(group, [&](const auto& contents) { groups.push_back(contents); }, {});
        // The count is taken after MassLoadFile has returned, so the answer has to come in a later
        // frame to be noticed.
        return runtime.RunUntil([&, count = groups.size()] { return groups.size() > count; });
    };
    LoaderFileGroup group;
    group.AddFile("lato.xml", 0, EFileType::XML);
    group.AddFile("face.png", 1, EFileType::IMG);
    ASSERT_TRUE(load(group));
    ASSERT_TRUE(groups[0]);
    EXPECT_EQ(groups[0]->at(0).document->first_child().attribute("size").as_int(), 12);
    EXPECT_EQ(groups[0]->at(1).picture->Width(), 2);
    // The broken text is neither a document nor a picture, so it spoils the group under both
    // types.
    for (const EFileType type : {EFileType::XML, EFileType::IMG}) {
        LoaderFileGroup broken = group;
        broken.AddFile("broken.xml", 2, type);
        ASSERT_TRUE(load(broken));
        EXPECT_FALSE(groups.back());
    }
}

TEST_F(LoaderTest, LoadsMoviesWithTheClipsInThem) {
    // The frames gate0 and gate1 make up the clip "gate", whose pivot and label stand in the last
    // text.
    test::WriteMovie(runtime, "art/yard.qmv",
                     {{"gate0", test::RED}, {"gate1", test::GREEN}, {"tree", test::BLUE}},
                     "<Clip name='gate' pivotX='5' pivotY='9'><Label name='open' frame='1'/></Clip>");
    // The atlas can be read but names no frames, and a real picture lies beside it, so only the
    // missing frames can make the load fail.
    runtime.WriteApplicationFile("art/torn.xml", "<TextureAtlas/>");
    std::filesystem::copy(runtime.ApplicationFolder() / "art/yard.png",
                          runtime.ApplicationFolder() / "art/torn.png");
    const auto loader = MakeLoader();
    const auto domain = platform::Make<ApplicationDomain>();
    std::vector<Movie> movies;
    const auto take = [&](const Movie& movie) { movies.push_back(movie); };
    EXPECT_FALSE(loader->LoadQmv("", take, {}, domain));
    EXPECT_TRUE(loader->LoadQmv("Art/Yard.QMV?v=2", take, {}, domain));
    ASSERT_TRUE(runtime.RunUntil([&] { return movies.size() == 1; }));
    EXPECT_THAT(events, ElementsAre("START_LOADING", "STOP_LOADING"));
    const auto whole = std::dynamic_pointer_cast<platform::MovieClip>(movies[0]);
    ASSERT_TRUE(whole);
    // The movie as a whole shows all frames, those of the gate and the tree.
    EXPECT_EQ(whole->NumFrames(), 3u);

    const auto gate = domain->GetSymbol("gate", false);
    ASSERT_TRUE(gate);
    // Two requests give two objects, so a clip can be used in several places.
    EXPECT_NE(gate, domain->GetSymbol("gate"));
    EXPECT_EQ(gate->NumFrames(), 2u);
    // The pivot at y = 9 becomes the origin, which puts the top edge at -9.
    EXPECT_EQ(gate->GetBounds(nullptr).y, -9);
    EXPECT_FALSE(gate->Touchable());
    EXPECT_EQ(domain->GetLabels("gate").at(0).frame, 1u);
    // Names have to match in full; the beginning of a name isn't enough.
    EXPECT_FALSE(domain->HasDefinition("gat"));
    EXPECT_FALSE(domain->GetSymbol("gat"));

    // Pictures are movies of one frame; what is broken, missing or cancelled answers null.
    loader->LoadQmv("art/yard.png", take, {}, nullptr);
    ASSERT_TRUE(runtime.RunUntil([&] { return movies.size() == 2; }));
    EXPECT_EQ(movies[1]->Width(), 30);
    for (const char* const path : {"art/torn.qmv", "art/none.qmv"}) loader->LoadQmv(path, take, {}, domain);
    ASSERT_TRUE(runtime.RunUntil([&] { return movies.size() == 4; }));
    loader->LoadQmv("art/yard.qmv", take, {}, domain);
    // The load is cancelled from within its own START event and still answers, with null.
    loader->AddEventListener(LoaderEvent::START, [&] { loader->CancelLoading("art/yard.qmv"); });
    ASSERT_TRUE(runtime.RunUntil([&] { return movies.size() == 5; }));

    // A picture can be cancelled even while it is being decoded.
    loader->RemoveEventListeners();
    bool hasCome = false;
    loader->AddEventListener(LoaderEvent::START, [&] { hasCome = true; });
    loader->LoadQmv("art/yard.png", take, {}, nullptr);
    ASSERT_TRUE(runtime.RunUntil([&] { return hasCome; }));
    // The bytes are there but the picture isn't answered yet. Cancelling now answers at once,
    // without another frame.
    EXPECT_EQ(movies.size(), 5u);
    loader->CancelLoading("Art/Yard.png");
    EXPECT_EQ(movies.size(), 6u);
    // Entries 2 to 5 are the torn, the missing and the two cancelled loads.
    EXPECT_THAT(std::span(movies).subspan(2), testing::Each(nullptr));

    LoaderFileGroup group;
    group.AddFile("art/yard.qmv", 4, EFileType::QMV);
    loader->RemoveEventListeners();
    ILoader::GroupContents loaded;
    loader->MassLoadFile(group, [&](const auto& contents) { loaded = contents; }, {});
    ASSERT_TRUE(runtime.RunUntil([&] { return loaded != nullptr; }));
    EXPECT_TRUE(loaded->at(4).movie);
}

TEST_F(LoaderTest, LetsTheStageShineThroughPicturesFromElsewhere) {
    const platform::Pixels glass = platform::MakePixels(4, 4);
    // An opacity of 51 out of 255 is a fifth, so over a black stage the red of 255 becomes 51,
    // which is 0x33. Opaque drawing would give 0xFF0000.
    SDL_FillRect(glass.get(), nullptr, SDL_MapRGBA(glass->format, 255, 0, 0, 51));
    const auto path = runtime.ApplicationFolder() / "glass.png";
    IMG_SavePNG(glass.get(), path.c_str());
    test::LocalServer<> server;
    server.set_mount_point("/", runtime.ApplicationFolder());
    const auto loader = MakeLoader();
    Picture picture;
    loader->LoadImage(server.Url("/glass.png"), [&](const auto& loaded) { picture = loaded; }, {});
    ASSERT_TRUE(runtime.RunUntil([&] { return picture != nullptr; }));
    test::Screen screen(runtime);
    runtime.stage->AddChild(platform::Make<platform::Image>(picture));
    EXPECT_EQ(screen.ColorAt({2, 2}), 0x330000u);
}

TEST_F(LoaderTest, MayBeDroppedByAHandlerOfACancelledLoad) {
    test::LocalServer<> server;
    server.Get("/a", [](const auto&, auto& response) { response.set_content("a", "text/plain"); });
    auto loader = MakeLoader(server.Url("/"));
    // The first handler to be called drops the last outside reference while CancelLoading is still
    // at work, with a second load of the same path to go.
    for (int i = 0; i < 2; ++i) loader->LoadByte("a", [&](const FileContent&) { loader.reset(); }, {});
    // One frame gets the loads under way before they are cancelled.
    runtime.loop.RunFrame();
    loader->CancelLoading("a");
    EXPECT_FALSE(loader);
}

// A network in which no host ever sends a byte.
struct SilentNetwork : platform::Network {
    explicit SilentNetwork(platform::MainLoop& mainLoop) : loop(mainLoop) {}
    std::shared_ptr<platform::NetworkCall> Send(platform::HttpRequest request,
                                                platform::HttpHandlers handlers) override {
        // The handlers are copied, since this runs long after Send has returned.
        const auto giveUp = [handlers] { handlers.onComplete({.error = "Silence", .isTimeout = true}); };
        // A request without a time limit is never completed, so a loader that sets none would
        // leave the failure count at 0.
        if (request.timeout.count() > 0) loop.CallLater(static_cast<double>(request.timeout.count()), giveUp);
        return nullptr;
    }
    std::shared_ptr<platform::SocketConnection> Connect(const std::string&, std::uint16_t,
                                                        std::chrono::milliseconds,
                                                        platform::SocketHandlers) override {
        return nullptr;
    }
    platform::MainLoop& loop;
};

TEST(Loader, GivesUpHostsThatSendNothing) {
    test::TestRuntime runtime(test::MakeNetwork<SilentNetwork>);
    const auto loader = platform::Make<Loader>("http://silent/");
    int failures = 0;
    loader->LoadByte("a", [&](const FileContent& content) { failures += !content; }, {});
    // Leaves 31 seconds for each try, the first and all repeated ones, to run out of time and be
    // followed by the next.
    runtime.Advance((1 + Loader::MAXIMUM_RETRY_LOADING) * 31'000);
    // The handler hears only of the final failure, not of each try.
    EXPECT_EQ(failures, 1);
}

TEST(VersionningDB, FindsPathsInAnyCaseAndTravels) {
    VersionningDB database;
    database.Push("config/a.xml", 10, 7);
    database.Push("Asset/B.png", 20, 1, 3);
    // The mark is set under another spelling and has to survive writing and reading.
    database.SetPathLoaded("CONFIG/A.XML");
    const auto read = VersionningDB::Read(database.Write());
    ASSERT_TRUE(read);
    EXPECT_EQ(read->TotalFilesWeight(), 30);
    ASSERT_TRUE(read->GetFileInfo("Config/A.xml"));
    EXPECT_EQ(read->GetFileInfo("Config/A.xml")->version, 7u);
    EXPECT_TRUE(read->GetFileInfo("config/a.xml")->isLoaded);
    EXPECT_EQ(read->GetFileInfo("asset/b.png")->priority, 3);
    EXPECT_FALSE(read->GetFileInfo("none"));
    // Version 1 adds nothing to the path, unlike the 12 in an earlier test. A known path comes
    // back in small letters, an unknown one unchanged.
    EXPECT_EQ(read->GetVersionnedPath("ASSET/b.png"), "asset/b.png");
    EXPECT_EQ(read->GetVersionnedPath("None.png"), "None.png");
    EXPECT_FALSE(VersionningDB::Read(platform::AsBytes("no database")));

    const auto cutOff = std::make_shared<platform::ValueObject>();
    // The compression and the AMF around it are intact, and only the 14 bytes inside are too few,
    // so reading has to notice the end of the inner data itself.
    cutOff->Set("mFileDatabase", std::make_shared<platform::ByteArray>(14));
    EXPECT_FALSE(VersionningDB::Read(platform::Compress(platform::WriteAmf<platform::Value>(cutOff))));
}

}  // namespace
}  // namespace tovra
