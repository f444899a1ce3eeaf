// The way of mails to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"

namespace driftpeak::core {

class MailboxManager;

class MailboxManagerDal : public common::AbstractDal {
public:
    explicit MailboxManagerDal(MailboxManager& manager);
};

}  // namespace driftpeak::core
