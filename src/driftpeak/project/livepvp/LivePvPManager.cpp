/*
 * Carries a live duel's requests to the server and turns what comes back into events. A request
 * that is owed a notification goes through Ask, which has the watchdog wait for it; the
 * notification ends the wait, and a missed deadline leads to TIMEOUT_OCCURED. Responses are passed
 * on as events but end no wait. The data access is told to await notifications for as long as the
 * watchdog is watching.
 */
#include "driftpeak/project/livepvp/LivePvPManager.hpp"

#include <boost/algorithm/string/join.hpp>

#include "platform/base/Text.hpp"
#include "tovraToolKit/display/Console.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

namespace {

// Milliseconds for the notification that follows on each request. The first two wait for the other player.
constexpr double START_ROUND_NOTIFICATION_TIMEOUT = 40'000;
constexpr double KLANG_READY_NOTIFICATION_TIMEOUT = 40'000;
constexpr double KLANG_END_NOTIFICATION_TIMEOUT = 20'000;

void Trace(const std::string& text) {
    tovra::Log::Report("LivePvPManager", text, tovra::Log::INFO);
    tovra::Console::Trace(text);
}

// For the trace only. The numbers run on without a border between entries: {{1, 2}, {3, 4}}
// becomes "1,2,3,4".
std::string ToText(const LivePlacements& slotCard) {
    std::vector<std::string> numbers;
    for (const auto& entry : slotCard)
        for (const std::int32_t number : entry) numbers.push_back(std::to_string(number));
    return boost::join(numbers, ",");
}

}  // namespace

// Has to run before any request, as the methods below use both objects without a check.
void LivePvPManager::Init() {
    mDal = platform::Make<LivePvpManagerDal>(*this);
    mWatchdog = platform::Make<LivePvpWatchdog>(platform::Callback<void()>(this, &LivePvPManager::OnTimeout));
    InitComplete();
}

void LivePvPManager::Ask(const common::AbstractRequest& request, const platform::RecordType& notification,
                         double maxIdleTime) {
    // The watch is set before the request is sent. A notification that came at once would
    // otherwise find no watch to end, and the one set after it would run out.
    mWatchdog->AddWatch(notification, maxIdleTime);
    PingWhileWaiting();
    mDal->DoAmfRequest(request);
}

void LivePvPManager::DoStartRoundRequest() {
    Trace("DoStartRoundRequest");
    Ask(StartRoundRequest(), StartRoundNotification::StaticRecordType(), START_ROUND_NOTIFICATION_TIMEOUT);
}

void LivePvPManager::DoKlangReadyRequest(double checksum, std::int32_t round,
                                         const LivePlacements& slotCard) {
    Trace("DoKlangReadyRequest :: Checksum : " + platform::NumberToText(checksum) +
          ", Round Num : " + std::to_string(round) + ", Cards placed : " + ToText(slotCard));
    KlangReadyRequest request;
    request.checksumBefore = checksum;
    request.roundNumber = round;
    request.slotCard = slotCard;
    // A server may hand on at once what the faster player lays. Then it owes the slower one nothing more.
    if (mHasOpponentChosen) return mDal->DoAmfRequest(request);
    // The other player's choice is still to come, and has 40 seconds from here. Once it has come,
    // a watch set here would have nothing left to end it, and a healthy duel would time out; hence
    // the way out above.
    Ask(request, KlangReadyNotification::StaticRecordType(), KLANG_READY_NOTIFICATION_TIMEOUT);
}

void LivePvPManager::DoKlangEndRequest(double checksum, double winner) {
    Trace("DoKlangEndRequest :: Checksum : " + platform::NumberToText(checksum) +
          ", Winner : " + platform::NumberToText(winner));
    KlangEndRequest request;
    request.checksum = checksum;
    request.externalIdWinner = winner;
    Ask(request, KlangEndNotification::StaticRecordType(), KLANG_END_NOTIFICATION_TIMEOUT);
}

