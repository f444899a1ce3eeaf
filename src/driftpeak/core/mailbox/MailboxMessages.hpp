// Mail between avatars: what a mail is, and how the server keeps it.
#pragma once

#include <optional>

#include "common/core/amf/Message.hpp"
#include "common/core/enumeration/EnumRow.hpp"
#include "driftpeak/core/inventory/Items.hpp"

namespace driftpeak::core {

// A mass mail has many receivers. Nobody can answer a mail without reply.
enum class MailTypes : std::int32_t { NO_REPLY = -3, MASS_MAIL = -2, STANDARD = -1 };
// The table is written by hand, not derived from the enumeration, so a new type needs a row here
// too.
inline constexpr common::EnumRow<MailTypes> MAIL_TYPES[] = {
    ENUM_ROW(MailTypes, NO_REPLY, 1302269371),
    ENUM_ROW(MailTypes, MASS_MAIL, 1302269370),
    ENUM_ROW(MailTypes, STANDARD, 1302269369),
};
// The argument has no name because only its type counts: it picks the overload, and with it the
// table.
constexpr auto EnumRows(MailTypes) { return std::span(MAIL_TYPES); }

// The values are negative and 0 is not among them, so a `MailStatuses{}` that nobody has filled
// equals none of the statuses.
enum class MailStatuses : std::int32_t { ARCHIVED = -5, EXPIRED = -4, DELETED = -3, READ = -2, UNREAD = -1 };
// A new status needs its row here as well as its enumerator above.
inline constexpr common::EnumRow<MailStatuses> MAIL_STATUSES[] = {
    ENUM_ROW(MailStatuses, ARCHIVED, 1302272251), ENUM_ROW(MailStatuses, EXPIRED, 1302272250),
    ENUM_ROW(MailStatuses, DELETED, 1302272249),  ENUM_ROW(MailStatuses, READ, 1302272248),
    ENUM_ROW(MailStatuses, UNREAD, 1302272247),
};
// Chosen by the type of the argument, like the overload for `MailTypes`.
constexpr auto EnumRows(MailStatuses) { return std::span(MAIL_STATUSES); }

// Wraps a single item. The pointer is null until it is filled.
struct Attachment : platform::Record {
    RECORD(Attachment)
    std::shared_ptr<Item> item;
};
// The same record comes in the list of `GetMailResponse` and singly in `UpdateMailStatusResponse`;
// the manager puts both into its cache.
struct Mail : platform::Record {
    RECORD(Mail)
    std::int32_t id = 0;
    // Starts as 0, which is no mail type, and so differs from `STANDARD`, which is -1.
    MailTypes mailTypeId{};
    std::int32_t avatarFromId = 0;
    std::int32_t avatarToId = 0;
    std::string subject;
    std::string body;
    // Optional, so that a mail without a date can be told from one that has any date.
    std::optional<platform::Date> dateCreation;
    MailStatuses statusId{};
    std::vector<std::shared_ptr<Attachment>> attachments;
    std::string avatarFromName;
};

struct GetMailCountRequest : common::AbstractRequest {
    RECORD(GetMailCountRequest)
    std::int32_t avatarId = 0;
    MailStatuses mailStatusId{};
};
// Repeats the status, so the manager can store the count without remembering what it asked for.
struct GetMailCountResponse : common::AbstractResponse {
    RECORD(GetMailCountResponse)
    std::int32_t mailCount = 0;
    MailStatuses mailStatusId{};
};
// Sent without a request, when the count of a status has changed.
struct GetMailCountNotification : common::ServerMessage {
    RECORD(GetMailCountNotification)
    std::int32_t newMailCount = 0;
    // The fields have other names than in `GetMailCountResponse`, which is why
    // `MailboxManager::OnCount` takes plain values and not a record.
    MailStatuses mailStatus{};
};
// Asks for a range of the mails. How the range is counted is up to the server.
struct GetMailRequest : common::AbstractRequest {
    RECORD(GetMailRequest)
    std::int32_t avatarId = 0;
    std::int32_t rangeFrom = 0;
    std::int32_t rangeTo = 0;
    MailStatuses mailStatusType{};
    // Each end is checked by itself. A range from 0 to 0 meets both rules, and so does one from 5
    // to 2, as their order is not compared; -1 at either end does not.
    CONSTRAINTS(AtLeast("rangeFrom", 0), AtLeast("rangeTo", 0))
};
// The list can hold null entries; the manager skips them.
struct GetMailResponse : common::AbstractResponse {
    RECORD(GetMailResponse)
    std::vector<std::shared_ptr<Mail>> mails;
};
struct SendMailRequest : common::AbstractRequest {
    RECORD(SendMailRequest)
    std::int32_t to = 0;
    // Optional, so a missing text differs from an empty one. `DoSendMail` sets both texts, even if
    // they are empty.
    std::optional<std::string> subject;
    std::optional<std::string> body;
    std::vector<std::shared_ptr<Attachment>> attachments;
    CONSTRAINTS(Required("subject"), Required("body"), Required("attachments"))
};
// No fields of its own: the manager needs only the outcome.
struct SendMailResponse : common::AbstractResponse {
    RECORD(SendMailResponse)
};
struct UpdateMailStatusRequest : common::AbstractRequest {
    RECORD(UpdateMailStatusRequest)
    std::int32_t mailId = 0;
    MailStatuses statusId{};
};
struct UpdateMailStatusResponse : common::AbstractResponse {
    RECORD(UpdateMailStatusResponse)
    std::shared_ptr<Mail> mail;  // the mail in its new state
};
struct TakeAttachmentFromMailRequest : common::AbstractRequest {
    RECORD(TakeAttachmentFromMailRequest)
    std::int32_t mailId = 0;
    std::vector<std::shared_ptr<Attachment>> attachments;
    std::vector<std::int32_t> matchingContainerIds;  // the containers that receive the attachments
    CONSTRAINTS(Required("attachments"), AtLeast("matchingContainerIds", 1))
};
// Brings items, not attachments, so the manager can hand the list straight to the inventory.
struct TakeAttachmentFromMailResponse : common::AbstractResponse {
    RECORD(TakeAttachmentFromMailResponse)
    std::vector<std::shared_ptr<Item>> items;
};

void RegisterMailboxMessages();

}  // namespace driftpeak::core
