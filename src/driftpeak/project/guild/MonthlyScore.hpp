// What a duel in the arena brings the player's guild.
#pragma once

#include <chrono>

namespace driftpeak::project::guild {

// Call this after a duel that the player has won. Nothing is shown to players without a guild, nor to those
// who have put it off.
void ShowMonthlyScore();
// Shows nothing more until the next month.
void PutOffMonthlyScore();
// The time until the guilds' points begin anew, by the device's calendar.
std::chrono::milliseconds TimeLeftInMonth();

}  // namespace driftpeak::project::guild
