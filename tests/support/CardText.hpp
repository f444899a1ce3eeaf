// Card templates that a test writes down as text:
//
//     500 FIRE level4 [START_ROUND_POSITIVE PLAYER: life +100 PLAYER]
//
// First the attack, or "spell", then what else the card is: an element, a family, "level4", "defense100",
// "selfDestruct", "id7", or "fuse7" for a card that fuses with any monster into card 7. Its effects stand in
// brackets:
//
//     [trigger dispatcher value filters: what it does, how, to whom, filters]
//
// It does one of "attack +1", "life x2", "destroy", "immune", "break" and "resurrect". How: "necro",
// "necroOpponent", "single", "once", "master1", "slave1". Filters are elements, families, types and levels.
#pragma once

#include <memory>
#include <sstream>
#include <stdexcept>
#include <string>

#include "driftpeak/project/inventory/Cards.hpp"
#include "platform/base/Text.hpp"

namespace test {

namespace detail {

using namespace driftpeak::project;

// Sets a field to the value that the word names.
template <class Enum>
bool ReadName(const std::string& word, Enum& field) {
    const auto* const row = common::GetByName<Enum>(word);
    if (row) field = row->id;
    return row != nullptr;
}

// Reads a word that ends with a number, such as "level4". False for any other word.
inline bool ReadNumber(const std::string& word, std::string_view name, std::int32_t& field) {
    if (!word.starts_with(name)) return false;
    const std::string number = word.substr(name.size());
    if (number.find_first_of("-0123456789") != 0) return false;
    field = platform::LeadingInteger(number);
    return true;
}

inline bool ReadFlag(const std::string& word, std::string_view name, bool& field) {
    return word == name && (field = true);
}

inline void ReadAmount(std::istream& words, Operators& operatorId, auto& modifier) {
    constexpr std::string_view SIGNS = " +-x/";  // the signs of the operators, in the order of their ids
    std::string amount;
    words >> amount;
    operatorId = Operators{static_cast<int>(SIGNS.find(amount[0]))};
    modifier = platform::LeadingInteger(amount.substr(1));
}

[[noreturn]] inline void Refuse(const std::string& word) {
    throw std::invalid_argument("A card's text says \"" + word + "\"");
}

inline std::shared_ptr<CardEffect> ReadEffect(const std::string& text) {
    const auto line = std::make_shared<CardEffect>();
    Effect& effect = *(line->effect = std::make_shared<Effect>());
    const auto colon = text.find(':');
    std::string word;

    for (std::istringstream words(text.substr(0, colon)); words >> word;)
        if (!ReadName(word, line->triggerId) && !ReadName(word, line->triggerDispatcherId) &&
            !ReadName(word, line->dispatcherElementId) && !ReadName(word, line->dispatcherFamilyId) &&
            !ReadName(word, line->dispatcherCardTypeId) &&
            !ReadNumber(word, "level", line->dispatcherLevel) && !ReadNumber(word, "", line->triggerValue))
            Refuse(word);

    for (std::istringstream words(text.substr(colon + 1)); words >> word;) {
        if (word == "attack")
            ReadAmount(words, effect.atkOperatorId, effect.atkModifier);
        else if (word == "life")
            ReadAmount(words, effect.hpOperatorId, effect.hpModifier);
        else if (!ReadFlag(word, "destroy", effect.destroyCard) &&
                 !ReadFlag(word, "immune", effect.grantImmunity) &&
                 !ReadFlag(word, "break", effect.breakImmunity) &&
                 !ReadFlag(word, "resurrect", effect.resurrect) && !ReadFlag(word, "necro", effect.necro) &&
                 !ReadFlag(word, "necroOpponent", effect.necroOpponent) &&
                 !ReadFlag(word, "single", effect.singleActivation) &&
                 !ReadFlag(word, "once", effect.oncePerGame) && !ReadNumber(word, "master", effect.master) &&
                 !ReadNumber(word, "slave", effect.slave) && !ReadName(word, line->targetTypeId) &&
                 !ReadName(word, line->targetElementId) && !ReadName(word, line->targetFamilyId) &&
                 !ReadName(word, line->targetCardTypeId) && !ReadNumber(word, "level", line->targetLevel))
            Refuse(word);
    }
    return line;
}

}  // namespace detail

inline std::shared_ptr<driftpeak::project::CardTemplate> ReadCard(const std::string& text) {
    using namespace detail;
    const auto card = std::make_shared<CardTemplate>();
    card->cardTypeId = CardTypes::MONSTER_TYPE;
    const auto fusion = std::make_shared<FusionData>();
    fusion->ingredientCardTypeId = CardTypes::MONSTER_TYPE;
    std::size_t bracket = text.find('[');
    std::string word;
    for (std::istringstream words(text.substr(0, bracket)); words >> word;) {
        if (word == "spell")
            card->cardTypeId = CardTypes::SPELL_TYPE;
        else if (ReadNumber(word, "fuse", fusion->resultCardTemplateId))
            card->fusionData = fusion;
        else if (!ReadName(word, card->cardElementId) && !ReadName(word, card->cardFamilyId) &&
                 !ReadNumber(word, "level", card->cardLevel) && !ReadNumber(word, "defense", card->defStat) &&
                 !ReadFlag(word, "selfDestruct", card->selfDestruct) && !ReadNumber(word, "id", card->id) &&
                 !ReadNumber(word, "", card->atkStat))
            Refuse(word);
    }
    for (; bracket != std::string::npos; bracket = text.find('[', bracket + 1))
        card->effects.push_back(ReadEffect(text.substr(bracket + 1, text.find(']', bracket) - bracket - 1)));
    return card;
}

}  // namespace test
