/*
 * Describes the requests and answers about codes under one package, which
 * `RegisterWebcodeMessages` registers.
 */
#include "driftpeak/core/webcode/WebcodeMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;

static platform::RecordPackage WEBCODE("com.ziruvurizor.driftpeak.core.webcode.amf");

// The answer to a validation names the code by its id, the one to a consumption by its text.
DESCRIBE_RECORD(IsConsumableRequest, AbstractRequest, WEBCODE, code)
DESCRIBE_RECORD(IsConsumableResponse, AbstractResponse, WEBCODE, isConsumable, webcodeId)
DESCRIBE_RECORD(ConsumeWebcodeRequest, AbstractRequest, WEBCODE, code)
DESCRIBE_RECORD(ConsumeWebcodeResponse, AbstractResponse, WEBCODE, isConsumed, code)

void RegisterWebcodeMessages() { WEBCODE.Register(); }

}  // namespace driftpeak::core
