/*
 * Derives a character's localized name and the name and path of its portrait from its id alone.
 */
#include "driftpeak/project/worldmap/Characters.hpp"

#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"

namespace driftpeak::project {

std::string CharacterName(std::int32_t characterId) {
    return Localize(ELocalizationName::CARD_GAME, "AI_NAME_" + std::to_string(characterId));
}

std::string PortraitName(std::int32_t characterId) {
    return "mapcharacter_duelcharacter" + std::to_string(characterId);
}

std::string PortraitPath(std::int32_t characterId) {
    // The picture's name is also its file's name: id 12 gives
    // "asset/misc/mapcharacter/mapcharacter_duelcharacter12".
    return "asset/misc/mapcharacter/" + PortraitName(characterId);
}

}  // namespace driftpeak::project
