#include "driftpeak/core/news/NewsMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

static platform::RecordPackage NEWS("com.ziruvurizor.driftpeak.core.news.amf");

DESCRIBE_RECORD(NewsContent, Record, NEWS, id, newsId, ContentTypeId, resourceContent, width, height, posX,
                posY, layer, displayObject, extension)
DESCRIBE_RECORD(News, Record, NEWS, id, newsCategoryId, newsDestinationTypeId, newsStatusId, resourceSubject,
                author, width, height, posX, posY, startDate, endDate, newsContent)
DESCRIBE_RECORD(NewsToAvatar, Record, NEWS, id, newsId, avatarId, startDate)
DESCRIBE_RECORD(GetCountCurrentNewsRequest, AbstractRequest, NEWS)
DESCRIBE_RECORD(GetCountCurrentNewsResponse, AbstractResponse, NEWS, numberResult)
DESCRIBE_RECORD(GetCurrentNewsRequest, AbstractRequest, NEWS, firstResult, maxResult)
DESCRIBE_RECORD(GetCurrentNewsResponse, AbstractResponse, NEWS, news)

void RegisterNewsMessages() { NEWS.Register(); }

}  // namespace driftpeak::core
