// Events that take place once or again and again, and the avatars that are invited to them. The server works
// out when the next one is.
#pragma once

#include <optional>

#include "common/core/amf/Message.hpp"
#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

// The three kinds that recur are negative and NO_RECURRENCY is zero, so a value-initialised
// ScheduleTypes means an event that takes place once.
enum class ScheduleTypes : std::int32_t {
    MONTHLY_SCHEDULE = -3,
    WEEKLY_SCHEDULE = -2,
    FIXED_SCHEDULE = -1,
    NO_RECURRENCY = 0,
};
// Each enumerator has one row, so a new enumerator needs a row here too.
inline constexpr common::EnumRow<ScheduleTypes> SCHEDULE_TYPES[] = {
    ENUM_ROW(ScheduleTypes, MONTHLY_SCHEDULE, 1305206379),
    ENUM_ROW(ScheduleTypes, WEEKLY_SCHEDULE, 1305206378),
    ENUM_ROW(ScheduleTypes, FIXED_SCHEDULE, 1305206377),
    ENUM_ROW(ScheduleTypes, NO_RECURRENCY, 1305206376),
};
// The argument only selects the overload by its type; its value is not read. That way code that
// knows just the enum type can get at the table.
constexpr auto EnumRows(ScheduleTypes) { return std::span(SCHEDULE_TYPES); }

// What an avatar has answered to an invitation.
enum class AttendeeParticipations : std::int32_t { MAY_BE = -4, NO = -3, YES = -2, NO_RESPONSE = -1 };
// No enumerator is zero here. A value-initialised AttendeeParticipations therefore matches no row,
// not even NO_RESPONSE, which is -1.
inline constexpr common::EnumRow<AttendeeParticipations> ATTENDEE_PARTICIPATIONS[] = {
    ENUM_ROW(AttendeeParticipations, MAY_BE, 1305206375),
    ENUM_ROW(AttendeeParticipations, NO, 1305206374),
    ENUM_ROW(AttendeeParticipations, YES, 1305206373),
    ENUM_ROW(AttendeeParticipations, NO_RESPONSE, 1305206372),
};
constexpr auto EnumRows(AttendeeParticipations) { return std::span(ATTENDEE_PARTICIPATIONS); }

// A player hosts a private event. Everybody can take part in a public one.
enum class ScheduledEventTypes : std::int32_t { PRIVATE = -2, PUBLIC = -1 };
// Zero is no enumerator here either, so a template whose type was not filled in is neither private
// nor public.
inline constexpr common::EnumRow<ScheduledEventTypes> SCHEDULED_EVENT_TYPES[] = {
    ENUM_ROW(ScheduledEventTypes, PRIVATE, 1305206371),
    ENUM_ROW(ScheduledEventTypes, PUBLIC, 1305206370),
};
constexpr auto EnumRows(ScheduledEventTypes) { return std::span(SCHEDULED_EVENT_TYPES); }

// Tells when an event takes place. By itself it means once.
struct Schedule : platform::Record {
    RECORD(Schedule)
    std::int32_t id = 0;
    // Starts as NO_RECURRENCY, which suits a plain Schedule. Making a derived schedule does not
    // change it: the type has to be set along with the class.
    ScheduleTypes scheduleTypeId{};
    // The dates are optional, so a missing one can be told from a real one.
    std::optional<platform::Date> periodStartDate;
    std::optional<platform::Date> periodEndDate;
    std::optional<platform::Date> timeRangeStartingValue;
    std::optional<platform::Date> timeRangeEndingValue;
    // Counted in seconds: an hour and a half is 5400.
    std::int32_t eventDurationInSeconds = 0;
    std::optional<platform::Date> nextOccurrenceStartingDate;
    std::optional<platform::Date> nextOccurrenceEndingDate;
};
// Has one flag for each weekday, so an event can fall on several days of a week. All of them start
// as false, which selects no day.
struct WeeklySchedule : Schedule {
    RECORD(WeeklySchedule)
    std::int32_t nbOfWeeks = 0;
    bool occursOnSunday = false;
    bool occursOnMonday = false;
    bool occursOnTuesday = false;
    bool occursOnWednesday = false;
    bool occursOnThursday = false;
    bool occursOnFriday = false;
    bool occursOnSaturday = false;
};
// Keeps the units apart, as years and months have no constant length that could be turned into
// minutes.
struct FixedSchedule : Schedule {
    RECORD(FixedSchedule)
    std::int32_t nbOfYears = 0;
    std::int32_t nbOfMonths = 0;
    std::int32_t nbOfDays = 0;
    std::int32_t nbOfHours = 0;
    std::int32_t nbOfMinutes = 0;
};
// Derives straight from Schedule, so its nbOfMonths is a field of its own and has nothing to do
// with the one in FixedSchedule.
struct MonthlySchedule : Schedule {
    RECORD(MonthlySchedule)
    std::int32_t dayValue = 0;
    std::int32_t nbOfMonths = 0;
};

