// The ways in which a duel ends.
#pragma once

#include <string_view>

namespace driftpeak::duel {

struct DuelData;

enum class EDuelEndResult {
    PLAYER_WIN_HP,
    OPPONENT_WIN_HP,
    DRAW_NO_CARD,
    OPPONENT_WIN_NO_CARD,
    PLAYER_WIN_NO_CARD,
    PLAYER_LOSE_ROUND,  // by a challenge rule: the duel was not won in time
    PLAYER_WIN_ROUND_LIMIT,
    PLAYER_LOSE_ROUND_LIMIT,
    DRAW_ROUND_LIMIT,
    PLAYER_SURRENDER,
    OPPONENT_SURRENDER,
};

bool EndedInDraw(EDuelEndResult result);
// The player wins draws, too, except with the starting advantage of a live duel.
bool PlayerWin(EDuelEndResult result, const DuelData& data);
// The winner's number in the social network; 0 for an opponent without one.
double GetWinnerId(EDuelEndResult result, const DuelData& data, double ownId);
bool GameDeckedOut(EDuelEndResult result);
// True if the limit of rounds ended the duel, unless that was a draw.
bool GameTimedOut(EDuelEndResult result);

std::string_view ToText(EDuelEndResult result);

}  // namespace driftpeak::duel
