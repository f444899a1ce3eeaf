// The way of scheduled events to the server.
#pragma once

#include "common/core/dal/AbstractDal.hpp"
#include "driftpeak/core/scheduledevent/ScheduledEvents.hpp"

namespace driftpeak::core {

// What a manager of scheduled events would take from the server. The game has no such manager yet.
class IScheduledeventResponse {
public:
    virtual ~IScheduledeventResponse() = default;
    virtual void OnAttendeeParticipationStatusUpdatedNotification(
        AttendeeParticipationStatusUpdatedNotification& notification) = 0;
    virtual void OnGetScheduledEventsByAvatarIdResponse(GetScheduledEventsByAvatarIdResponse& response) = 0;
    virtual void OnGetScheduledEventsByTimePeriodResponse(
        GetScheduledEventsByTimePeriodResponse& response) = 0;
    virtual void OnUpdateAttendeeParticipationStatusResponse(
        UpdateAttendeeParticipationStatusResponse& response) = 0;
};

class ScheduledeventManagerDal : public common::AbstractDal {
public:
    explicit ScheduledeventManagerDal(IScheduledeventResponse& manager) {
        Receive(manager, &IScheduledeventResponse::OnAttendeeParticipationStatusUpdatedNotification,
                &IScheduledeventResponse::OnGetScheduledEventsByAvatarIdResponse,
                &IScheduledeventResponse::OnGetScheduledEventsByTimePeriodResponse,
                &IScheduledeventResponse::OnUpdateAttendeeParticipationStatusResponse);
    }
};

}  // namespace driftpeak::core
