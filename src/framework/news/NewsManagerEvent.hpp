// What the news manager answers.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "driftpeak/core/news/NewsMessages.hpp"
#include "platform/display/DisplayContainer.hpp"

namespace framework {

using NewsList = std::vector<std::shared_ptr<driftpeak::core::News>>;

class NewsManagerEvent : public platform::Event {
public:
    static constexpr platform::EventType EVENT_NEWS_COUNT = "news_count";
    static constexpr platform::EventType EVENT_NEWS_LIST = "news_list";
    static constexpr platform::EventType EVENT_NEWS_FRAME = "news_frame";

    using Event::Event;

    std::int32_t newsCount = 0;  // how many news the server has; -1 if it has refused to tell
    std::int32_t newsId = -1;    // set if the event brings a frame
    std::optional<NewsList> newsList;
    std::shared_ptr<platform::DisplayContainer> newsFrame;
};

}  // namespace framework
