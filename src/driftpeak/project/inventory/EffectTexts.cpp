/*
 * Turns a card's effects into the texts that the player reads. Each effect gets its localized
 * description with the tags filled in, the effects are sorted for display, and the sorted list is
 * joined into one text. The joined text comes with the positions of its titles and necro amounts,
 * counted in characters. Joining depends on the order, as an effect without a title of its own
 * continues the paragraph before it.
 */
#include "driftpeak/project/inventory/EffectTexts.hpp"

#include <algorithm>
#include <boost/algorithm/string/predicate.hpp>
#include <boost/algorithm/string/replace.hpp>

#include "driftpeak/project/inventory/CardVocabulary.hpp"
#include "driftpeak/project/localization/ELocalizationName.hpp"
#include "driftpeak/project/localization/Localize.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/base/Text.hpp"
#include "platform/text/TextLayout.hpp"

namespace driftpeak::project {

namespace {

constexpr std::string_view SECTION = ELocalizationName::INVENTORY;

// The name of a row, in the player's language. Empty if the id has no row.
template <class Kind>
std::string NameOf(Kind id) {
    const auto* const row = common::GetById(id);
    return row ? Localize(SECTION, row->resourceNameId) : "";
}

// An unset modifier reads as 0. The operator's name goes directly before the amount: if it is "+",
// 500 becomes "+500".
std::string ToAmount(Operators operatorId, double modifier) {
    const std::string amount = platform::NumberToText(platform::IsSet(modifier) ? modifier : 0);
    return operatorId == Operators::NONE ? amount : NameOf(operatorId) + amount;
}

struct Tag {
    std::string_view text;
    std::string (*getValue)(const CardEffect&);
};
// The braces are part of each tag, so `{TARGET}` doesn't match inside `{TARGET_CARD_TYPE}`, and
// their order doesn't matter for that.
constexpr Tag TAGS[] = {
    {"{VALUE}", [](const CardEffect& effect) { return std::to_string(effect.triggerValue); }},
    {"{POWER}",
     [](const CardEffect& effect) {
         return ToAmount(effect.effect->atkOperatorId, effect.effect->atkModifier);
     }},
    {"{ELEMENT}", [](const CardEffect& effect) { return NameOf(effect.targetElementId); }},
    {"{LEVEL}", [](const CardEffect& effect) { return std::to_string(effect.targetLevel); }},
    {"{FAMILY}", [](const CardEffect& effect) { return NameOf(effect.targetFamilyId); }},
    {"{TARGET_CARD_TYPE}", [](const CardEffect& effect) { return NameOf(effect.targetCardTypeId); }},
    {"{TARGET}", [](const CardEffect& effect) { return NameOf(effect.targetTypeId); }},
    {"{HP}",
     [](const CardEffect& effect) {
         return ToAmount(effect.effect->hpOperatorId, effect.effect->hpModifier);
     }},
};

// Attack goes before hit points, and these before defence. With attack unset, hit points 0 and
// defence 200, it gives 200.
double FirstAmount(const Effect& effect) {
    for (const double amount :
         {effect.atkModifier, static_cast<double>(effect.hpModifier), effect.defModifier})
        if (platform::IsSet(amount) && amount != 0) return amount;
    return 0;
}

}  // namespace

// `effect.effect` must be set, as it is read without a check; `GetDisplayedEffects` leaves out
// those without one.
std::string GetEffectText(const CardEffect& effect) {
    std::string text = Localize(SECTION, effect.effect->resourceDescId);
    // Upper and lower case are alike in tags. A value is worked out only if its tag occurs, and
    // then replaces all its occurrences.
    for (const Tag& tag : TAGS)
        if (boost::icontains(text, tag.text)) boost::ireplace_all(text, tag.text, tag.getValue(effect));
    return text;
}

std::vector<DisplayedEffectData> GetDisplayedEffects(const CardTemplate& card) {
    std::vector<DisplayedEffectData> list;
    for (const auto& cardEffect : card.effects) {
        if (!cardEffect->effect || cardEffect->displayOrder == 0) continue;
        const Effect& effect = *cardEffect->effect;
        list.push_back({.title = Localize(SECTION, effect.resourceNameId),
                        .desc = GetEffectText(*cardEffect),
                        .displayOrder = cardEffect->displayOrder,
                        .isFriendEffect = effect.friendEffect,
                        .isNecro = effect.necro,
                        .necroMultiplierValue = FirstAmount(effect)});
    }
    // Stable, so effects with the same number stay in the card's order.
    std::ranges::stable_sort(list, {}, &DisplayedEffectData::displayOrder);
    return list;
}

EffectsText JoinEffects(const std::vector<DisplayedEffectData>& effects, std::int32_t necroCount,
                        bool hasBlankLines) {
    const std::string_view gap = hasBlankLines ? "\n\n" : "\n";
    EffectsText joined;
    std::string& text = joined.text;
    // Positions are in characters and not bytes, which differ for letters outside ASCII. In an
    // empty text, the title "Rage" gets 0 to 4, and " + 300" after it 4 to 10.
    const auto append = [&text](const std::string& part) {
        const std::size_t begin = platform::ToCharacters(text).size();
        text += part;
        return EffectsText::Range{begin, platform::ToCharacters(text).size()};
    };
    for (const DisplayedEffectData& effect : effects) {
        // Skips the title too, so no heading is left without a text.
        if (effect.desc.empty() || effect.desc == " ") continue;
        // A title of a single character counts as none, and friend effects never show theirs. Such
        // an effect gets no necro amount either.
        if (platform::ToCharacters(effect.title).size() > 1 && !effect.isFriendEffect) {
            joined.titles.push_back(append(effect.title));
            if (effect.isNecro)
                joined.necroAmounts.push_back(
                    append(" + " + platform::NumberToText(necroCount * effect.necroMultiplierValue)));
            text += "\n";
        } else if (text.ends_with(gap)) {
            // Takes back the gap after the previous effect, so "Draws.\n" and "Heals." become
            // "Draws. Heals.". Only the end of the text changes, behind all recorded ranges, so
            // these stay right. At the very start there is no gap to replace.
            text.replace(text.size() - gap.size(), gap.size(), " ");
        }
        text += effect.desc;
        text += gap;
    }
    return joined;
}

std::string GetCardTypeText(const CardTemplate& card) {
    // A family wins over the card type, even for a spell. Without one, only spells have a text,
    // which depends on whether they destroy themselves.
    if (card.cardFamilyId != CardFamilies::NONE) return NameOf(card.cardFamilyId);
    if (card.cardTypeId != CardTypes::SPELL_TYPE) return "";
    return Localize(SECTION,
                    card.selfDestruct ? "SPELL_CARD_DISPLAY_TYPE_NAME" : "CONTINUOUS_SPELL_CARD_TYPE");
}

}  // namespace driftpeak::project
