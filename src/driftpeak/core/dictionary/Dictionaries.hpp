// Phrase dictionaries, as their files hold them: the phrases that players may send, some of them in groups. A
// phrase's text stands in the section of the game's texts that the dictionary names.
#pragma once

#include "common/core/enumeration/EnumRow.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

// Messages are checked by free and canned chat only.
enum class DictionaryTypes : std::int32_t {
    TREE_CHAT = -5,
    CANNED_CHAT = -4,
    GREY_LIST = -3,
    BLACK_LIST = -2,
    WHITE_LIST = -1,
    FREE_CHAT = 0,
};
inline constexpr common::EnumRow<DictionaryTypes> DICTIONARY_TYPES[] = {
    ENUM_ROW(DictionaryTypes, TREE_CHAT, 1287419015),  ENUM_ROW(DictionaryTypes, CANNED_CHAT, 1287419014),
    ENUM_ROW(DictionaryTypes, GREY_LIST, 1287419013),  ENUM_ROW(DictionaryTypes, BLACK_LIST, 1287419012),
    ENUM_ROW(DictionaryTypes, WHITE_LIST, 1287419011), ENUM_ROW(DictionaryTypes, FREE_CHAT, 1296228979),
};
constexpr auto EnumRows(DictionaryTypes) { return std::span(DICTIONARY_TYPES); }

enum class PhraseTypes : std::int32_t { EMOTICON = -3, WORD = -2, PONCTUATION = -1 };
inline constexpr common::EnumRow<PhraseTypes> PHRASE_TYPES[] = {
    ENUM_ROW(PhraseTypes, EMOTICON, 1287419018),
    ENUM_ROW(PhraseTypes, WORD, 1287419017),
    ENUM_ROW(PhraseTypes, PONCTUATION, 1287419016),
};
constexpr auto EnumRows(PhraseTypes) { return std::span(PHRASE_TYPES); }

// The groups of phrases that every game has: only one, which belongs to dictionary 0.
enum class PhraseGroups : std::int32_t { DEFAULT = -1 };
inline constexpr common::EnumRow<PhraseGroups> PHRASE_GROUPS[] = {
    ENUM_ROW(PhraseGroups, DEFAULT, 1299177847),
};
constexpr auto EnumRows(PhraseGroups) { return std::span(PHRASE_GROUPS); }

struct Phrase : platform::Record {
    RECORD(Phrase)
    std::int32_t id = 0;
    std::int32_t dictionaryId = 0;
    double resourceId = 0;  // the id of the phrase's text
    PhraseTypes phraseTypeId{};
};
// One phrase of a group.
struct PhraseToGroup : platform::Record {
    RECORD(PhraseToGroup)
    std::int32_t id = 0;
    std::int32_t phraseId = 0;
    std::int32_t groupId = 0;
    std::int32_t phraseCategoryId = 0;
    std::int32_t order = 0;
};
struct PhraseGroup : platform::Record {
    RECORD(PhraseGroup)
    std::int32_t id = 0;
    std::int32_t dictionaryId = 0;
    double resourceNameId = platform::UNSET;
    std::string enumName;
    std::string description;
    std::vector<std::shared_ptr<PhraseToGroup>> phrasesToGroup;
};
struct DictionaryObject : platform::Record {
    RECORD(DictionaryObject)
    std::int32_t id = 0;
    DictionaryTypes dictionaryTypeId{};
    std::string cultureCode;
    std::vector<std::shared_ptr<Phrase>> phrases;
    std::vector<std::shared_ptr<PhraseGroup>> phraseGroup;
    std::string resourceFile;  // the section of its texts
};

void RegisterDictionaryRecords();

}  // namespace driftpeak::core
