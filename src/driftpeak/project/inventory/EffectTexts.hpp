// What a card says about its effects, in the player's language.
#pragma once

#include <string>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"

namespace driftpeak::project {

// The effect's text, such as "{POWER} Power for each of your monsters", with the numbers and names of this
// card filled in.
std::string GetEffectText(const CardEffect& effect);

// An effect as the detailed card view lists it.
struct DisplayedEffectData {
    std::string title;
    std::string desc;
    std::int32_t displayOrder = 0;
    bool isFriendEffect = false;  // the effect's title stands in a bar of its own
    bool isNecro = false;         // the effect's amount grows with a graveyard
    double necroMultiplierValue = 0;
};
// The card's effects, in the order in which players see them.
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
// Joins the effects of a card into one text, with blank lines between them. Small cards have no such lines,
// so that their letters stay large.
EffectsText JoinEffects(const std::vector<DisplayedEffectData>& effects, std::int32_t necroCount,
                        bool hasBlankLines = true);

// The card's family, or its kind of spell. Empty for other cards.
std::string GetCardTypeText(const CardTemplate& card);

}  // namespace driftpeak::project
