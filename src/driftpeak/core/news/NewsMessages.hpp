// The server's news: frames of a size, on which texts, pictures and movies have their places. What shows them
// is `framework/news/NewsManager.hpp`.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "common/core/amf/Message.hpp"
#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

enum class NewsCategories : std::int32_t { DEFAULT = -1 };
inline constexpr common::EnumRow<NewsCategories> NEWS_CATEGORIES[] = {
    ENUM_ROW(NewsCategories, DEFAULT, 1291996788),
};
constexpr auto EnumRows(NewsCategories) { return std::span(NEWS_CATEGORIES); }

enum class ContentTypes : std::int32_t { TEXT = -3, QMV = -2, PICTURE = -1 };
inline constexpr common::EnumRow<ContentTypes> CONTENT_TYPES[] = {
    ENUM_ROW(ContentTypes, TEXT, 1291996561),
    ENUM_ROW(ContentTypes, QMV, 1291996545),
    ENUM_ROW(ContentTypes, PICTURE, 1291996494),
};
constexpr auto EnumRows(ContentTypes) { return std::span(CONTENT_TYPES); }

// How far news are on their way from the author to the players. The server gives those that are published.
enum class NewsStatuses : std::int32_t {
    CANCELLED = -5,
    TO_APPROVE = -4,
    PUBLISH = -3,
    REJECTED = -2,
    APPROVED = -1
};
inline constexpr common::EnumRow<NewsStatuses> NEWS_STATUSES[] = {
    ENUM_ROW(NewsStatuses, CANCELLED, 1291996896), ENUM_ROW(NewsStatuses, TO_APPROVE, 1291996884),
    ENUM_ROW(NewsStatuses, PUBLISH, 1291996867),   ENUM_ROW(NewsStatuses, REJECTED, 1291996855),
    ENUM_ROW(NewsStatuses, APPROVED, 1291996843),
};
constexpr auto EnumRows(NewsStatuses) { return std::span(NEWS_STATUSES); }

enum class NewsDestinationTypes : std::int32_t { WEBGAME = -3, WEB = -2, GAME = -1 };
inline constexpr common::EnumRow<NewsDestinationTypes> NEWS_DESTINATION_TYPES[] = {
    ENUM_ROW(NewsDestinationTypes, WEBGAME, 1291996835),
    ENUM_ROW(NewsDestinationTypes, WEB, 1291996823),
    ENUM_ROW(NewsDestinationTypes, GAME, 1291996797),
};
constexpr auto EnumRows(NewsDestinationTypes) { return std::span(NEWS_DESTINATION_TYPES); }

// A part of a frame. Places and sizes are in points.
struct NewsContent : platform::Record {
    RECORD(NewsContent)
    std::int32_t id = 0;
    std::int32_t newsId = 0;
    ContentTypes ContentTypeId{};
    std::string resourceContent;  // what a text says
    std::int32_t width = 0;
    std::int32_t height = 0;
    std::int32_t posX = 0;
    std::int32_t posY = 0;
    std::int32_t layer = 0;
    std::optional<platform::ByteArray> displayObject;
    std::string extension;  // where a picture or a movie is
};

struct News : platform::Record {
    RECORD(News)
    std::int32_t id = 0;
    NewsCategories newsCategoryId{};
    NewsDestinationTypes newsDestinationTypeId{};
    NewsStatuses newsStatusId{};
    std::string resourceSubject;
    std::string author;
    std::int32_t width = 0;
    std::int32_t height = 0;
    std::int32_t posX = 0;
    std::int32_t posY = 0;
    std::optional<platform::Date> startDate;
    std::optional<platform::Date> endDate;
    std::vector<std::shared_ptr<NewsContent>> newsContent;
};

// News for one avatar alone.
struct NewsToAvatar : platform::Record {
    RECORD(NewsToAvatar)
    std::int32_t id = 0;
    std::int32_t newsId = 0;
    std::int32_t avatarId = 0;
    std::optional<platform::Date> startDate;
};

struct GetCountCurrentNewsRequest : common::AbstractRequest {
    RECORD(GetCountCurrentNewsRequest)
};
struct GetCountCurrentNewsResponse : common::AbstractResponse {
    RECORD(GetCountCurrentNewsResponse)
    std::int32_t numberResult = 0;
};
struct GetCurrentNewsRequest : common::AbstractRequest {
    RECORD(GetCurrentNewsRequest)
    std::int32_t firstResult = 0;
    std::int32_t maxResult = 0;
};
struct GetCurrentNewsResponse : common::AbstractResponse {
    RECORD(GetCurrentNewsResponse)
    std::vector<std::shared_ptr<News>> news;
};

void RegisterNewsMessages();

}  // namespace driftpeak::core
