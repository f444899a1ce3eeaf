/*
 * Describes the messages for using an object and registers them together as one package. Starting
 * and stopping have a request and a response each. UpdateInteractResponse has no request and
 * carries the same fields as StartInteractResponse, so either can report a place in the queue.
 */
#include "driftpeak/core/interactiveobject/InteractiveObjectMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

static platform::RecordPackage INTERACTIVE_OBJECT("com.ziruvurizor.driftpeak.core.interactiveobject.amf");

DESCRIBE_RECORD(StartInteractRequest, AbstractRequest, INTERACTIVE_OBJECT, itemId, slotId)
DESCRIBE_RECORD(StartInteractResponse, AbstractResponse, INTERACTIVE_OBJECT, itemId, slotId, queuePosition,
                start)
DESCRIBE_RECORD(UpdateInteractResponse, AbstractResponse, INTERACTIVE_OBJECT, itemId, slotId, queuePosition,
                start)
DESCRIBE_RECORD(StopInteractRequest, AbstractRequest, INTERACTIVE_OBJECT, itemId)
DESCRIBE_RECORD(StopInteractResponse, AbstractResponse, INTERACTIVE_OBJECT, itemId)

void RegisterInteractiveObjectMessages() { INTERACTIVE_OBJECT.Register(); }

}  // namespace driftpeak::core
