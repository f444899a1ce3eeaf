// What the server has answered about mail.
#pragma once

#include "util/event/GenericEvent.hpp"

namespace driftpeak::core {

// Mailbox answers share this one class and are told apart by their event type. To its base it adds
// a count, but no mail.
class MailboxEvent : public util::GenericEvent {
public:
    static constexpr platform::EventType GET_MAIL_COUNT = "MailboxEvent_OnGetMailCount";
    static constexpr platform::EventType GET_MAIL = "MailboxEvent_OnGetMail";
    static constexpr platform::EventType SEND_MAIL = "MailboxEvent_OnSendMail";
    static constexpr platform::EventType UPDATE_MAIL = "MailboxEvent_OnUpdateMail";
    static constexpr platform::EventType TAKE_ATTACHMENT = "MailboxEvent_OnTakeAttachment";

    using GenericEvent::GenericEvent;

    // Starts at 0, so a 0 in an event of another type doesn't mean an empty mailbox.
    std::int32_t mailCount = 0;  // told by `GET_MAIL_COUNT`
};

}  // namespace driftpeak::core
