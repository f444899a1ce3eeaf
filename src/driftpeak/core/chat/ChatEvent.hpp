// What somebody has said, or whether the server has taken what the player said.
#pragma once

#include "common/core/amf/Message.hpp"

namespace driftpeak::core {

class ChatEvent : public platform::Event {
public:
    static constexpr platform::EventType SEND_MESSAGE_SUCCESS = "On send message success";
    static constexpr platform::EventType SEND_MESSAGE_FAILED = "On send message failed";
    static constexpr platform::EventType ROOM_TEXT_MESSAGE_RECEIVED = "On text room message received";
    static constexpr platform::EventType ROOM_ID_MESSAGE_RECEIVED = "On id room message received";
    static constexpr platform::EventType AVATAR_TEXT_MESSAGE_RECEIVED = "On text avatar message received";
    static constexpr platform::EventType AVATAR_ID_MESSAGE_RECEIVED = "On id avatar message received";

    using Event::Event;

    std::int32_t avatarId = 0;        // who speaks
    double roomId = platform::UNSET;  // unset if the message is for the player alone
    std::int32_t dictionaryId = 0;
    std::string textMessage;  // also says what the phrases mean
    std::vector<std::int32_t> idMessage;
    std::shared_ptr<common::AbstractException> exception;  // why sending has failed; may be null even then
};

}  // namespace driftpeak::core
