// The news from the stand-in server, over a real connection, with a picture from another host.
#include "framework/news/NewsManager.hpp"

#include <gmock/gmock.h>

#include <atomic>
#include <fstream>
#include <iterator>
#include <pugixml.hpp>

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "common/core/servercom/ChannelMessages.hpp"
#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/core/news/NewsCache.hpp"
#include "driftpeak/project/engine/MobileEngine.hpp"
#include "driftpeak/project/engine/MobileEngineServerCom.hpp"
#include "platform/display/Stage.hpp"
#include "platform/net/CurlNetwork.hpp"
#include "support/FakeScreens.hpp"
#include "support/Folders.hpp"
#include "support/GameServer.hpp"
#include "support/LocalServer.hpp"
#include "support/Screen.hpp"
#include "tovraToolKit/io/InputManager.hpp"
#include "tovraToolKit/net/Loader.hpp"

namespace framework {
namespace {

using common::ManagerA;
using driftpeak::core::ContentTypes;
using driftpeak::core::GetCurrentNewsRequest;
using driftpeak::core::News;
using driftpeak::core::NewsContent;
using platform::Make;
using platform::Value;
using testing::ElementsAre;
using Event = NewsManagerEvent;

// The paging count of 5 is what turns a request without a size into pages such as "0-5" and "5-10"
// in the first test.
constexpr const char* CONFIG = R"(<config>
    <engine><var name="server" value="Http"/><var name="connection_time_out" value="10000"/>
        <var name="max_idle_time" value="60000"/></engine>
    <http><var name="serverUrl" value="SERVER"/><var name="httpPoolSize" value="1"/></http>
    <news><var name="news_manager_paging_count" value="5"/></news></config>)";

std::shared_ptr<common::Util> Configure(const std::string& serverUrl) {
    std::string text = CONFIG;
    pugi::xml_document document;
    // The search is case-sensitive, so it passes over the names server and serverUrl and finds the
    // value in capitals. The 6 is the length of that word.
    document.load_string(text.replace(text.find("SERVER"), 6, serverUrl).c_str());
    auto config = std::make_shared<common::Util>();
    config->ReadConfig(document);
    return config;
}

// The last argument goes where the type expects it: the words of a text into resourceContent, the
// address of a picture into extension. Fractions of the place are cut off.
std::shared_ptr<NewsContent> Content(ContentTypes type, const platform::Rectangle& place, std::int32_t layer,
                                     const std::string& what) {
    auto content = std::make_shared<NewsContent>();
    content->ContentTypeId = type;
    content->posX = static_cast<std::int32_t>(place.x);
    content->posY = static_cast<std::int32_t>(place.y);
    content->width = static_cast<std::int32_t>(place.width);
    content->height = static_cast<std::int32_t>(place.height);
    content->layer = layer;
    (type == ContentTypes::TEXT ? content->resourceContent : content->extension) = what;
    return content;
}

// The size of 460 x 300 comes back as the size of the frame, which the picture test checks.
std::shared_ptr<News> MakeNews(std::int32_t id, std::vector<std::shared_ptr<NewsContent>> contents = {}) {
    auto news = std::make_shared<News>();
    news->id = id;
    news->width = 460;
    news->height = 300;
    news->newsContent = std::move(contents);
    return news;
}

class NewsManagerTest : public testing::Test {
protected:
    NewsManagerTest() {
        common::RegisterChannelMessages();
        driftpeak::core::RegisterGeneratedCode();
        mServer.On("GetCountCurrentNewsRequest", [this](const Value&) {
            return test::Message("com.ziruvurizor.driftpeak.core.news.amf.GetCountCurrentNewsResponse",
                                 {{"exception", nullptr}, {"numberResult", mCount}});
        });
        mServer.On("GetCurrentNewsRequest", [this](const Value& request) {
            const auto& page = dynamic_cast<const GetCurrentNewsRequest&>(
                **request.TryGet<std::shared_ptr<platform::Record>>());
            // The second number is where the page ends, not how many news it has: "10-12" asks for
            // the news 10 and 11.
            mAsked.push_back(std::to_string(page.firstResult) + "-" + std::to_string(page.maxResult));
            const auto news = std::make_shared<platform::ValueArray>();
            // Each news gets its index as its id, so overlapping pages bring news with equal ids.
            // Special news are repeated for each place that was asked for.
            for (std::int32_t id = page.firstResult; id < page.maxResult; ++id)
                news->elements.emplace_back(
                    std::shared_ptr<platform::Record>(mSpecial ? mSpecial : MakeNews(id)));
            return test::Message("com.ziruvurizor.driftpeak.core.news.amf.GetCurrentNewsResponse",
                                 {{"exception", nullptr}, {"news", news}});
        });
        mPictures.Get("/hare.png", [](const httplib::Request&, httplib::Response& response) {
            // The file is opened in binary mode and copied through stream buffer iterators, which
            // skip no whitespace, so the bytes of the picture arrive unchanged.
            std::ifstream file(test::ApplicationFolder() /
                                   "installed/asset/misc/mapcharacter/mapcharacter_duelcharacter10.png",
                               std::ios::binary);
            response.set_content({std::istreambuf_iterator<char>(file), {}}, "image/png");
        });
        tovra::InputManager::Listen(*mRuntime.stage);
        // The order matters: the config holds the server's address, so it is set before the
        // channel is initialized, and the channel is registered before the news manager is made.
        ManagerA::Util.Set(Configure(mServer.Url()));
        ManagerA::Engine.Set(mEngine);
        ManagerA::LoaderManager.Set(mLoader);
        mChannel = Make<driftpeak::project::MobileEngineServerCom>();
        ManagerA::EngineCom.Set(mChannel);
        mChannel->Init("Http");
        mManager = Make<NewsManager>();
        // The listeners are added before Init, so that no event of the manager is missed.
        for (const auto type : {Event::EVENT_NEWS_COUNT, Event::EVENT_NEWS_LIST, Event::EVENT_NEWS_FRAME})
            mManager->AddEventListener(type, [this](Event& event) { mEvents.push_back(event); });
        mManager->Init();
    }
    ~NewsManagerTest() override {
        // The news manager goes before the channel that it uses. The servers and the runtime are
        // members and still exist here.
        mManager->Dispose();
        mChannel->Dispose();
        ManagerA::Dispose();
    }

