// All mails that the server has told, and how many it has of each status. A count may be known without the
// mails.
#pragma once

#include <map>

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/mailbox/MailboxMessages.hpp"

namespace driftpeak::core {

class MailboxCacheLogic {
public:
    using MailList = std::vector<std::shared_ptr<Mail>>;

    // Replaces the mail of the same id.
    void PutMail(const std::shared_ptr<Mail>& mail) { mMails.Put(mail); }
    void RemoveMail(const Mail& mail) { mMails.Remove(mail); }
    void ClearMail() { mMails.Clear(); }

    // Null when there is none.
    std::shared_ptr<Mail> GetMailById(std::int32_t id) const { return mMails.GetById(id); }
    // Both lists are sorted by rising id.
    const MailList& GetAllMail() const { return mMails.GetList(); }
    MailList GetMailByStatusId(MailStatuses status) const;
    // These are sorted by id only if that is asked for.
    MailList GetMailByMailTypeId(MailTypes type, bool sortById = false) {
        return mMails.GetBy<&Mail::mailTypeId>(type, sortById);
    }
    MailList GetMailByAvatarFromId(std::int32_t avatarId, bool sortById = false) {
        return mMails.GetBy<&Mail::avatarFromId>(avatarId, sortById);
    }
    MailList GetMailByAvatarToId(std::int32_t avatarId, bool sortById = false) {
        return mMails.GetBy<&Mail::avatarToId>(avatarId, sortById);
    }

    void SetCountByStatusId(MailStatuses status, std::int32_t count) { mCounts[status] = count; }
    // 0 for a status that the server hasn't counted.
    std::int32_t GetCountByStatusId(MailStatuses status) const;

private:
    common::RecordStore<Mail, &Mail::mailTypeId, &Mail::avatarFromId, &Mail::avatarToId> mMails;
    std::map<MailStatuses, std::int32_t> mCounts;
};

}  // namespace driftpeak::core
