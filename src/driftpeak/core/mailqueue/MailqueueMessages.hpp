// E-mails that the server sends for the game.
#pragma once

#include <optional>

#include "common/core/amf/Message.hpp"
#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

enum class AttachmentTypes : std::int32_t { DEFAULT = 0 };
inline constexpr common::EnumRow<AttachmentTypes> ATTACHMENT_TYPES[] = {
    ENUM_ROW(AttachmentTypes, DEFAULT, 1287417798),
};
constexpr auto EnumRows(AttachmentTypes) { return std::span(ATTACHMENT_TYPES); }

struct AddEmailRequest : common::AbstractRequest {
    RECORD(AddEmailRequest)
    std::optional<std::string> recipient;  // an address, as is the sender
    std::optional<std::string> sender;
    std::optional<std::string> senderName;
    std::optional<std::string> subject;
    std::optional<std::string> html;
    std::optional<std::string> htmlAlternative;  // for readers without HTML
    std::int32_t priority = 0;
    std::optional<platform::Date> dontSendUntil;
};
struct AddEmailResponse : common::AbstractResponse {
    RECORD(AddEmailResponse)
    std::int32_t id = 0;  // the id of the e-mail in the server's queue
};

void RegisterMailqueueMessages();

}  // namespace driftpeak::core
