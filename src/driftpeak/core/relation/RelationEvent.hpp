// What came of an operation on relations.
#pragma once

#include "driftpeak/core/relation/Relations.hpp"
#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

// Return codes of the events. The server's exceptions carry the same.
struct ERelationCode {
    static constexpr std::int32_t SUCCESS = 0;
    static constexpr std::int32_t FAIL = 1;
    static constexpr std::int32_t USER1_DOES_NOT_EXIST = 2;
    // Also told if there is no such relation with that avatar.
    static constexpr std::int32_t USER2_DOES_NOT_EXIST = 3;
    static constexpr std::int32_t RELATION_ALREADY_EXIST = 4;
    static constexpr std::int32_t REFUSED = 5;
    static constexpr std::int32_t CANCELLED = 6;
    static constexpr std::int32_t TRY_ON_HIMSELF = 7;
    static constexpr std::int32_t MAX_RELATION_REACH = 8;
    static constexpr std::int32_t INVALID_RELATION_TYPE = 9;
    static constexpr std::int32_t INVALID_RELATION_STATUS = 10;
};

class RelationEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType ADD_RELATION = "add relation";
    static constexpr platform::EventType REMOVE_RELATION = "remove relation";
    static constexpr platform::EventType CANCEL_RELATION = "cancel relation";
    static constexpr platform::EventType ANSWER_RELATION = "answer relation";
    static constexpr platform::EventType UPDATE_ONLINE_RELATION = "update online relation";
    static constexpr platform::EventType RELATION_LIST = "get relation list";

    using GenericEvent::GenericEvent;

    // The avatar that asked, and the one that was asked.
    std::int32_t avatarFromId = -1;
    std::int32_t avatarToId = -1;
    RelationTypes relationType{};
    RelationStatuses relationStatusId{};  // known when a relation was added or answered

protected:
    bool IsSuccess(std::int32_t code) const override { return code == ERelationCode::SUCCESS; }
};

}  // namespace driftpeak::core
