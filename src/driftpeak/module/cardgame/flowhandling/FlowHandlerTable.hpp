// Who can lead a duel: each row has its director, and what a lesson plays with.
#pragma once

#include <memory>
#include <optional>
#include <span>

#include "driftpeak/duel/DuelData.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class DuelSession;
class FlowHandlerBO;

struct FlowHandlerRow {
    EFlowHandlerList id;
    std::int32_t worldId;  // the story map to which this director's lesson belongs; negative for none
    std::shared_ptr<FlowHandlerBO> (*create)(DuelSession& session);
    // In the order in which they are drawn. Without any, the duel's own decks stay.
    std::span<const std::int32_t> playerDeck = {};
    std::span<const std::int32_t> opponentDeck = {};
    std::span<const std::int32_t> powerUps = {};
};

const FlowHandlerRow& GetFlowHandlerRow(EFlowHandlerList id);
std::optional<EFlowHandlerList> GetTutorialByWorldId(std::int32_t worldId);

}  // namespace driftpeak::screen::cardgame
