/*
 * Turns calls about mail into requests that go out through the data access, and turns the server's
 * answers into cache updates and events. The `Do` methods fill a request and send it without
 * returning anything; a result comes back later through the `On` methods. Those that bring counts,
 * mails or items store them first and tell the event afterwards, so a listener that reads the
 * cache finds the new state. `Init` has to run before any request, because it creates the data
 * access that the requests use.
 */
#include "driftpeak/core/mailbox/MailboxManager.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/inventory/InventoryManager.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::core {

using Event = MailboxEvent;

void MailboxManager::Init() {
    mDal = CreateDal();
    // By now `mDal` is set, so a request made from within this call would already find it.
    InitComplete();
}

void MailboxManager::Dispose() {
    // The check lets a manager be disposed of that was never initialised. The cache is then
    // replaced by an empty one.
    if (mDal) mDal->Dispose();
    mCacheLogic = {};
}

// --- What is asked for ---

void MailboxManager::DoGetMailCount(std::int32_t avatarId, MailStatuses status) {
    // A status that the lookup does not find ends here: it is logged, nothing is sent, and so no
    // event follows.
    if (!common::GetById(status))
        return tovra::Log::Report("MailboxManager", "Invalid Mail Status Id", tovra::Log::ERROR);
    GetMailCountRequest request;
    request.avatarId = avatarId;
    request.mailStatusId = status;
    mDal->DoAmfRequest(request);
}

void MailboxManager::DoGetMail(std::int32_t avatarId, std::int32_t rangeFrom, std::int32_t rangeTo,
                               MailStatuses status) {
    // The range is passed on as given. `GetMailRequest` itself declares that both ends must be at
    // least 0.
    GetMailRequest request;
    request.avatarId = avatarId;
    request.rangeFrom = rangeFrom;
    request.rangeTo = rangeTo;
    request.mailStatusType = status;
    mDal->DoAmfRequest(request);
}

void MailboxManager::DoSendMail(std::int32_t avatarToId, const std::string& subject, const std::string& body,
                                AttachmentList attachments) {
    SendMailRequest request;
    request.to = avatarToId;
    request.subject = subject;
    request.body = body;
    // The list was taken by value, so it can be moved; the attachments themselves stay shared with
    // the caller.
    request.attachments = std::move(attachments);
    mDal->DoAmfRequest(request);
}

void MailboxManager::DoTakeAttachmentFromMail(std::int32_t mailId, AttachmentList attachments,
                                              std::vector<std::int32_t> matchingContainerIds) {
    TakeAttachmentFromMailRequest request;
    request.mailId = mailId;
    request.attachments = std::move(attachments);
    request.matchingContainerIds = std::move(matchingContainerIds);
    mDal->DoAmfRequest(request);
}

void MailboxManager::DoUpdateMailStatus(std::int32_t mailId, MailStatuses status) {
    UpdateMailStatusRequest request;
    request.mailId = mailId;
    request.statusId = status;
    mDal->DoAmfRequest(request);
}

// --- What the server answers ---

void MailboxManager::OnGetMailCountNotification(GetMailCountNotification& notification) {
    OnCount(notification.mailStatus, notification.newMailCount);
}

void MailboxManager::OnGetMailCountResponse(GetMailCountResponse& response) {
    // An answer that fails the validation leaves the stored count as it was.
    if (ValidateResponse(response, Event::GET_MAIL_COUNT)) OnCount(response.mailStatusId, response.mailCount);
}

// Requested and unrequested counts meet here, so a listener gets the same kind of event for both.
// Only the count is set on the event; the status goes to the cache.
void MailboxManager::OnCount(MailStatuses status, std::int32_t count) {
    mCacheLogic.SetCountByStatusId(status, count);
    const auto event = MakeEvent<Event>(Event::GET_MAIL_COUNT, Event::CODE_SUCCESS);
    event->mailCount = count;
    DispatchEvent(*event);
}

void MailboxManager::OnGetMailResponse(GetMailResponse& response) {
    if (!ValidateResponse(response, Event::GET_MAIL)) return;
    // Null entries are skipped. An empty list stores nothing but still tells success.
    for (const auto& mail : response.mails)
        if (mail) mCacheLogic.PutMail(mail);
    TellSuccess(Event::GET_MAIL);
}

void MailboxManager::OnSendMailResponse(SendMailResponse& response) {
    if (ValidateResponse(response, Event::SEND_MAIL)) TellSuccess(Event::SEND_MAIL);
}

void MailboxManager::OnTakeAttachmentFromMailResponse(TakeAttachmentFromMailResponse& response) {
    if (!ValidateResponse(response, Event::TAKE_ATTACHMENT)) return;
    // Nulls have to go before the test for emptiness: {null, item} becomes {item} and is stored,
    // while {null} becomes {} and the inventory is not asked for at all.
    std::erase(response.items, nullptr);
    if (!response.items.empty())
        common::ManagerA::Require<InventoryManager>().CacheLogic().PutItemList(response.items);
    TellSuccess(Event::TAKE_ATTACHMENT);
}

void MailboxManager::OnUpdateMailStatusResponse(UpdateMailStatusResponse& response) {
    if (!ValidateResponse(response, Event::UPDATE_MAIL)) return;
    // Success is told even if the answer brings no mail; the cache then keeps what it had.
    if (response.mail) mCacheLogic.PutMail(response.mail);
    TellSuccess(Event::UPDATE_MAIL);
}

}  // namespace driftpeak::core
