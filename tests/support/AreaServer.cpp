/*
 * Answers area requests from state in memory that the handlers share with the test: the area, the
 * items and the queues. The constructor fills a table that leads from record types to handlers.
 * Serve takes the channel's requests, oldest first, and AnswerTo finds the handler for each.
 */
#include "support/AreaServer.hpp"

namespace test {

using namespace driftpeak::core;
using common::AbstractRequest;

template <class Request, class Response>
void AreaServer::On(void (AreaServer::*answer)(const Request&, Response&)) {
    // The key is the address of the record type, so AnswerTo must look up the same static object.
    // The lambda keeps this, so the entries of a copied server would still change the first one.
    mAnswers[&Request::StaticRecordType()] = [this, answer](const AbstractRequest& request, bool isRefused) {
        auto response = std::make_unique<Response>();
        // A refused request skips its handler, which leaves the state as it was.
        if (isRefused)
            response->exception = std::make_shared<common::AbstractException>();
        else
            (this->*answer)(dynamic_cast<const Request&>(request), *response);
        return Answer(std::move(response));
    };
}

AreaServer::AreaServer(std::shared_ptr<Area> theArea) : area(std::move(theArea)) {
    On(&AreaServer::Join);
    On(&AreaServer::Leave);
    On(&AreaServer::TellArea);
    On(&AreaServer::TellItems);
    On(&AreaServer::StartEdit);
    On(&AreaServer::Move);
    On(&AreaServer::UpdateTileset);
    On(&AreaServer::StartInteract);
}

AreaServer::Answer AreaServer::AnswerTo(const AbstractRequest& request) {
    const auto answer = mAnswers.find(&request.GetRecordType());
    return answer == mAnswers.end() ? nullptr : answer->second(request, refuses(request));
}

bool AreaServer::ServeOne(FakeServerCom& channel) {
    if (channel.sent.empty()) return false;
    const auto request = channel.sent.front();
    // Removed before it is answered, so that requests which the answer leads to line up behind
    // those already waiting.
    channel.sent.erase(channel.sent.begin());
    if (const Answer answer = AnswerTo(*request)) channel.Answer(std::move(*answer));
    // True even if no handler was found: the request is dropped, and Serve goes on.
    return true;
}

void AreaServer::Serve(FakeServerCom& channel) {
    while (ServeOne(channel)) {
    }
}

std::vector<std::shared_ptr<Item>> AreaServer::ContentOf(std::int32_t containerId) const {
    std::vector<std::shared_ptr<Item>> content;
    for (const auto& [id, item] : items)
        if (item->containerId == containerId) content.push_back(item);
    return content;
}

void AreaServer::Join(const JoinAreaRequest& request, JoinAreaResponse& response) {
    response.areaId = request.areaId;
    response.positionX = request.positionX;
    response.positionY = request.positionY;
    response.positionZ = request.positionZ;
}

void AreaServer::Leave(const LeaveAreaRequest&, LeaveAreaResponse& response) { response.areaId = area->id; }

void AreaServer::TellArea(const GetPartialAreaRequest&, GetPartialAreaResponse& response) {
    response.area = area;
}

void AreaServer::TellItems(const GetDynamicAreaItemsRequest&, GetDynamicAreaItemsResponse& response) {
    response.area = area;
    response.items = ContentOf(area->id);
}

void AreaServer::StartEdit(const StartEditRequest&, StartEditResponse&) {}

void AreaServer::Move(const MoveItemsRequest& request, MoveItemsResponse&) {
    for (const auto& move : request.items) {
        // An unknown id throws std::out_of_range, and the moves before it in the request stay
        // done.
        Item& item = *items.at(move->itemId);
        item.containerId = move->containerIdTo;
        item.posX = move->x;
        item.posY = move->y;
        item.posZ = move->z;
    }
}

void AreaServer::UpdateTileset(const UpdateTilesetRequest& request, UpdateTilesetResponse&) {
    area->tileset = request.tileset;
}

void AreaServer::StartInteract(const StartInteractRequest& request, StartInteractResponse& response) {
    response.itemId = request.itemId;
    // An item without an entry gets one here, with position 0.
    response.queuePosition = queues[request.itemId];
}

}  // namespace test
