/*
 * Plays the server towards the mailbox manager and checks what its cache, its events and the
 * inventory hold afterwards. Answers and notifications enter through the registry's channel, and
 * the same channel shows whether the manager sent anything. Wrong arguments must be stopped before
 * they get that far. The fixture builds on the inventory fixture, because attachments taken from
 * mails end up among the player's items.
 */
#include "driftpeak/core/mailbox/MailboxManager.hpp"

#include <gmock/gmock.h>

#include "support/Inventory.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum MailStatuses;

std::shared_ptr<Mail> MakeMail(std::int32_t id, std::int32_t from, MailStatuses status = UNREAD) {
    const auto mail = std::make_shared<Mail>();
    mail->id = id;
    mail->avatarFromId = from;
    mail->statusId = status;
    return mail;
}

std::vector<std::int32_t> Ids(const MailboxCacheLogic::MailList& mails) {
    std::vector<std::int32_t> ids;
    for (const auto& mail : mails) ids.push_back(mail->id);
    return ids;
}

struct MailboxManagerTest : testing::Test {
    MailboxManagerTest() {
        RegisterMailboxMessages();
        mailbox->Init();
        mailbox->AddEventListener(MailboxEvent::GET_MAIL_COUNT,
                                  [this](MailboxEvent& event) { counts.push_back(event.mailCount); });
    }

    // The mails go through the channel and not straight into the cache, so the manager's own
    // handling of the answer is tested too.
    void ReceiveMails(MailboxCacheLogic::MailList mails) {
        GetMailResponse response;
        response.mails = std::move(mails);
        game.registry.channel->Answer(std::move(response));
    }

    test::Inventory game;
    std::shared_ptr<MailboxManager> mailbox = platform::Make<MailboxManager>();
    // This refers to a part of the manager and so has to be declared after it.
    MailboxCacheLogic& cache = mailbox->CacheLogic();
    std::vector<std::int32_t> counts;
};

TEST_F(MailboxManagerTest, KnowsTheMailsByWhatTheServerToldLast) {
    // The mails come as 2, nothing, 1, 3. The empty entry is skipped and the lists are ordered by
    // id, not by arrival.
    ReceiveMails({MakeMail(2, 9), nullptr, MakeMail(1, 8, READ), MakeMail(3, 8)});
    EXPECT_THAT(Ids(cache.GetAllMail()), ElementsAre(1, 2, 3));
    EXPECT_THAT(Ids(cache.GetMailByStatusId(UNREAD)), ElementsAre(2, 3));
    EXPECT_THAT(Ids(cache.GetMailByAvatarFromId(8, true)), ElementsAre(1, 3));

    UpdateMailStatusResponse update;
    // Mail 3 changes both its sender, from 8 to 9, and its status. It must leave the old group in
    // each case.
    update.mail = MakeMail(3, 9, ARCHIVED);
    game.registry.channel->Answer(std::move(update));
    EXPECT_THAT(Ids(cache.GetMailByStatusId(UNREAD)), ElementsAre(2));
    EXPECT_THAT(Ids(cache.GetMailByAvatarFromId(8)), ElementsAre(1));
    EXPECT_EQ(cache.GetMailById(3)->statusId, ARCHIVED);
}

TEST_F(MailboxManagerTest, CountsByStatus) {
    GetMailCountNotification unread;
    unread.mailStatus = UNREAD;
    unread.newMailCount = 2;
    // A copy is sent, so that the same message can be used again with another count.
    game.registry.channel->Answer(GetMailCountNotification(unread));
    unread.newMailCount = 5;
    game.registry.channel->Answer(std::move(unread));
    EXPECT_THAT(counts, ElementsAre(2, 5));
    // The newer count replaces the older one: 5, not 2 + 5. A status without any count gives 0.
    EXPECT_EQ(cache.GetCountByStatusId(UNREAD), 5);
    EXPECT_EQ(cache.GetCountByStatusId(READ), 0);

    const test::TraceLines log;
    for (const std::int32_t unknown : {0, 1, -6})
        mailbox->DoGetMailCount(7, static_cast<MailStatuses>(unknown));
    EXPECT_THAT(game.registry.channel->sent, IsEmpty());
    EXPECT_THAT(log.lines, testing::Contains("ERROR - MailboxManager --> Invalid Mail Status Id").Times(3));
}

TEST_F(MailboxManagerTest, PutsWhatIsTakenFromMailsIntoTheInventory) {
    TakeAttachmentFromMailResponse response;
    response.items = {platform::CloneRecord(*game.Give(5, test::FIRST_CARD, 1)), nullptr};
    // The clone gets an id of its own, so finding item 6 proves that it came from the mail and not
    // from Give.
    response.items[0]->id = 6;
    game.registry.channel->Answer(TakeAttachmentFromMailResponse(response));
    ASSERT_NE(game.Find(6), nullptr);
    EXPECT_EQ(game.Find(6)->itemTemplateId, test::FIRST_CARD);

    response.items[0]->id = 8;
    // With an exception in the answer, the items it lists must not reach the inventory.
    response.exception = std::make_shared<common::AbstractException>();
    game.registry.channel->Answer(std::move(response));
    EXPECT_EQ(game.Find(8), nullptr);
}

TEST_F(MailboxManagerTest, SendsNoRequestThatBreaksItsRules) {
    EXPECT_THROW(mailbox->DoGetMail(7, -1, -1, UNREAD), std::invalid_argument);
    EXPECT_THROW(mailbox->DoSendMail(7, "Hi", "", {nullptr}), std::invalid_argument);
    EXPECT_THROW(mailbox->DoTakeAttachmentFromMail(1, {}, {1, 0}), std::invalid_argument);
    EXPECT_THAT(game.registry.channel->sent, IsEmpty());
}

}  // namespace
}  // namespace driftpeak::core
