// The domains that have a way to the server, but no manager in this game: whoever asks, hears the answers.
#include <gmock/gmock.h>

#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/core/achievement/AchievementManagerDal.hpp"
#include "driftpeak/core/analytic/AnalyticManagerDal.hpp"
#include "driftpeak/core/cheat/CheatManagerDal.hpp"
#include "driftpeak/core/currency/CurrencyManagerDal.hpp"
#include "driftpeak/core/mailqueue/MailqueueManagerDal.hpp"
#include "driftpeak/core/scheduledevent/ScheduledeventManagerDal.hpp"
#include "support/FaultOf.hpp"
#include "support/RegistryScope.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;

// Writes down the answers that it is told.
struct Owner : IAchievementResponse,
               IAnalyticResponse,
               ICheatResponse,
               ICurrencyResponse,
               IMailqueueResponse,
               IScheduledeventResponse {
    // Each handler notes a label and one figure taken from the answer. The label shows that the
    // right method was called, and the figure that the contents came along.
    void OnGetAchievementsByAvatarByTypeResponse(GetAchievementsByAvatarByTypeResponse& response) override {
        Hear("by type", response.achievements.size());
    }
    void OnGetAchievementsByAvatarResponse(GetAchievementsByAvatarResponse& response) override {
        Hear("of avatar", response.achievements.size());
    }
    void OnGetUnseenAchievementsResponse(GetUnseenAchievementsResponse& response) override {
        Hear("unseen", response.achievements.size());
    }
    void OnMarkAsSeenAchievementsResponse(MarkAsSeenAchievementsResponse& response) override {
        Hear("seen", response.achievementIds.size());
    }
    // A notification has no request before it, yet it arrives on the same path as the answers.
    void OnRaiseAchievementNotification(RaiseAchievementNotification& notification) override {
        Hear("raised", notification.achievements.size());
    }
    // Nothing is read from this answer, so the 0 is only there to fill the place of the figure.
    void OnAnalyticResponse(AnalyticResponse&) override { Hear("report", 0); }
    void OnPayPalTransactionCompletedResponse(PayPalTransactionCompletedResponse& response) override {
        Hear("paid", response.currencyValue);
    }
    void OnIncrementMoneyResponse(IncrementMoneyResponse& response) override {
        // Notes whether there is an item at all, as 1 or 0.
        Hear("money", response.itemToAdd ? 1 : 0);
    }
    void OnIncrementXpResponse(IncrementXpResponse& response) override { Hear("xp", response.newXp); }
    void OnAddEmailResponse(AddEmailResponse& response) override { Hear("e-mail", response.id); }
    void OnAttendeeParticipationStatusUpdatedNotification(
        AttendeeParticipationStatusUpdatedNotification& notification) override {
        Hear("attendee", notification.avatarId);
    }
    void OnGetScheduledEventsByAvatarIdResponse(GetScheduledEventsByAvatarIdResponse& response) override {
        Hear("events of avatar", response.scheduledEvents.size());
    }
    void OnGetScheduledEventsByTimePeriodResponse(GetScheduledEventsByTimePeriodResponse& response) override {
        Hear("events of period", response.scheduledEvents.size());
    }
    void OnUpdateAttendeeParticipationStatusResponse(UpdateAttendeeParticipationStatusResponse&) override {
        Hear("participation", 0);
    }

    void Hear(const std::string& what, std::int64_t value) {
        heard.push_back(what + " " + std::to_string(value));
    }

    std::vector<std::string> heard;
};

struct ManagerlessDomainsTest : testing::Test {
    // The message types are registered once for the whole suite, before the first test makes a
    // data layer.
    static void SetUpTestSuite() { RegisterGeneratedCode(); }

    // Sends a request, and gives the constraint that it breaks, as a text.
    template <class Request>
    static std::string FaultOf(common::AbstractDal& dal, const Request& request) {
        // An empty text means that DoAmfRequest raised no fault. It doesn't mean that the request
        // was sent, so the tests look at the channel as well.
        return test::FaultOf([&] { dal.DoAmfRequest(request); });
    }

    test::RegistryScope registry;
    Owner owner;
};

