// What a friend's help can bring. Each comes at a level by chance: the higher it is, the more there is to
// win.
#pragma once

#include <span>

#include "driftpeak/project/inventory/CardVocabulary.hpp"

namespace driftpeak::screen::cardgame {

inline constexpr int MAX_HELP_LEVEL = 30;

struct HelpValue {
    int minLevel;
    std::int32_t lifePoints;
};

struct EFriendHelpPossibilities {
    project::Operators operatorId;
    project::TargetTypes target;
    std::span<const HelpValue> values;  // by rising level
};

inline constexpr HelpValue HEAL_VALUES[] = {{1, 100},  {6, 100},  {11, 200}, {16, 300},
                                            {21, 400}, {26, 500}, {30, 600}};
inline constexpr HelpValue HURT_VALUES[] = {{6, 100}, {11, 100}, {16, 200}, {21, 300}, {26, 400}, {30, 500}};
inline constexpr EFriendHelpPossibilities FRIEND_HELP_POSSIBILITIES[] = {
    {project::Operators::PLUS, project::TargetTypes::PLAYER, HEAL_VALUES},
    {project::Operators::MINUS, project::TargetTypes::OPPONENT, HURT_VALUES},
};

}  // namespace driftpeak::screen::cardgame
