/*
 * Describes the records of the header to the record system, so that they can be handled by field
 * name. Each description names the struct, its base, the package and the fields.
 * RegisterScheduledEvents then registers the package as a whole.
 */
#include "driftpeak/core/scheduledevent/ScheduledEvents.hpp"

#include "platform/record/Describe.hpp"

namespace driftpeak::core {

using common::AbstractRequest;
using common::AbstractResponse;
using platform::Record;

// All descriptions below share this one package. It is visible in this file only, so other code
// reaches it through RegisterScheduledEvents.
static platform::RecordPackage EVENTS("com.ziruvurizor.driftpeak.core.scheduledevent.amf");

// A record lists only the fields it adds: WeeklySchedule names Schedule as its base and doesn't
// repeat id or the dates. A field that is added to a struct in the header needs its place in the
// list here as well. Records without fields of their own, such as ScheduledEventParameter, are
// still described, so that they have a type that others can build on.
DESCRIBE_RECORD(Schedule, Record, EVENTS, id, scheduleTypeId, periodStartDate, periodEndDate,
                timeRangeStartingValue, timeRangeEndingValue, eventDurationInSeconds,
                nextOccurrenceStartingDate, nextOccurrenceEndingDate)
DESCRIBE_RECORD(WeeklySchedule, Schedule, EVENTS, nbOfWeeks, occursOnSunday, occursOnMonday, occursOnTuesday,
                occursOnWednesday, occursOnThursday, occursOnFriday, occursOnSaturday)
DESCRIBE_RECORD(FixedSchedule, Schedule, EVENTS, nbOfYears, nbOfMonths, nbOfDays, nbOfHours, nbOfMinutes)
DESCRIBE_RECORD(MonthlySchedule, Schedule, EVENTS, dayValue, nbOfMonths)
DESCRIBE_RECORD(ScheduledEventTemplateParameter, Record, EVENTS)
DESCRIBE_RECORD(ScheduledEventParameter, Record, EVENTS)
DESCRIBE_RECORD(ScheduledEventTemplate, Record, EVENTS, id, scheduledEventTypeId, resourceNameId,
                resourceDescriptionId, scheduledEventTemplateParameter)
DESCRIBE_RECORD(ScheduledEvent, Record, EVENTS, id, scheduledEventStatusId, resourceNameId,
                resourceDescriptionId, scheduledEventTemplateId, avatarId, areaId, visible,
                scheduledEventParameter, schedule)
DESCRIBE_RECORD(ScheduledEventAttendee, Record, EVENTS, id, scheduledEventId, avatarId,
                attendeeParticipationId)
DESCRIBE_RECORD(GetScheduledEventsByAvatarIdRequest, AbstractRequest, EVENTS, avatarId)
DESCRIBE_RECORD(GetScheduledEventsByAvatarIdResponse, AbstractResponse, EVENTS, scheduledEvents)
DESCRIBE_RECORD(GetScheduledEventsByTimePeriodRequest, AbstractRequest, EVENTS, avatarId, periodStartingDate,
                periodEndingDate)
DESCRIBE_RECORD(GetScheduledEventsByTimePeriodResponse, AbstractResponse, EVENTS, scheduledEvents)
DESCRIBE_RECORD(UpdateAttendeeParticipationStatusRequest, AbstractRequest, EVENTS, avatarId, scheduledEventId,
                avatarIdAttendee, attendeeParticipationId)
DESCRIBE_RECORD(UpdateAttendeeParticipationStatusResponse, AbstractResponse, EVENTS)
DESCRIBE_RECORD(AttendeeParticipationStatusUpdatedNotification, common::ServerMessage, EVENTS,
                scheduledEventId, avatarId, attendeeParticipationId)

void RegisterScheduledEvents() { EVENTS.Register(); }

}  // namespace driftpeak::core