TEST_F(ManagerlessDomainsTest, HandTheAnswersToWhoeverAsked) {
    // One owner serves all six, since it implements the interface of each. They are kept in a list
    // so that they live while the answers come in and can be disposed together.
    const std::vector<std::shared_ptr<common::AbstractDal>> dals = {
        platform::Make<AchievementManagerDal>(owner), platform::Make<AnalyticManagerDal>(owner),
        platform::Make<CheatManagerDal>(owner),       platform::Make<CurrencyManagerDal>(owner),
        platform::Make<MailqueueManagerDal>(owner),   platform::Make<ScheduledeventManagerDal>(owner)};
    // A function, because the same answers are played twice, before and after Dispose. They are
    // built anew on each call, as the channel is handed them by move.
    const auto answer = [this] {
        GetUnseenAchievementsResponse unseen;
        // The lists differ in length, two, one and three, so that answers which got mixed up would
        // show in the figures.
        unseen.achievements = {std::make_shared<Achievement>(), std::make_shared<Achievement>()};
        RaiseAchievementNotification raised;
        raised.achievements = {std::make_shared<Achievement>()};
        MarkAsSeenAchievementsResponse seen;
        seen.achievementIds = {4, 5, 6};
        IncrementMoneyResponse money;
        money.itemToAdd = std::make_shared<Item>();
        IncrementXpResponse xp;
        xp.newXp = 70;
        PayPalTransactionCompletedResponse paid;
        paid.currencyValue = 30;
        AddEmailResponse email;
        email.id = 8;
        AttendeeParticipationStatusUpdatedNotification attendee;
        attendee.avatarId = 9;
        GetScheduledEventsByTimePeriodResponse events;
        events.scheduledEvents = {std::make_shared<ScheduledEvent>()};
        auto& channel = *registry.channel;
        // Answers left as they are made carry empty lists and are noted with 0.
        channel.Answer(GetAchievementsByAvatarByTypeResponse());
        channel.Answer(GetAchievementsByAvatarResponse());
        channel.Answer(std::move(unseen));
        channel.Answer(std::move(seen));
        channel.Answer(std::move(raised));
        channel.Answer(std::move(money));
        channel.Answer(std::move(xp));
        channel.Answer(AnalyticResponse());
        channel.Answer(std::move(paid));
        channel.Answer(std::move(email));
        channel.Answer(std::move(attendee));
        channel.Answer(GetScheduledEventsByAvatarIdResponse());
        channel.Answer(std::move(events));
        channel.Answer(UpdateAttendeeParticipationStatusResponse());
    };
    answer();
    // The order is that of the calls above. There is exactly one entry for each of the 14 answers,
    // so none is heard by two of the data layers.
    EXPECT_THAT(owner.heard, ElementsAre("by type 0", "of avatar 0", "unseen 2", "seen 3", "raised 1",
                                         "money 1", "xp 70", "report 0", "paid 30", "e-mail 8", "attendee 9",
                                         "events of avatar 0", "events of period 1", "participation 0"));
    // Emptied first, so that whatever is heard after Dispose would stand alone in the list.
    owner.heard.clear();
    for (const auto& dal : dals) dal->Dispose();
    answer();
    EXPECT_THAT(owner.heard, testing::IsEmpty());
}

TEST_F(ManagerlessDomainsTest, SendNoRequestThatBreaksItsRules) {
    const auto cheats = platform::Make<CheatManagerDal>(owner);
    const auto events = platform::Make<ScheduledeventManagerDal>(owner);
    IncrementXpRequest xp;
    // A negative amount breaks the rule for this request, and the message names both the field and
    // the request.
    xp.incrementXp = -1;
    IncrementMoneyRequest money;
    GetScheduledEventsByTimePeriodRequest period;
    EXPECT_EQ(FaultOf(*cheats, xp), "Error : this.incrementXp must be greater than 0 in IncrementXpRequest.");
    // An untouched money request breaks no rule. It is the one request that gets to the channel,
    // and the counts of 1 further down refer to it.
    EXPECT_EQ(FaultOf(*cheats, money), "");
    EXPECT_EQ(FaultOf(*events, period),
              "Error : this.periodStartingDate was null in GetScheduledEventsByTimePeriodRequest.");
    // Both dates were null, but only the first fault was told. With the start filled in, the check
    // gets as far as the end.
    period.periodStartingDate = platform::Date{1};
    EXPECT_EQ(FaultOf(*events, period),
              "Error : this.periodEndingDate was null in GetScheduledEventsByTimePeriodRequest.");
    EXPECT_EQ(registry.channel->sent.size(), 1);

    AnalyticRequest report;
    // The report breaks two rules at once: its token is null, and so is the one event in its list.
    report.abstractAnalyticEvents = {nullptr};
    // The data layer for the device takes the same report without a fault, and nothing is sent, as
    // the count below shows.
    EXPECT_EQ(FaultOf(*platform::Make<AnalyticManagerDalMobile>(owner), report), "");
    const auto reports = platform::Make<AnalyticManagerDal>(owner);
    EXPECT_EQ(FaultOf(*reports, report), "Error : this.token was null in AnalyticRequest.");
    // Only null is refused, so an empty token will do. The check then goes through the list and
    // names the element by its index.
    report.token = "";
    EXPECT_EQ(FaultOf(*reports, report),
              "Error : this.abstractAnalyticEvents[0] was null in AnalyticRequest.");
    EXPECT_EQ(registry.channel->sent.size(), 1);

    registry.channel->isConnected = false;
    // The request that was refused above raises no fault now: without a connection it is dropped
    // before its rules are checked, and the channel still holds one request.
    EXPECT_EQ(FaultOf(*cheats, xp), "");
    EXPECT_EQ(registry.channel->sent.size(), 1);
}

}  // namespace
}  // namespace driftpeak::core
