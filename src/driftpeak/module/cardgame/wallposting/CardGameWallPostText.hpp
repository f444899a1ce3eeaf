// What the player's friends read of the player's duels, and the names in this and other texts.
#pragma once

#include <optional>
#include <string>

#include "driftpeak/duel/DuelData.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class CardGameWallPostText {
public:
    // The news that the player has won or lost a duel against a friend. Nothing for any other duel. With
    // `withName`, the text names the friend.
    static std::optional<std::string> GetWallPostTextForResult(const DuelData& info, EDuelResult result,
                                                               bool withName = false);

    // Puts the player's first name in place of "[PFN]", and that of the friend, if there is one, in place of
    // "[FFN]". Each is replaced once.
    static std::string FormatTextToAddPlayerAndFriendName(
        std::string text, const std::optional<std::string>& friendFirstName = {});
};

}  // namespace driftpeak::screen::cardgame