void LivePvPManager::DoSurrenderRequest(double checksum, std::int32_t round) {
    Trace("DoSurrenderRequest");
    KlangReadyRequest request;
    request.checksumBefore = checksum;
    request.roundNumber = round;
    // Giving up travels as a klang request without cards. It goes past Ask, so it starts no watch
    // of its own.
    request.forfeit = true;
    mDal->DoAmfRequest(request);
}

void LivePvPManager::KillWatchdog() {
    mWatchdog->Kill();
    PingWhileWaiting();
}

void LivePvPManager::OnNotification(const common::ServerMessage& notification) {
    // The watchdog must hear of it first, as PingWhileWaiting then goes by what is still being
    // watched.
    mWatchdog->OnResponseReceived(notification);
    PingWhileWaiting();
}

void LivePvPManager::OnStartDuelNotification(StartDuelNotification& notification) {
    mWatchdog->Reset();
    mHasOpponentChosen = false;
    Trace("OnStartDuelNotification");
    // The event holds a reference to the notification, not a copy. A listener that needs the data
    // after the notification is gone must copy it.
    DispatchEvent(StartDuelEvent(LivePvPManagerEvent::ON_START_DUEL_NOTIFICATION, notification));
}

void LivePvPManager::OnStartRoundNotification(StartRoundNotification& notification) {
    OnNotification(notification);
    // Cleared before the event goes out, so that a listener who lays cards at once gets a watched
    // request.
    mHasOpponentChosen = false;
    Trace("OnStartRoundNotification");
    Tell(LivePvPManagerEvent::ON_START_ROUND_NOTIFICATION);
}

void LivePvPManager::OnKlangReadyNotification(KlangReadyNotification& notification) {
    OnNotification(notification);
    // Stays set until the next round or duel starts. If the player hasn't laid yet, their own
    // request will go out unwatched.
    mHasOpponentChosen = true;
    Trace("OnKlangReadyNotification :: Cards : " + ToText(notification.slotCard));
    DispatchEvent(KlangReadyEvent(LivePvPManagerEvent::ON_KLANG_READY_NOTIFICATION, notification));
}

void LivePvPManager::OnKlangEndNotification(KlangEndNotification& notification) {
    OnNotification(notification);
    Trace("OnKlangEndNotification");
    Tell(LivePvPManagerEvent::ON_KLANG_END_NOTIFICATION);
}

void LivePvPManager::OnOpponentSurrenderedNotification(OpponentSurrenderedNotification&) {
    // The duel is decided, so open watches are dropped before listeners hear of it. Otherwise a
    // timeout could still follow.
    KillWatchdog();
    Trace("OnOpponentSurrenderedNotification");
    Tell(LivePvPManagerEvent::ON_OPPONENT_SURRENDER);
}

// This and the two responses below leave the watchdog alone: the notification is still owed after
// the response.
void LivePvPManager::OnStartRoundResponse(StartRoundResponse&) {
    Trace("OnStartRoundResponse");
    Tell(LivePvPManagerEvent::ON_START_ROUND_RESPONSE);
}

void LivePvPManager::OnKlangReadyResponse(KlangReadyResponse&) {
    Trace("OnKlangReadyResponse");
    Tell(LivePvPManagerEvent::ON_KLANG_READY_RESPONSE);
}

void LivePvPManager::OnKlangEndResponse(KlangEndResponse&) {
    Trace("OnKlangEndResponse");
    Tell(LivePvPManagerEvent::ON_KLANG_END_RESPONSE);
}

// Sends nothing to the server itself. What becomes of the duel is up to those who hear the event.
void LivePvPManager::OnTimeout() {
    PingWhileWaiting();
    Trace("** AN ERROR HAS OCCURED - Requesting a rematch. **");
    Tell(LivePvPManagerEvent::TIMEOUT_OCCURED);
}

// Notifications come only with an answer.
void LivePvPManager::PingWhileWaiting() { mDal->AwaitNotifications(mWatchdog->IsWatching()); }

void LivePvPManager::Dispose() {
    // The watchdog goes first, because a timeout would still call on the data access. Either may
    // be null if Init never ran.
    if (mWatchdog) mWatchdog->Kill();
    if (mDal) mDal->Dispose();
}

}  // namespace driftpeak::project
