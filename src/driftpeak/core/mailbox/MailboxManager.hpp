// Mail between avatars. Each answer of the server is told by a `MailboxEvent`. Without a connection, none
// comes.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/mailbox/MailboxCacheLogic.hpp"
#include "driftpeak/core/mailbox/MailboxEvent.hpp"
#include "driftpeak/core/mailbox/MailboxManagerDal.hpp"

namespace driftpeak::core {

class MailboxManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.mailbox::MailboxManager";
    using AttachmentList = std::vector<std::shared_ptr<Attachment>>;

    void Init() override;
    void Dispose() override;

    MailboxCacheLogic& CacheLogic() { return mCacheLogic; }

    void DoGetMailCount(std::int32_t avatarId, MailStatuses status);
    void DoGetMail(std::int32_t avatarId, std::int32_t rangeFrom, std::int32_t rangeTo, MailStatuses status);
    void DoSendMail(std::int32_t avatarToId, const std::string& subject, const std::string& body,
                    AttachmentList attachments = {});
    // Moves attachments to the inventory, into the containers given. The known mail keeps its list.
    void DoTakeAttachmentFromMail(std::int32_t mailId, AttachmentList attachments,
                                  std::vector<std::int32_t> matchingContainerIds);
    void DoUpdateMailStatus(std::int32_t mailId, MailStatuses status);

    // Called by the data access when the server answers.
    void OnGetMailCountNotification(GetMailCountNotification& notification);
    void OnGetMailCountResponse(GetMailCountResponse& response);
    void OnGetMailResponse(GetMailResponse& response);
    void OnSendMailResponse(SendMailResponse& response);
    void OnTakeAttachmentFromMailResponse(TakeAttachmentFromMailResponse& response);
    void OnUpdateMailStatusResponse(UpdateMailStatusResponse& response);

protected:
    virtual std::shared_ptr<MailboxManagerDal> CreateDal() {
        return platform::Make<MailboxManagerDal>(*this);
    }
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<MailboxEvent>(type);
    }

private:
    void OnCount(MailStatuses status, std::int32_t count);

    MailboxCacheLogic mCacheLogic;
    std::shared_ptr<MailboxManagerDal> mDal;
};

}  // namespace driftpeak::core
