// Fetches the server's news page by page, and makes of each something to show.
//
//     manager.AddEventListener(NewsManagerEvent::EVENT_NEWS_LIST, {this, &Board::OnNews});
//     manager.GetNextNewsList();
//
// Every question is answered by a `NewsManagerEvent`, perhaps within the call. One at a time is worked on:
// the others wait for their turn, and all of them for a connection.
#pragma once

#include <deque>
#include <functional>
#include <map>

#include "common/core/manager/AbstractManager.hpp"
#include "framework/news/NewsManagerDal.hpp"
#include "framework/news/NewsManagerEvent.hpp"

namespace framework {

class NewsManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.news::NewsManager";
    using News = driftpeak::core::News;
    using NewsContent = driftpeak::core::NewsContent;

    void Init() override;
    void Dispose() override;

    // True while there is a connection to the server.
    bool IsReady() const { return mIsReady; }
    // -1 until the server has told it.
    std::int32_t TotalNewsCount() const { return mTotalNewsCount; }
    // What has been fetched, in the order in which it came.
    const NewsList& GetAllMemorizedNews() const { return mMemorizedNews; }

    void GetNewsCount();
    // Asks for the news behind those that are there. Without a maximum, for a page of them. When all are
    // there, the answer has no list.
    void GetNextNewsList(std::int32_t first = -1, std::int32_t max = -1);
    void GetAllNewsOnServer();
    // Asks for the frame that shows these news. The answer has none if there are no such news, or if a part
    // of them can't be shown.
    void GetNewsFrameByNewsId(std::int32_t id);
    void GetNewsFrameByNews(std::shared_ptr<const News> news);

    // Whether frames are kept, so that the same news always have the same frame. This is off at first.
    bool CacheFrame() const { return mCacheFrame; }
    void SetCacheFrame(bool isOn);

    // Called by the data access when the server answers.
    void OnGetCountCurrentNewsResponse(driftpeak::core::GetCountCurrentNewsResponse& response);
    void OnGetCurrentNewsResponse(driftpeak::core::GetCurrentNewsResponse& response);

private:
    using Call = std::function<void()>;
    using Frame = std::shared_ptr<platform::DisplayContainer>;
    // A frame that still waits for some of its contents.
    struct Build {
        std::int32_t newsId;
        Frame frame;
        // What is still to be placed, from the last one to the first.
        std::vector<std::shared_ptr<const NewsContent>> contents;
    };

    void OnConnected();
    void OnConnectionLost();
    // True if the call must wait. Then it is made again later.
    bool Wait(Call call);
    bool WaitForCount(Call call);
    void RunNextCall();

    bool HasAllNews() const { return static_cast<std::int32_t>(mMemorizedNews.size()) >= mTotalNewsCount; }
    void RequestNewsList(std::int32_t first, std::int32_t max);
    void Answer(platform::EventType type, std::int32_t count);
    void AnswerList(std::optional<NewsList> news);

    void BuildFrame(const News& news);
    void PlaceContents();
    // Begins to load a content. False if it can't be loaded.
    bool Load(const NewsContent& content);
    void OnLoaded(const platform::DisplayPointer& loaded);
    void Place(const NewsContent& content, const platform::DisplayPointer& shown);
    void FinishFrame(std::int32_t newsId, const Frame& frame);
    void AbortFrame();

    std::shared_ptr<NewsManagerDal> mDal;
    std::int32_t mPagingCount = 0;
    bool mIsReady = false;
    bool mIsAvailable = false;  // true while no list and no frame is being fetched
    std::int32_t mTotalNewsCount = -1;
    NewsList mMemorizedNews;
    std::deque<Call> mWaitingCalls;
    std::optional<Build> mBuild;
    bool mCacheFrame = false;
    std::map<std::int32_t, Frame> mFrames;  // by the news' ids
};

}  // namespace framework
