// The talk with the server during a live duel: asks for each round, tells what the player lays and who has
// won, and tells whoever plays the duel what comes back.
//
// Each of these requests is owed a notification. When one doesn't come in time, the other player has fallen
// silent, or the server has: that is told, too, and the duel can't go on.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/project/livepvp/LivePvpManagerDal.hpp"
#include "driftpeak/project/livepvp/LivePvpMessages.hpp"
#include "driftpeak/project/livepvp/LivePvpWatchdog.hpp"

namespace driftpeak::project {

// What the manager tells. The first two come as the events below, which hold their notification.
struct LivePvPManagerEvent {
    static constexpr platform::EventType ON_START_DUEL_NOTIFICATION =
        "com.ziruvurizor.driftpeak.project.livepvp.event.LivePvPManagerEvent::ON_START_DUEL_NOTIFICATION";
    static constexpr platform::EventType ON_KLANG_READY_NOTIFICATION =
        "com.ziruvurizor.driftpeak.project.livepvp.event.LivePvPManagerEvent::ON_KLANG_READY_NOTIFICATION";

    static constexpr platform::EventType ON_START_ROUND_NOTIFICATION =
        "com.ziruvurizor.driftpeak.project.livepvp.event.LivePvPManagerEvent::ON_START_ROUND_NOTIFICATION";
    static constexpr platform::EventType ON_KLANG_END_NOTIFICATION =
        "com.ziruvurizor.driftpeak.project.livepvp.event.LivePvPManagerEvent::ON_KLANG_END_NOTIFICATION";
    static constexpr platform::EventType ON_OPPONENT_SURRENDER =
        "com.ziruvurizor.driftpeak.project.livepvp.event.LivePvPManagerEvent::ON_OPPONENT_SURRENDER";
    static constexpr platform::EventType ON_START_ROUND_RESPONSE =
        "com.ziruvurizor.driftpeak.project.livepvp.event.LivePvPManagerEvent::ON_START_ROUND_RESPONSE";
    static constexpr platform::EventType ON_KLANG_READY_RESPONSE =
        "com.ziruvurizor.driftpeak.project.livepvp.event.LivePvPManagerEvent::ON_KLANG_READY_RESPONSE";
    static constexpr platform::EventType ON_KLANG_END_RESPONSE =
        "com.ziruvurizor.driftpeak.project.livepvp.event.LivePvPManagerEvent::ON_KLANG_END_RESPONSE";
    // A notification is overdue.
    static constexpr platform::EventType TIMEOUT_OCCURED =
        "com.ziruvurizor.driftpeak.project.livepvp.watchdog.event.LivePvpWatchdogEvent::TIMEOUT_OCCURED";
};

template <class Notification>
class LivePvPNotificationEvent : public platform::Event {
public:
    LivePvPNotificationEvent(platform::EventType type, const Notification& notification)
        : Event(type), responseObject(notification) {}

    const Notification& responseObject;
};
using StartDuelEvent = LivePvPNotificationEvent<StartDuelNotification>;
using KlangReadyEvent = LivePvPNotificationEvent<KlangReadyNotification>;

class LivePvPManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.project.livepvp.LivePvPManager";

    void Init() override;
    void Dispose() override;

    void DoStartRoundRequest();
    void DoKlangReadyRequest(double checksum, std::int32_t round, const LivePlacements& slotCard);
    // The winner is given by their number in the social network.
    void DoKlangEndRequest(double checksum, double winner);
    void DoSurrenderRequest(double checksum, std::int32_t round);
    // The duel is left: until the next one starts, nothing is overdue any more.
    void KillWatchdog();

    // Called by the data access when the server answers.
    void OnStartDuelNotification(StartDuelNotification& notification);
    void OnStartRoundNotification(StartRoundNotification& notification);
    void OnKlangReadyNotification(KlangReadyNotification& notification);
    void OnKlangEndNotification(KlangEndNotification& notification);
    void OnOpponentSurrenderedNotification(OpponentSurrenderedNotification& notification);
    void OnStartRoundResponse(StartRoundResponse& response);
    void OnKlangReadyResponse(KlangReadyResponse& response);
    void OnKlangEndResponse(KlangEndResponse& response);

private:
    // Sends a request to which the server owes this notification.
    void Ask(const common::AbstractRequest& request, const platform::RecordType& notification,
             double maxIdleTime);
    void OnNotification(const common::ServerMessage& notification);
    void OnTimeout();
    void PingWhileWaiting();

    std::shared_ptr<LivePvpManagerDal> mDal;
    std::shared_ptr<LivePvpWatchdog> mWatchdog;
    bool mHasOpponentChosen = false;  // whether the other player has chosen in this round
};

}  // namespace driftpeak::project
