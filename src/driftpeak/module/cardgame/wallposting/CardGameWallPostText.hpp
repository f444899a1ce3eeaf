// Puts first names into the texts that have a place for them.
#pragma once

#include <optional>
#include <string>

namespace driftpeak::screen::cardgame {

class CardGameWallPostText {
public:
    // "[PFN]" is the player, and "[FFN]" his friend, if there is one. Each is replaced once.
    static std::string FormatTextToAddPlayerAndFriendName(
        std::string text, const std::optional<std::string>& friendFirstName = {});
};

}  // namespace driftpeak::screen::cardgame
