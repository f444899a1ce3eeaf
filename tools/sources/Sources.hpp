// Reads the readable sources of the game's data, and writes the files that the game loads.
//
// The sources are JSON. Their members name the fields of records, and give the ids of vocabularies by name.
// Whatever is wrong with them throws, and says where.
#pragma once

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <optional>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "driftpeak/project/inventory/Cards.hpp"
#include "driftpeak/project/questvex/QuestVocabulary.hpp"
#include "driftpeak/project/worldmap/Maps.hpp"
#include "platform/amf/Amf.hpp"
#include "platform/base/Bytes.hpp"
#include "platform/data/Json.hpp"
#include "platform/data/Zlib.hpp"

namespace sources {

using platform::Value;
using platform::ValueObject;

// Calls the function. If it throws, the subject is put before the reason, so the errors of several levels
// read like "cards.json: 84: no such effect: heel".
template <class Function>
void Within(const std::string& subject, Function function) {
    // Levels nest: each call adds its subject in front of what the inner one threw, so the
    // outermost subject comes first.
    try {
        function();
    } catch (const std::exception& error) {
        // The new exception is a runtime_error whatever was thrown, so a failed std::stoi in
        // ReadChapters also arrives with the name of its file in front. Callers can't tell the
        // kinds of errors apart by type afterwards.
        throw std::runtime_error(subject + ": " + error.what());
    }
}

// The errors don't name the path. A caller adds it with Within, as ReadChapters does.
inline Value ReadFile(const std::filesystem::path& path) {
    std::ostringstream content;
    content << std::ifstream(path).rdbuf();
    const auto value = platform::ParseJson(content.str());
    if (!value) throw std::runtime_error("this is no JSON");
    return *value;
}

// Only a member that is absent throws here. Whether its value has the right kind is for AsObject
// or AsList to check.
inline const Value& Get(const ValueObject& object, std::string_view name) {
    if (const Value* const value = object.Find(name)) return *value;
    throw std::runtime_error("\"" + std::string(name) + "\" is missing");
}

// The result refers to the object that the value shares, without a copy. Some owner of that object
// must outlive the reference, so don't keep the result of a call on a temporary value.
inline const ValueObject& AsObject(const Value& value) {
    if (const auto* const object = value.TryGet<std::shared_ptr<ValueObject>>()) return **object;
    throw std::runtime_error("an object was expected");
}

// As with AsObject, the list belongs to the value and must not be used after its last owner is
// gone.
inline const std::vector<Value>& AsList(const Value& value) {
    if (const auto* const list = value.TryGet<std::shared_ptr<platform::ValueArray>>())
        return (*list)->elements;
    throw std::runtime_error("a list was expected");
}

// Gives the id as a plain int32 value, ready to be assigned to a field, or nothing if the
// vocabulary has no such name.
template <class Enum>
std::optional<Value> FindId(std::string_view name) {
    const auto* const row = common::GetByName<Enum>(name);
    return row ? std::optional<Value>(static_cast<std::int32_t>(row->id)) : std::nullopt;
}

// The fields that hold an id. The sources give it by its name.
struct NamedId {
    std::string_view field;
    // A plain function pointer lets one table hold lookups in vocabularies of different enum
    // types.
    std::optional<Value> (*find)(std::string_view name);
};
// A field that is missing here gets no translation. If it is an INT32, Fill then refuses a name
// for it with "must be a number", so a new id field needs a row.
inline constexpr NamedId NAMED_IDS[] = {
    {"atkOperatorId", FindId<driftpeak::project::Operators>},
    {"defOperatorId", FindId<driftpeak::project::Operators>},
    {"hpOperatorId", FindId<driftpeak::project::Operators>},
    {"cardEffectTypeId", FindId<driftpeak::project::CardEffectTypes>},
    {"triggerId", FindId<driftpeak::project::EffectTriggers>},
    {"triggerDispatcherId", FindId<driftpeak::project::TargetTypes>},
    {"targetTypeId", FindId<driftpeak::project::TargetTypes>},
    {"targetCardTypeId", FindId<driftpeak::project::CardTypes>},
    {"targetElementId", FindId<driftpeak::project::CardElements>},
    {"targetFamilyId", FindId<driftpeak::project::CardFamilies>},
    {"dispatcherCardTypeId", FindId<driftpeak::project::CardTypes>},
    {"dispatcherElementId", FindId<driftpeak::project::CardElements>},
    {"dispatcherFamilyId", FindId<driftpeak::project::CardFamilies>},
    {"ingredientCardTypeId", FindId<driftpeak::project::CardTypes>},
    {"ingredientElementId", FindId<driftpeak::project::CardElements>},
    {"ingredientFamilyId", FindId<driftpeak::project::CardFamilies>},
    {"cardTypeId", FindId<driftpeak::project::CardTypes>},
    {"cardElementId", FindId<driftpeak::project::CardElements>},
    {"cardFamilyId", FindId<driftpeak::project::CardFamilies>},
    {"cardRarityId", FindId<driftpeak::project::CardRarities>},
    {"cardSerieId", FindId<driftpeak::project::CardSeries>},
    {"itemTypeId", FindId<driftpeak::core::ItemTypes>},
    {"containerTypeId", FindId<driftpeak::core::ContainerTypes>},
    {"currencyTypeId", FindId<driftpeak::core::CurrencyTypes>},
    {"nodeTypeId", FindId<driftpeak::project::NodeTypes>},
    {"questTypeId", FindId<driftpeak::project::QuestTypes>},
    {"actionTypeId", FindId<driftpeak::project::ActionTypes>},
    {"operationTypeId", FindId<driftpeak::project::OperationTypes>},
    {"comparisonTypeId", FindId<driftpeak::project::ComparisonTypes>},
};

// Only a string in a listed field is looked up. Everything else passes unchanged, so a source may
// also give the number itself: 3 for "cardTypeId" stays 3.
inline Value ReadNamedId(std::string_view field, const Value& value) {
    const auto* const named = std::ranges::find(NAMED_IDS, field, &NamedId::field);
    const auto* const name = value.TryGet<std::string>();
    // This must come before the lookup, as it rules out both the end of the table and a null name.
    if (named == std::end(NAMED_IDS) || !name) return value;
    const auto id = named->find(*name);
    if (!id) throw std::runtime_error("\"" + std::string(field) + "\" can't be \"" + *name + "\"");
    return *id;
}

// Sets the fields of the records that the source names. It throws for any other member that the caller
// doesn't list as its own.
inline void Fill(std::initializer_list<platform::Record*> records, const ValueObject& source,
                 std::initializer_list<std::string_view> others = {}) {
    // Fields that the source doesn't mention keep the values they had. If a later member throws,
    // the earlier ones are already set.
    for (const auto& [name, value] : source.members) {
        // The caller's own names are skipped first, so they are not assigned even if a record has
        // a field of that name.
        if (std::ranges::find(others, name) != others.end()) continue;
        bool isKnown = false;
        // The loop doesn't stop at the first match: a field that two of the records have is set in
        // both.
        for (platform::Record* const record : records) {
            const auto* const field = record->GetRecordType().FindField(name);
            if (!field) continue;
            const Value content = ReadNamedId(name, value);
            // A string that is left after ReadNamedId was not translated, such as "5" for a
            // number, and must not reach an integer field.
            if (field->operations->plainKind == platform::PlainKind::INT32 && content.TryGet<std::string>())
                throw std::runtime_error("\"" + name + "\" must be a number");
            field->operations->assign(field->Of(*record), content);
            isKnown = true;
        }
        // This catches misspelt members, which would otherwise be dropped silently.
        if (!isKnown) throw std::runtime_error("there is no \"" + name + "\"");
    }
}

inline void WriteFile(const std::filesystem::path& path, std::string_view content) {
    std::filesystem::create_directories(path.parent_path());
    // A stream that failed to open also fails the insertion, so one check covers both. Binary mode
    // keeps line ends and compressed bytes as they are, and an existing file is replaced.
    if (!(std::ofstream(path, std::ios::binary) << content))
        throw std::runtime_error("Can't write " + path.string());
}

// Reads a data file of the game.
template <class Record>
std::vector<std::shared_ptr<Record>> ReadRecords(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    // The empty braces are the iterator for the end of the stream, so this takes the whole file.
    const std::string content{std::istreambuf_iterator<char>(file), {}};
    const auto data = platform::Inflate(platform::AsBytes(content));
    // If inflating fails, there is nothing to decode, and both failures end in the same error
    // below.
    auto records = data ? platform::ReadAmf<std::vector<std::shared_ptr<Record>>>(*data) : std::nullopt;
    if (!records) throw std::runtime_error("Can't read " + path.string());
    // Moves the vector out of the optional instead of copying all its shared pointers.
    return *std::move(records);
}
// The reverse of ReadRecords: encode as AMF first, then compress. ReadRecords expects a list,
// which is why the shop's main wraps its single shop in a vector.
template <class Records>
void WriteRecords(const std::filesystem::path& path, const Records& records) {
    WriteFile(path, platform::AsText(platform::Compress(platform::WriteAmf(records))));
}

// Writes texts by resource id, for the program that builds the localisation files.
inline void WriteTexts(const std::filesystem::path& path, const std::map<std::int64_t, std::string>& texts) {
    // Gives one line for each text, in the order of the ids, such as "7 = Fire". ReadTexts in the
    // shop's main takes the text up to the end of the line, so a text must not contain a line
    // break.
    std::string lines;
    for (const auto& [id, text] : texts) lines += std::to_string(id) + " = " + text + "\n";
    WriteFile(path, lines);
}

}  // namespace sources