    bool AwaitEvents(std::size_t count) {
        // This counts all events since mEvents was last cleared and leaves them in the list, so a
        // test that goes on waiting has to ask for a higher number.
        return mRuntime.RunUntil([&] { return mEvents.size() >= count; });
    }
    Event AwaitAnswer() {
        EXPECT_TRUE(AwaitEvents(1));
        // If nothing came, an event without a type is returned instead of reading the front of an
        // empty list. The list is emptied, so the next call waits for a new answer.
        const Event event = mEvents.empty() ? Event("") : mEvents.front();
        mEvents.clear();
        return event;
    }

    test::TestRuntime mRuntime{test::MakeNetwork<platform::CurlNetwork>};
    test::Screen mScreen{mRuntime};
    // These say what news the server has, and what it was asked.
    std::atomic<std::int32_t> mCount = 12;
    std::shared_ptr<News> mSpecial;  // if set, the server sends only these news
    std::vector<std::string> mAsked;
    test::GameServer mServer;
    test::LocalServer<> mPictures;
    test::FakeScreens mScreens;
    const std::shared_ptr<driftpeak::project::MobileEngine> mEngine =
        Make<driftpeak::project::MobileEngine>();
    const std::shared_ptr<tovra::Loader> mLoader = Make<tovra::Loader>();
    std::shared_ptr<driftpeak::project::MobileEngineServerCom> mChannel;
    std::shared_ptr<NewsManager> mManager;
    std::vector<Event> mEvents;
};

TEST_F(NewsManagerTest, FetchesPageByPageWhateverWasAskedBeforeTheConnection) {
    mManager->GetNextNewsList();
    mManager->GetNewsCount();
    mManager->GetNextNewsList();
    // Before there is a connection the requests only wait. Once it is there, both pages are
    // fetched in the order in which they were asked for: 2 * 5 = 10 news.
    EXPECT_TRUE(mEvents.empty());
    mChannel->Connect();
    mRuntime.RunUntil([&] { return mManager->GetAllMemorizedNews().size() == 10; });
    EXPECT_THAT(mAsked, ElementsAre("0-5", "5-10"));
    EXPECT_EQ(mManager->TotalNewsCount(), 12);

    mEvents.clear();
    mManager->GetNextNewsList(2);
    EXPECT_EQ(AwaitAnswer().newsList->size(), 2u);
    EXPECT_EQ(mAsked.back(), "10-12");
    mManager->GetNextNewsList();
    // All 12 news have been handed out, so the answer carries no list, not an empty one.
    EXPECT_FALSE(AwaitAnswer().newsList);
    mManager->GetAllNewsOnServer();
    EXPECT_EQ(AwaitAnswer().newsList->size(), 12u);
    // Neither of the last two answers needed the server: the list of requests still ends with the
    // third, "10-12".
    EXPECT_EQ(mAsked.size(), 3u);
}

TEST_F(NewsManagerTest, KeepsEachNewsOnceWhenAllAreAskedForLater) {
    mChannel->Connect();
    mManager->GetNextNewsList(-1, 3);
    ASSERT_TRUE(AwaitEvents(2));
    mEvents.clear();
    mManager->GetAllNewsOnServer();
    // Some news are already in memory when all are asked for, so a careless merge would end with
    // more than 12.
    EXPECT_EQ(AwaitAnswer().newsList->size(), 12u);
    EXPECT_EQ(mManager->GetAllMemorizedNews().size(), 12u);
}

TEST_F(NewsManagerTest, ShowsATextOverAPicture) {
    // Count and news are set before the connection is made, so that the first answers already
    // contain them.
    mCount = 1;
    mSpecial = MakeNews(
        7, {Content(ContentTypes::PICTURE, {0, 0, 300, 300}, 1, mPictures.Url("/hare.png")),
            Content(ContentTypes::TEXT, {160, 85, 135, 60}, 2, "The hare blows at noon. Cover your ears!")});
    mSpecial->posX = 100;
    mChannel->Connect();
    mManager->SetCacheFrame(true);
    mManager->GetNextNewsList();
    ASSERT_TRUE(AwaitEvents(2));
    mManager->GetNewsFrameByNewsId(7);
    ASSERT_TRUE(AwaitEvents(3));
    const auto frame = mEvents.back().newsFrame;
    ASSERT_TRUE(frame);
    EXPECT_EQ(mEvents.back().newsId, 7);
    EXPECT_EQ(frame->Width(), 460);
    mRuntime.stage->AddChild(frame);
    EXPECT_TRUE(mScreen.Shows("The hare blows at noon. Cover your ears!"));
    // The width tells the two contents apart, 300 for the picture and 135 for the text.
    EXPECT_EQ(frame->GetChildAt(1)->Width(), 300) << "the picture lies below the text";
    mScreen.TakePicture("news-frame");

    mEvents.clear();
    mManager->GetNewsFrameByNewsId(7);
    // With the cache on, the same object comes back. The test keeps its own pointer to it, so the
    // new frame further down can't have the same address by chance.
    EXPECT_EQ(AwaitAnswer().newsFrame, frame);
    mManager->SetCacheFrame(false);
    mManager->GetNewsFrameByNewsId(7);
    EXPECT_NE(AwaitAnswer().newsFrame, frame);
}

TEST_F(NewsManagerTest, GoesOnAfterAFrameThatCannotBeShown) {
    mCount = 0;
    mChannel->Connect();
    const auto text = Content(ContentTypes::TEXT, {0, 0, 100, 20}, -4, "fine");
    // Three frames fail, each for its own reason: an id that nobody knows, a picture that its
    // server doesn't have, and an unknown type of content. The last news only have an empty entry
    // beside the text, which is passed over.
    mManager->GetNewsFrameByNewsId(99);
    mManager->GetNewsFrameByNews(
        MakeNews(1, {text, Content(ContentTypes::PICTURE, {}, 9, mPictures.Url("/missing.png"))}));
    mManager->GetNewsFrameByNews(MakeNews(2, {text, Content(ContentTypes{5}, {}, 9, "what?")}));
    mManager->GetNewsFrameByNews(MakeNews(3, {text, nullptr}));
    ASSERT_TRUE(AwaitEvents(4));
    // The answers come in the order of the requests, although the second one has to wait for a
    // server. A failure is told with no frame and the id -1, even where the news had an id.
    for (int i = 0; i < 3; ++i) {
        EXPECT_FALSE(mEvents[static_cast<std::size_t>(i)].newsFrame) << i;
        EXPECT_EQ(mEvents[static_cast<std::size_t>(i)].newsId, -1) << i;
    }
    EXPECT_TRUE(mEvents[3].newsFrame);
}

TEST(NewsCache, FindsNewsByTheirKinds) {
    driftpeak::core::NewsCache cache;
    const auto news = MakeNews(4);
    news->newsStatusId = driftpeak::core::NewsStatuses::PUBLISH;
    cache.news.Put(news);
    EXPECT_THAT(cache.news.GetBy<&News::newsStatusId>(driftpeak::core::NewsStatuses::PUBLISH),
                ElementsAre(news));
    // A kind that no news have gives an empty result.
    EXPECT_TRUE(cache.news.GetBy<&News::newsStatusId>(driftpeak::core::NewsStatuses::REJECTED).empty());
}

}  // namespace
}  // namespace framework
