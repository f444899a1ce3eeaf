/*
 * Decides whether a popup about the guild's score is shown after a duel, and counts the time to
 * the month's end. Two stored settings carry the choice: a flag, and the time at which the player
 * put the popup off. Putting off writes both; the next check in another month sets the flag again.
 */
#include "driftpeak/project/guild/MonthlyScore.hpp"

#include "common/core/manager/FindManager.hpp"
#include "driftpeak/project/guild/GuildManager.hpp"
#include "driftpeak/project/guild/GuildPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/settings/GameSettings.hpp"
#include "platform/Runtime.hpp"
#include "platform/loop/Clock.hpp"
#include "tovraToolKit/date/DateUtil.hpp"

namespace driftpeak::project::guild {

namespace {

const platform::Clock& DeviceClock() { return platform::Runtime::Current().clock; }

// The month in which a time lies, by the device's calendar.
std::chrono::year_month MonthOf(double time) {
    using namespace std::chrono;
    // The time is made local before it is cut to whole days, so the month changes at the device's
    // own midnight.
    const year_month_day date(floor<days>(tovra::DateUtil::GetLocalTime({time})));
    return date.year() / date.month();
}

bool IsWanted() {
    auto& settings = GameSettings::GetInstance();
    if (settings.Get(EGameSettings::GUILD_DISPLAY_DUEL_FEEDBACK)) return true;
    // Year and month are both compared. Put off on 31 March, the popup is wanted again on 1 April.
    if (MonthOf(settings.Get(EGameSettings::GUILD_DUEL_FEEDBACK_TIMESTAMP)) ==
        MonthOf(DeviceClock().CalendarNow()))
        return false;
    settings.Set(EGameSettings::GUILD_DISPLAY_DUEL_FEEDBACK, true);
    return true;
}

}  // namespace

void ShowMonthlyScore() {
    const auto* const guilds = common::FindManager<GuildManager>();
    // IsWanted comes last because it may write the settings, which should not happen for players
    // without a guild.
    if (guilds && guilds->IsInAGuild() && IsWanted())
        IScreens::Current().ShowPopup(std::make_shared<GuildMonthlyScorePopupData>());
}

void PutOffMonthlyScore() {
    auto& settings = GameSettings::GetInstance();
    settings.Set(EGameSettings::GUILD_DISPLAY_DUEL_FEEDBACK, false);
    settings.Set(EGameSettings::GUILD_DUEL_FEEDBACK_TIMESTAMP, DeviceClock().CalendarNow());
}

std::chrono::milliseconds TimeLeftInMonth() {
    using namespace std::chrono;
    const double now = DeviceClock().CalendarNow();
    // Adding a month carries into the next year: December 2023 gives 1 January 2024 at midnight.
    // This is still a local time, and the next line turns it into one that can be compared with
    // now.
    const sys_time<milliseconds> end = sys_days((MonthOf(now) + months(1)) / 1);
    const double ended = DeviceClock().FromLocalTime(static_cast<double>(end.time_since_epoch().count()));
    return milliseconds(static_cast<std::int64_t>(ended - now));
}

}  // namespace driftpeak::project::guild
