// What a card says about its effects, in the player's language.
#pragma once

#include <string>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project {

// "{POWER} Power for each of your monsters" with the numbers and names of this card.
std::string GetEffectText(const CardEffect& effect);

// An effect as the detailed card view lists it.
struct DisplayedEffectData {
    std::string title;
    std::string desc;
    std::int32_t displayOrder = 0;
    bool isFriendEffect = false;  // its title stands in a bar of its own
    bool isNecro = false;         // its amount grows with a graveyard
    double necroMultiplierValue = 0;
};
// In the order in which they are shown.
std::vector<DisplayedEffectData> GetDisplayedEffects(const CardTemplate& card);

// A text with ranges that stand out, counted in characters.
struct EffectsText {
    struct Range {
        std::size_t begin;
        std::size_t end;
    };
    std::string text;
    std::vector<Range> titles;
    std::vector<Range> necroAmounts;
};
EffectsText JoinEffects(const std::vector<DisplayedEffectData>& effects, std::int32_t necroCount);

// The family, or the kind of spell; empty for others.
std::string GetCardTypeText(const CardTemplate& card);

}  // namespace driftpeak::project
