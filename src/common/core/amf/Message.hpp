// The messages between the game and its server. A message is described, and that is all:
//
//     struct MixRequest : common::AbstractRequest {
//         RECORD(MixRequest)
//         std::int32_t recipeId = 0;
//         std::int32_t containerIdFrom = 0;
//         CONSTRAINTS(AtLeast("containerIdFrom", 1))
//     };
//     struct MixResponse : common::AbstractResponse {
//         RECORD(MixResponse)
//         std::shared_ptr<InventoryChange> inventoryChange;
//     };
//
// with their `DESCRIBE_RECORD` lines in the source file.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "common/core/amf/Constraint.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/event/Event.hpp"
#include "platform/record/Record.hpp"

namespace common {

// What the game asks of the server. The two switches travel with every request.
struct AbstractRequest : platform::Record {
    RECORD(AbstractRequest)
    bool compressed = true;
    bool encrypted = false;

    // Throws when the request breaks one of its constraints: a programming error of whoever filled it.
    void Validate() const {
        for (const Constraint& constraint : Constraints()) constraint.Check(*this);
    }

protected:
    virtual std::span<const Constraint> Constraints() const { return {}; }
};

#define CONSTRAINTS(...)                                                      \
    std::span<const ::common::Constraint> Constraints() const override {      \
        using ::common::AtLeast, ::common::Required, ::common::Within;        \
        static constexpr ::common::Constraint CONSTRAINT_LIST[]{__VA_ARGS__}; \
        return CONSTRAINT_LIST;                                               \
    }

// What the server sends: an event whose type names its class. Notifications, which nobody asked for, derive
// from it directly.
struct ServerMessage : platform::Record, platform::Event {
    RECORD(ServerMessage)
    ServerMessage() : Event(platform::EventType()) {}

    // The event type of a class of messages: its alias followed by " event".
    static platform::EventType EventName(const platform::RecordType& message);

    // Tells the message to the listeners of its class.
    void DispatchOn(platform::EventDispatcher& channel);
};

// Why the server, or the device in its place, refused a request.
struct AbstractException : platform::Record {
    RECORD(AbstractException)
    std::string message;
    std::vector<std::string> stackTrace;
    std::int32_t code = 0;                    // what the code means depends on the domain
    bool checked = false;                     // true if the request was wrong
    double resourceNameId = platform::UNSET;  // the id of a text that explains it to the player
};

struct AbstractResponse : ServerMessage {
    RECORD(AbstractResponse)
    std::shared_ptr<AbstractException> exception;  // null if the request succeeded
};

// Makes the exceptions known to the reader, under all the names that the server has for them.
void RegisterException();

}  // namespace common
