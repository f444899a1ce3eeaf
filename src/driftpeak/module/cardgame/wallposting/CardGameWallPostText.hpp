// What the player's friends read of the player's duels, and the names in this and other texts.
#pragma once

#include <optional>
#include <string>

#include "driftpeak/duel/DuelData.hpp"

namespace driftpeak::screen::cardgame {

using namespace duel;

class CardGameWallPostText {
public:
    // Of a duel against a friend that was won or lost; there is none for others. The friend may be named in
    // it.
    static std::optional<std::string> GetWallPostTextForResult(const DuelData& info, EDuelResult result,
                                                               bool withName = false);

    // "[PFN]" is the player, and "[FFN]" the friend, if there is one. Each is replaced once.
    static std::string FormatTextToAddPlayerAndFriendName(
        std::string text, const std::optional<std::string>& friendFirstName = {});
};

}  // namespace driftpeak::screen::cardgame
