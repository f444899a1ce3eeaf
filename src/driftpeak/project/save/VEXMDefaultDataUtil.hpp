// What a player starts with, and what newer versions of the game add to their save.
//
// These work on the current document, as new records take their ids from it.
#pragma once

#include <array>
#include <cstdint>

namespace driftpeak::project {

class VEXMDefaultDataUtil {
public:
    VEXMDefaultDataUtil() = delete;

    // The starter deck, by card templates. The player owns these cards; a player without a deck duels with
    // it.
    static constexpr std::array<std::int32_t, 15> DEFAULT_DECK = {93, 93, 93, 82, 82, 82, 88, 88,
                                                                  88, 89, 89, 89, 91, 91, 91};

    // Fills the document of a new player, and the managers' caches with it. Developers may begin at the end:
    // with every map completed, and every card.
    static void CreateDefaultJSONSave(bool isProgressionUnlocked = false);
    // Adds the quests and maps that the game has got since the save was made. Takes nothing away.
    static void ValidateJSONSave();
    // Adds the backup cards to the document if the player has none. The caches don't change.
    static void ValidateBackupCardData();
};

}  // namespace driftpeak::project
