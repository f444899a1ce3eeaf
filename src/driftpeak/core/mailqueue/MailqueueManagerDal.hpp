// The way of e-mails to the server's queue.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/core/mailqueue/MailqueueMessages.hpp"

namespace driftpeak::core {

// Implemented by whoever sends e-mails. The game has nobody who does.
class IMailqueueResponse {
public:
    virtual ~IMailqueueResponse() = default;
    virtual void OnAddEmailResponse(AddEmailResponse& response) = 0;
};

class MailqueueManagerDal : public common::AbstractDal {
public:
    explicit MailqueueManagerDal(IMailqueueResponse& manager) {
        Receive(manager, &IMailqueueResponse::OnAddEmailResponse);
    }
};

}  // namespace driftpeak::core
