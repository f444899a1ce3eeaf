/*
 * Fetches news from the server in pages, keeps what has arrived, and builds a displayable frame
 * for a single item; the answers go out as NewsManagerEvents. List and frame requests that come
 * before the connection is up, or while another of them is in work, are kept in mWaitingCalls.
 * Each answer starts the next waiting call, so a path that ended without one would leave the queue
 * standing. A frame can be asked for by id only after its news has been fetched into
 * mMemorizedNews.
 */
#include "framework/news/NewsManager.hpp"

#include <algorithm>
#include <utility>

#include "common/core/client/Util.hpp"
#include "common/core/engine/Engine.hpp"
#include "common/core/engine/EngineEvent.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "platform/base/Text.hpp"
#include "platform/display/Image.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/display/Quad.hpp"
#include "platform/text/TextField.hpp"
#include "tovraToolKit/display/DisplayObjectUtil.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace framework {

using common::EngineEvent;
using common::ManagerA;
using driftpeak::core::ContentTypes;
using platform::Make;

namespace {

// As a total, the count still has to be asked for; as a maximum, there is no limit.
constexpr std::int32_t UNKNOWN = -1;

const platform::TextFormat TEXT_STYLE{
    .size = 14, .horizontal = platform::HorizontalAlign::LEFT, .vertical = platform::VerticalAlign::TOP};

}  // namespace

// --- The connection ---

void NewsManager::Init() {
    if (mIsReady) return;
    mPagingCount =
        platform::LeadingInteger(ManagerA::Util->GetVar("news", "news_manager_paging_count").value_or(""));
    mDal = Make<NewsManagerDal>(*this);
    // These two servers answer everybody, the others only those who have logged in.
    const std::string server = ManagerA::Util->GetVar("engine", "server").value_or("");
    const bool needsLogin = server != "Http" && server != "Mock";
    ManagerA::Engine->AddEventListener(
        needsLogin ? EngineEvent::LOGIN_SUCCESS : EngineEvent::CONNECTION_SUCCESS,
        {this, &NewsManager::OnConnected});
    ManagerA::Engine->AddEventListener(EngineEvent::CONNECTION_LOST, {this, &NewsManager::OnConnectionLost});
    InitComplete();
}

void NewsManager::OnConnected() {
    if (mIsReady) return;
    mIsReady = true;
    // A frame begun before the connection broke may still be waiting for a file, so the manager
    // isn't free until that build has ended.
    mIsAvailable = !mBuild;
    InitComplete();
    RunNextCall();
}

void NewsManager::OnConnectionLost() { mIsReady = mIsAvailable = false; }

void NewsManager::Dispose() {
    OnConnectionLost();
    mTotalNewsCount = 0;
    mWaitingCalls.clear();
    mMemorizedNews.clear();
    mBuild.reset();
    mFrames.clear();
    // mDal is made just before the listeners are added, so without it there are none to remove.
    if (!mDal) return;
    mDal->Dispose();
    // Init's choice between these two events isn't kept, so both are removed.
    for (const platform::EventType type : {EngineEvent::LOGIN_SUCCESS, EngineEvent::CONNECTION_SUCCESS})
        ManagerA::Engine->RemoveEventListener(type, {this, &NewsManager::OnConnected});
    ManagerA::Engine->RemoveEventListener(EngineEvent::CONNECTION_LOST,
                                          {this, &NewsManager::OnConnectionLost});
}

// --- One call after the other ---

bool NewsManager::Wait(Call call) {
    // True tells the caller to return at once, as the same call will be run again from the queue.
    if (mIsReady && mIsAvailable) return false;
    mWaitingCalls.push_back(std::move(call));
    return true;
}

// Like Wait, but an unknown count is asked for first; when it arrives, Answer sets the queue going
// again.
bool NewsManager::WaitForCount(Call call) {
    if (mTotalNewsCount != UNKNOWN) return Wait(std::move(call));
    mWaitingCalls.push_back(std::move(call));
    GetNewsCount();
    return true;
}

void NewsManager::RunNextCall() {
    if (mWaitingCalls.empty()) return;
    // The call leaves the queue before it runs, because it may put itself back in.
    const Call call = std::move(mWaitingCalls.front());
    mWaitingCalls.pop_front();
    call();
}

void NewsManager::Answer(platform::EventType type, std::int32_t count) {
    NewsManagerEvent event(type);
    event.newsCount = count;
    DispatchEvent(event);
    RunNextCall();
}

// --- The list ---

