// The characters whom the computer plays: their names, and the pictures that show them.
#pragma once

#include <cstdint>
#include <string>

namespace driftpeak::project {

std::string CharacterName(std::int32_t characterId);
// The name of the picture within its file.
std::string PortraitName(std::int32_t characterId);
// The file with the picture, without its extension.
std::string PortraitPath(std::int32_t characterId);

}  // namespace driftpeak::project
