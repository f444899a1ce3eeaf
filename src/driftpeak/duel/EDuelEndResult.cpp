/*
 * Sorts the endings of a duel into draws, wins and causes, and names the winner. The answers come
 * from the result alone, except that PlayerWin also reads the duel's context and starting
 * advantage, because it has to settle draws. GetWinnerId builds on PlayerWin, which builds on
 * EndedInDraw, so a new kind of draw must be added there to reach the winner's id.
 */
#include "driftpeak/duel/EDuelEndResult.hpp"

#include "driftpeak/duel/DuelData.hpp"
#include "platform/base/Text.hpp"

namespace driftpeak::duel {

using enum EDuelEndResult;

bool EndedInDraw(EDuelEndResult result) { return result == DRAW_NO_CARD || result == DRAW_ROUND_LIMIT; }

bool PlayerWin(EDuelEndResult result, const DuelData& data) {
    // DRAW_NO_CARD in a LIVE_PVP_DUEL with the advantage at LOCAL_PLAYER gives false; change
    // either of the two and the same draw gives true.
    if (EndedInDraw(result))
        return data.cardGameContext != ECardGameContext::LIVE_PVP_DUEL ||
               data.startingAdvantage != EStartingAdvantage::LOCAL_PLAYER;
    return result == PLAYER_WIN_HP || result == PLAYER_WIN_NO_CARD || result == PLAYER_WIN_ROUND_LIMIT ||
           result == OPPONENT_SURRENDER;
}

double GetWinnerId(EDuelEndResult result, const DuelData& data, double ownId) {
    if (PlayerWin(result, data)) return ownId;
    const std::string opponent = data.GetOpponentId();
    // The empty id is caught first, so it is never parsed as a number.
    return opponent.empty() ? 0 : platform::TextToNumber(opponent);
}

bool GameDeckedOut(EDuelEndResult result) {
    // Unlike GameTimedOut, this counts the draw as well.
    return result == OPPONENT_WIN_NO_CARD || result == PLAYER_WIN_NO_CARD || result == DRAW_NO_CARD;
}

bool GameTimedOut(EDuelEndResult result) {
    return result == PLAYER_WIN_ROUND_LIMIT || result == PLAYER_LOSE_ROUND_LIMIT;
}

std::string_view ToText(EDuelEndResult result) {
    switch (result) {
        case PLAYER_WIN_HP:
            return "Player wins by opponent out of HP";
        case OPPONENT_WIN_HP:
            return "Opponent wins by player out of HP";
        case DRAW_NO_CARD:
            return "Game mat is clear and both players have no cards in deck";
        case OPPONENT_WIN_NO_CARD:
            return "Player's game mat is empty and he has no cards left";
        case PLAYER_WIN_NO_CARD:
            return "Opponent's game mat is empty and he has no cards left";
        case PLAYER_LOSE_ROUND:
            return "Player loses because he couldn't win within a certain number of rounds";
        case PLAYER_WIN_ROUND_LIMIT:
            return "Player won when game reached it's round limit";
        case PLAYER_LOSE_ROUND_LIMIT:
            return "Opponent won when game reached it's round limit";
        case DRAW_ROUND_LIMIT:
            return "Game ended in a draw when it reached it's round limit";
        case PLAYER_SURRENDER:
            return "The player surrendered";
        case OPPONENT_SURRENDER:
            return "The opponent surrendered";
    }
    // Reached only by a value outside the enum. Without a default case, compilers can warn when a
    // new ending lacks its text.
    return "";
}

}  // namespace driftpeak::duel