// Empty here: a game derives from it what its events need.
struct ScheduledEventTemplateParameter : platform::Record {
    RECORD(ScheduledEventTemplateParameter)
};
// The counterpart of the parameter above, for a single event instead of a template.
struct ScheduledEventParameter : platform::Record {
    RECORD(ScheduledEventParameter)
};

// Events refer to their template by its id and not by a pointer, so whoever needs both has to look
// the template up.
struct ScheduledEventTemplate : platform::Record {
    RECORD(ScheduledEventTemplate)
    std::int32_t id = 0;
    ScheduledEventTypes scheduledEventTypeId{};
    // A resource id is a double, the type that StringFinder takes for its lookup by id. UNSET
    // stands for no id.
    double resourceNameId = platform::UNSET;
    double resourceDescriptionId = platform::UNSET;
    std::shared_ptr<ScheduledEventTemplateParameter> scheduledEventTemplateParameter;
};
struct ScheduledEvent : platform::Record {
    RECORD(ScheduledEvent)
    std::int32_t id = 0;
    // A plain number, unlike the other type and status fields, which have an enum in this file.
    std::int32_t scheduledEventStatusId = 0;
    double resourceNameId = platform::UNSET;
    double resourceDescriptionId = platform::UNSET;
    std::int32_t scheduledEventTemplateId = 0;
    std::int32_t avatarId = 0;
    std::vector<std::int32_t> areaId;  // all areas of the event
    bool visible = false;
    std::shared_ptr<ScheduledEventParameter> scheduledEventParameter;
    // Points to the base, so it can hold a weekly, fixed or monthly schedule as well as a plain
    // one. It is null until it is filled.
    std::shared_ptr<Schedule> schedule;
};
// Joins one avatar to one event and holds the answer. Both are given by id.
struct ScheduledEventAttendee : platform::Record {
    RECORD(ScheduledEventAttendee)
    std::int32_t id = 0;
    std::int32_t scheduledEventId = 0;
    std::int32_t avatarId = 0;
    AttendeeParticipations attendeeParticipationId{};
};

struct GetScheduledEventsByAvatarIdRequest : common::AbstractRequest {
    RECORD(GetScheduledEventsByAvatarIdRequest)
    std::int32_t avatarId = 0;
};
struct GetScheduledEventsByAvatarIdResponse : common::AbstractResponse {
    RECORD(GetScheduledEventsByAvatarIdResponse)
    std::vector<std::shared_ptr<ScheduledEvent>> scheduledEvents;
};
// Narrows the question for an avatar's events to a period.
struct GetScheduledEventsByTimePeriodRequest : common::AbstractRequest {
    RECORD(GetScheduledEventsByTimePeriodRequest)
    std::int32_t avatarId = 0;
    std::optional<platform::Date> periodStartingDate;
    std::optional<platform::Date> periodEndingDate;
    // Both dates are optional as members, but a request without one of them breaks these
    // constraints.
    CONSTRAINTS(Required("periodStartingDate"), Required("periodEndingDate"))
};
struct GetScheduledEventsByTimePeriodResponse : common::AbstractResponse {
    RECORD(GetScheduledEventsByTimePeriodResponse)
    std::vector<std::shared_ptr<ScheduledEvent>> scheduledEvents;
};
struct UpdateAttendeeParticipationStatusRequest : common::AbstractRequest {
    RECORD(UpdateAttendeeParticipationStatusRequest)
    std::int32_t avatarId = 0;  // who asks
    std::int32_t scheduledEventId = 0;
    std::int32_t avatarIdAttendee = 0;  // whose answer it is
    AttendeeParticipations attendeeParticipationId{};
};
// Adds nothing to the base, so it does not repeat the answer that was set.
struct UpdateAttendeeParticipationStatusResponse : common::AbstractResponse {
    RECORD(UpdateAttendeeParticipationStatusResponse)
};
// A message of the server and not a response, so it doesn't belong to a request of the receiver.
// It names both event and avatar, as together they tell which attendee's answer has changed.
struct AttendeeParticipationStatusUpdatedNotification : common::ServerMessage {
    RECORD(AttendeeParticipationStatusUpdatedNotification)
    std::int32_t scheduledEventId = 0;
    std::int32_t avatarId = 0;  // whose answer it is
    AttendeeParticipations attendeeParticipationId{};
};

// One call covers all records of this file, as they share a package.
void RegisterScheduledEvents();

}  // namespace driftpeak::core
