/*
 * Describes the mail records by listing their fields, and gathers them in one package that
 * `RegisterMailboxMessages` registers.
 */
#include "driftpeak/core/mailbox/MailboxMessages.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

// Stands above the descriptions because each of them names it as its package.
static platform::RecordPackage MAILBOX("com.ziruvurizor.driftpeak.core.mailbox.amf");

// The second argument repeats the base of the struct, and the names after the package are its
// fields. A field that is renamed in the header has to be renamed here as well. `SendMailResponse`
// has no fields of its own, so its list is empty.
DESCRIBE_RECORD(Attachment, Record, MAILBOX, item)
DESCRIBE_RECORD(Mail, Record, MAILBOX, id, mailTypeId, avatarFromId, avatarToId, subject, body, dateCreation,
                statusId, attachments, avatarFromName)
DESCRIBE_RECORD(GetMailCountRequest, AbstractRequest, MAILBOX, avatarId, mailStatusId)
DESCRIBE_RECORD(GetMailCountResponse, AbstractResponse, MAILBOX, mailCount, mailStatusId)
DESCRIBE_RECORD(GetMailCountNotification, common::ServerMessage, MAILBOX, newMailCount, mailStatus)
DESCRIBE_RECORD(GetMailRequest, AbstractRequest, MAILBOX, avatarId, rangeFrom, rangeTo, mailStatusType)
DESCRIBE_RECORD(GetMailResponse, AbstractResponse, MAILBOX, mails)
DESCRIBE_RECORD(SendMailRequest, AbstractRequest, MAILBOX, to, subject, body, attachments)
DESCRIBE_RECORD(SendMailResponse, AbstractResponse, MAILBOX)
DESCRIBE_RECORD(UpdateMailStatusRequest, AbstractRequest, MAILBOX, mailId, statusId)
DESCRIBE_RECORD(UpdateMailStatusResponse, AbstractResponse, MAILBOX, mail)
DESCRIBE_RECORD(TakeAttachmentFromMailRequest, AbstractRequest, MAILBOX, mailId, attachments,
                matchingContainerIds)
DESCRIBE_RECORD(TakeAttachmentFromMailResponse, AbstractResponse, MAILBOX, items)

void RegisterMailboxMessages() { MAILBOX.Register(); }

}  // namespace driftpeak::core
