// News by all that they can be asked for.
//
//     for (const auto& content : cache.contents.GetBy<&NewsContent::newsId>(news.id)) …
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/news/NewsMessages.hpp"

namespace driftpeak::core {

struct NewsCache {
    common::RecordStore<News, &News::newsCategoryId, &News::newsDestinationTypeId, &News::newsStatusId> news;
    common::RecordStore<NewsContent, &NewsContent::newsId, &NewsContent::ContentTypeId> contents;
    common::RecordStore<NewsToAvatar, &NewsToAvatar::newsId> newsToAvatar;
};

}  // namespace driftpeak::core