void NewsManager::GetNewsCount() {
    if (!mIsReady) return mWaitingCalls.push_back([this] { GetNewsCount(); });
    if (mTotalNewsCount != UNKNOWN) return Answer(NewsManagerEvent::EVENT_NEWS_COUNT, mTotalNewsCount);
    mDal->DoAmfRequest(driftpeak::core::GetCountCurrentNewsRequest());
}

void NewsManager::OnGetCountCurrentNewsResponse(driftpeak::core::GetCountCurrentNewsResponse& response) {
    const bool isValid = ValidateResponse(response);
    // A failed answer stores 0 and not UNKNOWN, or the waiting list calls would ask for the count
    // again without end. Only the event shows the failure.
    mTotalNewsCount = isValid ? std::max(response.numberResult, 0) : 0;
    Answer(NewsManagerEvent::EVENT_NEWS_COUNT, isValid ? mTotalNewsCount : UNKNOWN);
}

void NewsManager::GetNextNewsList(std::int32_t first, std::int32_t max) {
    if (WaitForCount([this, first, max] { GetNextNewsList(first, max); })) return;
    // News that are already kept are skipped. With 20 kept, 25 in all, pages of 10 and no maximum,
    // a first of 0 becomes 20, and the end is the smaller of 30 and 25. A maximum above the total
    // counts as none. The sum is made in 64 bits, so a large start can't overflow it.
    const std::int32_t start = std::max(first, static_cast<std::int32_t>(mMemorizedNews.size()));
    const bool hasMax = max != UNKNOWN && max <= mTotalNewsCount;
    const std::int64_t pageEnd = std::int64_t{start} + mPagingCount;
    RequestNewsList(
        start, hasMax ? max : static_cast<std::int32_t>(std::min<std::int64_t>(pageEnd, mTotalNewsCount)));
}

void NewsManager::GetAllNewsOnServer() {
    if (WaitForCount([this] { GetAllNewsOnServer(); })) return;
    if (HasAllNews()) return AnswerList(mMemorizedNews);
    RequestNewsList(0, mTotalNewsCount);
}

void NewsManager::RequestNewsList(std::int32_t first, std::int32_t max) {
    // The braces make an empty optional, so the event carries no list at all. GetAllNewsOnServer
    // answers with the kept news before it would get here.
    if (HasAllNews()) return AnswerList({});
    mIsAvailable = false;
    driftpeak::core::GetCurrentNewsRequest request;
    request.firstResult = first;
    request.maxResult = max;
    mDal->DoAmfRequest(request);
}

void NewsManager::OnGetCurrentNewsResponse(driftpeak::core::GetCurrentNewsResponse& response) {
    mIsAvailable = true;
    // Nulls must go first, as the loop below reads each item's id.
    std::erase(response.news, nullptr);
    if (!ValidateResponse(response) || response.news.empty()) return AnswerList({});
    for (const auto& news : response.news) {
        // Who asks for all news gets some of them again.
        const auto known = std::ranges::find(mMemorizedNews, news->id, &News::id);
        // An item with a known id is replaced where it stands, so the order and number of the kept
        // news don't change.
        if (known == mMemorizedNews.end())
            mMemorizedNews.push_back(news);
        else
            *known = news;
    }
    AnswerList(response.news);
}

void NewsManager::AnswerList(std::optional<NewsList> news) {
    NewsManagerEvent event(NewsManagerEvent::EVENT_NEWS_LIST);
    event.newsCount = mTotalNewsCount;
    event.newsList = std::move(news);
    DispatchEvent(event);
    RunNextCall();
}

// --- A frame ---

void NewsManager::SetCacheFrame(bool isOn) {
    mCacheFrame = isOn;
    if (!isOn) mFrames.clear();
}

// Looks only among the kept news: an unknown id is answered by an event without a frame, not by a
// request to the server.
void NewsManager::GetNewsFrameByNewsId(std::int32_t id) {
    if (Wait([this, id] { GetNewsFrameByNewsId(id); })) return;
    const auto news = std::ranges::find(mMemorizedNews, id, &News::id);
    news == mMemorizedNews.end() ? AbortFrame() : BuildFrame(**news);
}

void NewsManager::GetNewsFrameByNews(std::shared_ptr<const News> news) {
    // The call holds a share of the news, so the item still exists when its turn comes.
    if (Wait([this, news] { GetNewsFrameByNews(news); })) return;
    news ? BuildFrame(*news) : AbortFrame();
}

