// The way of chats to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class ChatManager;

class ChatManagerDal : public common::AbstractDal {
public:
    explicit ChatManagerDal(ChatManager& manager);
};

}  // namespace driftpeak::core
