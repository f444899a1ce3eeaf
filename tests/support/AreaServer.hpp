// The server of an isometric world, as it stands behind tests and samples: keeps an area and what is in it,
// and answers what is asked about them. What it is told, it remembers.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <unordered_map>
#include <vector>

#include "driftpeak/core/area/AreaMessages.hpp"
#include "driftpeak/core/interactiveobject/InteractiveObjectMessages.hpp"
#include "support/FakeServerCom.hpp"

namespace test {

class AreaServer {
public:
    using Answer = std::unique_ptr<common::ServerMessage>;

    explicit AreaServer(std::shared_ptr<driftpeak::core::Area> area);

    // Answers a request. Null if there is nothing to answer.
    Answer AnswerTo(const common::AbstractRequest& request);
    // Answers the requests that the channel has sent, and those that the answers lead to.
    void Serve(FakeServerCom& channel);
    // Answers the oldest request only. False if there is none.
    bool ServeOne(FakeServerCom& channel);

    // Says which requests the server refuses. A refused request changes nothing.
    std::function<bool(const common::AbstractRequest& request)> refuses = [](auto&) { return false; };

    const std::shared_ptr<driftpeak::core::Area> area;
    // The items of everybody, in areas and outside of them, by their ids.
    std::map<std::int32_t, std::shared_ptr<driftpeak::core::Item>> items;
    // For objects in the world, by the ids of their items: how many avatars use them, or wait for them,
    // before the player's.
    std::map<std::int32_t, std::int32_t> queues;

private:
    template <class Request, class Response>
    void On(void (AreaServer::*answer)(const Request&, Response&));
    std::vector<std::shared_ptr<driftpeak::core::Item>> ContentOf(std::int32_t containerId) const;

    void Join(const driftpeak::core::JoinAreaRequest& request, driftpeak::core::JoinAreaResponse& response);
    void Leave(const driftpeak::core::LeaveAreaRequest& request,
               driftpeak::core::LeaveAreaResponse& response);
    void TellArea(const driftpeak::core::GetPartialAreaRequest& request,
                  driftpeak::core::GetPartialAreaResponse& response);
    void TellItems(const driftpeak::core::GetDynamicAreaItemsRequest& request,
                   driftpeak::core::GetDynamicAreaItemsResponse& response);
    void StartEdit(const driftpeak::core::StartEditRequest& request,
                   driftpeak::core::StartEditResponse& response);
    void Move(const driftpeak::core::MoveItemsRequest& request, driftpeak::core::MoveItemsResponse& response);
    void UpdateTileset(const driftpeak::core::UpdateTilesetRequest& request,
                       driftpeak::core::UpdateTilesetResponse& response);
    void StartInteract(const driftpeak::core::StartInteractRequest& request,
                       driftpeak::core::StartInteractResponse& response);

    std::unordered_map<const platform::RecordType*,
                       std::function<Answer(const common::AbstractRequest&, bool)>>
        mAnswers;
};

}  // namespace test
