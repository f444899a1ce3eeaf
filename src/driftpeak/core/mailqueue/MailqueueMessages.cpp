/*
 * Describes the e-mail request and its answer field by field, and puts both in the package that
 * `RegisterMailqueueMessages` registers.
 */
#include "driftpeak/core/mailqueue/MailqueueMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

static platform::RecordPackage MAILQUEUE("com.ziruvurizor.driftpeak.core.mailqueue.amf");

// The names have to match the fields of the struct.
DESCRIBE_RECORD(AddEmailRequest, common::AbstractRequest, MAILQUEUE, recipient, sender, senderName, subject,
                html, htmlAlternative, priority, dontSendUntil)
DESCRIBE_RECORD(AddEmailResponse, common::AbstractResponse, MAILQUEUE, id)

void RegisterMailqueueMessages() { MAILQUEUE.Register(); }

}  // namespace driftpeak::core