void NewsManager::BuildFrame(const News& news) {
    mIsAvailable = false;
    if (const auto kept = mFrames.find(news.id); kept != mFrames.end())
        return FinishFrame(news.id, kept->second);
    mBuild = Build{.newsId = news.id, .frame = Make<platform::DisplayContainer>()};
    mBuild->frame->SetPosition(news.posX, news.posY);
    // Invisible, but it gives the frame the full size of the news even where no content reaches.
    const auto area = mBuild->frame->AddChild(Make<platform::Quad>(news.width, news.height));
    area->SetAlpha(0);
    mBuild->contents.assign(news.newsContent.begin(), news.newsContent.end());
    std::erase(mBuild->contents, nullptr);
    // The layers are compared as texts, so 10 comes before 9. Authors have stacked their news by this order.
    std::ranges::stable_sort(mBuild->contents, {},
                             [](const auto& content) { return std::to_string(content->layer); });
    PlaceContents();
}

// Works from the back of the list. Texts are placed at once; a picture or movie ends the loop, and
// OnLoaded resumes it when the file has arrived. Until Place removes it, the content stays last in
// the list, where OnLoaded looks for it.
void NewsManager::PlaceContents() {
    while (!mBuild->contents.empty()) {
        const NewsContent& content = *mBuild->contents.back();
        if (content.ContentTypeId != ContentTypes::TEXT) {
            if (!Load(content)) AbortFrame();
            return;
        }
        Place(content,
              Make<platform::TextField>(content.width, content.height, content.resourceContent, TEXT_STYLE));
    }
    FinishFrame(mBuild->newsId, mBuild->frame);
}

// For a type that isn't listed no callback would ever come, so false makes PlaceContents give the
// frame up instead of waiting.
bool NewsManager::Load(const NewsContent& content) {
    const auto onPicture = [this](const tovra::Picture& picture) {
        OnLoaded(picture ? Make<platform::Image>(picture) : nullptr);
    };
    const auto onMovie = [this](const tovra::Movie& movie) {
        if (const auto clip = std::dynamic_pointer_cast<platform::MovieClip>(movie)) clip->Play();
        OnLoaded(movie);
    };
    switch (content.ContentTypeId) {
        case ContentTypes::PICTURE:
            return ManagerA::LoaderManager->LoadImage(content.extension, {this, onPicture});
        case ContentTypes::QMV:
            return ManagerA::LoaderManager->LoadQmv(content.extension, {this, onMovie});
        default:
            return false;
    }
}

void NewsManager::OnLoaded(const platform::DisplayPointer& loaded) {
    // The build can be gone by now, as after Dispose; a late file is then ignored.
    if (!mBuild) return;
    if (!loaded) return AbortFrame();
    const NewsContent& content = *mBuild->contents.back();
    // The size is set on a box around the loaded object, so the object's own scale stays
    // untouched.
    const auto box = Make<platform::DisplayContainer>();
    box->AddChild(loaded);
    box->SetWidth(content.width);
    box->SetHeight(content.height);
    Place(content, box);
    PlaceContents();
}

void NewsManager::Place(const NewsContent& content, const platform::DisplayPointer& shown) {
    shown->SetPosition(content.posX, content.posY);
    const std::size_t top = mBuild->frame->NumChildren();
    const auto layer = static_cast<std::size_t>(std::max(content.layer, 0));
    // The index can't exceed the number of children, so the order of placing matters too. Layers
    // 2, 9 and 10 are sorted to 10, 2, 9 and taken from the back: above the invisible area, 9 gets
    // index 1, 2 gets index 2 and 10 gets index 3.
    mBuild->frame->AddChildAt(shown, std::min(layer, top));
    mBuild->contents.pop_back();
}

void NewsManager::FinishFrame(std::int32_t newsId, const Frame& frame) {
    NewsManagerEvent event(NewsManagerEvent::EVENT_NEWS_FRAME);
    event.newsCount = mTotalNewsCount;
    event.newsId = newsId;
    // Copied before the reset below, as the parameter may refer to the frame inside mBuild.
    event.newsFrame = frame;
    mBuild.reset();
    if (mCacheFrame) mFrames[newsId] = event.newsFrame;
    // The manager still counts as busy during the event, so a list or frame that a listener asks
    // for is queued and follows afterwards.
    DispatchEvent(event);
    mIsAvailable = true;
    RunNextCall();
}

// Also serves news that can't be found, when there is no build. Movies that were already placed
// are stopped, since their frame is never handed out.
void NewsManager::AbortFrame() {
    if (const auto build = std::exchange(mBuild, {}))
        tovra::DisplayObjectUtil::StopAnimRecursive(*build->frame);
    mIsAvailable = true;
    Answer(NewsManagerEvent::EVENT_NEWS_FRAME, mTotalNewsCount);
}

}  // namespace framework
