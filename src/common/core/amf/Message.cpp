/*
 * Describes the base classes of the messages to the record system and lets a server message act as
 * an event. EventName derives an event type from a class's alias; DispatchOn gives it to the
 * message and dispatches the message itself, so one channel can serve the listeners of many
 * classes.
 */
#include "common/core/amf/Message.hpp"

#include <unordered_map>

#include "platform/event/EventDispatcher.hpp"
#include "platform/record/Describe.hpp"

// Listeners of a message's event get the message itself.
template <>
struct platform::BasesOf<common::ServerMessage, platform::Record> : platform::Record, platform::Event {};

namespace common {

using platform::UNNAMED;

static platform::RecordPackage EXCEPTIONS("com.ziruvurizor.commons.amf.exception");

DESCRIBE_RECORD(AbstractRequest, platform::Record, UNNAMED, compressed, encrypted)
DESCRIBE_RECORD(ServerMessage, platform::Record, UNNAMED)
DESCRIBE_RECORD(AbstractResponse, ServerMessage, UNNAMED, exception)
DESCRIBE_RECORD(AbstractException, platform::Record, EXCEPTIONS, message, stackTrace, code, checked,
                resourceNameId)

platform::EventType ServerMessage::EventName(const platform::RecordType& message) {
    // Lives as long as the program and goes by the type's address, so the text is put together
    // once for each class: "a.MixResponse" becomes "a.MixResponse event".
    static std::unordered_map<const platform::RecordType*, platform::EventType> names;
    const auto [name, isNew] = names.try_emplace(&message);
    if (isNew) name->second = platform::EventType::FromText(std::string(message.Alias()) + " event");
    return name->second;
}

void ServerMessage::DispatchOn(platform::EventDispatcher& channel) {
    // The constructor leaves the event type empty, so it must be set before the dispatch.
    SetType(EventName(GetRecordType()));
    channel.DispatchEvent(*this);
}

void RegisterException() {
    const platform::RecordType& exception = AbstractException::StaticRecordType();
    EXCEPTIONS.Register();
    // These names all lead to one type, so such exceptions are read as AbstractException.
    for (const char* const alias : {"com.ziruvurizor.commons.amf.exception.BllException",
                                    "com.ziruvurizor.commons.amf.exception.DalException",
                                    "com.ziruvurizor.commons.amf.exception.ManagerException"})
        platform::RecordRegistry::AddAlias(alias, exception);
}

}  // namespace common
